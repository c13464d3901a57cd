using System.Numerics;

namespace Petalwheel.Wordplay;

// The board: its cells, where they stand, and what is asked about them.
public partial class BasePlay
{
    const float LargestCell = 150, LetterShare = 100 / LargestCell, CellShare = 0.95f;

    [Bind("UILayer/WordArea/WordAreaBg")] public Picture wordAreaBg = null!;

    /// <summary>The board fills this as well as it can.</summary>
    [Bind("UILayer/WordArea/Rect")] SceneObject wordAreaRect = null!;
    [Bind("UILayer/WordArea/Rect/Shown")] SceneObject cellShowTrans = null!;
    [Bind("UILayer/WordArea/Rect/Hidden")] SceneObject cellNotShowTrans = null!;
    [Bind("UILayer/WordArea/Rect/Cell")] Cell cellClone = null!;

    readonly List<Word> allWords = [];
    readonly List<Cell> allCells = [];
    readonly Dictionary<Pos, Cell> cellPositionDictionary = [];

    public int AllCellCount => allCells.Count;

    /// <summary>Cells whose letters are not yet on their way.</summary>
    [NotCopied] public int RemainCellCount { get; set; }

    public int RemainAnswerCount => allWords.Count - alreadyFindAnswerWordList.Count;

    public List<Cell> GetAllCells() => allCells;

    public List<Word> GetAllWords() => allWords;

    public List<Cell> GetAllNotShowCells() => allCells.FindAll(static cell => !cell.hasFind);

    /// <summary>Words that the player has yet to spell. A cell that would complete two at once leaves one for both.</summary>
    public int ReallyNotFind() => RemainAnswerCount - allCells.Count(static cell =>
        cell is { hasFind: false, AttachWords.Count: 2 } && cell.AttachWords.TrueForAll(word => word.IsOnlyNotFindRef(cell)));

    public List<Cell> GetAllNotShowCellsNotCoin() => allCells.FindAll(static cell => !cell.hasFind && !cell.hasCoin);

    /// <summary>Coins that lie on words which stand alone.</summary>
    public int GetAloneWordCoin() => allWords.Where(static word => word.isAloneWord).Sum(static word => word.cellList.Count(static cell => cell.hasCoin));

    /// <summary>A hidden cell where two words cross and which only one of them still waits for. Tells which of the two.</summary>
    public Cell? CalPos(out int o)
    {
        var crossing = GetAllNotShowCells().Find(static cell => cell.AttachWords is [var first, var second] && first.IsOnlyNotFindRef(cell) != second.IsOnlyNotFindRef(cell));
        o = crossing is not null && crossing.AttachWords[1].IsOnlyNotFindRef(crossing) ? 1 : 0;
        return crossing;
    }

    /// <summary>Builds the board, and a frame later fills in what was solved before.</summary>
    protected IEnumerator<Wait> InitWordsLayout()
    {
        var (rows, columns) = (levelLayout.row, levelLayout.col);
        var size = Math.Clamp(Math.Min(wordAreaRect.Box.Height / rows, wordAreaRect.Box.Width / columns), 0, LargestCell);
        var first = new Vector2(size - size * columns, size * rows - size) / 2;
        foreach (var (line, placed) in levelLayout.layoutData.Index())
        {
            var word = new Word(placed.answer, placed.isHorizontal, placed.isAloneWord);
            for (var i = 0; i < placed.answer.Length; i++)
            {
                var at = placed.At(i);
                if (!cellPositionDictionary.TryGetValue(at, out var cell))
                {
                    cell = MakeCell(at, size, first);
                    (cell.letter, cell.cellIndex, cell.lineIndex) = (placed.answer[i].ToString().ToUpperInvariant(), i, line);
                }

                cell.AddAttachWord(word);
                word.cellList.Add(cell);
            }

            allWords.Add(word);
        }

        yield return Wait.Frame;

        if (allWords.Count == 0)
        {
            LeaveDamagedBoard();
            yield break;
        }

        RemainCellCount = allCells.Count;
        LoadLevelProgress();
        ShowDictionaryButton();
        SceneLoadManager.WhenOpen(() => FinishLayout?.Invoke());
        Loop.Routines.After(1, AutoRunInit, this);
        CheckComplete();
    }

    /// <summary>A board that cannot be read pays nothing. At home the player reads why.</summary>
    void LeaveDamagedBoard() => SceneLoadManager.WhenOpen(() =>
    {
        ExitLevel();
        PopStackManager.Instance.EnQueue(UIModuleEnum.UICommonTipWithTitle, LanguageTool.Get("Start_Problem_Title"), LanguageTool.Get("Level_Damaged"), LanguageTool.Get("Button_ok"), null);
    });

    protected virtual void LayoutFit()
    {
        if (Utils.IsChinScreen())
            pan.Place.LocalScale = Vector3.One;

        wordAreaBg.Alpha = 1;
        UITopBar.Instance.Show(TopBarType.Coin, false);
    }

    /// <summary>Puts the pictures of a hard level or of an event on the screen.</summary>
    protected virtual void LoadLevelRes(TableLevelDegree? levelDegree)
    {
        foreach (var (path, key) in dress)
            LevelManager.SetSprite(Object.Child<Picture>(path), key);

        if (Object.GetBelow<AssignHint>() is not { } magnifier)
            return;

        LevelManager.SetSprite(ref magnifier.normalSprite, LevelResName.Skill_103Icon);
        LevelManager.SetSprite(ref magnifier.cancelSprite, LevelResName.Skill_103CancelIcon);
    }

    static readonly (string Path, string Key)[] dress =
    [
        ("Meadow", LevelResName.Meadow), ("UILayer/PanArea/PanAreaBg", LevelResName.PanBG), ("UILayer/WordArea/WordAreaBg", LevelResName.WordAreaBG),
        ("UILayer/Skills/ShufflePan", LevelResName.ShuffleIcon), ("UILayer/Skills/MultilHint", LevelResName.Skill_101Icon),
        ("UILayer/Skills/NormalHint ", LevelResName.Skill_102Icon), ("UILayer/Skills/AssignHint", LevelResName.Skill_103Icon),
        ("UILayer/Skills/ContinueCombo", LevelResName.Skill_105Icon), ("UILayer/StatusBar (1)", LevelResName.TopBar),
        ("UILayer/StatusBar (1)/Content/Setting", LevelResName.SettingIconNew),
    ];

    Cell MakeCell(Pos at, float size, Vector2 first)
    {
        var cell = cellClone.Object.Copy(cellNotShowTrans).Get<Cell>()!;
        cell.Reset();
        (cell.playWord, cell.cellSize, cell.row, cell.col) = (this, size, at.row, at.col);
        cell.letterTxt.FontSize = MathF.Truncate(size * LetterShare);
        cell.Box.Size = new Vector2(size * CellShare);
        cell.Place.LocalPosition = new Vector3(first.X + size * at.col, first.Y - size * at.row, 0);
        cell.Object.Active = true;
        allCells.Add(cell);
        cellPositionDictionary.Add(at, cell);
        return cell;
    }

    void ClearBoard()
    {
        foreach (var cell in allCells)
        {
            cell.Reset();
            cell.Object.Destroy();
        }

        cellPositionDictionary.Clear();
        allCells.Clear();
        allWords.Clear();
    }
}
