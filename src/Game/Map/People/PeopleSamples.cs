using Petalwheel.DevTools;

namespace Petalwheel.Map;

static class PeopleSamples
{
    const string Oswin = "2";

    [Sample("UIBubble")]
    static void Hello()
    {
        ChoosingSamples.BuildHall();
        Greet(Oswin);
    }

    /// <summary>What he wears since the first sheet was printed.</summary>
    [Sample("Villa/Coat")]
    static void NewCoat()
    {
        AreaSamples.Build(AreaSamples.Home, 10039);
        MapManager.UnloadActor(UserInfo.Heroine);
        Greet(Oswin);
    }

    /// <summary>The staircase has been finished while the player was away.</summary>
    [Sample("Villa/Built")]
    static void Built()
    {
        const int stairs = 10004;
        StorageManager.Instance.GetStorage<StorageTaskInfo>().BuildingTask[stairs] = 0;
        AreaSamples.Build(AreaSamples.Home, stairs - 1);
    }

    static void Greet(string actor)
    {
        MapManager.viewRoot!.GetActor(actor)!.Greet();
        MapManager.LookAtPos(MapManager.GetActorPos(actor), 0);
        MapManager.SetCamSize(5, 0);
    }
}
