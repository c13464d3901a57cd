using System.Numerics;

namespace Petalwheel.Map;

// What tasks build in the villa, from the moment at which they begin.
public static partial class MapManager
{
    const float LookSeconds = 0.5f, FreeAgainAfter = 1.6f, AdmiredAfter = 2.6f;

    /// <summary>What a task has built appears in its place.</summary>
    public static void ShowBuilt(int task) => Build(ThingsOf(task));

    /// <summary>What a task has built goes from its place.</summary>
    public static void TakeAway(int task)
    {
        foreach (var thing in ThingsOf(task))
            viewRoot?.GetObj(thing.Id)?.SetSkin(-1);
    }

    /// <summary>A task has been paid: asks for the pictures of what it builds, so that they are there in time.</summary>
    public static void Prepare(int task)
    {
        foreach (var thing in ThingsOf(task))
        {
            var piece = viewRoot?.GetObj(thing.Id);
            piece?.OwnerRoom?.PreloadRoomSkin();
            piece?.Prepare(Math.Min(GetObjIndex(thing.Id) + 1, 0));
        }
    }

    /// <summary>Tells over what is being built here how long it takes.</summary>
    public static void ShowBuildingBubble(int taskId)
    {
        if (Table.Task.Get(taskId) is not { } task)
            DebugUtil.LogError("ShowBuildingBubble: can not find task:" + taskId);
        else if (task.AreaID == AreaManager.Instance.currentAreaID && FirstThingOf(taskId) is { } thing)
            UITaskLeftTimeBubble.ShowBubble(taskId, thing.Place.Position);
    }

    /// <summary>Plays the cutscene of a task. Without one it goes to what was built and lets it appear.</summary>
    public static void TellFinishedTask(int task)
    {
        if (Table.Task.Get(task)?.EndBuild is { } cutscene && CutsceneManager.Has(cutscene))
        {
            CutsceneManager.Play(cutscene);
            return;
        }

        if (!viewRoot.Exists() || ThingsOf(task) is not { Count: > 0 } built)
            return;

        PopStackManager.Instance.PauseFor(AdmiredAfter);
        Look(Table.Task.Get(task)?.CamPosSize, LookSeconds);
        viewRoot.mapCamera.canControl = false;
        CommonUtil.DelayCall(LookSeconds, () => Build(built));
        CommonUtil.DelayCall(FreeAgainAfter, () => FreeCamera());
    }

    static void TellBegunTask(int task)
    {
        ShowBuildingBubble(task);
        if (Table.Task.Get(task)?.StartBuild is { } cutscene && CutsceneManager.Has(cutscene))
            CutsceneManager.Play(cutscene);
    }

    /// <summary>The first task of this area that only waits for the player to see it; none most of the time.</summary>
    static TableTask? FirstBuiltMeanwhile => DataManager.taskInfo.GetBuildingTasks().Select(static id => Table.Task.Get(id)!)
        .FirstOrDefault(static task => task.AreaID == AreaManager.Instance.currentAreaID && DataManager.taskInfo.TaskLeftTime(task.Id) <= 0);

    /// <summary>The carpenter waits beside what he has built while the player was away.</summary>
    static void PresentBuilt()
    {
        const string oswin = "2", words = "Bubble_built";
        const float staysFor = 5;
        if (FirstBuiltMeanwhile is not { } task || FirstThingOf(task.Id) is not { } thing || viewRoot?.PlaceBefore(thing, oswin) is not { } place)
            return;

        makeActorSpeakAtPos(oswin, place, new Vector3(0, 90, 0), words);
        CommonUtil.DelayCall(staysFor, static () => makeActorWander(oswin));
    }

    static MapViewObject? FirstThingOf(int task) => ThingsOf(task) is [var first, ..] ? viewRoot?.GetObj(first.Id) : null;

    static List<TableMapObj> ThingsOf(int task) => Table.MapObj.GetAll().FindAll(thing => thing.TaskIds.Contains(task));

    static void Build(List<TableMapObj> things)
    {
        if (!viewRoot.Exists())
            return;

        SoundPlay.PlaySFX(Table.Sound.sfx_room_repair);
        var pieces = things.Select(static thing => viewRoot.GetObj(thing.Id)).OfType<MapViewObject>().ToList();
        foreach (var piece in pieces)
        {
            piece.OwnerRoom?.Renew();
            piece.Arrive(GetObjIndex(piece.ObjId));
        }

        viewRoot.MakeRoomFor(pieces, hides: false);
    }
}
