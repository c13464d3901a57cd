namespace Petalwheel.Events;

/// <summary>
/// What a special tile of the promenade holds. Who closes it without taking that finds it again in the bubble on the board, until the next throw.
/// </summary>
public abstract class MonopolyTileScreen : BaseUI, IEventScreen
{
    protected static MonopolyActivityLogic mLogic => ActivityManager.Instance.MonopolyActivityLogic;
    IActivityLogic IEventScreen.Event => mLogic;

    [NotCopied] protected Goods reward { get; private set; } = null!;

    /// <summary>The number of this screen in reports, and what they tell about it.</summary>
    protected abstract int Control { get; }
    protected virtual int About => mLogic.ID;

    /// <param name="goods">Those of the tile.</param>
    internal void Show(Goods goods)
    {
        reward = goods;
        TableBI.UIAction(1, 2, Control, About);
        Show();
    }

    protected virtual void Show()
    {
    }
}
