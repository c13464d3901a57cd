/*
 * Shows the player's pennants of this season and a row for each stage of the exchange. OnOpen
 * reports the visit, then RefreshPanel fills all from the save and the stage table. Nothing here
 * follows later changes, so pennants and payments must be in the save before the screen opens.
 */
namespace Petalwheel.Events;

/// <summary>Tells how many pennants bring how many laurels, and what of it the player has reached in this season.</summary>
public sealed class UITournamentExchange : BaseUI
{
    [Bind("Bg/Mine/Text")] Text butterflyText = null!;
    [Bind("Bg/Rows/Row")] UITournamentExchangeItem itemTemplate = null!;

    static TournamentActivityLogic Logic => ActivityManager.Instance.TournamentActivityLogic;

    protected override void OnOpen()
    {
        base.OnOpen();
        TableBI.UIAction(1, 2, 25, Logic.ID);
        RefreshPanel();
    }

    void RefreshPanel()
    {
        butterflyText.Value = $"{TournamentActivityLogic.StorageData.GetButterfly(Logic.ID)}";
        var stages = Table.TourMatchStageRewarf.GetAll();
        // Rows and stages are paired in table order. The tick rests on the stage's Id among those
        // paid this season, not on a comparison of pennants with the threshold.
        foreach (var (row, stage) in itemTemplate.Object.Repeat(stages.Count).Zip(stages))
            row.Get<UITournamentExchangeItem>()!.SetData(stage.ThresholdValue, stage.Award, TournamentActivityLogic.StorageData.isGetedHuDieToHonor(Logic.ID, stage.Id));
    }
}

/// <summary>A stage of the season. One that is reached has a tick.</summary>
public sealed class UITournamentExchangeItem : Component
{
    [Bind] Picture bg = null!;
    [Bind("Pennants")] Text butterFlyTxt = null!;
    [Bind("Laurels")] Text honorTxt = null!;
    [Bind("Arrow")] SceneObject midTxt = null!;
    [Bind("Tick")] SceneObject midIcon = null!;

    public Sprite? open, reached;

    /// <summary>
    /// Sets arrow and tick as opposites on each call, so exactly one of them is active.
    /// </summary>
    public void SetData(int needed, int points, bool isConverted)
    {
        bg.Sprite = isConverted ? reached : open;
        (midTxt.Active, midIcon.Active) = (!isConverted, isConverted);
        (butterFlyTxt.Value, honorTxt.Value) = (CommonUtil.Times(needed), CommonUtil.Times(points));
    }
}
