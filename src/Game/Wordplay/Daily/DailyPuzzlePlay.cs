using System.Numerics;
using Petalwheel.DevTools;

namespace Petalwheel.Wordplay;

/// <summary>
/// The puzzle of the day. A sunflower grows on the board: who spells a word through its cell picks it, and the next one grows elsewhere. The picked ones earn
/// up to three stars. Nothing is solved of a puzzle that was left, and the story does not move on.
/// </summary>
public sealed class DailyPuzzlePlay : BasePlay
{
    const int Explained = 52004;
    const string Page = "ui_help_18", EnterTip = "UIs/GameWord/18";

    /// <summary>The last sunflower has flown to the bar and lit its star.</summary>
    const float LastStarAfter = 2.4f;

    [Bind("UILayer/StatusBar (1)/Content/Stars")] DailyPuzzleProgress dpProgress = null!;
    [Bind("UILayer/Item")] DailyPuzzleItem effDpItem = null!;

    [NotCopied] DailyPuzzleItem? dailyPuzzleItemCom;
    [NotCopied] Cell? itemCell;

    /// <summary>Whose puzzle it is. It stays so when it is solved after midnight.</summary>
    [NotCopied] DateTime day;

    public override int StatId => LevelStat.DailyPuzzle;
    protected override string Headline => DateText(day);
    protected override LevelMemory? Memory => null;

    /// <summary>Month and day, as the player's language writes them.</summary>
    public static string DateText(DateTime day) =>
        string.Format(LanguageTool.Get("Daily_Date"), LanguageTool.Get($"Daily_Month{day.Month}"), day.Day);

    public override void Startup()
    {
        (dailyPuzzleItemCom, itemCell) = (null, null);
        day = Loop.Clocks.Device.LocalDateTime;
        base.Startup();
        gameWinDelay = LastStarAfter;
        dpProgress.SetLengthCfg(levelLayout.layoutData.Length);
    }

    public override void OpenHelp() => ShowHelp();

    /// <summary>Explains what the sunflower is for.</summary>
    public static void ShowHelp() => UIGamePlayHelp.Open(GamePlayHelpType.HardLevel, Page);

    protected override void GoHome() => LevelManager.LeaveDailyGame();

    protected override void LoadLevelProgress()
    {
        base.LoadLevelProgress();
        RandomDailyPuzzleItemCell();
    }

    /// <summary>The first puzzle explains itself.</summary>
    protected override void HandleActivityData()
    {
        var player = DataManager.userInfo;
        if (!SROptions.Current.SkipGuide && !player.AlreadyGuide.Contains(Explained))
            ShowEnterTip(EnterTip, () => player.SaveGuide(Explained));
    }

    /// <summary>The story's next level stays the same.</summary>
    protected override void HandleNextLevel() => StorageManager.Instance.SaveToLocal(null);

    /// <summary>The stars are there before the win is written down.</summary>
    protected override void GameComplete()
    {
        LevelManager.SaveDailyPuzzleProgress(day.Year, day.Month, day.Day, dpProgress.curStar);
        base.GameComplete();
    }

    protected override void ShowWin() => UIDailyPuzzleWin.Open(day, Paid(Table.GoodsId.Coin), Paid(Table.GoodsId.Flower), dpProgress.curStar);

    protected override void MultiCellsHintHook(List<Cell> cells)
    {
        if (itemCell is not null && cells.Contains(itemCell))
            FindItemNextPostion(itemCell);
    }

    int Paid(int goods) => _reward.Find(reward => reward.Kind == goods)?.Count ?? 0;

    /// <summary>Picks the sunflower if a word through it is complete. A hint alone only drives it to the next hidden cell of its word.</summary>
    void FindItemNextPostion(Cell cell)
    {
        if (cell.AttachWords.Exists(static word => word.CheckHasFind()))
        {
            TriggerItemState();
            RandomDailyPuzzleItemCell();
        }
        else
        {
            CreateDailyPuzzleItem(cell.AttachWords[^1].cellList.Find(static next => !next.hasFind)!);
        }
    }

    void TriggerItemState()
    {
        SoundPlay.PlaySFX(Table.Sound.sfx_dailyreward_gift);
        dpProgress.Count();
        var picked = dailyPuzzleItemCom!.Object.Copy(Object).Get<DailyPuzzleItem>()!;
        picked.Place.Position = dailyPuzzleItemCom.Place.Position;
        picked.MoveTarget(dpProgress.IconPlace, dpProgress.AddItem);
    }

    /// <summary>On the first hidden cell, as long as there is one.</summary>
    void RandomDailyPuzzleItemCell()
    {
        if (GetAllCells().Find(static cell => !cell.hasFind) is { } free)
        {
            CreateDailyPuzzleItem(free);
            return;
        }

        dailyPuzzleItemCom?.Object.Destroy();
        (dailyPuzzleItemCom, itemCell) = (null, null);
    }

    void CreateDailyPuzzleItem(Cell cell)
    {
        SoundPlay.PlaySFX(Table.Sound.sfx_dailyreward_flower);
        dailyPuzzleItemCom ??= effDpItem.Object.Copy(Object).Get<DailyPuzzleItem>()!;
        dailyPuzzleItemCom.SetParent(cell);
        itemCell = cell;
    }
}

/// <summary>The sunflower, on its cell or on its way to the bar.</summary>
public sealed class DailyPuzzleItem : Component
{
    const float Margin = 10;
    const double Flight = 1;

    public void SetParent(Cell cell)
    {
        Object.SetParent(cell.Object, keepWorldPlace: false);
        Object.Active = true;
        (Place.LocalPosition, Place.LocalScale) = (Vector3.Zero, Vector3.One);
        Box.Size = new Vector2(cell.cellSize - Margin);
    }

    public void MoveTarget(Vector3 target, Action arrived) => this.MoveTo(target, Flight).Then(() =>
    {
        arrived();
        this.ScaleTo(Vector3.Zero, Flight).Then(Object.Destroy);
    });
}
