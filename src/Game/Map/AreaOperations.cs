using System.Numerics;

namespace Petalwheel.Map;

/// <summary>Something that can only be done where it belongs. Whoever is in another area of the villa goes there first.</summary>
public abstract class AOPBase
{
    public abstract void execute();

    /// <summary>Does it at once if the player stays where he is, or else as soon as he has arrived.</summary>
    public void ExecuteIn(int area)
    {
        if (AreaManager.Instance.openAreaWithOP(area, this) != 1)
            execute();
    }
}

/// <summary>Begins a task for its price.</summary>
public sealed class AOPStartTask(int taskID, int cost, bool isPayTask) : AOPBase
{
    public override void execute()
    {
        if (isPayTask)
            DataManager.taskInfo.StartPayTask(taskID, cost);
        else
            DataManager.taskInfo.StartTask(taskID, cost);
    }
}

public sealed class AOPEndTask(int taskID) : AOPBase
{
    public override void execute() => DataManager.taskInfo.EndTask(taskID);
}

/// <summary>Shows what a task has brought, or the scene that is named. The task counts as done.</summary>
public sealed class AOPCutscene(int taskID, string cutsceneName = "") : AOPBase
{
    public override void execute()
    {
        TaskInfo.forceAddTaskID(taskID);
        if (cutsceneName == "")
            MapManager.TellFinishedTask(taskID);
        else
            CutsceneManager.Play(cutsceneName);
    }
}

/// <summary>Shows furniture in its place before the player owns it.</summary>
public sealed class AOPPreview(Dictionary<int, int> furnitureDic, Vector3 place, float size, bool isRoom, string[]? needHideMapObj) : AOPBase
{
    public override void execute() => UIPreviewFurniture.Open(furnitureDic, place, size, isRoom, needHideMapObj);
}

/// <summary>Puts up a piece of a furniture suit, and then shows the suits again.</summary>
public sealed class AOPFurniture(int style, List<TableFurnitureSuits> myList, TableFurnitureSuits chosen) : AOPBase
{
    public override void execute() => GameLoop.Current.Routines.Start(UIFurnitureSuits.PutUp(style, () => UIFurnitureSuits.Open(myList, chosen)));
}

/// <summary>Opens the furniture shop again, on the tab that the player has left.</summary>
public sealed class AOPSkinShop(SkinShopType type, bool isNeedFlowerRed = false, bool isNeedSuitRoomRed = false, bool isNeedFlowerTaskRed = false) : AOPBase
{
    public override void execute() => UISkinShop_New.Open(type, isNeedFlowerRed, isNeedSuitRoomRed, isNeedFlowerTaskRed);
}

/// <summary>Opens any other screen there, or a level.</summary>
public sealed class AOPOpenUI(Action open) : AOPBase
{
    public override void execute() => open();
}

/// <summary>Shows won variants of furniture that is built.</summary>
public sealed class AOPMapSetSkin(List<Goods> list, float[]? camPosSize) : AOPBase
{
    public override void execute() => WonFurniture.Visit(list, camPosSize);
}

/// <summary>Lets won variants fly to a room that is still closed, when the player has looked around.</summary>
public sealed class AOPLockRoom(FlySkinData won) : AOPBase
{
    const float Arrival = 1;

    public override void execute()
    {
        PopStackManager.Instance.Pause();
        CommonUtil.DelayCall(Arrival, won.Fly);
    }
}
