namespace Petalwheel.Engine;

/// <summary>Of the toggles below it, and those that name it, at most one is on.</summary>
public sealed class ToggleGroup : Component
{
    /// <summary>A click on the one that is on switches it off.</summary>
    public bool MayBeNone { get; set; }

    /// <summary>Toggles that stand elsewhere and name this group.</summary>
    internal List<Toggle> Guests { get; } = [];

    internal void SwitchOffOthers(Toggle chosen)
    {
        foreach (var toggle in Object.GetAllBelow<Toggle>().Concat(Guests).ToArray())
        {
            if (toggle.Exists() && toggle != chosen && toggle.Group == this)
                toggle.IsOn = false;
        }
    }
}
