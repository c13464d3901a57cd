/*
 * Lists what is wrong with a board as readable sentences. Faults lays the answers into a grid of
 * its own, testing words, wheel and crossings on the way, then judges the answers as a set, and
 * finally reads the board back from its printed lines to compare. It is a lazy iterator: checks
 * run as the caller enumerates, and one fault does not stop the later checks. CountIslands comes
 * last because it empties the grid.
 */
namespace Petalwheel.ContentTool;

/// <summary>Proves that a board can be played and is fit to be seen. It shares no code with the builder's laying of words.</summary>
public static class BoardRules
{
    public static IEnumerable<string> Faults(Board board, WordBook words)
    {
        var cells = new char[board.Rows, board.Columns];
        var wheel = board.Wheel.ToLookup(letter => letter);
        foreach (var answer in board.Answers)
        {
            if (words.Find(answer.Word) is null)
                yield return $"{answer.Word} has no definition";
            // A lookup yields an empty group for a missing key, so a letter foreign to the wheel
            // counts as 0 there and fails like one used too often.
            if (answer.Word.GroupBy(letter => letter).Any(letter => letter.Count() > wheel[letter.Key].Count()))
                yield return $"the wheel {board.Wheel} does not spell {answer.Word}";

            for (var i = 0; i < answer.Word.Length; i++)
            {
                var (row, column) = answer[i];
                if (row >= board.Rows || column >= board.Columns)
                {
                    yield return $"{answer.Word} leaves the board";
                    // Ends this answer alone; its letters laid so far stay in the grid for later
                    // crossings.
                    break;
                }

                if (cells[row, column] != '\0' && cells[row, column] != answer.Word[i])
                    yield return $"{answer.Word} crosses {cells[row, column]} with {answer.Word[i]}";
                cells[row, column] = answer.Word[i];
            }
        }

        foreach (var repeated in board.Answers.GroupBy(answer => answer.Word).Where(same => same.Count() > 1))
            yield return $"{repeated.Key} stands there twice";
        // Some single answer must use all copies of a letter: with two E in the wheel, two answers
        // holding one E each do not suffice. Max needs at least one answer.
        foreach (var letter in wheel.Where(letter => board.Answers.Max(answer => answer.Word.Count(used => used == letter.Key)) < letter.Count()))
            yield return $"no answer uses every {letter.Key} of the wheel";
        if (board.Answers.Count(answer => words.Find(answer.Word) is { IsPlainForm: true }) > 1)
            yield return "more than one answer is a plain plural or another plain form";
        if (NeverPaths.Find(board, words.Never) is { } rude)
            yield return $"neighbouring letters spell {rude}";
        if (WheelOrder.SpellsRude(board.Wheel, words.Never))
            yield return $"the wheel {board.Wheel} reads badly";

        // Drawn anew from its letters alone, the same words must appear: nothing touches by accident, nothing is missing.
        var read = Board.FromLines(board.Wheel, board.ToLines().Split('\n'));
        foreach (var accident in read.Answers.Except(board.Answers))
            yield return $"the board also reads {accident}";
        foreach (var lost in board.Answers.Except(read.Answers))
            yield return $"nobody can see {lost}";
        // Each lone answer may form an island beside the main one, so two of them allow up to
        // three.
        if (CountIslands(cells) > 1 + board.Answers.Count(answer => answer.IsAlone))
            yield return "the board falls apart";
    }

    /// <summary>
    /// Counts groups of letters that touch by their sides, wiping each group as it is found. The
    /// caller's array is blank afterwards.
    /// </summary>
    static int CountIslands(char[,] cells)
    {
        var (rows, columns) = (cells.GetLength(0), cells.GetLength(1));
        var islands = 0;
        // One index walks the grid row by row: with 5 columns, cell 7 is row 1, column 2.
        for (var cell = 0; cell < cells.Length; cell++)
        {
            if (Sink(cell / columns, cell % columns))
                islands++;
        }

        return islands;

        bool Sink(int row, int column)
        {
            if (row < 0 || row >= rows || column < 0 || column >= columns || cells[row, column] == '\0')
                return false;

            // Cleared before the recursion, or neighbours would call each other without end.
            cells[row, column] = '\0';
            // The single | evaluates all four sides; || would stop at the first that sinks and
            // leave the rest to count as another island.
            _ = Sink(row + 1, column) | Sink(row - 1, column) | Sink(row, column + 1) | Sink(row, column - 1);
            return true;
        }
    }
}
