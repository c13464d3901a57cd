/*
 * Draws one savings card in the shop from its store row and the state that SaveMoneyCardLogic
 * reports for it. SetData and a click that collects both end in SetState, which keeps that state
 * and sets the button, red point, texts and countdown from it. BtnClicked and ShowDetail act on
 * the kept state, so it has to be read again after the card's record changes.
 */
namespace Petalwheel.Shop;

/// <summary>A savings card on the shelf. Once it is bought, its button gives what the day brings.</summary>
public sealed class SaveMoneyCardProduct : ProductBase
{
    [Bind("Title")] Text title = null!;
    [Bind("Days")] Text des = null!;
    [Bind("Detail")] Button detailBtn = null!;
    [Bind("Red")] SceneObject redPoint = null!;
    [Bind("CountDown")] SceneObject countdown = null!;
    [Bind("CountDown/Text")] UICountDown clock = null!;
    [Bind("Buy/Text")] Text label = null!;

    [NotCopied] SaveCardState state;

    static SaveMoneyCardLogic _logic => ActivityManager.Instance.SaveMoneyCardLogic;

    public override void SetData(TableStore row)
    {
        base.SetData(row);
        title.Value = LanguageTool.Get(row.Name);
        SetState(row);
    }

    public override void ShowDetail() => UISaveMoneyCard.Open(m_ProductData!.Id, state);

    protected override void OnCreated()
    {
        base.OnCreated();
        detailBtn.Clicked += () => ShowDetail();
    }

    protected override void BtnClicked()
    {
        if (state != SaveCardState.BuyNotCollect)
        {
            base.BtnClicked();
            return;
        }

        SaveMoneyCardLogic.ClickTodayCollect(m_ProductData!.Id);
        // Once ClickTodayCollect has raised AwardDays, the state read here is Collect, or Finish
        // after the last day, and the button follows.
        SetState(m_ProductData);
        (UIManager.Instance.GetUI(UIModuleEnum.UIShop) as UIShop)?.UpdateRedPoint(m_ProductData.ShopGoodType);
    }

    void SetState(TableStore row)
    {
        state = _logic.GetCardState(row.Id, out var days, out var settled);
        var isBought = state is SaveCardState.BuyNotCollect or SaveCardState.Collect;
        IsShowRedPoint = state == SaveCardState.BuyNotCollect;
        redPoint.Active = IsShowRedPoint;
        (BuyBtn.Greyed, BuyBtn.Enabled) = (state == SaveCardState.Collect, state != SaveCardState.Collect);
        label.Value = state switch
        {
            SaveCardState.BuyNotCollect => LanguageTool.Get("tiaozhan_5"),
            SaveCardState.Collect => LanguageTool.Get("tiaozhan_9"),
            _ => Prices.Of(row.Id),
        };
        // A running card tells the days left, so 7 days with 2 settled give 5. Otherwise it
        // describes the offer by its first daily reward, or stays empty without one.
        des.Value = isBought
            ? string.Format(LanguageTool.Get("Activity_Fund_09"), days - settled)
            : Table.SaveMoneyCard.Get(row.Id) is { ExtraAward: [var daily, ..] } card
                ? string.Format(LanguageTool.Get("Savings_Short"), row.Content[0].Count, daily.Count, card.ExtraAward.Count)
                : "";
        // Set beforehand because a bought card skips TryGetActyItem, which would leave end
        // unassigned.
        var end = 0;
        countdown.Active = !isBought && SaveMoneyCardLogic.TryGetActyItem(row.Id, out end);
        if (countdown.Active)
            clock.SetData(end, () => clock.SetEndText("EventEnded"), isServerTime: true);
    }
}
