namespace Petalwheel.Events;

/// <summary>A page about what can be won in the cup. It fills a screen of its own, or stands behind a tab of the board.</summary>
public abstract class TournamentPanel : Component
{
    protected static TournamentActivityLogic Logic => ActivityManager.Instance.TournamentActivityLogic;

    /// <summary>Each time the page is turned to. The numbers tell reports from where.</summary>
    public void InitData(int mode, int control)
    {
        Fill();
        TableBI.UIAction(1, mode, control, Logic.ID);
    }

    protected abstract void Fill();
}

/// <summary>A screen that holds one such page. Opened with the two numbers that reports want.</summary>
public sealed class UITournamentPanel : BaseUI
{
    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        Object.GetBelow<TournamentPanel>()!.InitData(objs.At(0, 0), objs.At(1, 0));
    }
}
