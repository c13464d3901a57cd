namespace Petalwheel.Events;

/// <summary>The penny reels: each spin costs more than the one before, and gives more of the same.</summary>
public sealed class SlotMachineCoinLogic(int typeId) : BaseActivityLogic(typeId)
{
    const int CursorSymbol = -20;

    public override DataAction BIAction => DataAction.SlotMachineCoin;

    /// <summary>The number of the next spin.</summary>
    public int Cursor { get => Math.Max(1, ActivityData?[CursorSymbol] ?? 0); private set => ActivityData![CursorSymbol] = value; }

    /// <summary>None when all have been bought.</summary>
    public GMTableSlotMachineCoin? Next => GMTable.SlotMachineCoin.Get(Cursor);

    public override bool IsFinish => Next is null;

    protected override string AnnouncementUI => UIModuleEnum.UITipActivity_2;

    /// <summary>Buys a spin. What it gives is the player's before the reels turn.</summary>
    public bool Buy(out int result)
    {
        result = -1;
        if (!IsOpen || Next is not { } row || !CommonUtil.IsEnough(row.Price))
            return false;

        var player = DataManager.userInfo;
        result = GameLoop.Current.Random.Next(row.Min, row.Max);
        Cursor++;
        player.ChangeGoodsCount(row.Price.Kind, -Math.Abs(row.Price.Count), 0, Report, Source);
        player.Give(new Goods(row.Price.Kind, result), Report, Source);
        return true;
    }
}
