namespace Petalwheel.Engine;

/// <summary>Of the toggles that belong to it at most one is on.</summary>
public sealed class ToggleGroup : Component
{
    /// <summary>A click on the one that is on switches it off.</summary>
    public bool MayBeNone { get; set; }

    /// <summary>The one that is on.</summary>
    public Toggle? Chosen { get; private set; }

    internal void SwitchOffOthers(Toggle chosen)
    {
        var former = Chosen;
        Chosen = chosen;
        if (former.Exists() && former != chosen)
            former.IsOn = false;
    }
}
