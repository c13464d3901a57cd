using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>An answer on the board.</summary>
public sealed class Word(string answer, bool isHorizontal, bool isAloneWord)
{
    static readonly Vector3 shakeTurn = new(0, 0, 25);

    bool isAnim;

    public string answer { get; } = answer;

    /// <summary>To the right, else down.</summary>
    public bool isHorizontal { get; } = isHorizontal;

    /// <summary>Its cells carry coins while the level is new.</summary>
    public bool isAloneWord { get; } = isAloneWord;

    public bool hasFind { get; private set; }

    /// <summary>In the order of the letters.</summary>
    public List<Cell> cellList { get; } = [];

    /// <summary>A butterfly rests on one of its cells.</summary>
    public bool isFire { get; set; }

    /// <summary>Whether it is found by now: all of its cells are.</summary>
    public bool CheckHasFind()
    {
        hasFind |= cellList.TrueForAll(static cell => cell.hasFind);
        isFire &= !hasFind;
        return hasFind;
    }

    /// <summary>Whether no cell but this one is missing.</summary>
    public bool IsOnlyNotFindRef(Cell c) => cellList.TrueForAll(cell => cell == c || cell.hasFind);

    public Vector3 CenterPos() => (cellList[0].Place.Position + cellList[^1].Place.Position) / 2;

    /// <summary>Its first closed cell through which no other word goes.</summary>
    public Cell? GetNotShowCell() => cellList.Find(static cell => cell is { hasFind: false, AttachWords.Count: 1 });

    /// <summary>Points at the word.</summary>
    public void Shake()
    {
        if (isAnim)
            return;

        isAnim = true;
        foreach (var cell in cellList)
        {
            if (!cell.hasFind)
                cell.SwitchBg();

            cell.PunchTurn(shakeTurn, 1).Then(() =>
            {
                isAnim = false;
                cell.ResetBg();
            });
        }
    }

    /// <summary>The player has spelled it before.</summary>
    public void ExistAnimtion() => cellList.ForEach(cell => cell.DoPunchPosition(isHorizontal));
}
