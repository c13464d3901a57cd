/*
 * Fills the card of a product that sells time without advertisements. SetData writes the days,
 * starts the countdown and sets the buttons; a click asks for the state once more before it buys.
 */
namespace Petalwheel.Shop;

/// <summary>Days without advertisements. Who has many of them left cannot buy more.</summary>
public sealed class NoAdProduct : ProductBase
{
    [Bind("Days")] Text noAdTime = null!;
    [Bind("Activated")] SceneObject activatedBtnObj = null!;
    [Bind("CountDown")] SceneObject countdown = null!;
    [Bind("CountDown/Text")] UICountDown countDownScript = null!;

    /// <summary>
    /// 864000 seconds are ten days of 86400.
    /// </summary>
    public int thresholdSecond = 864000, secondOfDay = 86400;

    bool IsActive => AdBreaks.AreOff(thresholdSecond);

    public override void SetData(TableStore row)
    {
        base.SetData(row);
        // Only the first goods count, in whole days: 259200 seconds give 3, while less than a day
        // or an empty basket gives 0.
        var days = row.Content is [var quiet, ..] ? quiet.Item / secondOfDay : 0;
        noAdTime.Value = string.Format(LanguageTool.Get("Shop_QuietFor"), days);
        countdown.Active = true;
        countDownScript.SetData(DataManager.userInfo.NoAdExp, () => countdown.Active = false, isServerTime: true);
        ShowState();
    }

    protected override void BtnClicked()
    {
        if (!IsActive)
            base.BtnClicked();
    }

    void ShowState()
    {
        activatedBtnObj.Active = IsActive;
        BuyBtn.Object.Active = !IsActive;
    }
}
