using Petalwheel.DevTools;

namespace Petalwheel.Shop;

static class AdSamples
{
    [Sample("UIFilm")]
    static void Film() => UIManager.Instance.ShowUI(UIModuleEnum.UIFilm, true, (Action<bool, int>)(static (_, _) => { }));

    [Sample("UIFilm/Premiere")]
    static void PremiereFilm() => UIManager.Instance.ShowUI(UIModuleEnum.UIFilm, true, (Action<bool, int>)(static (_, _) => { }), true);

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

    [Sample(UIModuleEnum.UIMainGameView + "/Balloon")]
    static void BalloonOverTheVilla()
    {
        MainViewSamples.KnowTheVilla();
        DataManager.userInfo.Level = 20;
        ActivityManager.Instance.AdsLovePackageLogic.UpdatePlayNewFlyBollon();
        UIManager.Instance.ShowUI(UIModuleEnum.UIMainGameView);
    }
}
