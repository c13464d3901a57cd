namespace Petalwheel.Engine;

/// <summary>Lets the player choose one of several texts from a list that opens below it.</summary>
public sealed class DropDown : Control, IPointerClick
{
    public Signal<int> Changed = new();

    public Text? Label { get; set; }
    public List<string> Options { get; set; } = [];

    /// <summary>The number of the chosen option.</summary>
    public int Value { get; set; }

    void IPointerClick.OnPointerClick(Touch touch)
    {
    }
}
