/*
 * Keeps no state of its own: whether the button belongs in the bag is asked of
 * QuietDownLoadManager each time, by whether it has progress to tell. Watch ties Tell to the
 * signals for start and success, and Tell passes the answer on as an event. A click opens the
 * window with the details.
 */
namespace Petalwheel.Boot;

/// <summary>Stands in the bag while something is being downloaded, and shows how far it is.</summary>
public sealed class SideButtonBacgroundDownload : BaseSideButton
{
    [Bind("Badge")] SceneObject downloadingImageObj = null!;

    /// <summary>
    /// A paused download still counts, since pausing leaves the manager's helper, and so its
    /// progress, in place.
    /// </summary>
    public override bool IsEnable() => QuietDownLoadManager.Instance.GetProgressInfo() is not null;

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        downloadingImageObj.Active = IsEnable();
    }

    protected override void OnPointerClick(SceneObject clicked)
    {
        base.OnPointerClick(clicked);
        UIManager.Instance.ShowUI(UIModuleEnum.UIABDownload);
    }

    internal override void Watch(bool isOpen)
    {
        foreach (var signal in (EventId[])[EventKey.AssetBundleBatchLoadStart, EventKey.AssetBundleBatchLoadSucess])
        {
            if (isOpen)
                EventDispatcher.AddEventListener(signal, Tell);
            else
                EventDispatcher.RemoveEventListener(signal, Tell);
        }
    }

    /// <summary>The bag lets the button come or go.</summary>
    void Tell()
    {
        if (IsEnable())
            EventDispatcher.TriggerEvent(EventKey.OnUIMainGameRightToolBtnNewEventStart, this);
        else
            EventDispatcher.TriggerEvent(EventKey.OnUIMainGameRightToolBtnEventEnd);
    }
}
