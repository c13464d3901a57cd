using Petalwheel.DevTools;

namespace Petalwheel.Avatar;

/// <summary>The dressing room, and what belongs to it.</summary>
static class DressingSamples
{
    const int Sweater = 40002, Skirt = 50002, Apron = 100002, FestiveSuit = 100005;

    static UIManager Screens => UIManager.Instance;

    [Sample("Dress/UIDress")]
    static void Categories() => Enter();

    [Sample("Dress/UIDress/Shop")]
    static void Trying()
    {
        Enter();
        EventDispatcher.TriggerEvent(EventKey.OnDressSelectTypeChange, DressUIShortType.Jacket);
        Screens.GetUI(UIModuleEnum.UIDress)!.Object.Child("Menu/DetailList/bg/BtnShop/Image")!.Get<Button>()!.Press();
        EventDispatcher.TriggerEvent(EventKey.OnSelectOneDressShop, Sweater, 0);
    }

    [Sample("Dress/UIDressConfirmBuy")]
    static void Basket()
    {
        Enter();
        var wardrobe = ActivityManager.Instance.DressLogic;
        var heroine = UIDress.BackgroundSprite!.Actor!;
        wardrobe.ChangeAvatar(heroine, Sweater);
        wardrobe.ChangeAvatar(heroine, Skirt);
        UIDress.BackgroundSprite.ShowWallpaper(500003);
        EventDispatcher.TriggerEvent(EventKey.OnRefreshDressList);
        Screens.ShowUI(UIModuleEnum.UIDressConfirmBuy);
    }

    [Sample("Dress/UIStoryDress")]
    static void ForAStory()
    {
        Prepare();
        Screens.ShowUI(UIModuleEnum.UIStoryDress, new[] { Apron, FestiveSuit }, 2, 201, 20103, 2010301);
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
        foreach (var goods in (int[])[Table.GoodsId.Coin, Table.GoodsId.Flower, Table.GoodsId.Ornament, Table.GoodsId.ACoin])
            DataManager.userInfo.SetGoodsCount(goods, 640);

        ActivityManager.Instance.DressLogic.Init();
    }
}
