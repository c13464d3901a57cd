/*
 * Draws one runner of the race, its steps and its trail. SetData places the body at once and has
 * to come first, since GoOn measures from where the body stands and slides it forward from there.
 * Both end in DrawTrail, which fits the trail to the body.
 */
using System.Numerics;

namespace Petalwheel.Events;

/// <summary>A runner in its lane, with the number of its steps.</summary>
public sealed class BallPlayerItem : Component
{
    const double StepSeconds = 1.2;

    [Bind("Body")] SceneObject body = null!;
    [Bind("Body/Icon")] Picture icon = null!;
    [Bind("Body/Steps/Text")] Text processText = null!;
    [Bind("Body/Own")] SceneObject own = null!;

    /// <summary>What snails leave behind.</summary>
    [Bind("Trail")] Picture? trail = null;

    public void SetData(string name, int steps, float way, bool isOwn)
    {
        icon.Sprite = Res.LoadResource<Sprite>(PathMapper.getBallIcon(name));
        processText.Value = steps.ToString();
        own.Active = isOwn;
        trail?.Object.Position = 0;
        trail?.Sprite = Res.LoadResource<Sprite>(PathMapper.getBallIcon(name + "_trail"));
        body.Box.AnchoredPosition = body.Box.AnchoredPosition with { X = way };
        DrawTrail();
    }

    /// <summary>Moves on to where it is now.</summary>
    public void GoOn(float way, Action whenThere)
    {
        // Runners never slide back: at 120, a way of 120 or 100 moves nothing. The callback still
        // comes, at once, so that whoever waits for it can go on.
        if (way <= body.Box.AnchoredPosition.X)
        {
            whenThere();
            return;
        }

        SoundPlay.PlaySFX(Table.Sound.sfx_progressincrease);
        icon.PunchScale(new Vector3(0.12f, -0.12f, 0), StepSeconds, vibrato: 3);
        // The trail is redrawn at each step of the slide; otherwise it would keep its old width
        // while the body runs ahead.
        body.AnchorXTo(way, StepSeconds).With(Ease.InOutSine).WhenStepped(DrawTrail).Then(whenThere);
    }

    void DrawTrail()
    {
        // A body at 250 and a trail that begins at 10 give a width of 240. Runners without a trail
        // skip this.
        if (trail is not null)
            trail.Box.Width = body.Box.AnchoredPosition.X - trail.Box.AnchoredPosition.X;
    }
}
