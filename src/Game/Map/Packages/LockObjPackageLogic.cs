namespace Petalwheel.Map;

/// <summary>
/// Every variant that the player has before its piece is built, by room, and which of them the player has seen. What is won for a room that is still closed
/// also lies in the package that hangs there, wherever the player was at that moment.
/// </summary>
public sealed class LockObjPackageLogic : IFeature
{
    /// <summary>By the numbers of the rooms.</summary>
    public SortedDictionary<int, LockRoomData> LockObjSkinDic { get; } = [];

    /// <summary>Some have not been seen yet.</summary>
    public bool ISRED { get; private set; }

    static StorageDictionary<string, LockRoomData> Packages => StorageManager.User.LockRoomsData;

    /// <summary>What was seen. The key says it, the value repeats it.</summary>
    static StorageDictionary<int, int> Seen => StorageManager.User.NewLockFurnitureDic;

    public void Init()
    {
        Refresh();
        EventDispatcher.AddEventListener(EventKey.OnGetSkins, OnGetSkins);
        EventDispatcher.AddEventListener(EventKey.TaskFinished, OnTaskFinished);
        EventDispatcher.AddEventListener(EventKey.OnRoomUnlock, static room => Packages.Remove(room));
    }

    /// <summary>A padlock hangs there, or a package.</summary>
    public static bool IsClosed(TableMapRoom room) => room is { IsOpen: true, IsLock: true } && !MapConfig.IsRoomOpen(room.Id);

    /// <summary>Its room shows it for a moment when it is won in the villa, although nobody can furnish it yet.</summary>
    public static bool IsShownInItsRoom(int style) =>
        Table.MapRoom.Get(MapConfig.instance.GetRoomBySkinId(DataTransfer.GetSkinId(style))) is { } room && IsClosed(room) && AreaManager.Instance.isAreaActive(MapConfig.AreaOfRoom(room.Id));

    /// <summary>The room's package holds something.</summary>
    public static bool HasPackage(string room) => Packages.GetValueOrDefault(room) is { } package && package.SkinsCout() > 0;

    /// <summary>Files everything that the present account has.</summary>
    public void Refresh()
    {
        LockObjSkinDic.Clear();
        EliminateUnLockObj();
        SkinsAdd2LockObjSkinDic(StorageManager.User.ExistingSkins);
        foreach (var style in StorageManager.User.ExistingSkins)
            Pack(style);

        ISRED = HasUnseen;
    }

    public int GetLockObjSkinCount() => LockObjSkinDic.Values.Sum(static room => room.SkinsCout());

    public static bool IsRead(int style) => Seen.ContainsKey(style);

    /// <summary>The player has seen it.</summary>
    public void AddForNewLockFurnitureList(int style)
    {
        if (IsRead(style))
            return;

        Seen[style] = style;
        TellRed();
    }

    bool HasUnseen => LockObjSkinDic.Values.Any(static room => room.skinIDs.Values.Any(static styles => !styles.TrueForAll(IsRead)));

    static bool SkinIsUnlock(int style) => Table.MapSkin.Get(style) is { } skin && DataManager.userInfo.GetObjIndex(skin.ObjId) >= 0;

    static void EliminateUnLockObj()
    {
        foreach (var style in Seen.Keys.Where(SkinIsUnlock).ToArray())
            Seen.Remove(style);
    }

    /// <returns>Those that had not been waiting until now.</returns>
    List<int> SkinsAdd2LockObjSkinDic(IEnumerable<int> styles) => [.. styles.Where(Add)];

    /// <summary>False when it need not wait, or waits already.</summary>
    bool Add(int style)
    {
        if (Table.MapSkin.Get(style) is not { } skin || Table.MapObj.Get(skin.ObjId) is not { } thing || skin.RoomType != thing.District
            || Table.MapLockPackRoom.Get(thing.District) is not { } room || SkinIsUnlock(style))
        {
            return false;
        }

        if (!LockObjSkinDic.TryGetValue(room.num, out var package))
            LockObjSkinDic[room.num] = package = new LockRoomData(room.Id);

        return package.AddSkin(skin.SuitID, style);
    }

    static void Pack(int style)
    {
        if (Table.MapSkin.Get(style) is not { } skin || Table.MapRoom.Get(MapConfig.instance.GetRoomBySkinId(skin.SkinId)) is not { } room || !IsClosed(room))
            return;

        if (!Packages.TryGetValue(room.Id, out var package))
            Packages[room.Id] = package = new LockRoomData(room.Id);

        if (package.AddSkin(skin.SuitID, style))
            Packages.refresh();
    }

    void OnGetSkins(List<int> styles)
    {
        styles.ForEach(Pack);
        var added = SkinsAdd2LockObjSkinDic(styles);
        added.ForEach(OnBackMainUISkinsFly);
        if (added.Count > 0)
            TellRed();
    }

    /// <summary>Shows the player later where it can be found.</summary>
    static void OnBackMainUISkinsFly(int style)
    {
        const string editButton = "RightBtns/EditBtnContent/EditBtn";
        PopStackManager.Instance.EnQueueFlyData(new PopFlyData("", editButton, -1, 1, IconOf(style)));
    }

    internal static string IconOf(int style) => PathMapper.getSkinIconByName(Table.MapSkin.Get(style)?.Icon ?? "");

    void OnTaskFinished(int task)
    {
        EliminateUnLockObj();
        foreach (var package in LockObjSkinDic.Values)
        {
            foreach (var (suit, styles) in package.skinIDs.ToArray())
                styles.FindAll(SkinIsUnlock).ForEach(style => package.RemoveSkin(suit, style));
        }

        if (ISRED)
            TellRed();
    }

    void TellRed()
    {
        ISRED = HasUnseen;
        EventDispatcher.TriggerEvent(EventKey.OnPackRedChange, ISRED);
    }
}
