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

/// <summary>
/// On a screen that sells or asks: it goes with the event for which it does, and no yes counts any more. That event is the screen's own, or that of the
/// screen that has opened it. What is opened after the end stays.
/// </summary>
public sealed class ClosesWithEvent : Component, IGate
{
    [NotCopied] BaseUI? screen;
    [NotCopied] IActivityLogic? reason;
    [NotCopied] int turn;

    bool IGate.IsOpen => reason is not { IsOpen: false };

    protected override void OnEnabled() => Look();

    protected override void Update() => Look();

    void Look()
    {
        screen ??= Object.Get<BaseUI>()!;
        if (turn != screen.Turn)
            (turn, reason) = (screen.Turn, FindReason(screen));

        if (reason?.TellIfOver() == true)
            screen.Hide();
    }

    static IActivityLogic? FindReason(BaseUI screen) =>
        (screen as IEventScreen ?? UIManager.Instance.OpenerOf(screen) as IEventScreen)?.Event is { IsOpen: true } running ? running : null;
}
