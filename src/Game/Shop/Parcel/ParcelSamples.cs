/*
 * Opens the parcel page at chosen moments. Show sets the clock, lets a parcel arrive some hours
 * ago and opens the page, whose refresh works out the stage.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Shop;

static class ParcelSamples
{
    [Sample(UIModuleEnum.UIMysteriousPackage)]
    static void Ticking() => Show(1, hours: 1);

    [Sample(UIModuleEnum.UIMysteriousPackage + "/Peep")]
    static void ThroughTheHole()
    {
        ChoosingSamples.BuildHall();
        Show(1, hours: 1);
        UIManager.Instance.GetUI(UIModuleEnum.UIMysteriousPackage)!.Object.Child<Button>("Bg/Preview")!.Press();
    }

    [Sample(UIModuleEnum.UIMysteriousPackage + "/Open")]
    static void Purring() => Show(2, hours: 5);

    [Sample(UIModuleEnum.UIMysteriousPackage + "/Cold")]
    static void Cold() => Show(3, hours: 5);

    static void Show(int parcel, int hours)
    {
        SystemClock.SetServerTime(SystemClock.Now);
        // Arrive always writes PreShow; 5 hours put the arrival 18000 seconds back, and the
        // refresh compares that with the parcel's times.
        MysteriousPackageLogic.Arrive(parcel, SystemClock.ServerTime - hours * 3600);
        UIManager.Instance.ShowUI(UIModuleEnum.UIMysteriousPackage);
    }
}
