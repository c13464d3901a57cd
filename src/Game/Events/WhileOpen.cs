namespace Petalwheel.Events;

/// <summary>A screen that belongs to an event.</summary>
public interface IEventScreen
{
    IActivityLogic? Event { get; }
}

/// <summary>On whatever starts, sells or promises something of an event: it is gone and answers no more when the event's time is up, however long the screen stays open.</summary>
public sealed class WhileOpen : Component
{
    [NotCopied] IEventScreen? screen;
    [NotCopied] GroupFade? fade;

    protected override void OnEnabled() => Look();

    protected override void Update() => Look();

    void Look()
    {
        screen ??= Object.GetAbove<IEventScreen>();
        fade ??= Object.GetOrAdd<GroupFade>();
        fade.Clickable = screen?.Event is not { IsOpen: false };
        fade.Alpha = fade.Clickable ? 1 : 0;
    }
}
