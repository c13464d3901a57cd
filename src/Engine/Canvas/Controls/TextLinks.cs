namespace Petalwheel.Engine;

/// <summary>Tells when a link in the text on its object is tapped.</summary>
public sealed class TextLinks : Component, IPointerClick
{
    /// <summary>Where the link leads.</summary>
    public Signal<string> Tapped = new();

    void IPointerClick.OnPointerClick(Touch touch)
    {
        if (Get<Text>()?.LinkAt(Box.FromStage(touch.Position)) is { } goal)
            Tapped.Raise(goal);
    }
}
