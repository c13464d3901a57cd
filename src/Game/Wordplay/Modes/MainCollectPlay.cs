namespace Petalwheel.Wordplay;

/// <summary>
/// A level of the story in which not all words are asked for. Ladybirds settle on the board one after the other; who finds enough of their cells has won, and
/// who leaves too few words for the rest has lost and plays another board.
/// </summary>
public sealed class MainCollectPlay : SpecialPlay
{
    const string EnterTip = "UIs/GameWord/1", FailMask = "LevelLost";
    const float LettersLand = 0.5f, WinPause = 3.5f, FailPause = 1;

    [Bind("UILayer/Butterflies")] LevelButterflyComponent butterflyComponent = null!;
    [Bind("UILayer/StatusBar (1)/Content/CollectSlider")] CollectPlayComponent collectComponent = null!;
    [Bind("UILayer/StatusBar (1)/Content/CollectSlider/Icon")] Picture collectIcon = null!;
    [Bind("UILayer/StatusBar (1)/Content/CollectSlider/Progress")] Text collectProgress = null!;

    bool isLost;

    /// <summary>Where everything flies that is gathered.</summary>
    public SceneObject CollectTrans => collectIcon.Object;

    public override bool IsShowReplay { get => true; set { } }

    /// <summary>Something is still to be gathered.</summary>
    public override bool IsCollect => !isLost && collectComponent.IsCollect;

    protected override SpaciousLevelStorageData Storage => LevelManager.MainCollectStorage;

    int CollectButterfly { get => collectComponent.CollectButterfly; set => collectComponent.CollectButterfly = value; }

    /// <summary>The board in the sheet from which it was drawn.</summary>
    string LevelName => $"{SheetOfTry}_{Storage.CurLevelID}";

    /// <summary>Who fails too often gets easier boards.</summary>
    string SheetOfTry => Storage.Repeat < Table.GameConst.HardLimitCount ? CurLevelDifficulty!.WordSheet : CurLevelDifficulty!.WordSheetEasy;

    public override void OpenHelp() => UIGamePlayHelp.ShowGathering();

    public override bool CanWinWith(List<Cell> opened) => collectComponent.CanWinWith(opened);

    /// <summary>Gives up this board for another one.</summary>
    public override void Replay()
    {
        Report(5, 0, $"{CurLevelDifficulty!.WordSheet}_{Storage.CurLevelID}");
        HandleReplayData();
        LevelManager.NextLevel();
    }

    public override void AddCollect(int n = 1)
    {
        CollectButterfly += n;
        DataManager.userInfo.ChangeGoodsCount(LevelManager.CurCollectGoods!.Kind, n, 0, BIAction);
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
        UIManager.Instance.MaskUI(false, FailMask);
        butterflyComponent.Release();
        collectComponent.Release();
    }

    protected override void OnInitData()
    {
        base.OnInitData();
        butterflyComponent.Init(this, CollectTrans);
        collectComponent.Init(this, collectProgress);
        collectIcon.Sprite = CommonUtil.GetItemSprite(LevelManager.CurCollectGoods);
        collectProgress.Object.Active = true;
        UpdateCollect();
    }

    protected override void ClearData()
    {
        base.ClearData();
        (CollectButterfly, isLost) = (0, false);
    }

    protected override void LoadLevelRes(TableLevelDegree? levelDegree)
    {
        base.LoadLevelRes(levelDegree);
        LevelManager.SetSprite(collectComponent.Object.Get<Picture>(), "TopBar");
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

    /// <summary>Coins lie only on the first board of a level, or players would lose on purpose.</summary>
    protected override void ShowCoinWord()
    {
        if (Storage.Repeat == 0)
            base.ShowCoinWord();
    }

    /// <summary>The first ladybird comes when everything is said.</summary>
    protected override void Begin()
    {
        if (CurLevelDifficulty is { Reward.Count: > 0 })
            UILevelHardTip.Open(CurLevelDifficulty, Explain, closesItself: true);
        else
            Explain();
    }

    void Explain()
    {
        if (Storage.AlreadlyTip)
        {
            butterflyComponent.Trigger();
            return;
        }

        ShowEnterTip(EnterTip, () =>
        {
            Storage.AlreadlyTip = true;
            butterflyComponent.Trigger();
        });
    }

    void UpdateCollect()
    {
        collectProgress.Value = Math.Max(0, LevelManager.CurMaxCollect - CollectButterfly).ToString();
        if (isComplete)
            collectComponent.PlayCollectSuccessAnim($"idleFirefly{CurLevelDifficulty?.Difficulty.field2 ?? 0}");
    }

    void CollectSuccess()
    {
        gameWinDelay = WinPause;
        GameComplete();
    }

    /// <summary>The next board is drawn before the player sees that this one is lost, so that leaving now cannot save it.</summary>
    void GameFailed()
    {
        isLost = true;
        UIManager.Instance.MaskUI(true, FailMask);
        var (target, collected) = (LevelManager.CurMaxCollect, CollectButterfly);
        var name = LevelName;
        Report(4, LevelStat.GetTotalTime, name);
        HandleReplayData();
        LockScreen(false);
        Loop.Routines.After(FailPause, () =>
        {
            UIManager.Instance.MaskUI(false, FailMask);
            UIGameFailed.Open(Again, ExitLevel, () => Report(7, 0, name), UIGameFailed.TextKey.FAILED_introduce)?.SetFailedData(target, collected, collectIcon.Sprite);
        }, this, realTime: true);

        void Again()
        {
            Report(6, 0, name);
            LevelManager.NextLevel();
        }
    }

    /// <summary>Draws another board of the same sheet, or of the easier one after several tries.</summary>
    void HandleReplayData()
    {
        ClearLevelProgress();
        Storage.Repeat++;
        if (!CurLevelDifficulty!.IsRandom)
            return;

        Storage.LevelSheet = SheetOfTry;
        Storage.GetRandomLevel(Math.Max(1, LevelManager.Config!.GetMaxLevel(SheetOfTry)));
    }

    void Report(int state, int time, string name) => TableBI.LevelByActivity(ActivityId.Run, state, GetCurLevel(), time, [], name);
}
