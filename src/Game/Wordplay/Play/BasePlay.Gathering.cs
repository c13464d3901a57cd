namespace Petalwheel.Wordplay;

// Where something is gathered, enough of it wins the level, and too few words that are left lose it.
public partial class BasePlay
{
    const float GatheredPause = 3.5f;

    /// <summary>Only on screens on which something is gathered.</summary>
    [Bind("UILayer/StatusBar (1)/Content/CollectSlider")] protected CollectPlayComponent? collectComponent = null;

    /// <summary>Something is still to be gathered.</summary>
    public virtual bool IsCollect => collectComponent is { IsCollect: true };

    /// <summary>The level can still be won when these cells are opened by help.</summary>
    public bool CanWinWith(List<Cell> opened) => collectComponent?.CanWinWith(opened) ?? true;

    /// <summary>Something that is gathered in this level has been found.</summary>
    public virtual void AddCollect(int n = 1) => collectComponent?.Add(n);

    /// <summary>The level is lost.</summary>
    protected virtual void GameFailed()
    {
    }

    void CollectSuccess()
    {
        gameWinDelay = GatheredPause;
        EventDispatcher.TriggerEvent(EventKey.OnLevelCollect, LevelManager.CurCollectGoods!);
        GameComplete();
    }
}
