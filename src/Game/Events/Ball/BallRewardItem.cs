namespace Petalwheel.Events;

/// <summary>A gift beside the way of the race. Who taps it sees what is in it.</summary>
public sealed class BallRewardItem : Component
{
    const float BubbleDistance = 50;

    /// <summary>Across all lanes; at the end stands the finishing line.</summary>
    [Bind("Mark")] SceneObject mark = null!;
    [Bind("Closed")] SceneObject closed = null!;
    [Bind("Open")] SceneObject open = null!;
    [Bind("Level/Text")] Text levelText = null!;

    [NotCopied] IRaceGift tableBall = null!;
    [NotCopied] IRace logic = null!;

    /// <summary>It waits to be given.</summary>
    public bool IsReached => logic.IsCanGet(tableBall);

    public void SetData(IRaceGift row, IRace race)
    {
        (tableBall, logic) = (row, race);
        mark.Active = row.ProcessNum < race.GetEndPointLevelNum;
        levelText.Value = row.ProcessNum.ToString();
        SetRewardState();
    }

    public void SetRewardState()
    {
        open.Active = logic.IsGetReward(tableBall);
        closed.Active = !open.Active;
    }

    void OnClick()
    {
        if (closed.Active)
            UIReward.Open(tableBall.Reward, Place.Position, BubbleDistance);
    }
}
