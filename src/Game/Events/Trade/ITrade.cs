using System.Diagnostics.CodeAnalysis;

namespace Petalwheel.Events;

/// <summary>Something that can be had once for what was collected.</summary>
public interface ITradeRow
{
    int Id { get; }

    /// <summary>Its price.</summary>
    int RewardCondition { get; }

    /// <summary>So many lie in each level while this is the last one that can still be had.</summary>
    int LevelNum { get; }
    Goods Reward { get; }
    string Name { get; }
    string Desc { get; }

    /// <summary>When it is not empty, the reward is shown in its room.</summary>
    string TaskID2 { get; }

    /// <summary>Counts as done once the reward is had.</summary>
    int TaskID3 { get; }
    bool IsShowDetail { get; }
    bool IsPreview { get; }
    string[] HideList { get; }
}

/// <summary>The rules of trading, in the server's event and in the game's own.</summary>
public interface ITrade : ICollectRules
{
    IReadOnlyList<ITradeRow> Rows { get; }

    /// <summary>Under the number of each row that was had, the player's level then.</summary>
    LimitActivityData? ActivityData { get; }
    int CurrencyType { get; }
    Sprite? CurrencyIcon { get; }

    /// <summary>What reports of traded goods say about the event, and where it comes from.</summary>
    Dictionary<string, string> Report { get; }
    int Source { get; }
    bool IsLocal { get; }
    IActivityConfig? Config { get; }
    string HelpDesc { get; }

    int Held => DataManager.userInfo.GetGoodsCount(CurrencyType);

    /// <summary>All furniture that the event can bring, by trading and by itself.</summary>
    List<Goods> Furniture => [.. Rows.Select(static row => row.Reward).Concat(Config?.PreGoodSkin ?? []).Where(CommonUtil.IsSkin)];

    /// <summary>The prices of all that can still be had.</summary>
    int Left => Rows.Where(row => !IsExist(row)).Sum(static row => row.RewardCondition);

    /// <summary>From nothing to the price of the next thing.</summary>
    (int Done, int All) ToNext => Rows.FirstOrDefault(row => !IsExist(row)) is { } next ? (Held, next.RewardCondition) : (Rows.Count, Rows.Count);

    /// <summary>More of it is still of use.</summary>
    bool IsCollect => Held < Left;

    int ICollectRules.Useful => Left;
    int ICollectRules.InLevel => Rows.LastOrDefault(row => !IsExist(row))?.LevelNum ?? 0;
    bool ICollectRules.BringsReward(int found) => Rows.Any(row => IsAffordable(row) && row.RewardCondition > Held - found);

    bool TryGetActivity([NotNullWhen(true)] out ActivityItem? run);

    /// <summary>It was traded, or the player has it from elsewhere.</summary>
    bool IsExist(ITradeRow row) => row.Reward.IsOwned || (ActivityData?.ContainsKey(row.Id) ?? false);

    bool IsAffordable(ITradeRow row) => !IsExist(row) && Held >= row.RewardCondition;

    /// <summary>Trades once. Everything is in the save before anything can be seen of it.</summary>
    bool AddAwardNode(ITradeRow row)
    {
        if (!IsAffordable(row) || ActivityData is not { } record)
            return false;

        var player = DataManager.userInfo;
        record[row.Id] = player.Level;
        player.ChangeGoodsCount(CurrencyType, -row.RewardCondition, 0, Report, Source);
        player.Give(row.Reward, Report, Source);
        WonFurniture.ChooseAndShow(row.Reward);
        if (row.TaskID3 != 0)
            DataManager.taskInfo.AddTaskIdToFinishedList(row.TaskID3);

        AfterTrade();
        return true;
    }

    void AfterTrade()
    {
    }
}
