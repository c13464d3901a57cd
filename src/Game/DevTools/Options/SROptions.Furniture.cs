using System.ComponentModel;

namespace Petalwheel.DevTools;

// Furniture in bulk, with the tasks done that would have built it.
public sealed partial class SROptions
{
    float shareOfSuit;

    [Category(Login), DisplayName("家具套装ID")]
    public int SuitID { get; set; }

    /// <summary>Gives the pieces of the suit up to this share of them, and puts them up.</summary>
    [Category(Login), DisplayName("家具套装进度"), Increment(0.25), NumberRange(0, 1)]
    public float SuitIDPrecent
    {
        get => shareOfSuit;
        set
        {
            shareOfSuit = Math.Clamp(value, 0, 1);
            var pieces = Table.MapSkin.GetAll().FindAll(skin => skin.SuitID == SuitID);
            PutUp(pieces.Take(1 + (int)MathF.Ceiling(shareOfSuit * (pieces.Count - 1))));
        }
    }

    [Category(Events), DisplayName("一键获取所有套装")]
    public void AllHandBookSuits1()
    {
        foreach (var skin in Table.HandbookSuit.GetAll().SelectMany(static suit => Table.MapSkin.GetAll().Where(skin => skin.SuitID == suit.SuitId)))
        {
            Give(skin);
            Player.SetSkin(skin.SkinId, skin.Idx);
        }
    }

    [Category(Events), DisplayName("一键获取所有家具")]
    public void GetAllSkin() => Table.MapSkin.GetAll().ForEach(static skin => Player.ChangeGoodsCount(Table.GoodsId.Skin, 1, skin.Id, NoReason));

    /// <summary>The event of a room by design whose furniture comes next. It may be over, if this device has seen it.</summary>
    [Category(Events), DisplayName("指定三层小屋活动ID")]
    public int RenovationActID { get; set; }

    [Category(Events), DisplayName("获取三场小屋家具")]
    public void GetRenovationSkin()
    {
        if (GMManager.ReadPassedActicityGmTableRewardsForRenovation(RenovationActID, static row => row.SkinReward) is not { } pieces)
        {
            Log.Error($"This device has no sheet of event {RenovationActID}.");
            return;
        }

        pieces.ForEach(piece => Player.ChangeGoodsCount(piece, Design.BIRenovation(1, RenovationActID, -1), Const.GMSource));
        WonFurniture.ChooseAndShow(pieces);
    }

    /// <summary>Everything that only events and gifts bring stands in its place, in its last variant.</summary>
    [Category(PastEvents), DisplayName("添加所有收藏品")]
    public void SetAllCollection() => PutUp(static thing => thing.SkinType.Contains("Collection", StringComparison.Ordinal));

    /// <summary>The keepsakes of all feasts.</summary>
    [Category(PastEvents), DisplayName("添加活动花园所有皮肤")]
    public void SetAllThemeSkins() => PutUp(static thing => thing.District == "ActivityArea");

    /// <summary>What grows with the events of the court, each in its last variant. Only the arch keeps its first one.</summary>
    [Category(PastEvents), DisplayName("添加所有升级活动最高级皮肤")]
    public void SetUpActivitySkins() =>
        PutUp(Table.MapSkin.GetAll().Where(static skin => skin.RoomType.Contains("Decorate", StringComparison.Ordinal)).GroupBy(static skin => skin.RoomType)
            .Select(static group => group.Key == "Decorate1" ? group.MinBy(static skin => skin.Id)! : group.MaxBy(static skin => skin.Id)!));

    /// <summary>Tells anew which clothes the player has not looked at.</summary>
    [Category(Test), DisplayName("同步玩家装扮物品解锁红点状态")]
    public void DressOldExistUnlockGoodsSyncReset() => RedPointSystem.FirstUnlock.SyncOldFirstUnlockAvatarGoodsData(force: true);

    static void PutUp(Predicate<TableMapObj> isWanted)
    {
        var skins = Table.MapObj.GetAll().FindAll(isWanted).Select(static thing => thing.SkinId).ToHashSet();
        PutUp(Table.MapSkin.GetAll().Where(skin => skins.Contains(skin.SkinId)));
    }

    /// <summary>Of several variants of a piece the last one is seen.</summary>
    static void PutUp(IEnumerable<TableMapSkin> skins)
    {
        foreach (var skin in skins)
        {
            Give(skin);
            Player.SetSkin(skin.SkinId, skin.Idx);
            MapManager.SetSkin(skin.SkinId, skin.Idx);
        }
    }

    static void Give(TableMapSkin skin)
    {
        Player.ChangeGoodsCount(Table.GoodsId.Skin, 1, skin.Id, NoReason);
        foreach (var task in MapConfig.instance.GetObjsBySkinId(skin.SkinId).SelectMany(static id => Table.MapObj.Get(id)?.TaskIds ?? []))
        {
            if (TaskInfo.isPayTask(Table.Task.Get(task)))
                DataManager.taskInfo.AddTaskIdToFinishedPayTaskList(task);
            else
                DataManager.taskInfo.AddTaskIdToFinishedList(task);
        }
    }
}
