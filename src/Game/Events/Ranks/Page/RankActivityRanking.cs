/*
 * Tells a player during the run which place to aim for and how many points are missing. SetData
 * first looks for a row ahead of the player's prize band, then for any row ahead, and otherwise
 * picks a text for the state the player is in.
 */
namespace Petalwheel.Events;

/// <summary>What a board of players says while its run lasts: the time that is left, how much is missing to a better prize, and the way to a level.</summary>
public sealed class RankActivityRanking : Component
{
    [Bind("Time/Text")] UICountDown remainTime = null!;
    [Bind("More")] Text more = null!;
    [Bind("Reach")] Text reach = null!;
    [Bind("Play")] SceneObject enterBtn = null!;

    [NotCopied] RankedActivityLogic logic = null!;

    public void StartCountDown(ActivityItem run, Action ended) => remainTime.SetData(run.activity_end, ended, isServerTime: true);

    public void SetData(RankedActivityLogic logic)
    {
        this.logic = logic;
        var left = logic.LeftToWin;
        enterBtn.Active = left > 0;
        // Without a place the rank is the largest int and the score 0, so every lower rank counts
        // as ahead.
        var (rank, score) = logic is { HasPlace: true, MyRankData: { } own } ? (own.rank, own.score) : (int.MaxValue, 0);
        var prize = logic.Bands.LastOrDefault(band => band.RankStart <= rank);
        // With bands starting at 1, 2 and 4, a player at rank 6 with 42 points aims below rank 4.
        // If rank 3 has 50, the text says 50 - 42 + 1 = 9, since a tie is not counted as enough.
        if ((Reachable(prize?.RankStart ?? 0) ?? Reachable(rank)) is { } next)
            (more.Value, reach.Value) = (Say($"Event_{logic.TypeID}_More", next.score - score + 1), Say("Rank_Reach", next.rank));
        else
            (more.Value, reach.Value) = (LanguageTool.Get(rank == 1 ? "Rank_Lead" : left < 1 ? "Rank_AllPlayed" : logic.HasPlace ? "Rank_Keep" : "Rank_First"), left > 0 ? "" : LanguageTool.Get("Rank_Wait"));

        // The gap must be smaller than left: a gap of 8 needs at least 9.
        RankData? Reachable(int place) => logic.RankDataList.LastOrDefault(row => row.rank < place && row.score - score < left);
    }

    void OnClickBtnEnterLevel()
    {
        if (SystemClock.Instance.CheckNetworkReachability())
            LevelManager.EnterActivityPlay(logic.TypeID, logic.ID, 0, PlayType.ACTIVITY);
        else
            UICommonLogic.Instance.ShowMessage(LanguageTool.Get("Download_Conten02"));
    }

    static string Say(string key, int number) => string.Format(LanguageTool.Get(key), number);
}
