using System.Numerics;

namespace Petalwheel.Wordplay;

// From the last word to the screen of the win. All is paid and saved before anything of it is seen.
public partial class BasePlay
{
    const float LastWordAfter = 3, BetweenCells = 0.1f, CheerAfter = 0.7f, BetweenCheers = 0.05f, LastCheer = 0.4f;
    const float BetweenDrops = 0.05f, Drop = 0.3f, DropHeight = 400, Leave = 0.2f, Beside = 67;

    /// <summary>What the level has paid, as the win screen shows it.</summary>
    protected readonly List<Goods> _reward = [], extraCollect = [];

    /// <summary>What comes between the board and the win screen, one after the other.</summary>
    readonly Queue<Action> interQueue = [];

    /// <summary>Blocks the input from the last word until the win screen comes.</summary>
    InputHold? winning;

    Routine? lastWord;

    /// <summary>What the piggy bank has got for this level.</summary>
    int savedCoins;

    /// <summary>From the last word until the board goes, if something is to be seen until then. It never goes before its cheer has run through.</summary>
    protected float gameWinDelay;

    protected virtual void CheckComplete()
    {
        if (isComplete)
            return;

        if (collectComponent is not null)
        {
            collectComponent.CheckState(CollectSuccess, GameFailed);
            return;
        }

        if (allWords.TrueForAll(static word => word.hasFind))
            GameComplete();

        lastWord?.Stop();
        lastWord = isComplete ? null : Run(CheckLastWord());
    }

    /// <summary>Pays, opens the next level, and lets the board go after a while.</summary>
    protected virtual void GameComplete()
    {
        isComplete = true;
        winning = Loop.InputBlocks.Hold("the level is won", this);
        LockScreen(true);
        TableBI.Try_Word_Num(GetCurLevel(), LevelStat.TotalErrorAnswer(), StatId);
        HandleFlyData();
        HandleGameWinAward();
        savedCoins = ActivityId.Kind == Core.ActivityId.Null ? PiggyBank.Fill((LevelManager.CurCoinAward?.Count ?? 0) * Table.GameConst.PiggyBankNum) : 0;
        TableBI.LevelByActivity(StatId, 3, GetCurLevel(), LevelStat.GetTotalTime, ReportedReward, HardLevelKey);
        FirebaseTool.LogFirebaseEvent("Complete_Level", new() { ["levelNum"] = $"{GetCurLevel()}" });
        HandleNextLevel();
        ClearLevelProgress();
        PaidWords.Forget(StatId);
        if (autoRunLevel)
        {
            Loop.Routines.After(2, PlayOn, this);
            return;
        }

        Run(Celebrate());
    }

    /// <summary>The board cheers before it goes. Whoever taps need not wait for it.</summary>
    IEnumerator<Wait> Celebrate()
    {
        yield return Wait.Seconds(CheerAfter);

        SoundPlay.PlaySFX(Table.Sound.sfx_board_solved);
        var first = allCells.Min(static cell => cell.row + cell.col);
        allCells.ForEach(cell => cell.Cheer((cell.row + cell.col - first) * BetweenCheers));

        var cheer = (allCells.Max(static cell => cell.row + cell.col) - first) * BetweenCheers + LastCheer;
        for (var end = Clocks.Game + Math.Max(cheer, gameWinDelay - CheerAfter); Clocks.Game < end && !Loop.Pointer.WentDown;)
            yield return Wait.Frame;

        OverAnim();
        for (var end = Clocks.Game + Diagonals.Count() * BetweenDrops; Clocks.Game < end && !Loop.Pointer.WentDown;)
            yield return Wait.Frame;

        Inter();
    }

    protected virtual void HandleGameWinAward()
    {
        extraCollect.Clear();
        extraCollect.AddRange(ExtraAwards());
        _reward.Clear();
        if (LevelManager.CurStarAward is { } star)
            _reward.Add(Copy(star));

        LevelManager.Reward.ForEach(AddReward);
        if (totalGetFlowers > 0)
            AddReward(new(Table.GoodsId.Flower, totalGetFlowers));

        if (isFinishCombo && LevelManager.CurComboAward is { } combo)
            combo.award.ForEach(AddReward);

        foreach (var list in (List<Goods>[])[_reward, extraCollect])
        {
            if (ActivityId.Kind == Core.ActivityId.Null)
                ActivityManager.Instance.BuffRewardLogic.Raise(list);

            DataManager.userInfo.Give(list, BIAction);
        }

        _reward.AddRange(ActivityLogic.Select(static activity => new Goods(activity.CurrencyType, activity.CurLevelCollectNum)));
    }

    /// <summary>Goods that the level pays anyway become more.</summary>
    void AddReward(Goods goods)
    {
        if (_reward.Find(other => (other.Kind, other.Item) == (goods.Kind, goods.Item)) is { } same)
            same.Count += goods.Count;
        else
            _reward.Add(Copy(goods));
    }

    /// <summary>What the level pays besides its usual reward.</summary>
    protected virtual IEnumerable<Goods> ExtraAwards() => CurLevelDifficulty?.Reward.Select(Copy) ?? [];

    /// <summary>What the report of the win names as its reward, by goods.</summary>
    protected virtual Dictionary<string, string> ReportedReward => [];

    protected virtual void HandleNextLevel() => LevelManager.HandleNextLevel();

    /// <summary>The board falls, and everything around it leaves.</summary>
    protected virtual void OverAnim()
    {
        DropBoard();
        wordAreaBg.FadeTo(0, 0.4);
        pan.ScaleTo(0, Leave);
        StatusBarRT_New.AnchorYTo(DropHeight, Leave);
        comboInfo.Release();
        comboInfo.AnchorXTo(-DropHeight, Leave);
        extraWordBtnObj.Active = cat.Object.Active = false;
        foreach (var help in Object.Child("UILayer/Skills")!.Children)
            help.AnchorXTo(help.Box.AnchorMin.X < 0.5f ? -Beside : Beside, Leave);

        m_TopBarType = TopBarType.None;
        UITopBar.Instance.Hide();
    }

    /// <summary>Only the board falls, and another one takes its place.</summary>
    protected void OverAnimForSerialLevelsRound(Action delayCall) => Loop.Routines.After(DropBoard(), delayCall, this);

    /// <summary>One step between the board and the win screen is done.</summary>
    protected void HandleInterQueue()
    {
        if (interQueue.TryDequeue(out var next))
            next();
    }

    IEnumerable<IGrouping<int, Cell>> Diagonals => allCells.GroupBy(static cell => cell.row + cell.col).OrderByDescending(static group => group.Key);

    /// <summary>Diagonal after diagonal, from the lower right. Tells how long it takes.</summary>
    float DropBoard()
    {
        var diagonals = Diagonals.ToList();
        foreach (var (number, cells) in diagonals.Index())
        {
            foreach (var cell in cells)
            {
                var late = (number + 1) * BetweenDrops;
                cell.MoveBy(new Vector3(0, -DropHeight, 0), Drop).After(late).Real().Replacing().Then(() => cell.Object.Active = false);
                Loop.Routines.After(late, () => cell.FadeCell(Drop), cell);
            }
        }

        return diagonals.Count * BetweenDrops + Drop;
    }

    /// <summary>Points at the last word when the player looks for it long.</summary>
    IEnumerator<Wait> CheckLastWord()
    {
        yield return Wait.Seconds(LastWordAfter);

        if (RemainAnswerCount != 1 || allWords.Find(static word => !word.hasFind) is not { } last)
            yield break;

        foreach (var cell in last.cellList)
        {
            cell.LastWordEff();
            yield return Wait.Seconds(BetweenCells);
        }
    }

    void Inter()
    {
        winning?.Release();
        ShowWin();
    }

    /// <summary>The board is gone: what comes before the win screen, and the win screen.</summary>
    protected virtual void ShowWin()
    {
        interQueue.Clear();
        interQueue.Enqueue(HandlePiggyBack);
        if (LevelManager.CountsAsStory)
            interQueue.Enqueue(() => SmallTargetActivityLogic.ShowReached(Place.Position, HandleInterQueue));

        interQueue.Enqueue(ShowGameWin);
        HandleInterQueue();
    }

    /// <summary>Shows what the level has put into the piggy bank, if anything.</summary>
    void HandlePiggyBack()
    {
        if (savedCoins > 0 && UIManager.HasScreen(UIModuleEnum.UIGetPiggyBankCoin))
            UIGetPiggyBankCoin.Open(savedCoins, HandleInterQueue);
        else
            HandleInterQueue();
    }

    protected virtual void ShowGameWin() => LevelManager.ShowWin(_reward, extraCollect);

    void PlayOn()
    {
        winning?.Release();
        LevelManager.AutoEnterGame();
    }

    static Goods Copy(Goods goods) => new(goods.Kind, goods.Count, goods.Item);
}
