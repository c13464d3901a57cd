namespace Petalwheel.Engine;

/// <summary>On or off. Those of one group are off when another one of it is on.</summary>
public sealed class Toggle : Control, IPointerClick
{
    /// <summary>Every real change, by finger or by code.</summary>
    public Signal<bool> Changed = new();

    /// <summary>Shows while it is on.</summary>
    public SceneObject? Mark { get; set; }

    public ToggleGroup? Group { get; set; }

    public bool IsOn { get; set; }

    void IPointerClick.OnPointerClick(Touch touch) => IsOn = !IsOn;
}
