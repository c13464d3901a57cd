namespace Petalwheel.Events;

/// <summary>What the save keeps of the Harbour Cup, over all seasons. A season is known by the number of its run.</summary>
public sealed class TourMatchActivityStorageData
{
    /// <summary>From an older save there may be more levels than are kept now.</summary>
    const int MostLevels = 10;

    /// <summary>The rules of a cup level were explained.</summary>
    [SavedAs("_enterLevelTip")] public bool EnterLevelTip { get; set => Set(out field, value); }

    /// <summary>How many levels were drawn.</summary>
    [SavedAs("_curLevelCount")] public int CurLevelCount { get; private set; }

    /// <summary>Which price the next tickets have: the first one each morning, a higher one after each purchase.</summary>
    [SavedAs("_boughtTicketGearValue")] public int BoughtTicketGearValue { get; set => Set(out field, value); }

    /// <summary>The last season that was found running before the player had joined it.</summary>
    [SavedAs("_lastOpenedActivityID")] public int LastOpenedActivityID { get; set => Set(out field, value); }

    /// <summary>Steps of the honour ladder whose reward was taken, by the laurels they ask for.</summary>
    public List<int> HonorPointGetStages = [];

    /// <summary>The levels drawn last, the oldest first.</summary>
    public List<int> LatelyLevel = [];

    /// <summary>Pennants caught, by season.</summary>
    public Dictionary<int, int> ActyButtferfly = [];

    /// <summary>Stages that were paid in laurels, by season.</summary>
    public Dictionary<int, List<int>> stageHonorRewads = [];

    /// <summary>When the results of a season go; only of those in which the player has scored.</summary>
    public Dictionary<int, int> JoinedSeasonRecords = [];

    /// <summary>Seasons whose prize was given.</summary>
    public List<int> RankGetRewads = [];

    /// <summary>What the player shows on the podium: one outfit or none.</summary>
    public List<PlayPlayerData> RankShowDressupData = [];

    public static void SaveData() => StorageManager.UpdateLocalVersion();

    public int GetButterfly(int actyId) => ActyButtferfly.GetValueOrDefault(actyId);

    public void AddButterfly(int actyId, int count)
    {
        ActyButtferfly[actyId] = GetButterfly(actyId) + count;
        SaveData();
    }

    /// <summary>0 for a season without the player.</summary>
    public int GetJoinedSeason(int actyId) => JoinedSeasonRecords.GetValueOrDefault(actyId);

    public void AddJoinedSeason(int actyId, int endShowTime)
    {
        JoinedSeasonRecords[actyId] = endShowTime;
        SaveData();
    }

    public bool isGeted(int threshold) => HonorPointGetStages.Contains(threshold);

    public void SetGetHonorPoint(int threshold) => AddOnce(HonorPointGetStages, threshold);

    public bool isGetedHuDieToHonor(int acId, int awardId) => stageHonorRewads.GetValueOrDefault(acId)?.Contains(awardId) ?? false;

    public void SetGetHudieToHonorPoint(int acId, int awardId)
    {
        if (!stageHonorRewads.ContainsKey(acId))
            stageHonorRewads[acId] = [];

        AddOnce(stageHonorRewads[acId], awardId);
    }

    public bool IsRankGetReward(int acId) => RankGetRewads.Contains(acId);

    public void SetRankGetReward(int acId) => AddOnce(RankGetRewads, acId);

    /// <summary>Remembers a drawn level; of the earlier ones so many stay that there are at most <paramref name="max"/>.</summary>
    public void AddLevel(int level, int max)
    {
        if (LatelyLevel.Count > MostLevels)
            LatelyLevel.Clear();

        if (LatelyLevel.Count >= max)
            LatelyLevel.RemoveAt(0);

        LatelyLevel.Add(level);
        CurLevelCount++;
        SaveData();
    }

    /// <summary>The list itself, or a new one that is not kept.</summary>
    public List<PlayPlayerData> GetRankShowDressupData() => RankShowDressupData.Count > 0 ? RankShowDressupData : [];

    public void AddRankShowDressupData(PlayPlayerData playData)
    {
        RankShowDressupData.Clear();
        RankShowDressupData.Add(playData);
        SaveData();
    }

    /// <summary>For developers: the honour ladder begins anew.</summary>
    public void Clean()
    {
        HonorPointGetStages.Clear();
        stageHonorRewads.Clear();
        SaveData();
    }

    /// <summary>Two saves that were brought together may name a thing twice.</summary>
    public void ClearRepeatData()
    {
        CommonUtil.trimMultiple(HonorPointGetStages);
        CommonUtil.trimMultiple(RankGetRewads);
        if (LatelyLevel.Count > MostLevels)
            LatelyLevel.Clear();
    }

    static void AddOnce(List<int> list, int item)
    {
        if (list.Contains(item))
            return;

        list.Add(item);
        SaveData();
    }

    static void Set<T>(out T field, T value)
    {
        field = value;
        SaveData();
    }
}

/// <summary>An outfit that was shown: its picture and what it consists of.</summary>
public sealed class PlayPlayerData
{
    public string? imageName, playJson;
}
