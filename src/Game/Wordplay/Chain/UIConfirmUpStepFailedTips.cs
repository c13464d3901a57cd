namespace Petalwheel.Wordplay;

/// <summary>The tries are used up below the goal: more of them for coins, or the end.</summary>
public sealed class UIConfirmUpStepFailedTips : BaseUI
{
    /// <summary>Tells the shop where the player comes from.</summary>
    const string Today = "CheckUPStepLastWatchAdSymbolCDTime";

    [Bind("Bg/Buttons/Buy")] Button costCoinBtn = null!;
    [Bind("Bg/Buttons/Buy/Price")] Text costCoinNumTxt = null!;
    [Bind("Bg/Buttons/Watch")] Button watchAdBtn = null!;
    [Bind("Bg/Buttons/Watch/Left")] Text adRemainNumTxt = null!;
    [Bind("Bg/Steps/Num")] Text ItemNum = null!;

    [NotCopied] Action? bought, givenUp;

    /// <summary>Films for steps that are left today.</summary>
    static int FilmsLeft
    {
        get
        {
            var (counters, save) = (CounterManager.Instance, StorageManager.User.CDRecord);
            if (!SystemClock.Instance.SameDay(save.GetValueOrDefault(Today), SystemClock.Now))
            {
                save[Today] = SystemClock.Now;
                if (counters.IsExistCountId(CounterManager.UpStepPlayWatchAdSymbol))
                    counters.ResetCounterValue(CounterManager.UpStepPlayWatchAdSymbol);
            }

            return Table.GameConst.UpStepWatchAdMaxNum - counters.GetCounterIdValueAndRegister(CounterManager.UpStepPlayWatchAdSymbol, 0);
        }
    }

    public void SetData(Action whenBought, Action whenGivenUp)
    {
        (bought, givenUp) = (whenBought, whenGivenUp);
        costCoinNumTxt.Set($"{Table.GameConst.UpStepCoinBuyStep}");
        ItemNum.Set($"+{Table.GameConst.UpStepBuyStepOnceNum}");
        watchAdBtn.Object.Active = AdManager.IsOffered && FilmsLeft > 0;
        adRemainNumTxt.Set($"{FilmsLeft}/{Table.GameConst.UpStepWatchAdMaxNum}");
    }

    protected override void OnAwake()
    {
        costCoinBtn.Clicked += Buy;
        watchAdBtn.Clicked += Watch;
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        var last = givenUp;
        givenUp = null;
        last?.Invoke();
    }

    void Buy()
    {
        var price = Table.GameConst.UpStepCoinBuyStep;
        if (!CommonUtil.IsEnough(Table.GoodsId.Coin, price))
        {
            UIShop.Open(ShopVisit.Level);
            return;
        }

        DataManager.userInfo.ChangeGoodsCount(Table.GoodsId.Coin, -price, -1, Const.FormatAction(DataAction.LevelInnerItem, $"{Table.GoodsId.UpStepAddStep}"));
        GoOn();
    }

    void Watch()
    {
        AdManager.Instance.ShowRewardAd(
            () =>
            {
                CounterManager.Instance.ChangeCounterValue(CounterManager.UpStepPlayWatchAdSymbol, 1);
                GoOn();
            },
            AdReports.Describe("UPStepFailedToolWatchAd", AdStep.Click, AdScene.LevelItem, 0, 0, 0, 0, 0, -1, 0, 0, 0, 0, 0, "", ""));
    }

    void GoOn()
    {
        givenUp = null;
        SoundPlay.PlaySFX(Table.Sound.sfx_subworld_open);
        bought?.Invoke();
        Hide();
    }
}
