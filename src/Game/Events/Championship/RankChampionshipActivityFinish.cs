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

    /// <summary>Who has waited until the results are gone finds the prize in the mail.</summary>
    void OnClickGet()
    {
        if (rankActivityLogic.Prize.Count > 0)
        {
            GetReward();
            return;
        }

        (getButton.Active, closeButton.Active) = (false, true);
        UISkinShopItemLockTip.Say(LanguageTool.Get("Rank_ByMail"), isLocked: false);
    }
}
