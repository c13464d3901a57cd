using System.Diagnostics.CodeAnalysis;

namespace Petalwheel.Events;

/// <summary>Something that the reels can give.</summary>
public interface ISlotRow
{
    int Id { get; }

    /// <summary>1 to 3, the rarest first. It is drawn before the row.</summary>
    int Group { get; }
    int Weight { get; }

    /// <summary>Its weight once it has been drawn.</summary>
    int UpdateWeight { get; }
    Goods Reward { get; }

    /// <summary>Who owns the reward already gets points.</summary>
    bool IsExchange { get; }
    Goods Point { get; }

    /// <summary>What it costs in the event's shop, if it is there.</summary>
    Goods Price { get; }
    bool IsShowShop { get; }
}

/// <summary>What a spin has brought: the reward itself, or points for who had it already.</summary>
public readonly record struct SlotMachineAwardData(ISlotRow Row, bool IsExchanged)
{
    public Goods Given => IsExchanged ? Row.Point : Row.Reward;
}

/// <summary>Why the reels take or give something, as reports tell it.</summary>
public enum SlotCause { RunBegins = -1, Free = 1, Paid, Ten }

/// <summary>The rules of the reels, the server's and the game's own. All is paid and given before anything turns.</summary>
public interface ISlotMachine
{
    private const int NextResetTime = -12, SpinsAtOnce = 10, FirstSpin = 10009;

    IReadOnlyList<ISlotRow> Rows { get; }

    /// <summary>Under the number of each row that was drawn, its weight since then.</summary>
    LimitActivityData? ActivityData { get; }
    IActivityConfig? Config { get; }

    /// <summary>The points.</summary>
    int CurrencyType { get; }
    Sprite? CurrencyIcon { get; }

    int ID { get; }
    int Source { get; }
    bool IsLocal { get; }
    int Now { get; }

    static Goods SlotMachineOneTime => Table.string2Triangle_int_int_int(Table.GameConst.SlotMachineOneTime);
    static Goods SlotMachineTenTimes => Table.string2Triangle_int_int_int(Table.GameConst.SlotMachineTenTimes);

    /// <summary>One spin in a while costs nothing. The next one is free after this moment.</summary>
    int GetResetTime => ActivityData?[NextResetTime] ?? 0;
    bool IsFree => Now > GetResetTime;

    /// <summary>The player has been shown how the reels are turned, or has found out.</summary>
    static bool IsGuide => DataManager.userInfo.AlreadyGuide.Contains(FirstSpin);

    /// <summary>How likely each group is.</summary>
    int[] GroupWeight => Table.string2ArrayInt(Config?.ExtraParams);

    int Points => DataManager.userInfo.GetGoodsCount(CurrencyType);

    bool TryGetActivity([NotNullWhen(true)] out ActivityItem? run);

    Dictionary<string, string> BISlotMachine(SlotCause cause) => Const.FormatAction(DataAction.SlotMachine, $"{ID}", $"{(int)cause}");

    Dictionary<string, string> BISlotMachineShop(int countOrId) => Const.FormatAction(DataAction.SlotMachineShop, $"{ID}", $"{countOrId}");

    /// <summary>Spins once; none for who cannot pay. The very first time brings something rare.</summary>
    SlotMachineAwardData? Spin()
    {
        if (ActivityData is not { } record || Rows.Count == 0)
            return null;

        var cause = IsFree ? SlotCause.Free : SlotCause.Paid;
        var group = cause == SlotCause.Free && !IsGuide ? Table.GameConst.GuideSlotGroup : DrawGroup();
        if (cause == SlotCause.Free)
        {
            ResetTime(record);
            DataManager.userInfo.SaveGuide(FirstSpin);
        }
        else if (!Pay(SlotMachineOneTime, BISlotMachine(cause)))
        {
            return null;
        }

        var (score, prize) = (Points, Give(Draw(group), cause));
        Tell(cause, [prize], score);
        return prize;
    }

    /// <summary>Spins ten times at once. Something rare is among it; none for who cannot pay.</summary>
    List<SlotMachineAwardData> SpinTen()
    {
        List<SlotMachineAwardData> prizes = [];
        if (ActivityData is null || Rows.Count == 0 || !Pay(SlotMachineTenTimes, BISlotMachine(SlotCause.Ten)))
            return prizes;

        while (prizes.Count < SpinsAtOnce)
        {
            var isLate = prizes.Count == SpinsAtOnce - 1 && prizes.TrueForAll(static prize => prize.Row.Group != Table.GameConst.SlotTenAwardGroup);
            prizes.Add(Give(Draw(isLate ? Table.GameConst.SlotTenAwardGroup : DrawGroup()), SlotCause.Ten));
        }

        Tell(SlotCause.Ten, prizes, Points);
        return prizes;
    }

    /// <summary>Gives something from the shop for points.</summary>
    bool Buy(ISlotRow row)
    {
        if (!row.IsShowShop || row.Reward.IsOwned || !Pay(row.Price, BISlotMachineShop(row.Reward.Item != 0 ? row.Reward.Item : row.Reward.Kind)))
            return false;

        DataManager.userInfo.Give(row.Reward, BISlotMachineShop(Math.Abs(row.Price.Count)), Source);
        return true;
    }

    /// <summary>How likely a row of its group is now.</summary>
    int WeightOf(ISlotRow row) => ActivityData?[row.Id] is > 0 and var changed ? changed : row.Weight;

    /// <summary>Points of an earlier run are worth nothing.</summary>
    void TakeOldPoints()
    {
        if (Points > 0)
            DataManager.userInfo.ChangeGoodsCount(CurrencyType, -Points, 0, BISlotMachine(SlotCause.RunBegins), Source);
    }

    private int DrawGroup() => Utils.RandomByWeight(GroupWeight) + 1;

    /// <summary>What was drawn comes seldom again, until everything of its group has been drawn.</summary>
    private ISlotRow Draw(int group)
    {
        var (record, rows) = (ActivityData!, Rows.Where(row => row.Group == group).ToList());
        if (rows.Count == 0)
            rows = [.. Rows];

        var drawn = rows[Utils.RandomByWeight(rows.ConvertAll(WeightOf))];
        record[drawn.Id] = drawn.UpdateWeight;
        ResetWeight(record, rows);
        return drawn;
    }

    private static void ResetWeight(LimitActivityData record, List<ISlotRow> group)
    {
        if (group.TrueForAll(row => record.ContainsKey(row.Id)))
            group.ForEach(row => record.RemoveKey(row.Id));
    }

    private void ResetTime(LimitActivityData record) => record[NextResetTime] = Now + Table.GameConst.SlotMachineResetTime;

    private SlotMachineAwardData Give(ISlotRow row, SlotCause cause)
    {
        var prize = new SlotMachineAwardData(row, row.IsExchange && row.Reward.IsOwned);
        DataManager.userInfo.Give(prize.Given, BISlotMachine(cause), Source);
        return prize;
    }

    private bool Pay(Goods price, Dictionary<string, string> report)
    {
        if (!CommonUtil.IsEnough(price))
            return false;

        DataManager.userInfo.ChangeGoodsCount(price.Kind, -Math.Abs(price.Count), price.Item, report, Source);
        return true;
    }

    private void Tell(SlotCause cause, List<SlotMachineAwardData> prizes, int score) => TableBI.SlotMachine(ID, (int)cause,
        string.Join(',', prizes.Select(static prize => prize.Row.Reward).Select(static reward => $"{(reward.Item != 0 ? reward.Item : reward.Kind)}:{reward.Count}")),
        score, DataManager.userInfo.Coins, DataManager.userInfo.ACoins);
}
