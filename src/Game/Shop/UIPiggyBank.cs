/*
 * Reads the bank that runs now from PiggyBank.Current and the collected coins from the save, and
 * draws both. Refresh is the hub: it runs when the screen begins to show, after a purchase that
 * failed, and when the countdown ends on a bank that is no longer current; with no current bank it
 * hides the screen. Buy hands the product to the Purchaser. On success Empty holds input, sends
 * the coins to the top bar and closes the screen once they have arrived.
 */
namespace Petalwheel.Shop;

/// <summary>Shows how full the piggy bank is, and opens it for whoever buys it.</summary>
public sealed class UIPiggyBank : BaseUI
{
    /// <summary>Up to its last step the bar grows a little slower, so that it never looks full too early.</summary>
    const float UntilLastStep = 0.9f;
    const int Opened = 1, Closed = 2, PiggyShop = 2;

    [Bind("Bg/Time")] SceneObject time = null!;
    [Bind("Bg/Time/Text")] UICountDown countDown = null!;
    [Bind("Bg/Buy")] Button buyBtnObj = null!;
    [Bind("Bg/Buy/Text")] Text buyBtnText = null!;
    [Bind("Bg/Help")] Button helpBtnObj = null!;
    [Bind("Bg/Bar")] Slider progressImg = null!;
    [Bind("Bg/Bar")] SceneObject progressObj = null!;
    [Bind("Bg/Bar/Steps")] SceneObject piggyRewardContent = null!;
    [Bind("Bg/Coins/Text")] Text currentCollectCoinText = null!;
    [Bind("Bg/Coins/Icon")] Picture collectCoinIcon = null!;
    [Bind("Bg/Description")] Text desText = null!;
    [Bind("Bg/OnTop")] Text onTop = null!;

    [NotCopied] List<PiggyRewardItem> piggyRewardList = [];

    static StorageUserInfo Save => StorageManager.User;

    protected override void OnAwake()
    {
        piggyRewardList = piggyRewardContent.GetAllBelow<PiggyRewardItem>();
        buyBtnObj.Clicked += Buy;
        helpBtnObj.Clicked += static () =>
        {
            SoundPlay.PlaySFX(Table.Sound.sfx_btn_normal);
            UIManager.Instance.PushUI(UIModuleEnum.UICurrencyTips, CommonSpineTipsType.PiggyBank);
        };
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        Refresh();
        // Refresh may just have hidden the screen for want of a bank, and then no opening is
        // reported.
        if (IsOpen)
            TableBI.Open_Close_Shop(Opened, 1, PiggyShop);
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        TableBI.Open_Close_Shop(Closed, 1, PiggyShop);
    }

    /// <summary>Shows the bank that is open now; without one the screen goes.</summary>
    void Refresh()
    {
        if (PiggyBank.Current is not { } bank)
        {
            Hide();
            return;
        }

        ShowCoins(bank);
        buyBtnText.Value = $"{LanguageTool.Get("Piggy_Button")} {Prices.Of(bank.StoreId)}";
        onTop.Value = string.Format(LanguageTool.Get("Piggy_OnTop"), CoinsOnTop(bank));
        countDown.SetData(PiggyBank.End, () => GoOnFrom(bank), isServerTime: false);
        RefreshBuyButton();
    }

    /// <summary>Its time is up, and its coins are gone. Only while the player is asked for its price does it stay.</summary>
    void GoOnFrom(TablePiggyBank bank)
    {
        // Does nothing while the same bank is still current, even with its countdown at zero.
        // Otherwise Refresh shows the next bank or closes the screen.
        if (PiggyBank.Current != bank)
            Refresh();
    }

    static int CoinsOnTop(TablePiggyBank bank) => Table.Store.Get(bank.StoreId)?.Content.Where(static goods => goods.Kind == Table.GoodsId.Coin).Sum(static goods => goods.Count) ?? 0;

    void ShowCoins(TablePiggyBank bank)
    {
        var steps = bank.RewardCoinList;
        // Cuts the coins to the last step and writes the result back, so drawing the screen can
        // lower the saved amount.
        var coins = Save.PiggyBankCoin = Math.Min(Save.PiggyBankCoin, steps[^1]);
        progressObj.Active = coins < steps[^1];
        // Needs at least two steps. With steps 100, 200 and 400, 200 coins fill 200 / 400 * 0.9 =
        // 0.45 of the bar, while 201 coins are past the last step but one and fill 0.5025.
        progressImg.Value = coins / (float)steps[^1] * (coins > steps[^2] ? 1 : UntilLastStep);
        currentCollectCoinText.Value = Utils.FormatNumber(coins);
        desText.Value = string.Format(LanguageTool.Get("Piggy_Intro"), bank.RemainTime / SystemClock.secondsOfDay);
        foreach (var (i, marker) in piggyRewardList.Index())
        {
            marker.Object.Active = i < steps.Length;
            if (i >= steps.Length)
                continue;

            // True for the highest step reached alone: with steps 100, 200 and 400 and 250 coins,
            // that is the marker of 200.
            marker.SetData(steps[i], coins >= steps[i] && (i == steps.Length - 1 || coins < steps[i + 1]));
            marker.SetAnchorePosX(steps[i] / (float)steps[^1], piggyRewardContent.Box.Width);
            // Later steps overwrite earlier ones, so the text of the highest step reached remains;
            // below the first step the intro stays.
            if (coins >= steps[i])
                desText.Value = LanguageTool.Get(bank.Des[i]);
        }
    }

    void RefreshBuyButton()
    {
        var canBuy = PiggyBank.Current is { } bank && Save.PiggyBankCoin >= bank.MinCollectCoin;
        (buyBtnObj.Greyed, buyBtnObj.Enabled) = (!canBuy, canBuy);
        time.Active = PiggyBank.End > SystemClock.Now;
    }

    void Buy()
    {
        SoundPlay.PlaySFX(Table.Sound.sfx_btn_normal);
        if (PiggyBank.Current is not { } bank)
            return;

        // Read before the purchase starts, so that Empty counts down from the amount at the press,
        // whatever the save holds when the answer comes.
        var saved = Save.PiggyBankCoin;
        Purchaser.Buy(bank.StoreId, success =>
        {
            if (success)
                Empty(saved, saved + CoinsOnTop(bank));
            else
                Refresh();
        });
    }

    /// <summary>The coins are the player's already; now they fly to their counter.</summary>
    void Empty(int saved, int all)
    {
        buyBtnObj.Enabled = false;
        var hold = Loop.InputBlocks.Hold("the piggy bank pays", this);
        UITopBar.Instance.Fly(new TopBarFlyData(collectCoinIcon.Place.Position, Table.GoodsId.Coin, all, flyModel: collectCoinIcon.Object, callback: () =>
        {
            hold.Release();
            Hide();
        }));
        Loop.Tweens.Number(saved, 0, 1, count => currentCollectCoinText.Value = Utils.FormatNumber((int)count), this).After(0.3);
    }
}
