/*
 * Shows an award as tiles, with two ways to collect it. Claim pays nothing and only lets the tiles
 * fly, since the award was paid before the screen opened. Double goes through an advertisement,
 * whose callback PayAgain pays the coins once more and updates the tiles. Both ways end in FlyAll,
 * which hides the screen once the tiles have flown.
 */
using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>Shows the coins that a full jar of bonus words has paid, and offers as many again for a film.</summary>
public sealed class UIShowExtraWordAward : BaseUI
{
    const double PunchSeconds = 0.3, GrowSeconds = 0.4;

    [Bind("Ribbon")] SceneObject titleTrans = null!;
    [Bind("Awards")] UICommonRewardList awards = null!;
    [Bind("Buttons/Double")] SceneObject doubleBtnObj = null!;
    [Bind("Buttons/Double/CoinTxt")] Text doubleTxt = null!;
    [Bind("Buttons/Claim")] SceneObject claimBtnObj = null!;
    [Bind("Buttons/Claim/CoinTxt")] Text claimTxt = null!;

    /// <param name="award">What the player has already been paid and the counters still hold back.</param>
    public static UIShowExtraWordAward? Open(List<Goods> award) =>
        UIManager.Instance.ShowUI<UIShowExtraWordAward>(UIModuleEnum.UIShowExtraWordAward, screen => screen.Show(award));

    void Show(List<Goods> bonusAwardList)
    {
        // Has to come first, because Coins looks at the data of the tiles that are set here.
        awards.SetData(bonusAwardList);
        foreach (var item in Coins)
            item.Object.PunchScale(new Vector3(0.2f), PunchSeconds);

        // 50 coins give the captions +100 and +50. An award without coins counts as 0, which hides
        // the double button below.
        var coins = bonusAwardList.Find(IsCoin)?.Count ?? 0;
        (doubleTxt.Value, claimTxt.Value) = ($"+{2 * coins}", $"+{coins}");
        doubleBtnObj.Active = coins > 0 && AdManager.IsOffered;

        // The title starts with no width but full height, so it unrolls sideways; the buttons grow
        // from a point.
        titleTrans.Place.LocalScale = new Vector3(0, 1, 1);
        doubleBtnObj.Place.LocalScale = claimBtnObj.Place.LocalScale = Vector3.Zero;
        foreach (var part in (SceneObject[])[titleTrans, doubleBtnObj, claimBtnObj])
            part.ScaleTo(1, GrowSeconds).With(Ease.OutBack).Replacing();
    }

    protected override void OnHideEnd()
    {
        awards.Release();
        base.OnHideEnd();
    }

    IEnumerable<UICommonRewardItem> Coins => awards.Tiles.Where(static item => IsCoin(item.m_CurrentData));

    static bool IsCoin(Goods? goods) => goods?.Kind == Table.GoodsId.Coin;

    void Claim() => FlyAll();

    void Double()
    {
        AdManager.Instance.ShowRewardAd(PayAgain, AdReports.Describe("BonusWords", AdStep.Click, AdScene.Level));
    }

    void PayAgain()
    {
        foreach (var item in Coins)
        {
            var coins = item.m_CurrentData!;
            // Gives the single amount, not the double: for 50 coins another 50 are paid, and the
            // tile then shows 100.
            DataManager.userInfo.Give([coins], Const.FormatAction(DataAction.Ad, $"{(int)AdScene.Level}"));
            item.SetData(new Goods(coins.Kind, 2 * coins.Count, coins.Item));
        }

        FlyAll();
    }

    void FlyAll()
    {
        // Blocks input during the flight, so that neither button can be pressed again before the
        // screen hides.
        var hold = Loop.InputBlocks.Hold("what the jar held flies", this);
        awards.FlyAll(() =>
        {
            hold.Release();
            Hide();
        });
    }
}
