namespace Petalwheel.Story;

/// <summary>A letter comes. The cutscene goes on when the player has read it and put it away.</summary>
public sealed class ReceiveNewMailEvent : TimelineItem
{
    public int MailID;

    [NotCopied] bool isWaiting;

    protected override void Trigger()
    {
        if (isWaiting || UIManager.Instance is null || UIManager.Instance.ShowUI(UIModuleEnum.UIReceiveNewMail, MailID) is null)
            return;

        isWaiting = true;
        EventDispatcher.AddEventListener(EventKey.UIHideEnd, OnUIHideEnd);
        Timeline?.Pause();
    }

    protected override void Stop() => Forget();

    protected override void OnDestroyed() => Forget();

    void OnUIHideEnd(BaseUI screen)
    {
        // It may be put away unopened, or be missing.
        var isRead = screen.m_PrefabName == UIModuleEnum.UIMailDetail;
        var isLeft = screen.m_PrefabName == UIModuleEnum.UIReceiveNewMail && !UIManager.Instance.IsUIVisible(UIModuleEnum.UIMailDetail);
        if (!isRead && !isLeft)
            return;

        Forget();
        Timeline?.Play(onlyWhenPaused: true);
    }

    void Forget()
    {
        if (!isWaiting)
            return;

        isWaiting = false;
        EventDispatcher.RemoveEventListener(EventKey.UIHideEnd, OnUIHideEnd);
    }
}
