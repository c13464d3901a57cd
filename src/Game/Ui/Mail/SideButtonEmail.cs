/*
 * Counts the unread letters on a side button and opens them one after another on a tap. Changes of
 * the count reach two listeners: Appear, set up by Watch, asks for the button when it is not
 * shown, and OnUnReadMailNumChange updates the badge or queues the last flight. While that flight
 * is pending, isPlayingEmailFlyToSetAni and Mails.MailIconEnQueFly together keep the button
 * enabled, until EndFlight clears both.
 */
namespace Petalwheel.Ui;

/// <summary>Opens the newest unread letter. After the last one the button flies to the settings, where the letter box is.</summary>
public sealed class SideButtonEmail : BaseSideButton
{
    const string Self = "RightPouchBg/Viewport/RightToolBtns/EmailBtnContent/EmailBtn", Icon = "Texture/Ui/letter";

    [Bind("Badge")] SceneObject redPointObj = null!;
    [Bind("Badge/Text")] Text unReadMailNumTxt = null!;
    [Bind("Icon")] MotionPlayer ani = null!;

    [NotCopied] bool isPlayingEmailFlyToSetAni;

    static MailLogic Mails => ActivityManager.Instance.MailLogic;

    public override bool IsEnable() => Mails.GetUnReadMail() > 0 || (isPlayingEmailFlyToSetAni && Mails.MailIconEnQueFly);

    public override int UnLockLevel() => Table.UnlockConfig.MainUI_Mail;

    public override bool GetRedPointState() => redPointObj.Active;

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        ShowCount(Mails.GetUnReadMail());
    }

    protected override void OnPointerClick(SceneObject clicked)
    {
        if (Mails.GetUnReadMail() > 0)
            TableBI.UIAction(1, 2, 18, 0);

        ReadNext();
    }

    /// <summary>Whoever has come to the end of a letter goes on with the next one, until the last is read or something else comes.</summary>
    void ReadNext()
    {
        // The letter calls back only when it is closed with its large button, so closing it
        // another way ends the chain. Waiting a frame keeps the next letter from opening inside
        // the closing of the last.
        if (Mails.ReadMail() is { } mail && PopStackManager.IsPlayerFree)
            UIMailDetail.Open(mail, () => Loop.Routines.NextFrame(ReadNext, this));
    }

    protected override void OnCreated() => EventDispatcher.AddEventListener(EventKey.OnUnReadMailNumChange, OnUnReadMailNumChange);

    protected override void OnDestroyed() => EventDispatcher.RemoveEventListener(EventKey.OnUnReadMailNumChange, OnUnReadMailNumChange);

    /// <summary>The first letter brings the button, which may never have been shown before.</summary>
    internal override void Watch(bool isOpen)
    {
        if (isOpen)
            EventDispatcher.AddEventListener(EventKey.OnUnReadMailNumChange, Appear);
        else
            EventDispatcher.RemoveEventListener(EventKey.OnUnReadMailNumChange, Appear);
    }

    void Appear(int unread)
    {
        // A button that is already shown gets the new count through OnUnReadMailNumChange and need
        // not be asked for.
        if (unread > 0 && !IsShown)
            EventDispatcher.TriggerEvent(EventKey.OnUIMainGameRightToolBtnNewEventStart, this);
    }

    void ShowCount(int unread)
    {
        redPointObj.Active = ani.Enabled = unread > 0;
        unReadMailNumTxt.Value = unread > 0 ? $"{unread}" : "";
    }

    void OnUnReadMailNumChange(int unread)
    {
        // From 2 to 1 only the badge changes. From 1 to 0 the badge is still lit, which tells that
        // there was something to read, and the flight is queued if MailIconEnQueFly allows it.
        isPlayingEmailFlyToSetAni = false;
        if (unread > 0)
        {
            ShowCount(unread);
        }
        else if (redPointObj.Active && Mails.MailIconEnQueFly)
        {
            isPlayingEmailFlyToSetAni = true;
            PopStackManager.Instance.EnQueueFlyData(new PopFlyData(
                Self, $"{UIManager.Instance.TipLayer.Name}/UITopBar/TopBarRect/left/SetBtn", -1, 1, Icon, EndFlight, () => Object.Active = false));
        }
    }

    void EndFlight()
    {
        // Cleared first, so that IsEnable no longer holds the button for the flight when it is
        // taken away and the event goes out.
        isPlayingEmailFlyToSetAni = Mails.MailIconEnQueFly = false;
        SetVisible(false, true);
        // Undoes the Active = false that was handed to the flight.
        Object.Active = true;
        EventDispatcher.TriggerEvent(EventKey.OnUIMainGameRightToolBtnEventEnd);
    }
}
