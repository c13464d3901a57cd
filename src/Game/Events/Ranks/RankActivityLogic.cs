namespace Petalwheel.Events;

/// <summary>The Crystal Board: levels of its own pay crystals, and whoever has most of them leads.</summary>
public sealed class RankActivityLogic(int typeId) : RankedActivityLogic(typeId)
{
    const int Unranked = 999;

    /// <summary>What the last level has paid.</summary>
    public int LastUpScore { get; private set; }

    public override IReadOnlyList<IRankBand> Bands => GMTable.Rank.GetAll();

    protected override int Letter => 242424;

    public override string NameOf(int rank) => rank > LastRanked ? $"{LastRanked}+" : base.NameOf(rank);

    public override void Init()
    {
        base.Init();
        EventDispatcher.AddEventListener(EventKey.Rank_SendFlower_Success, OnSendFlowerSuccess);
        EventDispatcher.AddEventListener(EventKey.SceneFinishedLoading, static _ => ServerDataManager.RankInfo.SendQueue());
    }

    protected override void Ask(int run, Action<string, bool> answer) => ActivityInfo.GetRankingList(run.ToString(), answer);

    protected override IReadOnlyList<IRankBand>? BandsOf(int run) => GMManager.ReadRankDataByActivityId(run)?.GetAll();

    /// <summary>Everybody has a place here, if only behind the last.</summary>
    protected override RankData OwnRow(List<RankData> rows)
    {
        var own = base.OwnRow(rows) ?? new RankData { rank = Unranked, userinfo = RankList.CreateRankUserInfo() };
        if (own.rank > LastRanked)
            own.rank = Unranked;

        return own;
    }

    protected override int PayOf(LevelDetail level) => level.Reward.Find(reward => reward.Kind == CurrencyType)?.Count ?? 0;

    protected override void OnLevelWon(int level, List<Goods> rewards)
    {
        if (!IsOpen || rewards.Find(reward => reward.Kind == CurrencyType) is not { } crystals)
            return;

        LastUpScore = crystals.Count;
        ServerDataManager.RankInfo.SendFlower(LastUpScore, ID, level);
    }

    /// <summary>The server has counted the level: the board shows how the player rises, once the player is in the villa.</summary>
    void OnSendFlowerSuccess()
    {
        UpdateData();
        PopStackManager.Instance.Push(nameof(UIActivityEntry), ID, false, LastUpScore);
        if (UICommonLogic.IsOnMap)
            PopStackManager.Instance.Pop();
    }
}
