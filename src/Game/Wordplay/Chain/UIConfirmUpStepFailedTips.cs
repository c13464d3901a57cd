/*
 * Offers more steps in exchange for an owned Extra Step, for coins or for a watched film. Open
 * passes in two callbacks. Buy and Watch both end in GoOn, which drops givenUp before it calls
 * bought and hides the screen. A screen that closes in another way still holds givenUp, and
 * OnHideEnd calls it. The number of films lives in CounterManager, next to a time stamp that tells
 * when a new day has begun.
 */
namespace Petalwheel.Wordplay;

/// <summary>The tries are used up below the goal: more of them for the player's own Extra Steps, else for coins, or the end.</summary>
public sealed class UIConfirmUpStepFailedTips : BaseUI, IQuestion
{
    const string CheckUPStepLastWatchAdSymbolCDTime = "CheckUPStepLastWatchAdSymbolCDTime";

    [Bind("Bg/Buttons/Buy")] Button costCoinBtn = null!;
    [Bind("Bg/Buttons/Buy/Icon")] Picture costIcon = null!;
    [Bind("Bg/Buttons/Buy/Price")] Text costCoinNumTxt = null!;
    [Bind("Bg/Buttons/Watch")] Button watchAdBtn = null!;
    [Bind("Bg/Buttons/Watch/Left")] Text adRemainNumTxt = null!;
    [Bind("Bg/Steps/Num")] Text itemNum = null!;
    [Bind("Bg/Content")] Text content = null!;

    [NotCopied] Action? bought, givenUp;

    /// <summary>When films were last counted anew.</summary>
    static int PreWatchAdCDTime
    {
        get => StorageManager.User.CDRecord.GetValueOrDefault(CheckUPStepLastWatchAdSymbolCDTime);
        set => StorageManager.User.CDRecord[CheckUPStepLastWatchAdSymbolCDTime] = value;
    }

    /// <summary>Films that were watched for steps today.</summary>
    static int CurAdsNum
    {
        get
        {
            var counters = CounterManager.Instance;
            // Nothing resets the count at midnight: the first read on another day does it. The
            // stamp is renewed along with it, so later reads on that day leave the count alone.
            if (!SystemClock.Instance.SameDay(PreWatchAdCDTime, SystemClock.Now))
            {
                PreWatchAdCDTime = SystemClock.Now;
                if (counters.IsExistCountId(CounterManager.UpStepPlayWatchAdSymbol))
                    counters.ResetCounterValue(CounterManager.UpStepPlayWatchAdSymbol);
            }

            return counters.GetCounterIdValueAndRegister(CounterManager.UpStepPlayWatchAdSymbol, 0);
        }
    }

    /// <summary>
    /// Worked out anew at each read: with two Extra Steps in hand the price is one of them, with
    /// none it is coins.
    /// </summary>
    static Goods Price => DataManager.skillInfo.UpStepAddStep > 0 ? new(Table.GoodsId.UpStepAddStep, 1) : new(Table.GoodsId.Coin, Table.GameConst.UpStepCoinBuyStep);

    static int FilmsLeft => Table.GameConst.UpStepWatchAdMaxNum - CurAdsNum;

    /// <summary>One of the two happens: steps are paid for, or the player gives up.</summary>
    /// <param name="isDeadEnd">No word goes on: with the steps the last one is taken back.</param>
    public static void Open(bool isDeadEnd, Action whenBought, Action whenGivenUp) =>
        UIManager.Instance.ShowUI<UIConfirmUpStepFailedTips>(UIModuleEnum.UIConfirmUpStepFailedTips, screen => screen.Show(isDeadEnd, whenBought, whenGivenUp));

    void Show(bool isDeadEnd, Action whenBought, Action whenGivenUp)
    {
        (bought, givenUp) = (whenBought, whenGivenUp);
        content.Value = LanguageTool.Get(isDeadEnd ? "Chain_DeadEnd" : "Chain_Offer");
        ShowPrice();
        itemNum.Set($"+{Table.GameConst.UpStepBuyStepOnceNum}");
        watchAdBtn.Object.Active = AdManager.IsOffered && FilmsLeft > 0;
        adRemainNumTxt.Set($"{FilmsLeft}/{Table.GameConst.UpStepWatchAdMaxNum}");
    }

    protected override void OnAwake()
    {
        costCoinBtn.Clicked += Buy;
        watchAdBtn.Clicked += Watch;
    }

    /// <summary>The shop may have brought Extra Steps.</summary>
    protected override void OnResume()
    {
        base.OnResume();
        ShowPrice();
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        // The callback is taken out before it runs, so hiding again cannot call it twice, and one
        // set while it runs is not wiped.
        var last = givenUp;
        givenUp = null;
        last?.Invoke();
    }

    void ShowPrice()
    {
        costIcon.Sprite = Price.Picture;
        costCoinNumTxt.Set($"{Price.Count}");
    }

    void Buy()
    {
        // Read once, so that the check and the payment speak of the same goods even though paying
        // changes what Price returns.
        var price = Price;
        if (!CommonUtil.IsEnough(price))
        {
            // The screen stays open beneath the shop, and OnResume shows the new price afterwards.
            UIShop.Open(ShopVisit.Level);
            return;
        }

        DataManager.userInfo.ChangeGoodsCount(price.Kind, -price.Count, -1, Const.FormatAction(DataAction.LevelInnerItem, $"{Table.GoodsId.UpStepAddStep}"));
        EventDispatcher.TriggerEvent(EventKey.OnUseProp, Table.GoodsId.UpStepAddStep, DataManager.skillInfo.UpStepAddStep);
        GoOn();
    }

    void Watch()
    {
        AdManager.Instance.ShowRewardAd(
            () =>
            {
                // Counted only in the reward callback, so opening a film does not use up one of
                // the day's.
                CounterManager.Instance.ChangeCounterValue(CounterManager.UpStepPlayWatchAdSymbol, 1);
                GoOn();
            },
            AdReports.Describe("UPStepFailedToolWatchAd", AdStep.Click, AdScene.LevelItem, v1: $"{CurAdsNum}"));
    }

    void GoOn()
    {
        // This must come before Hide, or OnHideEnd would also report giving up after the steps
        // were gained.
        givenUp = null;
        SoundPlay.PlaySFX(Table.Sound.sfx_subworld_open);
        bought?.Invoke();
        Hide();
    }
}
