namespace Petalwheel.Wordplay;

/// <summary>
/// A level of the story in which not all words are asked for. Ladybirds settle on the board one after the other; who finds enough of their cells has won, and
/// who leaves too few words for the rest has lost and plays another board.
/// </summary>
public sealed class MainCollectPlay : SpecialPlay
{
    const string EnterTip = "UIs/GameWord/1", FailMask = "LevelLost";
    const float FailPause = 1;

    public override bool IsShowReplay { get => true; set { } }

    protected override SpaciousLevelStorageData Storage => LevelManager.MainCollectStorage;

    CollectPlayComponent Ladybirds => collectComponent!;

    /// <summary>The board in the sheet from which it was drawn.</summary>
    string LevelName => $"{SheetOfTry}_{Storage.CurLevelID}";

    /// <summary>Who fails too often gets easier boards.</summary>
    string SheetOfTry => Storage.Repeat < Table.GameConst.HardLimitCount ? CurLevelDifficulty!.WordSheet : CurLevelDifficulty!.WordSheetEasy;

    /// <summary>Gives up this board for another one.</summary>
    public override void Replay()
    {
        Report(5, 0, $"{CurLevelDifficulty!.WordSheet}_{Storage.CurLevelID}");
        HandleReplayData();
        LevelManager.NextLevel();
    }

    public override void AddCollect(int n = 1)
    {
        DataManager.userInfo.ChangeGoodsCount(LevelManager.CurCollectGoods!.Kind, n, 0, BIAction);
        base.AddCollect(n);
    }

    public override void Release()
    {
        base.Release();
        UIManager.Instance.MaskUI(false, FailMask);
    }

    protected override void LoadLevelRes(TableLevelDegree? levelDegree)
    {
        base.LoadLevelRes(levelDegree);
        LevelManager.SetSprite(Ladybirds.Object.Get<Picture>(), LevelResName.TopBar);
    }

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
            Ladybirds.butterflies.Trigger();
            return;
        }

        ShowEnterTip(EnterTip, () =>
        {
            Storage.AlreadlyTip = true;
            Ladybirds.butterflies.Trigger();
        });
    }

    /// <summary>The next board is drawn before the player sees that this one is lost, so that leaving now cannot save it.</summary>
    protected override void GameFailed()
    {
        UIManager.Instance.MaskUI(true, FailMask);
        var (target, collected) = (LevelManager.CurMaxCollect, Ladybirds.CollectButterfly);
        var name = LevelName;
        Report(4, LevelStat.GetTotalTime, name);
        HandleReplayData();
        LockScreen(false);
        Loop.Routines.After(FailPause, () =>
        {
            UIManager.Instance.MaskUI(false, FailMask);
            UIGameFailed.Open(Again, ExitLevel, () => Report(7, 0, name), UIGameFailed.TextKey.FAILED_introduce, helpPage: CollectPlayComponent.HelpIcon)?
                .SetFailedData(target, collected, Ladybirds.Picture);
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
