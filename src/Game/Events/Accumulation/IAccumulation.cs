using System.Diagnostics.CodeAnalysis;

namespace Petalwheel.Events;

/// <summary>A reward for having collected enough.</summary>
public interface IAccumulationRow
{
    int Id { get; }
    int RewardCondition { get; }

    /// <summary>So many lie in each level while this is the next reward.</summary>
    int LevelNum { get; }
    Goods Reward { get; }

    /// <summary>The reward is built in the villa, together with all upgrades before it, and its task counts as done.</summary>
    bool IsFurnitureUpgrade { get; }
    int task { get; }
}

/// <summary>The rules of a collection, the server's and the game's own: nothing is spent, and enough of it opens one reward after another.</summary>
public interface IAccumulation : ICollectRules
{
    private const int IsFillAnim = -3;

    IReadOnlyList<IAccumulationRow> Rows { get; }

    /// <summary>Under the number of each reward that was taken, the player's level then.</summary>
    LimitActivityData? ActivityData { get; }
    int CurrencyType { get; }
    Sprite? CurrencyIcon { get; }

    /// <summary>What the player had when the bar was last seen.</summary>
    int AnimFillCount { get => ActivityData?[IsFillAnim] ?? 0; set => ActivityData![IsFillAnim] = value; }

    /// <summary>What reports of rewards say about the event, and where it comes from.</summary>
    Dictionary<string, string> Report { get; }
    int Source { get; }
    bool IsLocal { get; }
    IActivityConfig? Config { get; }
    string Title { get; }
    string HelpDesc { get; }

    int Held => DataManager.userInfo.GetGoodsCount(CurrencyType);

    /// <summary>So many are enough for everything.</summary>
    int Total => Rows.LastOrDefault()?.RewardCondition ?? 0;
    bool IsFull => Held >= Total;

    /// <summary>From nothing to the next reward that the player has not taken.</summary>
    (int Done, int All) ToNext => (Held, Rows.FirstOrDefault(row => !IsExist(row))?.RewardCondition ?? Total);

    int ICollectRules.Useful => Total;
    int ICollectRules.InLevel => Rows.FirstOrDefault(row => row.RewardCondition > Held)?.LevelNum ?? 0;
    bool ICollectRules.BringsReward(int found) => Rows.Any(row => IsReady(row) && row.RewardCondition > Held - found);

    bool TryGetActivity([NotNullWhen(true)] out ActivityItem? run);

    bool IsExist(IAccumulationRow row) => ActivityData?.ContainsKey(row.Id) ?? false;

    bool IsReady(IAccumulationRow row) => Held >= row.RewardCondition && !IsExist(row);

    IEnumerable<IAccumulationRow> Ready => Rows.Where(IsReady);

    /// <summary>Gives a reward once. An upgrade brings those before it along.</summary>
    List<IAccumulationRow> AddAwardNode(IAccumulationRow chosen)
    {
        if (!IsReady(chosen))
            return [];

        List<IAccumulationRow> given = chosen.IsFurnitureUpgrade
            ? [.. Rows.TakeWhile(row => row != chosen).Where(row => row.IsFurnitureUpgrade && !IsExist(row)), chosen]
            : [chosen];
        foreach (var row in given)
        {
            ActivityData![row.Id] = DataManager.userInfo.Level;
            DataManager.userInfo.Give(row.Reward, Report, Source);
            if (row.IsFurnitureUpgrade)
                DataManager.taskInfo.AddTaskIdToFinishedList(row.task);

            if (row.IsFurnitureUpgrade && row == chosen)
                WonFurniture.Choose(row.Reward);
            else
                WonFurniture.ChooseAndShow(row.Reward);
        }

        if (Rows.All(IsExist))
            Finish();

        return given;
    }

    /// <summary>Marks the rewards that are ready as given, and tells what they are.</summary>
    List<Goods> TakeReached()
    {
        var reached = Ready.ToList();
        reached.ForEach(row => ActivityData![row.Id] = DataManager.userInfo.Level);
        return reached.ConvertAll(static row => row.Reward);
    }

    void Finish()
    {
    }
}
