namespace Petalwheel.Map;

/// <summary>The villa's areas. Only one is built at a time; what has to be done in another one waits until the player is there.</summary>
public sealed class AreaManager : D_MonoSingleton<AreaManager>
{
    const int FirstArea = 0;

    readonly Dictionary<int, int[]> areaDic = [];
    AOPBase? areaOP;

    /// <summary>-1 until the game has started.</summary>
    public int currentAreaID { get; private set; } = -1;

    /// <summary>Names the area's scene and the folder of its rooms.</summary>
    public string currentRootName { get; private set; } = "";

    /// <summary>From the moment at which the player sets out until the new area stands.</summary>
    public bool isSwitching { get; private set; }

    /// <summary>The journey has an end for which it was made. Until then nothing else comes before the player's eyes.</summary>
    public bool hasAreaOP => areaOP is not null;

    /// <summary>The numbers of the rooms around the player.</summary>
    public int[] currentArea => areaDic.GetValueOrDefault(currentAreaID) ?? areaDic.GetValueOrDefault(FirstArea, []);
    public IEnumerable<TableMapPoint> currentMapPoints => Table.MapPoint.GetAll().Where(point => point.AreaID == currentAreaID);

    public void init()
    {
        (areaOP, isSwitching) = (null, false);
        areaDic.Clear();
        refreshActiveState();
        StorageManager.User.CurrentAreaID = isAreaActive(StorageManager.User.CurrentAreaID) ? StorageManager.User.CurrentAreaID : FirstArea;
        changeArea(StorageManager.User.CurrentAreaID);
    }

    /// <summary>Says where the player is, without building anything.</summary>
    public void changeArea(int pAreaID)
    {
        currentAreaID = pAreaID;
        currentRootName = Table.Area.Get(pAreaID)?.MapRootName ?? "";
    }

    /// <summary>Opens the areas whose conditions hold. An open one stays open in the same villa. Nobody is led to one that cannot be built.</summary>
    public void refreshActiveState()
    {
        foreach (var area in Table.Area.GetAll().Where(static area => area.Id == FirstArea || (IsDrawn(area) && ConditionManager.Instance.CheckCondition(area.ConditionID))))
            areaDic[area.Id] = area.RoomIdList;
    }

    public static bool IsDrawn(TableArea area) => GameLoop.Current.Assets.Has(AssetKind.Template, MapConst.getMapRootPath(area.MapRootName));

    public bool isAreaActive(int pAreaID) => areaDic.ContainsKey(pAreaID);

    /// <summary>1 when the player sets out, 0 when he is there already, -1 when the area is closed.</summary>
    public int openArea(int pAreaID)
    {
        if (pAreaID == currentAreaID)
            return 0;

        if (!isAreaActive(pAreaID))
            return -1;

        changeArea(pAreaID);
        isSwitching = true;
        StorageManager.User.CurrentAreaID = pAreaID;
        SceneLoadManager.Instance.ForceLoadScene(SceneName.MapScene);
        return 1;
    }

    /// <summary>Goes to an area to do something there. Whatever but 1 says that the player stays: then the caller does it himself, at once.</summary>
    public int openAreaWithOP(int pAreaID, AOPBase operation)
    {
        var result = openArea(pAreaID);
        if (result == 1)
            areaOP = operation;

        return result;
    }

    /// <summary>The new area stands: does what the player came for. What has been waiting follows.</summary>
    public void excuteAreaOP()
    {
        var operation = areaOP;
        (areaOP, isSwitching) = (null, false);
        operation?.execute();
        PopStackManager.Instance.Pop();
    }

    public static TableMapPoint? getMapPoint(string pID) => Table.MapPoint.Get(pID);

    /// <summary>The folder of the area that holds a room, also while the area is still closed to the player.</summary>
    public static string getRootNameOfRoom(string pRoomName) =>
        Table.MapRoom.Get(pRoomName) is { } room ? Table.Area.GetAll().Find(area => area.IsOpen && area.RoomIdList.Contains(room.num))?.MapRootName ?? "" : "";
}
