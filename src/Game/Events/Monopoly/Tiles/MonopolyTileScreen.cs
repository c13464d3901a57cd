namespace Petalwheel.Events;

/// <summary>
/// What a special tile of the promenade holds. Opened with the goods of the tile. Who closes it without taking them finds it again in the bubble on the
/// board, until the next throw.
/// </summary>
public abstract class MonopolyTileScreen : BaseUI
{
    protected static MonopolyActivityLogic mLogic => ActivityManager.Instance.MonopolyActivityLogic;

    [NotCopied] protected Goods reward { get; private set; } = null!;

    /// <summary>The number of this screen in reports, and what they tell about it.</summary>
    protected abstract int Control { get; }
    protected virtual int About => mLogic.ID;

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        reward = (Goods)objs[0]!;
        TableBI.UIAction(1, 2, Control, About);
        Show();
    }

    protected virtual void Show()
    {
    }
}
