/*
 * Opens the advertising screens and the balloon directly, each from its own labelled sample. The
 * film samples share Play and differ only in the table row they ask for. Others first set the
 * state that their screen or the balloon reads, and then show it.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Shop;

static class AdSamples
{
    [Sample("UIFilm")]
    static void Bakery() => Play(1);

    [Sample("UIFilm/Watches")]
    static void Watches() => Play(2);

    [Sample("UIFilm/Radio")]
    static void Radio() => Play(3);

    [Sample("UIFilm/Posters")]
    static void Posters() => Play(4);

    [Sample("UIFilm/Carpenter")]
    static void Carpenter() => Play(5);

    [Sample("UIFilm/Ferry")]
    static void Ferry() => Play(6);

    [Sample("UIFilm/Chair")]
    static void Chair() => Play(7);

    [Sample("UIFilm/Fair")]
    static void Fair() => Play(8);

    [Sample("UIFilm/Choir")]
    static void Choir() => Play(9);

    [Sample("UIFilm/Cake")]
    static void Cake() => Play(10);

    [Sample(UIModuleEnum.UIPreciousAds)]
    static void Premiere()
    {
        DataManager.userInfo.Level = 20;
        AdPreciousManager.Instance.setAdsValue(10, null);
        // Called for what it stores: setAdsValue without a film has blanked the saved times, so a
        // check that gets past its first conditions sees a new day and fills the count that the
        // screen prints.
        AdPreciousManager.check();
        UIManager.Instance.ShowUI(UIModuleEnum.UIPreciousAds);
    }

    [Sample(UIModuleEnum.UIBuyAdTip)]
    static void QuietDays() => UIBuyAdTip.Open(static _ => { });

    [Sample(UIModuleEnum.UIAdsLovePackage)]
    static void CaughtBalloon()
    {
        // Draws the gift first, because the screen lists what the balloon carries.
        ActivityManager.Instance.AdsLovePackageLogic.UpdatePlayNewFlyBollon();
        UIManager.Instance.ShowUI(UIModuleEnum.UIAdsLovePackage);
    }

    static void Play(int film) => UIFilm.Open(Table.Film.Get(film)!, true, static _ => { });

    [Sample("Villa/Balloon")]
    static void BalloonOverTheVilla()
    {
        ChoosingSamples.BuildHall();
        ActivityManager.Instance.AdsLovePackageLogic.UpdatePlayNewFlyBollon();
        // The new balloon's own start event follows only after three seconds; this one begins the
        // round at once, unless a story is being told.
        EventDispatcher.TriggerEvent(EventKey.OnLovePackageChangeSceneBackFlyBallon, 0);
        MapManager.LookRoom("OutSide", 0);
    }
}
