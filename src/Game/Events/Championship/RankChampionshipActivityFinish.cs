namespace Petalwheel.Events;

/// <summary>The same for the derby, where the player takes the prize himself.</summary>
public sealed class RankChampionshipActivityFinish : RankActivityFinish
{
    [Bind("Get")] SceneObject getButton = null!;

    public override void SetData(RankedActivityLogic logic, RankPage page)
    {
        base.SetData(logic, page);
        getButton.Active = logic.Prize.Count > 0;
        closeButton.Active = !getButton.Active;
    }

    void OnClickGet() => GetReward();
}
