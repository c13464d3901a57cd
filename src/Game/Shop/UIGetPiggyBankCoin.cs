namespace Petalwheel.Shop;

/// <summary>Shows how the coins of a won level drop into the piggy bank, where they are already, and goes by itself.</summary>
public sealed class UIGetPiggyBankCoin : BaseUI
{
    const double FirstCoin = 0.25, BetweenCoins = 0.07;
    const int Coins = 5;

    [Bind("Bg/Count")] Text coinNumText = null!;
    [Bind("Bg")] MotionPlayer player = null!;

    [NotCopied] Action? callback;

    /// <param name="next">What comes when it has closed.</param>
    public static void Open(int coins, Action next)
    {
        if (UIManager.Instance.ShowUI<UIGetPiggyBankCoin>(UIModuleEnum.UIGetPiggyBankCoin, bank => bank.Show(coins, next)) is null)
            next();
    }

    void Show(int coins, Action next)
    {
        callback = next;
        coinNumText.Value = CommonUtil.More(coins);
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        SoundPlay.PlaySFX(Table.Sound.sfx_special_panel_show);
    }

    protected override void OnShowEnd()
    {
        base.OnShowEnd();
        player.Play("appear").Then(() => Hide());
        for (var i = 0; i < Coins; i++)
        {
            var pitch = SoundPlay.PitchOf(i);
            Loop.Routines.After(FirstCoin + i * BetweenCoins, () => SoundPlay.PlaySFX(Table.Sound.sfx_common_getcoins, pitch: pitch), this);
        }
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        player.Play("idle");
        var next = callback;
        callback = null;
        next?.Invoke();
    }
}
