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
public readonly record struct SlotPrize(ISlotRow Row, bool IsExchanged)
{
    public Goods Given => IsExchanged ? Row.Point : Row.Reward;
}

/// <summary>The rules of the reels, the server's and the game's own. All is paid and given before anything turns.</summary>
public interface ISlotMachine
{
    private const int NextResetTime = -12, SpinsAtOnce = 10;

    IReadOnlyList<ISlotRow> Rows { get; }

    /// <summary>Under the number of each row that was drawn, its weight since then.</summary>
    LimitActivityData? ActivityData { get; }
    IActivityConfig? Config { get; }

    /// <summary>The points.</summary>
    int CurrencyType { get; }
    Sprite? CurrencyIcon { get; }

    Dictionary<string, string> Report { get; }
    int Source { get; }
    bool IsLocal { get; }
    int Now { get; }

    static Goods SlotMachineOneTime => Table.string2Triangle_int_int_int(Table.GameConst.SlotMachineOneTime);
    static Goods SlotMachineTenTimes => Table.string2Triangle_int_int_int(Table.GameConst.SlotMachineTenTimes);

    /// <summary>One spin in a while costs nothing. The next one is free after this moment.</summary>
    int GetResetTime => ActivityData?[NextResetTime] ?? 0;
    bool IsFree => Now > GetResetTime;

    int Points => DataManager.userInfo.GetGoodsCount(CurrencyType);

    bool TryGetActivity([NotNullWhen(true)] out ActivityItem? run);

    /// <summary>Spins once; none for who cannot pay. The very first time brings something rare.</summary>
    SlotPrize? Spin()
    {
        if (ActivityData is not { } record || Rows.Count == 0)
            return null;

        var isFirst = !record.ContainsKey(NextResetTime);
        if (IsFree)
            record[NextResetTime] = Now + Table.GameConst.SlotMachineResetTime;
        else if (!Pay(SlotMachineOneTime))
            return null;

        return Give(Draw(isFirst ? Table.GameConst.GuideSlotGroup : DrawGroup()));
    }

    /// <summary>Spins ten times at once. Something rare is among it; none for who cannot pay.</summary>
    List<SlotPrize> SpinTen()
    {
        List<SlotPrize> prizes = [];
        if (ActivityData is null || Rows.Count == 0 || !Pay(SlotMachineTenTimes))
            return prizes;

        while (prizes.Count < SpinsAtOnce)
        {
            var isLate = prizes.Count == SpinsAtOnce - 1 && prizes.TrueForAll(static prize => prize.Row.Group != Table.GameConst.SlotTenAwardGroup);
            prizes.Add(Give(Draw(isLate ? Table.GameConst.SlotTenAwardGroup : DrawGroup())));
        }

        return prizes;
    }

    /// <summary>Gives something from the shop for points.</summary>
    bool Buy(ISlotRow row)
    {
        if (!row.IsShowShop || CommonUtil.IsExistGoods(row.Reward) || !Pay(row.Price))
            return false;

        DataManager.userInfo.ChangeGoodsCountWithFly(row.Reward);
        DataManager.userInfo.ChangeGoodsCount(row.Reward, Report, Source);
        return true;
    }

    private int DrawGroup() => Utils.RandomByWeight(Table.string2ArrayInt(Config?.ExtraParams)) + 1;

    /// <summary>What was drawn comes seldom again, until everything of its group has been drawn.</summary>
    private ISlotRow Draw(int group)
    {
        var (record, rows) = (ActivityData!, Rows.Where(row => row.Group == group).ToList());
        if (rows.Count == 0)
            rows = [.. Rows];

        var drawn = rows[Utils.RandomByWeight(rows.ConvertAll(row => record[row.Id] is > 0 and var changed ? changed : row.Weight))];
        record[drawn.Id] = drawn.UpdateWeight;
        if (rows.TrueForAll(row => record.ContainsKey(row.Id)))
            rows.ForEach(row => record.RemoveKey(row.Id));

        return drawn;
    }

    private SlotPrize Give(ISlotRow row)
    {
        var prize = new SlotPrize(row, row.IsExchange && CommonUtil.IsExistGoods(row.Reward));
        DataManager.userInfo.ChangeGoodsCountWithFly(prize.Given);
        DataManager.userInfo.ChangeGoodsCount(prize.Given, Report, Source);
        return prize;
    }

    private bool Pay(Goods price)
    {
        if (!CommonUtil.IsEnough(price))
            return false;

        DataManager.userInfo.ChangeGoodsCount(price.Kind, -Math.Abs(price.Count), price.Item, Report, Source);
        return true;
    }
}
