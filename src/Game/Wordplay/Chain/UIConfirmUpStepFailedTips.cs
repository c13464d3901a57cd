namespace Petalwheel.Wordplay;

/// <summary>The tries are used up below the goal: more of them for coins, or the end.</summary>
public sealed class UIConfirmUpStepFailedTips : BaseUI
{
    /// <summary>Tells the shop where the player comes from.</summary>
    const int FromLevel = 7;

    [Bind("Bg/Buy")] Button costCoinBtn = null!;
    [Bind("Bg/Buy/Price")] Text costCoinNumTxt = null!;
    [Bind("Bg/Steps/Num")] Text ItemNum = null!;

    [NotCopied] Action? bought, givenUp;

    public void SetData(Action whenBought, Action whenGivenUp)
    {
        (bought, givenUp) = (whenBought, whenGivenUp);
        costCoinNumTxt.Set($"{Table.GameConst.UpStepCoinBuyStep}");
        ItemNum.Set($"+{Table.GameConst.UpStepBuyStepOnceNum}");
    }

    protected override void OnAwake() => costCoinBtn.Clicked += Buy;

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
            UIManager.Instance.ShowUI(UIModuleEnum.UIShop, FromLevel);
            return;
        }

        givenUp = null;
        DataManager.userInfo.ChangeGoodsCount(Table.GoodsId.Coin, -price, -1, Const.FormatAction(DataAction.LevelInnerItem, $"{Table.GoodsId.UpStepAddStep}"));
        SoundPlay.PlaySFX(Table.Sound.sfx_subworld_open);
        bought?.Invoke();
        Hide();
    }
}
