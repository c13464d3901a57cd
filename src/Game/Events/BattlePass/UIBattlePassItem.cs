/*
 * Shows one page, as a cell of the album's list or on the shelf below it. Init stores the page and
 * its screen before RefreshCellView draws progress, price and both rewards from the event's logic,
 * so it must run before any refresh. Clicks go back to that logic, and after a present is taken or
 * a page is bought the screen refreshes as a whole, because other cells and the shelf may change
 * too.
 */
using System.Numerics;

namespace Petalwheel.Events;

/// <summary>A page of the album: its reward for everyone, the levels that lead there, and its reward for who has bought the album.</summary>
public sealed class UIBattlePassItem : ListCell
{
    const double UnlockSeconds = 0.5, ScrollSeconds = 0.5;

    [Bind("Free")] SceneObject free = null!;
    [Bind("Paid")] SceneObject paid = null!;
    [Bind("Line/Above")] SceneObject imgLightLine = null!;
    [Bind("Line/Below")] SceneObject imgNextLightLine = null!;
    [Bind("Mark")] Picture mark = null!;
    [Bind("Mark/Text")] Text levels = null!;
    [Bind("Mark/Skip")] Button btnBuyProgress = null!;
    [Bind("Mark/Skip/Price")] Text price = null!;

    public Sprite? reached, ahead;

    [NotCopied] GMTableBattlePass page = null!;
    [NotCopied] UIBattlePass screen = null!;
    /// <summary>
    /// What the last drawing of the paid card showed; it is false until a lock has been drawn.
    /// </summary>
    [NotCopied] bool isLocked;

    static BattlePassActivityLogic Album => ActivityManager.Instance.BattlePassActivity;

    public void Init(GMTableBattlePass shown, UIBattlePass shownBy)
    {
        (page, screen) = (shown, shownBy);
        RefreshCellView();
    }

    public override void RefreshCellView()
    {
        var won = Album.CurrActivityProgress;
        mark.Sprite = won >= page.UnlockCondition ? reached : ahead;
        levels.Set($"{page.UnlockCondition}");
        ShowLightLine(won);
        // Only one page is for sale at a time, so the button shows on that page alone, and only
        // while the event is open.
        var (sold, cost) = Album.ForSale;
        price.Set($"{cost}");
        ShowBuyBg(page == sold && Album.IsOpen);
        ShowAward(free, isPaid: false);
        ShowAward(paid, isPaid: true);
    }

    protected override void OnCreated()
    {
        free.Get<Button>()!.Clicked += OnGetFreeAward;
        paid.Get<Button>()!.Clicked += OnGetBPAward;
        btnBuyProgress.Clicked += OnClickBtnBuyProgress;
    }

    /// <summary>The line is lit up to the last page that was reached.</summary>
    void ShowLightLine(int won)
    {
        imgLightLine.Active = won >= page.UnlockCondition;
        // With pages at 5 and 10 and 7 levels won, page 5 is lit above and dark below. The last
        // page has no next one, so its lower part stays dark.
        imgNextLightLine.Active = page.Next is { } next && won >= next.UnlockCondition;
    }

    void ShowBuyBg(bool isShow) => btnBuyProgress.Object.Active = isShow;

    void ShowAward(SceneObject card, bool isPaid)
    {
        var (award, state) = (BattlePassActivityLogic.AwardOf(page, isPaid), Album.StateOf(page, isPaid));
        card.Active = !BattlePassActivityLogic.IsEmpty(award);
        // An empty reward hides its card, and the rest, including the lock, is left as it was.
        if (!card.Active)
            return;

        card.Child<Picture>("Icon")!.Sprite = award.Picture;
        var count = card.Child<Text>("Num")!;
        // The name of an item makes way while it is ready to be taken; an amount stays visible in
        // each state.
        count.Object.Active = award.Item == 0 || state != AwardState.NotGain;
        count.Value = award.Item > 0 ? award.Name : CommonUtil.Times(award.Count);
        card.Child("Plate")!.Active = award.Item > 0;
        card.Child("Ready")!.Active = state == AwardState.NotGain;
        card.Child("Take")!.Active = state == AwardState.NotGain;
        card.Child("Have")!.Active = state == AwardState.Gain;
        if (isPaid)
            ShowLock(card.Child("Lock")!);

        card.Child("Look")!.Active = state == AwardState.Not && Previews.Has(award);
    }

    /// <summary>Where the player has seen the lock, it falls off when the album is bought.</summary>
    void ShowLock(SceneObject padlock)
    {
        // The old value must be read before it is overwritten, as only the change from locked to
        // bought plays the animation. A cell first drawn after the purchase hides its lock at
        // once.
        var wasLocked = isLocked;
        isLocked = !Album.HasBuyBattlePass;
        // The scale is reset too, because the animation shrinks the lock to 0 and it would stay
        // invisible if shown again.
        if (isLocked || !wasLocked)
            (padlock.Active, padlock.Place.LocalScale) = (isLocked, Vector3.One);
        else
            PlayUnlockAni(padlock);
    }

    static void PlayUnlockAni(SceneObject padlock) => padlock.ScaleTo(0, UnlockSeconds).With(Ease.InBack).Then(() => padlock.Active = false);

    void OnGetFreeAward()
    {
        if (!Take(false))
            Explain(isPaid: false);
    }

    void OnGetBPAward()
    {
        if (!Take(true))
            Explain(isPaid: true);
    }

    /// <summary>Takes what can be taken of these, and shows all of it together.</summary>
    bool Take(params bool[] presents)
    {
        List<Goods> awards = [];
        var replaced = new Dictionary<int, Goods>();
        foreach (var isPaid in presents)
        {
            if (Album.Take(page, isPaid) is not { } given)
                continue;

            awards.Add(BattlePassActivityLogic.AwardOf(page, isPaid));
            // The key is the place in the list: if both are taken, paid first, and only the free
            // one is replaced, the list holds two rewards and the key is 1.
            if (given != awards[^1])
                replaced[awards.Count - 1] = given;
        }

        if (awards.Count == 0)
            return false;

        // The album is refreshed before the reward window opens, so it is up to date even when
        // none appears.
        screen.RefreshPanel();
        if (UIGetReward.Open(awards, replaced: replaced) is not { } shown)
            return true;

        shown.StopQueue();
        // Closing the reward window scrolls on to the next waiting present.
        shown.CloseCallBack = screen.ShowNextPresent;
        return true;
    }

    void Explain(bool isPaid)
    {
        // A preview goes first, even for a locked reward; the hint to buy the album appears only
        // without one.
        if (Previews.Has(BattlePassActivityLogic.AwardOf(page, isPaid)))
        {
            Previews.Show(BattlePassActivityLogic.AwardOf(page, isPaid));
        }
        else if (isPaid && !Album.HasBuyBattlePass)
        {
            UICommonLogic.Instance.ShowMessage(LanguageTool.Get("Battle_Unlock"));
        }
    }

    void OnClickBtnBuyProgress()
    {
        // Without enough emeralds the shop opens and nothing is bought. Otherwise the presents are
        // taken in the callback handed to the purchase.
        if (!CommonUtil.IsEnough(Table.GoodsId.ACoin, Album.ForSale.Price))
            UIShop.Open(ShopVisit.Album, ShopTab.Emeralds);
        else
            Album.BuyProgressByTicket(page, OnGetBothAward);
    }

    /// <summary>The page that was paid for gives its presents at once.</summary>
    void OnGetBothAward()
    {
        // Take refreshes the screen itself when it gives something, so this covers only the case
        // in which nothing was taken.
        if (!Take(true, false))
            screen.RefreshPanel();

        screen.ShowReached(ScrollSeconds);
    }
}
