namespace Petalwheel.Events;

/// <summary>The Butterfly Derby: butterflies settle on the boards of its levels, and every one that is caught counts at once.</summary>
public sealed class RankChampionshipLogic(int typeId) : RankedActivityLogic(typeId)
{
    public override IReadOnlyList<IRankBand> Bands => GMTable.Championship.GetAll();

    /// <summary>The rules were explained in this run.</summary>
    public bool IsFinishEnterLevelTip { get => IsEnterLevelTip; set => IsEnterLevelTip = value; }

    protected override int Letter => 232323;

    public void SendScore(int score) => ServerDataManager.ChampionshipInfo.SendScore(
        score, TypeID, ID, ID, LevelManager.GetActivityWillEnterLevel(TypeID, ID), PayUserLayer.PaidThisWeek, UpdateData);

    protected override void Ask(int run, Action<string, bool> answer) =>
        ChampionshipInfo.GetChampionshipAllData(TypeID, run, PayUserLayer.PaidThisWeek, answer);

    protected override IReadOnlyList<IRankBand>? BandsOf(int run) => GMManager.ReadChampionshipByActivityId(run)?.GetAll();

    /// <summary>Who has caught nothing does not take part yet.</summary>
    protected override bool IsRanked(RankData row) => row.score > 0;

    protected override int PayOf(LevelDetail level) => level.ComboNum;

    protected override void OnLevelWon(int level, List<Goods> rewards) => OpenSoon();
}
