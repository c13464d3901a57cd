using Petalwheel.Ui;

namespace Petalwheel.Events;

/// <summary>A page of the album: its reward for everyone, the levels that lead there, and its reward for who has bought the album.</summary>
public sealed class UIBattlePassItem : ListCell
{
    [Bind("Free")] SceneObject free = null!;
    [Bind("Paid")] SceneObject paid = null!;
    [Bind("Mark")] Picture mark = null!;
    [Bind("Mark/Text")] Text levels = null!;
    [Bind("Mark/Skip")] Button btnBuyProgress = null!;
    [Bind("Mark/Skip/Price")] Text price = null!;

    public Sprite? reached, ahead;

    [NotCopied] GMTableBattlePass page = null!;
    [NotCopied] UIBattlePass screen = null!;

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
        btnBuyProgress.Object.Active = BattlePassActivityLogic.Pages.Find(other => other.UnlockCondition > won) == page && Album.IsOpen;
        price.Set($"{page.Consume}");
        ShowAward(free, isPaid: false);
        ShowAward(paid, isPaid: true);
    }

    protected override void OnCreated()
    {
        free.Get<Button>()!.Clicked += () => Tap(isPaid: false);
        paid.Get<Button>()!.Clicked += () => Tap(isPaid: true);
        btnBuyProgress.Clicked += BuyProgress;
    }

    void ShowAward(SceneObject card, bool isPaid)
    {
        var (award, state) = (BattlePassActivityLogic.AwardOf(page, isPaid), Album.StateOf(page, isPaid));
        card.Active = !BattlePassActivityLogic.IsEmpty(award);
        if (!card.Active)
            return;

        card.Child<Picture>("Icon")!.Sprite = CommonUtil.GetItemSprite(award);
        var count = card.Child<Text>("Num")!;
        count.Object.Active = award.V2 > 1;
        count.Set($"x{award.V2}");
        card.Child("Glow")!.Active = state == AwardState.NotGain;
        card.Child("Take")!.Active = state == AwardState.NotGain;
        card.Child("Have")!.Active = state == AwardState.Gain;
        card.Child("Lock")?.Active = isPaid && !Album.HasBuyBattlePass;
        card.Child("Look")!.Active = state == AwardState.Not && CommonUtil.IsPreview(award);
    }

    void Tap(bool isPaid)
    {
        CommonUtil.PlayCommonBtnSound();
        if (Album.Take(page, isPaid) is { } given)
        {
            UIManager.Instance.ShowUI(UIModuleEnum.UIGetReward, new List<Triangle<int, int, int>> { given }, LanguageTool.Get("AWARD"));
            screen.RefreshPanel();
        }
        else if (CommonUtil.IsPreview(BattlePassActivityLogic.AwardOf(page, isPaid)))
        {
            CommonUtil.ShowPreview(BattlePassActivityLogic.AwardOf(page, isPaid));
        }
        else if (isPaid && !Album.HasBuyBattlePass)
        {
            UICommonLogic.Instance.ShowMessage(LanguageTool.Get("Battle_Unlock"));
        }
    }

    void BuyProgress()
    {
        CommonUtil.PlayCommonBtnSound();
        if (!CommonUtil.IsEnough(Table.GoodsId.ACoin, page.Consume))
            UIManager.Instance.ShowUI(UIModuleEnum.UIShop, 16, 3);
        else
            Album.BuyProgressByTicket(page, screen.RefreshPanel);
    }
}
