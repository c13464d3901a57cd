/*
 * Keeps a badge in step with three sources of news while the button is shown, and opens UIDress on
 * a click once the download manager agrees. Showing subscribes to red point changes and hiding
 * unsubscribes, so the two must stay paired.
 */
namespace Petalwheel.Avatar;

/// <summary>Opens the dressing room. Its badge tells of anything new there.</summary>
public sealed class SideButtonDress : BaseSideButton
{
    [Bind("Badge")] SceneObject avatarButtonRedPointObj = null!;

    public override bool IsEnable() => DressLogic.IsCanShow();

    /// <summary>
    /// Reads the badge itself, so the answer is as fresh as the last ShowBadge.
    /// </summary>
    public override bool GetRedPointState() => avatarButtonRedPointObj.Active;

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        // Comes before ShowBadge, which asks FirstUnlock for its share of the badge.
        RedPointSystem.FirstUnlock.SyncOldFirstUnlockAvatarGoodsData(force: false);
        RedPointSystem.Instance.OnRedPointNotifyDataChanged += CheckAvatarRedPointOnMainMenu;
        ShowBadge();
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        RedPointSystem.Instance.OnRedPointNotifyDataChanged -= CheckAvatarRedPointOnMainMenu;
    }

    protected override void OnPointerClick(SceneObject clicked)
    {
        base.OnPointerClick(clicked);
        if (QuietDownLoadManager.Instance.IsHereOrComes(DownloadKey.AVATAR))
            UIManager.Instance.ShowUI(UIModuleEnum.UIDress);
    }

    void CheckAvatarRedPointOnMainMenu(RedPointNotifyDataBase notice) => ShowBadge();

    void ShowBadge() => avatarButtonRedPointObj.Active =
        RedPointSystem.Owned.HasNewRedPoint() || RedPointSystem.NewGoods.HasNewGoodsNotifyForVersion() || RedPointSystem.FirstUnlock.CheckNewFirstUnlockRedPoint();
}
