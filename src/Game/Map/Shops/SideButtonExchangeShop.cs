/*
 * Runs the side button that leads to the furniture shops and shows whether something waits there.
 * IsEnable has SkinShopLogic work out the red flags, and a click reads those same flags to choose
 * the shop to open, then clears them. When the button has been shown, OnShowEnd starts the unlock
 * effect and lets a won variant fly in. That flight ends by raising the red mark again.
 */
namespace Petalwheel.Map;

/// <summary>Opens the furniture shops. It can be seen a little before they open, and furniture that was won flies into it.</summary>
public sealed class SideButtonExchangeShop : BaseSideButton
{
    const float EffectDelay = 0.1f, FlySeconds = 1;
    const int Opened = 1;

    [Bind("Icon")] Picture icon = null!;
    [Bind("Badge")] SceneObject redIcon = null!;

    static SkinShopLogic Logic => ActivityManager.Instance.SkinShopLogic;

    public override int UnLockLevel() => Table.UnlockConfig.MainUI_ExchangeShop;

    public override bool IsEnable()
    {
        // SetShopRed does more than answer: it also renews showFlowerRed and showACoinRed, which
        // the click relies on later.
        redIcon.Active = Logic.SetShopRed();
        CommonUtil.SetImgGray(icon, !SkinShopLogic.IsOpen);
        return SkinShopLogic.HasAssets;
    }

    public override bool GetRedPointState() => redIcon.Active;

    protected override void OnShowEnd()
    {
        base.OnShowEnd();
        CommonUtil.DelayCall(EffectDelay, Celebrate);
        if (Logic.NeedFlySkinId != 0)
            TakeIn(Logic.NeedFlySkinId);
    }

    protected override void OnPointerClick(SceneObject clicked)
    {
        if (!SkinShopLogic.HasAssets)
            return;

        if (!SkinShopLogic.IsOpen)
        {
            // The text is given the level before the opening one: if the shop opened at 8, it
            // would name 7.
            UIConfirmTips.Tell(string.Format(LanguageTool.Get("ExchangeShop_Locked"), Table.UnlockConfig.MainUI_Unlock_ExchangeShop - 1));
            return;
        }

        // Suits come first just when the flower shop has nothing to report. With both showACoinRed
        // and showFlowerRed set, the flower shop opens.
        var isForSuits = (Logic.isNeedSuitTaskRed || Logic.showACoinRed) && !Logic.showFlowerRed && !Logic.isNeedFlowerTaskRed;
        UISkinShop_New.Open(isForSuits ? SkinShopType.SuitShop : SkinShopType.FlowerShop, Logic.showFlowerRed, Logic.showACoinRed, Logic.isNeedFlowerTaskRed);
        TableBI.Open_Collection_Shop(Opened);
        // Comes after Open, which needs the flags as they were before this clears them.
        Logic.TakeRedsAway();
    }

    /// <summary>Once, when the shops have opened.</summary>
    void Celebrate()
    {
        if (!SkinShopLogic.IsOpen || StorageManager.User.ShopUnlockEffect != 0)
            return;

        // Stored before the effect is pushed, so that showing the button again does not start it a
        // second time.
        StorageManager.User.ShopUnlockEffect = 1;
        PopStackManager.Instance.Push(UIModuleEnum.UIUnlockEffect, icon.Place.Position, () => CommonUtil.SetImgGray(icon, false));
        PopStackManager.Instance.Pop();
    }

    void TakeIn(int style)
    {
        // Cleared first, so the same variant does not fly again when the button is next shown,
        // even if its row is missing from the table.
        Logic.NeedFlySkinId = 0;
        if (Table.MapSkin.Get(style) is not { } skin)
        {
            Log.Error($"can not find skin in table id:{style}");
            return;
        }

        FlyItem.Take().Fly(PathMapper.getSkinIconByName(skin.Icon), UIManager.Instance.Place.Position, icon.Object, 1, FlySeconds, 0, 0, () =>
        {
            Logic.CallPlayer();
            // The index is the place in the list as the player sees it now. A variant that is not
            // listed gives -1, which becomes 0, the top of the list.
            Logic.ClickedFlowerDataIndex = Math.Max(0, ScrollerDelegateSkinShop.Listed.FindIndex(row => row.GoodId == style));
            redIcon.Active = Logic.SetShopRed();
        });
    }
}
