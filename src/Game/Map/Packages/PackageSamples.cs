/*
 * Sets up the screens for packages and suits with a known state behind them. Samples about
 * packages go through Win, which fills them before the screen opens; those about suits set the
 * level or begin an event first.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Map;

/// <summary>Furniture for rooms that are still closed.</summary>
static class PackageSamples
{
    const string Library = "Library";

    [Sample("UILockRoom")]
    static void OverTheVilla()
    {
        ChoosingSamples.BuildHall();
        Win();
        MapManager.LookRoom(Library, 0);
    }

    [Sample("UILockRoomPackage")]
    static void Inside()
    {
        ChoosingSamples.BuildHall();
        Win();
        UILockRoomPackage.Open(Library);
    }

    [Sample("LockObjPackage/UILockObjPackage")]
    static void AllRooms()
    {
        Win();
        DataManager.userInfo.AddSkin(7002001, []);
        UIManager.Instance.ShowUI(UIModuleEnum.UILockObjPackage);
    }

    [Sample("UIFurnitureSuits")]
    static void WithTheLevels()
    {
        ChoosingSamples.BuildHall();
        DataManager.userInfo.Level = 50;
        UIFurnitureSuits.Open(Table.FurnitureSuits.GetAll());
    }

    [Sample("UIFurnitureSuits/Feast")]
    static void WithTheFeast()
    {
        // The event begins before GetOpen is asked, and only suits marked isActivity are passed
        // on.
        EventRehearsal.BeginHalloween(14);
        ChoosingSamples.BuildHall();
        UIFurnitureSuits.Open(UIFurnitureSuits.GetOpen().FindAll(static suit => suit.isActivity));
    }

    static void Win()
    {
        // Init files what the account already has and starts to listen for OnGetSkins, so it comes
        // before the wins.
        ActivityManager.Instance.LockObjPackageLogic.Init();
        foreach (var style in (int[])[5002001, 5003001, 5003003, 5006001])
            DataManager.userInfo.AddSkin(style, []);
    }
}
