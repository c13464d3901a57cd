namespace Petalwheel.Events;

/// <summary>What a board of players says when its run is over: the player's place and its prize, which is given here once.</summary>
public class RankActivityFinish : Component
{
    [Bind("MyRank")] Text myRankText = null!;
    [Bind("Rewards")] SceneObject rewards = null!;
    [Bind("Close")] protected SceneObject closeButton = null!;

    [NotCopied] protected RankedActivityLogic rankActivityLogic = null!;
    [NotCopied] RankPage rankUI = null!;

    public virtual void SetData(RankedActivityLogic logic, RankPage page)
    {
        (rankActivityLogic, rankUI) = (logic, page);
        var own = logic.HasScored ? logic.MyRankData : null;
        myRankText.Value = own is null ? LanguageTool.Get("EventEnded") : string.Format(LanguageTool.Get("Rank_MyRank"), logic.NameOf(own.rank));
        RankBandItem.ShowRewards(rewards, own is null ? [] : logic.GetRewardByRankNum(own.rank)?.Reward ?? []);
    }

    /// <summary>Gives what waits here, if anything does.</summary>
    public void GetReward()
    {
        if (rankActivityLogic.GetReward() is not { Count: > 0 } prize)
            return;

        UIGetReward.OpenBox(prize, Place.Position)?.StopQueue();
        TableBI.Activity_Award($"{rankActivityLogic.ID}", FieldCodec.Write(prize));
        SetData(rankActivityLogic, rankUI);
    }

    void OnClickClose() => rankUI.Hide();
}
