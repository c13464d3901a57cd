namespace Petalwheel.Engine;

/// <summary>A line that the player types.</summary>
public sealed class Input : Control, ISelect, IDeselect
{
    public Signal<string> Changed = new();

    /// <summary>The player has finished: by Enter, or by turning to something else.</summary>
    public Signal<string> Ended = new();

    public Text? Label { get; set; }
    public string Value { get; set; } = "";

    /// <summary>Shown while nothing is typed.</summary>
    public string Placeholder { get; set; } = "";

    /// <summary>How many letters there may be; 0 is no limit.</summary>
    public int Limit { get; set; }

    /// <summary>Shows dots instead of letters.</summary>
    public bool Masked { get; set; }

    void ISelect.OnSelect(Touch touch)
    {
    }

    void IDeselect.OnDeselect(Touch touch)
    {
    }
}
