using Petalwheel.DevTools;

namespace Petalwheel.Shop;

static class AdSamples
{
    [Sample("UIFilm")]
    static void Film() => Play(1);

    [Sample("UIFilm/Premiere")]
    static void PremiereFilm() => Play(8);

    [Sample(UIModuleEnum.UIPreciousAds)]
    static void Premiere()
    {
        DataManager.userInfo.Level = 20;
        AdPreciousManager.Check();
        UIManager.Instance.ShowUI(UIModuleEnum.UIPreciousAds);
    }

    [Sample(UIModuleEnum.UIBuyAdTip)]
    static void QuietDays() => UIManager.Instance.ShowUI(UIModuleEnum.UIBuyAdTip);

    [Sample(UIModuleEnum.UIAdsLovePackage)]
    static void CaughtBalloon()
    {
        ActivityManager.Instance.AdsLovePackageLogic.UpdatePlayNewFlyBollon();
        UIManager.Instance.ShowUI(UIModuleEnum.UIAdsLovePackage);
    }

    static void Play(int film) => UIManager.Instance.ShowUI(UIModuleEnum.UIFilm, Table.Film.Get(film)!, true, (Action<bool>)(static _ => { }));

    [Sample("Villa/Balloon")]
    static void BalloonOverTheVilla()
    {
        ChoosingSamples.BuildHall();
        ActivityManager.Instance.AdsLovePackageLogic.UpdatePlayNewFlyBollon();
        EventDispatcher.TriggerEvent(EventKey.OnLovePackageChangeSceneBackFlyBallon, 0);
        MapManager.LookRoom("OutSide", 0);
    }
}
