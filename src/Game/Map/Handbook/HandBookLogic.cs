/*
 * Builds the pages and suits of the handbook from the tables and from what the player has, and
 * tells where a present waits. RefreshData fills dataList before subDataList, because each suit
 * looks for its page among the pages. The two list getters and the count of presents refresh
 * first, while the single lookups and CheckAreaRedPointById read what was built last. Opened pages
 * and presents already taken are kept in the player's storage, apart from these lists.
 */
namespace Petalwheel.Map;

/// <summary>The furniture handbook: which suits the player has collected, and where a present waits for a whole one.</summary>
public sealed class HandBookLogic : IFeature
{
    readonly List<HandBookData> dataList = [];
    readonly List<SubHandBookData> subDataList = [];

    static StorageHandbookInfo Save => StorageManager.Instance.GetStorage<StorageHandbookInfo>();

    public void Init() => RefreshData();

    void IFeature.Refresh() => RefreshData();

    /// <summary>Reads anew what the player has done and owns.</summary>
    public void RefreshData()
    {
        RefreshHandbookData();
        RefreshSubHandbookData();
    }

    void RefreshHandbookData()
    {
        dataList.Clear();
        // Open pages come first, since true sorts above false in descending order; ties go by
        // AreaId and then by ID.
        dataList.AddRange(Table.HandbookArea.GetAll().Select(static row => new HandBookData(row.Id, row))
            .OrderByDescending(static page => page.IsUnLock).ThenBy(static page => page.tableArea.AreaId).ThenBy(static page => page.ID));
    }

    void RefreshSubHandbookData()
    {
        subDataList.Clear();
        // A lookup gives an empty sequence for a SuitId that no variant has, so such a suit gets
        // an empty list and no exception.
        var suits = Table.MapSkin.GetAll().ToLookup(static skin => skin.SuitID, static skin => skin.Id);
        Dictionary<int, List<int>> skinsOf = [];
        foreach (var row in Table.HandbookSuit.GetAll())
        {
            // Rows with the same SuitId share one list. SortFurnitureSkins refills that list in
            // place, so the new order reaches all of them.
            if (!skinsOf.TryGetValue(row.SuitId, out var skins))
                skinsOf[row.SuitId] = skins = [.. suits[row.SuitId]];

            var suit = new SubHandBookData(row.Id, row, skins);
            // Pages list row ids, not SuitIds. A suit on no page is never sorted here: its
            // ScheduleNum stays 0, it is not complete, and no present waits for it.
            if (dataList.Find(page => page.tableArea.FurnitureSuit.Contains(row.Id)) is { } page)
                suit.UpdateSubDataInfo(page.ID, page.tableArea.AreaId);

            subDataList.Add(suit);
        }
    }

    public List<HandBookData> GetAllHandbookDataList()
    {
        RefreshData();
        // This is the list itself, which the next refresh clears and fills with new objects; a
        // caller that keeps it sees it change.
        return dataList;
    }

    public List<SubHandBookData> GetAllSubHandbookDataList()
    {
        RefreshData();
        return subDataList;
    }

    /// <summary>
    /// Despite its name, areaId is compared with the page's ID, not with tableArea.AreaId.
    /// </summary>
    public HandBookData? GetHandbookData(int areaId) => dataList.Find(page => page.ID == areaId);

    public SubHandBookData? GetSubHandbookData(int suitRowId) => subDataList.Find(suit => suit.tableSuit.Id == suitRowId);

    /// <summary>
    /// Several rows can share a SuitId; the first in table order is returned.
    /// </summary>
    public SubHandBookData? GetSubHandbookDataBySuitId(int suitId) => subDataList.Find(suit => suit.tableSuit.SuitId == suitId);

    /// <summary>The player has opened a page: it is not new any more.</summary>
    public static void UpdateNewAreaCheckedState(int areaId) => AddOnce(Save.FurnitureAreaUnlockList, areaId);

    /// <summary>True while the page is new to the player.</summary>
    public static bool GetNewAreaCheckedState(int areaId) => !Save.FurnitureAreaUnlockList.Contains(areaId);

    /// <summary>A variant counts when it is the player's and its piece is built.</summary>
    public static bool CheckFurnitureSkinGotState(int style) =>
        DataManager.userInfo.SkinIsUnlock(DataTransfer.GetSkinId(style), DataTransfer.GetSkinIdx(style)) && DataManager.userInfo.HasSkin(style);

    public static void UpdateSuitGiftGot(int suitRowId) => AddOnce(Save.FurnitureSuitGotGiftList, suitRowId);

    public static bool CheckSuitGiftIsGot(int suitRowId) => Save.FurnitureSuitGotGiftList.Contains(suitRowId);

    public bool CheckAllAreaHasGiftRedPoint() => GetAllAreaHasGiftRedPointNum() > 0;

    /// <summary>A present waits on this page.</summary>
    public bool CheckAreaRedPointById(int areaId) => subDataList.Exists(suit => suit.AreaDataID == areaId && HasGift(suit));

    public int GetAllAreaHasGiftRedPointNum() => GetAllSubHandbookDataList().Count(HasGift);

    public static Dictionary<string, string> BIHandbook(int suitRowId) => Const.FormatAction(DataAction.HandbookSuit, suitRowId.ToString());

    /// <summary>
    /// Runs while subDataList is being gone through, so it uses GetHandbookData, which does not
    /// refresh. A refresh here would clear the list in the middle of the count.
    /// </summary>
    bool HasGift(SubHandBookData suit) => suit.IsComplete && GetHandbookData(suit.AreaDataID) is { IsUnLock: true } && !CheckSuitGiftIsGot(suit.ID);

    static void AddOnce(StorageList<int> list, int id)
    {
        if (!list.Contains(id))
            list.Add(id);
    }
}
