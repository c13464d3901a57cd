using Petalwheel.DevTools;

namespace Petalwheel.Shop;

static class AdSamples
{
    [Sample("UIFilm")]
    static void Film() => UIManager.Instance.ShowUI(UIModuleEnum.UIFilm, true, (Action<bool, int>)(static (_, _) => { }));

    [Sample(UIModuleEnum.UIBuyAdTip)]
    static void QuietDays() => UIManager.Instance.ShowUI(UIModuleEnum.UIBuyAdTip);
}
