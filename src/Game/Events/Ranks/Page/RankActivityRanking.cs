using System.Globalization;
using Petalwheel.Ui;
using Petalwheel.Wordplay;

namespace Petalwheel.Events;

/// <summary>What a board of players says while its run lasts: the time that is left, how much is missing to a better prize, and the way to a level.</summary>
public sealed class RankActivityRanking : Component
{
    [Bind("Time/Text")] UICountDown remainTime = null!;
    [Bind("More")] Text more = null!;
    [Bind("Reach")] Text reach = null!;

    [NotCopied] RankedActivityLogic _logic = null!;

    public void StartCountDown(ActivityItem run, Action ended) => remainTime.SetData(run.activity_end, ended, isServerTime: true);

    public void SetData(RankedActivityLogic logic)
    {
        _logic = logic;
        var (rank, score) = logic is { HasPlace: true, MyRankData: { } own } ? (own.rank, own.score) : (int.MaxValue, 0);
        var band = logic.Bands.LastOrDefault(band => band.RankStart <= rank);
        var next = logic.RankDataList.LastOrDefault(row => row.rank < (band?.RankStart ?? 0) && row.score >= score);
        more.Value = next is not null ? Say($"Event_{logic.TypeID}_More", next.score - score + 1) : LanguageTool.Get(logic.HasPlace ? "Rank_Lead" : "Rank_First");
        reach.Value = next is not null ? Say("Rank_Reach", next.rank) : "";
    }

    void OnClickBtnEnterLevel()
    {
        if (SystemClock.Instance.CheckNetworkReachability())
            LevelManager.EnterActivityPlay(_logic.TypeID, _logic.ID, 0, PlayType.ACTIVITY);
        else
            UICommonLogic.Instance.ShowMessage(LanguageTool.Get("Download_Conten02"));
    }

    static string Say(string key, int number) => string.Format(CultureInfo.InvariantCulture, LanguageTool.Get(key), number);
}
