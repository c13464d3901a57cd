using Petalwheel.DevTools;

namespace Petalwheel.Map;

static class PeopleSamples
{
    [Sample("UIBubble")]
    static void Hello()
    {
        const string oswin = "2";
        ChoosingSamples.BuildHall();
        MapManager.viewRoot!.GetActor(oswin)!.Greet();
        MapManager.LookAtPos(MapManager.viewRoot.GetActor(oswin)!.Place.Position, 0);
        MapManager.SetCamSize(5, 0);
    }
}
