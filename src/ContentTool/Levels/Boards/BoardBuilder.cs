/*
 * Lays the words of a pool across each other on a large grid and keeps the board with the highest
 * score. Build repeats TryLay, which clears the grid, puts down the main word, adds crossing words
 * through LayBest and, if the plan asks for it, one separate word through LayAlone. Judge scores
 * the finished grid, and ToBoard cuts it down to the part in use. All tries share the same fields,
 * so a builder can't serve two calls of Build at once, and Judge and ToBoard are only meaningful
 * after a TryLay that returned true.
 */
namespace Petalwheel.ContentTool;

/// <summary>What a board shall be like.</summary>
public sealed record BoardPlan
{
    public required int Letters { get; init; }
    /// <summary>
    /// Counts the main word and the alone word too.
    /// </summary>
    public required int Answers { get; init; }
    /// <summary>
    /// An upper limit, not an exact size; the finished board is as high as its words make it.
    /// </summary>
    public required int Rows { get; init; }
    public required int Columns { get; init; }
    public int LongestWord { get; init; } = 7;
    public int BonusWords { get; init; }
    public bool HasOnlyEasyWords { get; init; }

    /// <summary>One of the answers stands by itself below the others and pays coins.</summary>
    public bool HasAloneWord { get; init; }
}

/// <summary>Lays answers across each other: many boards are tried, the best one is kept.</summary>
sealed class BoardBuilder
{
    /// <summary>
    /// A cell is row × Side + column, so row 20, column 20 is 820. Starting from the middle leaves
    /// room to grow in all directions. Across and Down are bits, and a cell where two words cross
    /// holds both, 3.
    /// </summary>
    const int Side = 40, Middle = Side / 2, Across = 1, Down = 2;

    readonly BoardPlan plan;
    readonly Answer[] pool;
    readonly int main;
    /// <summary>
    /// For each letter from A to Z, every word of the pool that has it and the position in that
    /// word.
    /// </summary>
    readonly List<(int Word, int Index)>[] placesOfLetter = new List<(int, int)>[26];

    readonly char[] cells = new char[Side * Side];
    /// <summary>
    /// The directions in which words run through each cell, as bits.
    /// </summary>
    readonly byte[] used = new byte[Side * Side];
    /// <summary>
    /// Each cell with a letter, once. Clearing and scoring go through this list instead of the
    /// whole grid.
    /// </summary>
    readonly List<int> filled = [];
    /// <summary>
    /// In the order of laying: the main word is first and an alone word last, which ToBoard relies
    /// on.
    /// </summary>
    readonly List<(int Word, int Start, bool IsAcross)> laid = [];
    readonly bool[] isLaid;
    /// <summary>
    /// The edges belong to the board themselves, so its height is bottom - top + 1.
    /// </summary>
    int top, bottom, left, right, crossings;
    bool hasPlainForm;

    /// <summary>What each try aims at: the board shall look the same when it is turned around, or in a mirror.</summary>
    bool isTurned;
    /// <summary>
    /// Kept doubled, because the middle of an even number of cells lies between two of them.
    /// </summary>
    int doubleMiddle;

    Lots lots;

    /// <param name="mainWord">Uses every letter of the wheel, stands on every board and gives it its theme.</param>
    public BoardBuilder(BoardPlan plan, IEnumerable<Answer> pool, Answer mainWord, Lots lots)
    {
        this.plan = plan;
        this.lots = lots;
        this.pool = [.. pool];
        // The main word must be in the pool; otherwise this is -1 and the first try throws.
        main = Array.IndexOf(this.pool, mainWord);
        isLaid = new bool[this.pool.Length];
        for (var letter = 0; letter < placesOfLetter.Length; letter++)
            placesOfLetter[letter] = [];
        for (var word = 0; word < this.pool.Length; word++)
        {
            // The words must consist of capital letters from A to Z, or the index leaves the
            // array.
            for (var index = 0; index < this.pool[word].Text.Length; index++)
                placesOfLetter[this.pool[word].Text[index] - 'A'].Add((word, index));
        }
    }

    /// <summary>The best of many boards, or null when not one could be laid.</summary>
    public (Board Board, float Score)? Build(int tries, Func<Board, bool> isFit)
    {
        (Board Board, float Score)? best = null;
        for (var i = 0; i < tries; i++)
        {
            if (!TryLay())
                continue;

            var score = Judge();
            // Scoring is done on the grid, so a board is only built and shown to isFit when it
            // would win. One that isFit turns down does not raise the bar for later tries.
            if (best is { } known && known.Score >= score)
                continue;

            var board = ToBoard();
            if (isFit(board))
                best = (board, score);
        }

        return best;
    }

    bool TryLay()
    {
        foreach (var cell in filled)
            (cells[cell], used[cell]) = ('\0', 0);
        filled.Clear();
        laid.Clear();
        Array.Clear(isLaid);
        (top, bottom, left, right, crossings, hasPlainForm) = (Middle, Middle, Middle, Middle, 0, false);

        // A main word longer than the rows allow can't stand upright. Otherwise the draw decides,
        // with across more likely.
        var isAcross = pool[main].Text.Length > plan.Rows || lots.Below(3) > 0;
        Lay(main, Middle * Side + Middle, isAcross);
        isTurned = lots.Below(2) == 0;
        // Needs the edges that Lay has just set. A main word in row 20, columns 20 to 24, gives 40
        // × 40 + 44 = 1644 for a turn and 44 for a mirror. The axis stays there for the whole try,
        // even when the board grows to one side.
        doubleMiddle = isTurned ? (top + bottom) * Side + left + right : left + right;
        var crossing = plan.HasAloneWord ? plan.Answers - 1 : plan.Answers;
        while (laid.Count < crossing)
        {
            if (!LayBest())
                return false;
        }

        return !plan.HasAloneWord || LayAlone();
    }

    /// <summary>Lays the word that binds the board together best; a little luck makes every try another one.</summary>
    bool LayBest()
    {
        var (bestWord, bestStart, bestIsAcross, best) = (-1, 0, false, float.MinValue);
        var acrossWords = laid.Count(word => word.IsAcross);
        for (var i = 0; i < filled.Count; i++)
        {
            var cell = filled[i];
            // Words already run both ways through this cell, so no other can cross here.
            if (used[cell] == (Across | Down))
                continue;

            var isAcross = used[cell] == Down;
            foreach (var (word, index) in placesOfLetter[cells[cell] - 'A'])
            {
                if (isLaid[word] || !IsWelcome(pool[word]))
                    continue;

                // Steps back from the shared cell to the first letter: with index 2, an upright
                // word starts two rows higher.
                var start = cell - index * (isAcross ? 1 : Side);
                var crossed = CountCrossings(pool[word].Text, start, isAcross, out var growth, out var twins);
                if (crossed == 0)
                    continue;

                // Crossings and twins count for a word, growth of the board against it. The last
                // term evens out the directions: with 3 of 4 words across, another across gets 4 -
                // 6 = -2 and an upright one 2.
                var value = crossed * 9f - growth * 4f + twins * 3f + pool[word].Text.Length + (pool[word].IsEasy ? 2 : 0) + lots.Share() * 12
                    + (isAcross ? laid.Count - 2 * acrossWords : 2 * acrossWords - laid.Count);
                if (value > best)
                    (bestWord, bestStart, bestIsAcross, best) = (word, start, isAcross, value);
            }
        }

        // No word fits any more, so the whole try is given up; nothing is taken back to try
        // another way.
        if (bestWord < 0)
            return false;

        Lay(bestWord, bestStart, bestIsAcross);
        return true;
    }

    /// <summary>At most one plain form on a board, and never beside the word it is a form of.</summary>
    bool IsWelcome(Answer word)
    {
        if (word.IsPlainForm && hasPlainForm)
            return false;

        // Two words with the same Headword may stand together only if neither is a plain form.
        foreach (var (other, _, _) in laid)
        {
            if (pool[other].Headword == word.Headword && (word.IsPlainForm || pool[other].IsPlainForm))
                return false;
        }

        return true;
    }

    /// <summary>How many words a word would cross; 0 when it cannot stand there. A word never touches another one sideways or end to end.</summary>
    int CountCrossings(string word, int start, bool isAcross, out int growth, out int twins)
    {
        (growth, twins) = (0, 0);
        var (step, aside, direction) = isAcross ? (1, Side, Across) : (Side, 1, Down);
        var end = start + (word.Length - 1) * step;
        var (firstRow, firstColumn, lastRow, lastColumn) = (start / Side, start % Side, end / Side, end % Side);
        var rows = Math.Max(bottom, lastRow) - Math.Min(top, firstRow) + 1;
        var columns = Math.Max(right, lastColumn) - Math.Min(left, firstColumn) + 1;
        // The cells just before and after the word must be empty, or it would run on into another
        // word. The size is that of the board with the new word included.
        if (rows > RowsForCrossing || columns > plan.Columns || cells[start - step] != '\0' || cells[end + step] != '\0')
            return 0;

        var crossed = 0;
        for (int i = 0, cell = start; i < word.Length; i++, cell += step)
        {
            if (cells[cell] == '\0')
            {
                // A new letter beside an existing one would form a word that nobody planned. Cells
                // that are crossed skip this test, since their neighbours belong to the crossed
                // word.
                if (cells[cell - aside] != '\0' || cells[cell + aside] != '\0')
                    return 0;
                if (cells[TwinOf(cell)] != '\0')
                    twins++;
            }
            else if (cells[cell] != word[i] || (used[cell] & direction) != 0)
                return 0;
            else
                crossed++;
        }

        // Rows and columns gained together: a board of 1 × 5 that becomes 4 × 5 has grown by 9 - 6
        // = 3.
        growth = rows + columns - (bottom - top + right - left + 2);
        return crossed;
    }

    /// <summary>
    /// With the main word in row 20, columns 20 to 24, the twin of 820 is 824 either way: 1644 -
    /// 820 for a turn, 820 + 44 - 2 × 20 for a mirror.
    /// </summary>
    int TwinOf(int cell) => isTurned ? doubleMiddle - cell : cell + doubleMiddle - 2 * (cell % Side);

    /// <summary>An alone word needs a free row above it and one for itself.</summary>
    int RowsForCrossing => plan.HasAloneWord ? plan.Rows - 2 : plan.Rows;

    /// <summary>
    /// Does not test whether the word fits; crossing words must have passed CountCrossings first.
    /// Letters, edges, crossings and the lists change together here, and the next search depends on
    /// all of them.
    /// </summary>
    void Lay(int word, int start, bool isAcross)
    {
        var text = pool[word].Text;
        var (step, direction) = isAcross ? (1, Across) : (Side, Down);
        for (int i = 0, cell = start; i < text.Length; i++, cell += step)
        {
            if (cells[cell] == '\0')
            {
                cells[cell] = text[i];
                filled.Add(cell);
            }
            else
                crossings++;
            used[cell] |= (byte)direction;
        }

        var end = start + (text.Length - 1) * step;
        (top, bottom) = (Math.Min(top, start / Side), Math.Max(bottom, end / Side));
        (left, right) = (Math.Min(left, start % Side), Math.Max(right, end % Side));
        laid.Add((word, start, isAcross));
        isLaid[word] = true;
        hasPlainForm |= pool[word].IsPlainForm;
    }

    /// <summary>Sets one more word under the middle of the board.</summary>
    bool LayAlone()
    {
        var width = right - left + 1;
        // A word no wider than the board adds no columns.
        var choices = Enumerable.Range(0, pool.Length).Where(word => !isLaid[word] && pool[word].Text.Length <= width && pool[word].Text.Length >= 4 && IsWelcome(pool[word])).ToArray();
        if (choices.Length == 0)
            return false;

        var choice = choices[lots.Below(choices.Length)];
        // Two rows below the bottom leaves one row free between, so the word touches nothing. On a
        // board 9 wide, a word of 4 letters is moved in by (9 - 4) / 2 = 2.
        Lay(choice, (bottom + 2) * Side + left + (width - pool[choice].Text.Length) / 2, isAcross: true);
        return true;
    }

    /// <summary>What makes a board pleasant to look at: dense, well crossed, balanced, a little wider than high, of words one knows.</summary>
    float Judge()
    {
        var (rows, columns) = (bottom - top + 1, right - left + 1);
        var density = filled.Count / (float)(rows * columns);
        // Joining n words takes n - 1 crossings, and each one more closes a loop: 5 words with 6
        // crossings have 2.
        var loops = crossings - (laid.Count - 1);
        float sumRow = 0, sumColumn = 0, turned = 0, mirrored = 0;
        foreach (var cell in filled)
        {
            var (row, column) = (cell / Side, cell % Side);
            sumRow += row;
            sumColumn += column;
            // Here the middle is that of the finished board, unlike in TwinOf, which keeps to the
            // main word's.
            if (cells[(top + bottom - row) * Side + left + right - column] != '\0')
                turned++;
            if (cells[row * Side + left + right - column] != '\0')
                mirrored++;
        }

        // How far the average letter lies from the middle of the board, as a share of its height
        // and width.
        var tilt = Math.Abs(sumRow / filled.Count - (top + bottom) / 2f) / rows + Math.Abs(sumColumn / filled.Count - (left + right) / 2f) / columns;
        var symmetry = Math.Max(turned, mirrored) / filled.Count;
        var across = laid.Count(word => word.IsAcross);
        var known = laid.Count(word => pool[word.Word].IsEasy) / (float)laid.Count;
        // Only the better of the two symmetries counts. The best width is 1.1 times the height, so
        // 10 rows ask for 11 columns.
        return density * 60 + loops * 5 + symmetry * 50 - tilt * 60 - Math.Abs(columns - rows * 1.1f) * 3 - Math.Abs(2 * across - laid.Count) * 2 + known * 25;
    }

    /// <summary>
    /// Moves the top left corner to 0, 0. The alone word is known by its place in laid, so it must
    /// be marked before sorting. The order is the one in which Board.FromLines reads: by row, then
    /// column, across before down.
    /// </summary>
    Board ToBoard() => new("", bottom - top + 1, right - left + 1,
        [.. laid.Select((word, index) => new Placement(word.Start / Side - top, word.Start % Side - left, word.IsAcross, plan.HasAloneWord && index == laid.Count - 1, pool[word.Word].Text))
            .OrderBy(answer => answer.Row).ThenBy(answer => answer.Column).ThenBy(answer => !answer.IsAcross)]);
}
