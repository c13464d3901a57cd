namespace Petalwheel.Engine;

/// <summary>
/// A component that shows a developer's panel above everything else, whatever state the game's own screens are in.
/// One method says both what is there and what it does:
/// <code>
/// protected override void DrawPanel(PanelGui gui)
/// {
///     if (gui.Button("Add 20 stars"))
///         Player.Stars += 20;
/// }
/// </code>
/// </summary>
public abstract class PanelView : Component
{
    internal PanelGui Gui { get; } = new();

    /// <summary>Called in every frame, also while the game clock stands.</summary>
    protected internal abstract void DrawPanel(PanelGui gui);

    protected internal override void OnEnabled() => Loop.Panels.Add(this);

    protected internal override void OnDisabled() => Loop.Panels.Remove(this);
}
