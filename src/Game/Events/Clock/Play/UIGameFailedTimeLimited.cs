namespace Petalwheel.Events;

/// <summary>Time is up. Another try takes another hourglass; whoever opens this says what then happens.</summary>
public sealed class UIGameFailedTimeLimited : BaseUI
{
    [Bind("Bg/Buttons/BtnBack")] Button btnBack = null!;
    [Bind("Bg/Buttons/BtnReplay")] Button btnRePlay = null!;
    [Bind("Bg/Buttons/BtnReplay/Icon")] Picture imgTicketIcon = null!;

    [NotCopied] Action? useTicketCallback, cancelCallback;

    static TimeLimitedLevelLogic Logic => ActivityManager.Instance.TimeLimitedLevelLogic;

    public void SetData(Action useTicketCallback, Action cancelCallBack) => (this.useTicketCallback, cancelCallback) = (useTicketCallback, cancelCallBack);

    protected override void OnAwake()
    {
        btnBack.Clicked += Back;
        btnRePlay.Clicked += Replay;
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        useTicketCallback = cancelCallback = null;
        TableBI.UIAction(1, 1, 66, DataManager.userInfo.TimeLimitedLevelTicket > 0 ? 0 : 1);
    }

    /// <summary>Escape leads home: there is nothing left to do on the board.</summary>
    protected override void OnAndroidExit()
    {
        if (TakesBack())
            Back();
    }

    void Back() => Close(cancelCallback);

    void Replay()
    {
        if (Logic.TellIfOver())
            return;

        if (Logic.CheckTicketsEnoughEnter())
            Logic.TLLUseTicketForPlay(this, imgTicketIcon.Place.Position, () => Close(useTicketCallback));
        else
            UIManager.Instance.ShowUI(UIModuleEnum.UIExchangeTimeLimitedTicket);
    }

    /// <summary>The screen is gone before the next one comes.</summary>
    void Close(Action? then)
    {
        Hide(immediately: true);
        then?.Invoke();
    }
}
