namespace Petalwheel.Wordplay;

/// <summary>The level is lost. The player tries again or goes home; the screen on which the level was played does the rest.</summary>
public sealed class UIGameFailed : BaseUI
{
    /// <summary>The text that tells why, by its name.</summary>
    public enum TextKey { FAILED_introduce, FAILED_introduce1, FAILED_introduce2, FAILED_introduce3 }

    [Bind("Bg/Buttons/BtnBack")] Button btnBack = null!;
    [Bind("Bg/Buttons/BtnReplay")] Button btnReplay = null!;

    /// <summary>What the button says, and instead of it what it says where another try takes a ticket.</summary>
    [Bind("Bg/Buttons/BtnReplay/Text")] Text txtReplayNoTicket = null!;
    [Bind("Bg/Buttons/BtnReplay/Paid")] SceneObject paid = null!;
    [Bind("Bg/Buttons/BtnReplay/Paid/Icon")] Picture imgTicketIcon = null!;
    [Bind("Bg/BtnHelp")] Button btnHelp = null!;
    [Bind("Bg/Middle/Text")] Text content = null!;

    /// <summary>What was gathered; only where something is.</summary>
    [Bind("Bg/Middle/Counter")] SceneObject counter = null!;
    [Bind("Bg/Middle/Counter/Icon")] Picture icon = null!;
    [Bind("Bg/Middle/Counter/Row/Count")] Text count = null!;
    [Bind("Bg/Middle/Counter/Row/TargetNum")] Text targetNum = null!;

    Action? replayCallback, backCallback, helpCallback;
    string helpPage = "";

    /// <summary>Shows how much was gathered of how much.</summary>
    public void SetFailedData(int target, int remainCount, Sprite? icon)
    {
        (count.Value, targetNum.Value, this.icon.Sprite) = (remainCount.ToString(), $"/{target}", icon);
        counter.Active = true;
    }

    /// <param name="replay">What to do to try again; the other two, to go home and for help.</param>
    /// <param name="goods">What the top bar shows. With tickets of the cup another try takes one.</param>
    /// <param name="helpPage">What explains this kind of level.</param>
    public static UIGameFailed? Open(Action? replay, Action? back, Action? help, TextKey text, bool hasHelp = true, int? goods = null, string helpPage = "") =>
        UIManager.Instance.ShowUI<UIGameFailed>(UIModuleEnum.UIGameFailed, screen =>
        {
            (screen.replayCallback, screen.backCallback, screen.helpCallback, screen.helpPage) = (replay, back, help, helpPage);
            screen.Show(text, hasHelp, goods);
        });

    void Show(TextKey text, bool hasHelp, int? goods)
    {
        content.Value = LanguageTool.Get($"{text}");
        btnHelp.Object.Active = hasHelp;
        m_TopBarType = goods is { } shown ? CommonUtil.GetTopbarType(shown) : TopBarType.None;
        paid.Active = m_TopBarType == TopBarType.TournamentTicket;
        txtReplayNoTicket.Object.Active = !paid.Active;
        counter.Active = false;
    }

    protected override void OnAwake()
    {
        btnBack.Clicked += Back;
        btnReplay.Clicked += Replay;
        btnHelp.Clicked += Help;
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        replayCallback = backCallback = helpCallback = null;
    }

    /// <summary>Escape leads home: there is nothing left to do on the board.</summary>
    protected override void OnAndroidExit()
    {
        if (TakesBack())
            Back();
    }

    void Back() => Close(backCallback);

    void Replay()
    {
        if (paid.Active)
            ActivityManager.Instance.TournamentActivityLogic.PayForLevel(this, imgTicketIcon.Place.Position, () => Close(replayCallback));
        else
            Close(replayCallback);
    }

    void Help()
    {
        helpCallback?.Invoke();
        UIGamePlayHelp.OpenAlone(GamePlayHelpType.HardLevel, helpPage);
    }

    /// <summary>The screen is gone before the next one comes.</summary>
    void Close(Action? then)
    {
        Hide(immediately: true);
        then?.Invoke();
    }
}
