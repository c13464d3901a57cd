/*
 * Ties a play to two components: butterflyComponent sends something to a hidden cell, and
 * collectComponent keeps the count and judges the state of the level. OnInitData sets both up and
 * leaves the first Trigger to FinishLayout. AddCollect raises the count and starts the flight to
 * the counter; on landing the number is redrawn and the next one is triggered. CheckComplete leads
 * to CollectSuccess or to the subclass's GameFailed.
 */
namespace Petalwheel.Wordplay;

/// <summary>
/// A level of an event in which not all words are asked for. Something settles on the board, one after the other; who finds enough of its cells has won,
/// and who leaves too few words for the rest has lost.
/// </summary>
public abstract class ActivityCollectPlay : UIActivityPlay
{
    const float LettersLand = 0.5f, WinPause = 3.5f;

    [Bind("UILayer/Butterflies")] protected LevelButterflyComponent butterflyComponent = null!;
    [Bind("UILayer/StatusBar (1)/Content/CollectSlider")] protected CollectPlayComponent collectComponent = null!;
    [Bind("UILayer/StatusBar (1)/Content/CollectSlider/Icon")] protected Picture _collectIcon = null!;
    [Bind("UILayer/StatusBar (1)/Content/CollectSlider/Progress")] Text collectProgress = null!;

    /// <summary>
    /// While it is true, CheckComplete does nothing and IsCollect is false, so Trigger sends
    /// nothing more.
    /// </summary>
    protected bool isLost;

    /// <summary>Something is still to be gathered.</summary>
    public override bool IsCollect => !isLost && collectComponent.IsCollect;

    /// <summary>How many are gathered.</summary>
    protected int CollectButterfly { get => collectComponent.CollectButterfly; set => collectComponent.CollectButterfly = value; }

    /// <summary>How the win is celebrated on the counter.</summary>
    protected abstract string SuccessAnim { get; }

    public override void OpenHelp() => UIGamePlayHelp.ShowGathering();

    /// <summary>
    /// With 5 asked for and 3 gathered, 2 are missing; if one of the opened cells holds a
    /// butterfly, a single word with an unfound cell of its own outside them is enough.
    /// </summary>
    public override bool CanWinWith(List<Cell> opened) => collectComponent.CanWinWith(opened);

    public override void AddCollect(int n = 1)
    {
        // Counted before the flight, so a check made meanwhile already sees the new total, while
        // the number on screen waits for the landing.
        CollectButterfly += n;
        SoundPlay.PlaySFX(Table.Sound.sfx_extra_collect);
        butterflyComponent.SetCollectAnim(LettersLand, () =>
        {
            UpdateCollect();
            butterflyComponent.Trigger();
        });
    }

    public override void Release()
    {
        base.Release();
        butterflyComponent.Release();
        collectComponent.Release();
    }

    protected abstract void GameFailed();

    protected override void OnInitData()
    {
        base.OnInitData();
        butterflyComponent.Init(this, _collectIcon.Object);
        collectComponent.Init(this, collectProgress);
        _collectIcon.Sprite = CommonUtil.GetItemSprite(LevelManager.CurCollectGoods);
        collectProgress.Object.Active = true;
        SetCombo(false);
        FinishLayout = butterflyComponent.Trigger;
        UpdateCollect();
    }

    protected override void ClearData()
    {
        base.ClearData();
        (CollectButterfly, isLost) = (0, false);
    }

    protected override void CheckComplete()
    {
        if (!isComplete && !isLost)
            collectComponent.CheckState(CollectSuccess, GameFailed);
    }

    protected override void GameComplete()
    {
        EventDispatcher.TriggerEvent(EventKey.OnLevelCollect, LevelManager.CurCollectGoods!);
        base.GameComplete();
    }

    protected override void TakeUp(SpaciousMainCollectLevelProgress saved)
    {
        base.TakeUp(saved);
        CollectButterfly = saved.curCollect;
    }

    protected override LevelProgress NewNote() => new SpaciousMainCollectLevelProgress { curCollect = CollectButterfly };

    void UpdateCollect()
    {
        // One find can bring more than is missing: 6 gathered of 5 shows 0, not -1. The win is
        // celebrated here, so it waits for the landing.
        collectProgress.Value = Math.Max(0, LevelManager.CurMaxCollect - CollectButterfly).ToString();
        if (isComplete)
            collectComponent.PlayCollectSuccessAnim(SuccessAnim);
    }

    void CollectSuccess()
    {
        gameWinDelay = WinPause;
        GameComplete();
    }
}
