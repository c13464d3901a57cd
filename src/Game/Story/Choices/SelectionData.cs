namespace Petalwheel.Story;

/// <summary>Something that can be chosen: what it says, the group it leads to, and its price.</summary>
public sealed record SelectionData(bool isPaid, string content, int selectionGroupID, int costType, int costNum)
{
    const int PaidTwice = 2;

    /// <summary>What was paid once in this story stays free.</summary>
    public static List<SelectionData> Of(DialogData line, ChoiceDialogData record) => [.. line.SelectBtnData.Zip(line.SelectBtnContent, (choice, text) => new SelectionData(
        choice.V2 >= 1 && choice.V3 > 0 && !record.PayForChoiceID.Contains(choice.V1), LanguageTool.Get(text), choice.V1, choice.V2, choice.V3))];

    /// <summary>The counters of what the choices cost.</summary>
    public static TopBarType CountersOf(List<SelectionData> choices) =>
        choices.Where(static choice => choice.isPaid).Aggregate(TopBarType.None, static (all, choice) => all | CommonUtil.GetTopbarType(choice.costType));

    /// <summary>Pays if it has a price. False when that was too much: then it leads to where more can be had.</summary>
    public bool TryPay(ChoiceDialogData record)
    {
        if (!isPaid)
            return true;

        if (!CommonUtil.IsEnough(costType, costNum))
        {
            TellShortage();
            return false;
        }

        var story = StoryManager.Instance.currentStoryID;
        record.PayForChoiceID.Add(selectionGroupID);
        StoryManager.Instance.refresh();
        DataManager.userInfo.ChangeGoodsCount(costType, -costNum, 0, Const.FormatAction(DataAction.Choice, $"{story}", $"{selectionGroupID}"));
        TableBI.Story(2, story, record.GetRewardCount, selectionGroupID, costNum);
        if (record.PayForChoiceID.Count == PaidTwice)
        {
            TableBI.Story(3, story, record.GetRewardCount, selectionGroupID, costNum);
            SpecialEventLogger.logEvent(SpecialEventKey.StoryPaid2, new() { ["StoryID"] = $"{story}" });
            SpecialEventLogger.logEvent(SpecialEventKey.StartTrail, new() { ["StoryID"] = $"{story}" });
        }

        return true;
    }

    void TellShortage()
    {
        if (costType == Table.GoodsId.Ornament)
            UIManager.Instance.ShowUI(UIModuleEnum.UIExchangeOrnament);
        else
            UIShop.Open(ShopVisit.Story, ShopTab.Emeralds);
    }
}
