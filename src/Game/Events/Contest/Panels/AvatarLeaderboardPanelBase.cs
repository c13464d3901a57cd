namespace Petalwheel.Events;

public enum AvatarLeaderboardPanel { MAIN, DRESSING, VOTING, BILLBOARD }

/// <summary>One of the panels of the contest's screen. They share the figure behind them, and one is open at a time.</summary>
public abstract class AvatarLeaderboardPanelBase : Component
{
    const double FadeSeconds = 0.15;

    [NotCopied] Action? onPanelHideFinishCallback;

    public abstract AvatarLeaderboardPanel PanelType { get; }

    /// <summary>The counters above it.</summary>
    public virtual TopBarType TopBar => TopBarType.None;

    [NotCopied] public UIAvatarLeaderboardMain UILogic { get; private set; } = null!;

    /// <summary>It is on its way in or out.</summary>
    [NotCopied] public bool PanelIsTweening { get; private set; }

    [NotCopied] protected bool IsLeaving { get; private set; }

    public SceneObject PanelObject => Object;

    protected static AvatarLeaderboardActivityLogic Contest => AvatarLeaderboardActivityLogic.Instance;

    /// <summary>Once, when the screen has been made.</summary>
    public virtual void InitPanel(UIAvatarLeaderboardMain ownerUILogic)
    {
        UILogic = ownerUILogic;
        Object.Active = false;
    }

    public virtual void OnPanelShow()
    {
        Object.Active = true;
        Fade(from: 0, to: 1, null);
    }

    /// <summary>Of several that want to follow, the last one does.</summary>
    public void OnPanelHide(Action onHideEndCallback)
    {
        onPanelHideFinishCallback = onHideEndCallback;
        if (!IsLeaving)
            OnPanelHide();
    }

    /// <summary>The player goes back from here.</summary>
    public virtual void OnButtonExitClick() => UILogic.OpenSubPanel(AvatarLeaderboardPanel.MAIN);

    /// <summary>At once, with the whole screen.</summary>
    public void Drop()
    {
        onPanelHideFinishCallback = null;
        OnPanelHide();
        Object.Active = false;
    }

    protected virtual void OnPanelHide()
    {
        Fade(from: 1, to: 0, () =>
        {
            Object.Active = false;
            var next = onPanelHideFinishCallback;
            onPanelHideFinishCallback = null;
            next?.Invoke();
        });
    }

    void Fade(float from, float to, Action? then)
    {
        var fade = Object.GetOrAdd<GroupFade>();
        (fade.Alpha, PanelIsTweening, IsLeaving) = (from, true, to == 0);
        fade.FadeTo(to, FadeSeconds).Replacing().Then(() =>
        {
            PanelIsTweening = false;
            then?.Invoke();
        });
    }
}
