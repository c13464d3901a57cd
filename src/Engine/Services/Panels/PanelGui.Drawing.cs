namespace Petalwheel.Engine;

/// <summary>For drawings of a panel's own, between its ready-made parts.</summary>
public sealed partial class PanelGui
{
    /// <summary>Keeps a place free where the next thing would go.</summary>
    public PanelRect Space(int width, int height)
    {
        var place = Place(width, height);
        Claim(place);
        return place;
    }

    public void Paint(PanelRect place, Color color) => Fill(place, color, rounded: false);

    /// <summary>Writes into the middle of a place, smaller where it is long.</summary>
    public void Caption(PanelRect place, string text)
    {
        var block = Write(text);
        block.Shrinks = true;
        Show(block, place, TextAlign.Center, 0);
    }

    /// <summary>The pointer is down there, wherever it was pressed: for drawing with it.</summary>
    public bool IsTouched(PanelRect place) => input.IsPressed && Hits(place, input.Pointer);
}
