using System.Diagnostics.CodeAnalysis;

namespace Petalwheel.Events;

/// <summary>A reward for having won enough levels.</summary>
public interface IThemeRow
{
    int Id { get; }
    Goods Award { get; }
    int UnlockCondition { get; }

    /// <summary>Counts as done with the reward; its cutscene shows who has bought it.</summary>
    int TaskID { get; }

    /// <summary>What it costs in emeralds to have it at once.</summary>
    int Consume { get; }
    int Order { get; }
}

/// <summary>The rules of a theme, the server's and the game's own: level by level towards a room in one style.</summary>
public interface ITheme
{
    private const int Given = -3;

    IReadOnlyList<IThemeRow> Rows { get; }
    LimitActivityData? ActivityData { get; }
    IActivityConfig? Config { get; }

    /// <summary>Levels won for the event, and how far its rewards have been given.</summary>
    int Won { get; }
    int TD_ACLevel_Data { get => ActivityData?[Given] ?? 0; set => ActivityData![Given] = value; }

    /// <summary>From the first level to the last reward.</summary>
    (int Done, int All) GetCommonLevelProgress() => (Won, Rows.LastOrDefault()?.UnlockCondition ?? 0);

    int ID { get; }
    DataAction BIAction { get; }
    int Source { get; }
    bool IsLocal { get; }

    /// <summary>The reward on which the player works now.</summary>
    IThemeRow? Next => Rows.FirstOrDefault(row => row.UnlockCondition > TD_ACLevel_Data);

    bool TryGetActivity([NotNullWhen(true)] out ActivityItem? run);

    bool IsHad(IThemeRow row) => row.UnlockCondition <= TD_ACLevel_Data;

    /// <summary>What emeralds buy now: nothing while a reward that was reached has still to come by itself.</summary>
    (IThemeRow? Row, int Price) ForSale =>
        Waiting.Any() ? default : Shortcut.ToNew(Rows.Where(row => !IsHad(row)), static row => row.Award.IsWorthEmeralds, static row => row.Consume);

    /// <summary>Reached since the last time.</summary>
    IEnumerable<IThemeRow> Waiting => Rows.Where(row => !IsHad(row) && row.UnlockCondition <= Won);

    /// <summary>There is a level that counts.</summary>
    bool HasLevels { get; }

    /// <summary>Goes to a level that counts, unless all have been won.</summary>
    void EnterCommonLevel();

    /// <summary>So many levels count as won.</summary>
    void SetCommonLevelCount(int count);

    /// <summary>Gives what was reached since the last time.</summary>
    List<IThemeRow> Claim()
    {
        var reached = TakeReached();
        reached.ForEach(Give);
        return reached;
    }

    /// <summary>Only marks it as given.</summary>
    List<IThemeRow> TakeReached()
    {
        var reached = Waiting.ToList();
        TD_ACLevel_Data = Math.Max(TD_ACLevel_Data, Won);
        reached.ForEach(Mark);
        return reached;
    }

    /// <summary>Buys a reward, and with it the levels up to it. The wallet asks first; whoever pays gets what lies on the way too.</summary>
    void Buy(IThemeRow row, Action<List<IThemeRow>> bought)
    {
        var (sold, price) = ForSale;
        if (row != sold)
            return;

        DataManager.userInfo.ChangeGoodsCount(Table.GoodsId.ACoin, -price, 0, ReportOf(row, row.UnlockCondition), Source, isPaid =>
        {
            if (!isPaid)
                return;

            SetCommonLevelCount(row.UnlockCondition);
            bought(Claim());
        });
    }

    void Finish();

    private void Give(IThemeRow row)
    {
        DataManager.userInfo.ChangeGoodsCount(row.Award, ReportOf(row, TD_ACLevel_Data), Source);
        WonFurniture.Choose(row.Award);
    }

    private Dictionary<string, string> ReportOf(IThemeRow row, int level) => Const.FormatAction(BIAction, $"{ID}", $"{row.TaskID}", $"{row.Award.Item}", $"{level}");

    private void Mark(IThemeRow row)
    {
        if (row.TaskID != 0)
            DataManager.taskInfo.AddTaskIdToFinishedList(row.TaskID);

        if (row == Rows[^1])
            Finish();
    }
}
