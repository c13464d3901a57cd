/*
 * Puts the current piggy bank on a side button. IsEnable not only answers whether there is a bank
 * but also refreshes caption and shaking, while OnShowBegin starts the countdown.
 */
namespace Petalwheel.Shop;

/// <summary>Shows what the piggy bank holds and how long it stays. It shakes when it can be opened.</summary>
public sealed class SideButtonPiggyBank : BaseSideButton
{
    [Bind("Time")] SceneObject time = null!;
    [Bind("Time/Text")] UICountDown countDown = null!;
    [Bind("Caption/Text")] Text piggyCoinText = null!;
    [Bind("Icon")] MotionPlayer shakeAni = null!;

    public override bool IsEnable()
    {
        var bank = PiggyBank.Current;
        if (bank is not null)
            ShowCoins(bank, StorageManager.User.PiggyBankCoin);

        return bank is not null;
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        // The end is compared with SystemClock.Now, so the countdown is told not to use the
        // server's time either.
        time.Active = PiggyBank.End > SystemClock.Now;
        if (time.Active)
            countDown.SetData(PiggyBank.End, () => SetVisible(false, false), isServerTime: false);
    }

    protected override void OnPointerClick(SceneObject clicked)
    {
        base.OnPointerClick(clicked);
        UIManager.Instance.ShowUI(UIModuleEnum.UIPiggyBank);
    }

    void ShowCoins(TablePiggyBank bank, int coins)
    {
        // The last entry of RewardCoinList is the full mark, so the list can't be empty. If it
        // were 500, 470 coins would still show as a number.
        if (coins >= bank.RewardCoinList[^1])
            piggyCoinText.Key = "Piggy_full";
        else
            piggyCoinText.Value = Utils.FormatNumber(Math.Max(0, coins));

        if (coins >= bank.MinCollectCoin)
            shakeAni.Play("Wobble");
        else
            shakeAni.Stop();
    }
}
