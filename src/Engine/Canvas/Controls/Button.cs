namespace Petalwheel.Engine;

public sealed class Button : Control, IPointerClick
{
    public Signal Clicked = new();

    public Text? Label { get; set; }

    /// <summary>Does what a click does, whatever blocks the player's input.</summary>
    public void Press() => Clicked.Raise();

    void IPointerClick.OnPointerClick(Touch touch)
    {
        if (IsUsable)
            Press();
    }
}
