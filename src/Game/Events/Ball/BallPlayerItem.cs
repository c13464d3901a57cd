using System.Globalization;

namespace Petalwheel.Events;

/// <summary>A runner in its lane, with the number of its steps.</summary>
public sealed class BallPlayerItem : Component
{
    [Bind("Body")] SceneObject body = null!;
    [Bind("Body/Icon")] Picture icon = null!;
    [Bind("Body/Steps/Text")] Text processText = null!;
    [Bind("Body/Own")] SceneObject own = null!;

    /// <summary>What snails leave behind.</summary>
    [Bind("Trail")] Picture? trail = null;

    public void SetData(string name, int steps, float height, bool isOwn)
    {
        icon.Sprite = Res.LoadResource<Sprite>(PathMapper.getBallIcon(name));
        processText.Value = steps.ToString(CultureInfo.InvariantCulture);
        body.Box.AnchoredPosition = body.Box.AnchoredPosition with { Y = height };
        own.Active = isOwn;
        if (trail is null)
            return;

        trail.Object.Position = 0;
        trail.Sprite = Res.LoadResource<Sprite>(PathMapper.getBallIcon(name + "_trail"));
        trail.Box.Height = Math.Max(height, trail.Box.Width);
    }
}
