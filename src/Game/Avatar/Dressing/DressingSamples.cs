/*
 * Puts the dressing room, its shop, its basket, the story choice and a vote dialog on the screen
 * in a fixed state. The room's samples go through Enter, which runs Prepare and then shows
 * UIDress; the story sample runs Prepare alone, and Votes needs neither. Anything tried on or
 * chosen has to come after Enter, because it works on the open screen.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Avatar;

/// <summary>The dressing room, and what belongs to it.</summary>
static class DressingSamples
{
    const int PrintShop = 500003, Jumper = 40002, OwnSuit = 100001, NewSuit = 100002;

    static UIManager Screens => UIManager.Instance;

    /// <summary>One thing for each of some places.</summary>
    static IEnumerable<int> Wishes => Table.Dress.GetAll().Where(static dress => dress is { Price: > 0, ChildId: [] }).DistinctBy(static dress => dress.AvatarPartID).Select(static dress => dress.Id).Take(4);

    [Sample("Dress/UIDress")]
    static void Categories() => Enter();

    [Sample("Dress/UIDress/Shop")]
    static void Trying()
    {
        Enter();
        // The category comes before the shop tab: DressList fills nothing while its category is
        // still None.
        EventDispatcher.TriggerEvent(EventKey.OnDressSelectTypeChange, DressUIShortType.Jacket);
        Screens.GetUI(UIModuleEnum.UIDress)!.Object.Child("Front/Menu/DetailList/bg/BtnShop/Image")!.Get<Button>()!.Press();
        EventDispatcher.TriggerEvent(EventKey.OnSelectOneDressShop, Jumper, 0);
    }

    [Sample("Dress/UIDressConfirmBuy")]
    static void Basket()
    {
        Enter();
        var wardrobe = ActivityManager.Instance.DressLogic;
        foreach (var wish in Wishes)
            wardrobe.ChangeAvatar(UIDress.BackgroundSprite!.Actor!, wish);

        UIDress.BackgroundSprite!.TryOn(PrintShop);
        // The wishes went straight onto the actor and the wallpaper onto the background, without a
        // tap in the list, so the refresh is asked for here.
        EventDispatcher.TriggerEvent(EventKey.OnRefreshDressList);
        Screens.ShowUI(UIModuleEnum.UIDressConfirmBuy);
    }

    [Sample("Dress/UIStoryDress")]
    static void ForAStory()
    {
        Prepare();
        UIStoryDress.Open([NewSuit, OwnSuit], 201, 20103, 2010301);
    }

    [Sample("Tips/UIConfirmRemoveOutfit")]
    static void Votes() => Screens.ShowUI<UIConfirmRemoveOutfit>(UIModuleEnum.UIConfirmRemoveOutfit)!
        .SetData(128, Table.GoodsId.AvatarLeaderboardTicket, 0, LanguageTool.Get("Activity_Dice_07"), null, null);

    static void Enter()
    {
        Prepare();
        Screens.ShowUI(UIModuleEnum.UIDress);
    }

    static void Prepare()
    {
        UICommonLogic.Instance.Init();
        // Sets each of these to 640 whatever the save held.
        foreach (var goods in (int[])[Table.GoodsId.Coin, Table.GoodsId.Flower, Table.GoodsId.Ornament, Table.GoodsId.ACoin])
            DataManager.userInfo.SetGoodsCount(goods, 640);

        ActivityManager.Instance.DressLogic.Init();
    }
}
