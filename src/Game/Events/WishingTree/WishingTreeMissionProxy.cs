namespace Petalwheel.Events;

/// <summary>What pays wishing coins today. Each game day all of it begins anew.</summary>
public sealed class WishingTreeMissionProxy(WishingTreeActivityLogic tree)
{
    const int MissionDone = 1;

    public bool CheckMissionRedPoint => GetAllCurChallengeLibList().Exists(mission => GetMissionStateById(mission) == NormalRewardGetState.UnLock);

    public bool CheckAllMissionFinished => GetAllCurChallengeLibList().TrueForAll(mission => GetMissionStateById(mission) == NormalRewardGetState.IsGot);

    ChallengeData Data
    {
        get
        {
            var all = StorageManager.Instance.GetStorage<StorageActivityInfo>().KeyChallenge_Data;
            if (all.TryGetValue(tree.ID, out var known))
                return known;

            var begun = new ChallengeData();
            all.Add(tree.ID, begun);
            return begun;
        }
    }

    /// <summary>Today's missions, as the run's row names them. What was done the day before and not taken is paid when they come. After the end no new day begins.</summary>
    public List<TableChallengeLib> GetAllCurChallengeLibList()
    {
        var (data, missions) = (Data, Table.string2ArrayInt(tree.Config?.ExtraParams).Order().Select(Table.ChallengeLib.Get).OfType<TableChallengeLib>().ToList());
        if (!tree.IsOpen || SystemClock.Instance.SameDay(data.DayFinishCount.field1, SystemClock.ServerTime))
            return missions;

        DataManager.userInfo.ChangeGoodsCount(TakeDone(), tree.Report, tree.Source);
        data.InitDayTaskCount();
        missions.ForEach(data.AddNode);
        TryUpdateProgressByType(ChallengeType.Sign, 1);
        return missions;
    }

    /// <summary>Marks as paid what was done and not taken.</summary>
    public List<Goods> TakeDone() => Data.TakeDone();

    public int ProgressOf(TableChallengeLib mission) => Math.Min(Data[mission.Id]?.Progress ?? 0, mission.Args.Count);

    public NormalRewardGetState GetMissionStateById(TableChallengeLib mission) => Data[mission.Id] switch
    {
        null => NormalRewardGetState.Lock,
        { IsGetAward: true } => NormalRewardGetState.IsGot,
        var node => node.Progress >= mission.Args.Count ? NormalRewardGetState.UnLock : NormalRewardGetState.Lock,
    };

    public void TryUpdateProgressByType(ChallengeType type, int progress)
    {
        foreach (var mission in GetCurShowMissionTableInfoListByType(type))
        {
            if (Data[mission.Id] is { IsGetAward: false } node)
                node.Progress += progress;
        }
    }

    IEnumerable<TableChallengeLib> GetCurShowMissionTableInfoListByType(ChallengeType type) => GetAllCurChallengeLibList().Where(mission => mission.Type == (int)type);

    /// <summary>Shows the film of a mission. Who sees all of it is paid at once.</summary>
    public void OnWatchAd(TableChallengeLib mission, Action paid) => AdManager.Instance.ShowRewardAd(
        () =>
        {
            TryUpdateProgressByType(ChallengeType.WatchAds, 1);
            if (!FinisheOneMission(mission))
                return;

            UIGetReward.Open(mission.FihishAward, LanguageTool.Get("Video_Title"))?.StopQueue();
            paid();
        },
        AdReports.Describe("WishingTreeMissionWatchAd", AdStep.Click, AdScene.WishingTree, v1: $"{tree.ID}"));

    /// <summary>Pays for a mission, once.</summary>
    public bool FinisheOneMission(TableChallengeLib mission)
    {
        if (GetMissionStateById(mission) != NormalRewardGetState.UnLock)
            return false;

        Data[mission.Id]!.IsGetAward = true;
        tree.Give(mission.FihishAward, MissionDone, mission.Id);
        return true;
    }
}
