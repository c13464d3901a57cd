using System.Globalization;

namespace Petalwheel.Events;

/// <summary>A runner in its lane, with the number of its steps.</summary>
public sealed class BallPlayerItem : Component
{
    [Bind("Body")] SceneObject body = null!;
    [Bind("Body/Icon")] Picture icon = null!;
    [Bind("Body/Steps/Text")] Text processText = null!;
    [Bind("Body/Own")] SceneObject own = null!;

    public void SetData(string name, int steps, float height, bool isOwn)
    {
        icon.Sprite = Res.LoadResource<Sprite>(PathMapper.getBallIcon(name));
        processText.Value = steps.ToString(CultureInfo.InvariantCulture);
        body.Box.AnchoredPosition = body.Box.AnchoredPosition with { Y = height };
        own.Active = isOwn;
    }
}
