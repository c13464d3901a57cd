/*
 * Draws wheels by lot until one can carry a level, either as rows of words or as a picture of
 * coloured bars. A try takes a wheel from DrawWheel, lets Paint order and colour its letters, and
 * looks for enough words in each colour; a wheel that falls short is dropped for the next. For
 * mosaics, ReadMosaics first reads and checks the drawings, and ColorBars then matches bars with
 * words. The wheels taken are kept in usedWheels for the life of the instance, so the order of
 * calls decides which wheels are left.
 */
namespace Petalwheel.ContentTool;

/// <summary>Makes the three kinds of palette levels: free, in a given order, and as mosaics of coloured bars.</summary>
sealed class PaletteMaker(WordBook words, WheelCatalog catalog, string content)
{
    public const string Mosaics = "Words/mosaics.txt";
    public const int Count = 40;

    /// <summary>Words in any order, and words in a given one.</summary>
    public static readonly string[] Sheets = ["PaletteLevels", "PaletteLimitLevels"];

    /// <summary>The shortest bar, as the shortest word.</summary>
    public const int LetterMinimum = 3;

    const char Crossing = '+';
    /// <summary>
    /// Tries bounds the search for one level. Up to row level 20 only easy words fill the rows, and
    /// Spare is how many words a colour must have beyond those it shows.
    /// </summary>
    const int Tries = 20000, FirstWithAnyColor = 4, LastEasy = 20, Spare = 2;

    /// <summary>
    /// A wheel enters only when its level is made, so those dropped in a try stay free for later
    /// levels.
    /// </summary>
    readonly HashSet<string> usedWheels = [];

    /// <summary>
    /// ToList makes the levels at once and in order. Left lazy, a second pass would find their
    /// wheels used and make other levels.
    /// </summary>
    public IEnumerable<PaletteLevel> MakeRows(string sheet) => Enumerable.Range(1, Count).Select(level => MakeRows(sheet, level)).ToList();

    /// <summary>Two variants for each level: the mosaic as it was drawn, and its mirror image with another wheel.</summary>
    public IEnumerable<PaletteLevel[]> MakeMosaics() => ReadMosaics().Select((mosaic, index) =>
        new[] { MakeMosaic(index + 1, 1, mosaic), MakeMosaic(index + 1, 2, [.. mosaic.Select(line => string.Concat(line.Reverse()))]) }).ToList();

    /// <summary>
    /// Rows of words, shorter ones first. The free play takes them in any order, the other one in this order; both take every other answer that the
    /// wheel spells as well.
    /// </summary>
    PaletteLevel MakeRows(string sheet, int level)
    {
        var lots = Lots.For($"{sheet} {level}");
        // Level 1 gets 2 colours with 2 words each, so 4 rows; from level 15 on there are 4
        // colours with 3 words each, so 12 rows.
        var colors = ColorsOf(level, level < 4 ? 2 : level < 15 ? 3 : 4);
        var perColor = level < 8 ? 2 : 3;
        for (var i = 0; i < Tries; i++)
        {
            var wheel = DrawWheel(level < 7 ? 5 : level < 25 ? 6 : 7, ref lots);
            var (order, letterColors) = Paint(wheel, colors, ref lots);
            var answers = Shuffle(wheel.Answers, ref lots);
            // Plain forms stay out of the rows but remain answers. A colour without words gives an
            // empty group, which the count below turns down.
            var byColor = answers.Where(answer => !answer.IsPlainForm && (answer.IsEasy || level > LastEasy)).Select(answer => answer.Text).ToLookup(word => letterColors[order.IndexOf(word[0])]);
            if (colors.Any(color => byColor[color].Count() < perColor + Spare))
                continue;

            // Turn about: a short word of each colour, then longer ones.
            var rows = Enumerable.Range(0, perColor).SelectMany(turn => colors.Select(color => byColor[color].Take(perColor).OrderBy(word => word.Length).ElementAt(turn))).ToArray();
            // A row needs more answers of its colour and length than there are such rows: two rows
            // of 4 letters in one colour want at least three such words. PaletteRules reports a
            // level without that spare word.
            if (rows.Any(row => CountLike(row, answers.Select(answer => answer.Text)) <= CountLike(row, rows)))
                continue;

            usedWheels.Add(wheel.Letters);
            // The words of the rows lead the answers, and the first of them has the first colour,
            // as RowFaults demands of level 1. A target here counts words, not letters.
            return new(level, order, Dry(order, letterColors, answers.Select(answer => answer.Text)), [.. rows, .. answers.Select(answer => answer.Text).Except(rows)], colors, [.. colors.Select(_ => perColor)], rows.Length, rows.Max(word => word.Length),
                [.. rows.Select((word, row) => Slot(row, 0, isAcross: true, word.Length, letterColors[order.IndexOf(word[0])]))]);

            int CountLike(string row, IEnumerable<string> texts) =>
                texts.Count(text => text.Length == row.Length && letterColors[order.IndexOf(text[0])] == letterColors[order.IndexOf(row[0])]);
        }

        throw new InvalidDataException($"{sheet} {level} cannot be made: no wheel has {perColor + Spare} answers for each of {colors.Length} colours.");
    }

    PaletteLevel MakeMosaic(int level, int variant, string[] drawn)
    {
        var bars = Bars(drawn);
        var lots = Lots.For($"Mosaic {level} {variant}");
        // The mirrored variant moves one step on in the colours: mosaic 1 has 1 and 2 as drawn, 2
        // and 3 when mirrored.
        var colors = ColorsOf(level + variant - 1, level < 4 ? 2 : level < 9 ? 3 : 4);
        for (var i = 0; i < Tries; i++)
        {
            // A bar of 6 cells or a seventh bar asks for a wheel of 7 letters, as it takes longer
            // words or more of them.
            var wheel = DrawWheel(bars.Max(bar => bar.Length) > 5 || bars.Count > 6 ? 7 : 6, ref lots);
            var (order, letterColors) = Paint(wheel, colors, ref lots);
            var answers = Shuffle(wheel.Answers.Where(answer => bars.Any(bar => bar.Length == answer.Text.Length)), ref lots).Select(answer => answer.Text).ToArray();
            if (ColorBars(bars, colors, answers.ToLookup(word => (letterColors[order.IndexOf(word[0])], word.Length)), ref lots) is not { } barColors)
                continue;

            // No bar has the index -1, so mosaics 1 to 3 show all their colours. Later one bar
            // shows 0 but keeps its real colour, which still counts for the target.
            var anyColor = level < FirstWithAnyColor ? -1 : lots.Below(bars.Count);
            usedWheels.Add(wheel.Letters);
            // The Id holds the variant, not the number of the mosaic. A target adds up the lengths
            // of the bars in its colour, so a crossing cell counts once for each of its two bars.
            return new(variant, order, Dry(order, letterColors, answers), answers, colors,
                [.. colors.Select(color => bars.Where((_, bar) => barColors[bar] == color).Sum(bar => bar.Length))], drawn.Length, drawn.Max(line => line.Length),
                [.. bars.Select((bar, index) => Slot(bar.Row, bar.Column, bar.IsAcross, bar.Length, barColors[index], index == anyColor ? "0" : barColors[index]))]);
        }

        throw new InvalidDataException($"{Mosaics}: no wheel has answers for all bars of mosaic {level}.");
    }

    static string Slot(int row, int column, bool isAcross, int length, string color, string? shown = null) =>
        $"{row}|{column}|{(isAcross ? "H" : "V")}|{length}|{shown ?? color}|{color}";

    /// <summary>Level 1 teaches with red, blue or green; later levels bring more colours.</summary>
    static string[] ColorsOf(int level, int count)
    {
        var known = level < 4 ? 3 : 6;
        // Colours are numbered from 1 and wrap round: level 3 with two colours gets 3 and 1. Three
        // out of six go in steps of 2, so level 4 gets 4, 6 and 2.
        return [.. Enumerable.Range(0, count).Select(i => ((level - 1 + i * (known == 6 && count == 3 ? 2 : 1)) % known + 1).ToString())];
    }

    Wheel DrawWheel(int letters, ref Lots lots)
    {
        var wheels = catalog.Of(letters);
        Wheel wheel;
        // A wheel must be unused, spell three answers per letter (18 for 6 letters) and have no
        // letter twice, because a letter's colour is looked up by its first place in the wheel.
        // The loop ends only on such a wheel.
        do
            wheel = wheels[lots.Below(wheels.Count)];
        while (usedWheels.Contains(wheel.Letters) || wheel.Letters.Distinct().Count() < letters || wheel.Answers.Count < 3 * letters);
        return wheel;
    }

    /// <summary>Hints show the first ones that fit, so forms such as plurals come last.</summary>
    static Answer[] Shuffle(IEnumerable<Answer> answers, ref Lots lots)
    {
        var shuffled = answers.ToArray();
        lots.Shuffle(shuffled.AsSpan());
        // The sort is stable and puts false before true, so the shuffled order survives within
        // both groups.
        return [.. shuffled.OrderBy(answer => answer.IsPlainForm)];
    }

    (string Order, string[] Colors) Paint(Wheel wheel, string[] colors, ref Lots lots)
    {
        var order = WheelOrder.Arrange(wheel, words.Never, new Lots(lots.Next()));
        // Colours are dealt in turn before the shuffle, so their shares differ by one letter at
        // most: 7 letters in 3 colours make 3, 2 and 2.
        var painted = Enumerable.Range(0, order.Length).Select(letter => colors[letter % colors.Length]).ToArray();
        lots.Shuffle(painted.AsSpan());
        return (order, painted);
    }

    /// <summary>Letters that begin no answer have no paint.</summary>
    static string[] Dry(string order, string[] colors, IEnumerable<string> answers)
    {
        var firsts = answers.Select(answer => answer[0]).ToHashSet();
        return [.. order.Zip(colors, (letter, color) => firsts.Contains(letter) ? color : PaletteRules.NoPaint)];
    }

    /// <summary>Gives each bar a colour that has a word of its length left and one to spare; bars that touch differ where they can.</summary>
    static string[]? ColorBars(IReadOnlyList<Bar> bars, string[] colors, ILookup<(string, int), string> words, ref Lots lots)
    {
        var chosen = new string[bars.Count];
        for (var bar = 0; bar < bars.Count; bar++)
        {
            // Earlier bars of the same colour and length have taken a word each, and one must stay
            // over: the second such bar needs 3 words in the lookup.
            var free = colors.Where(color => words[(color, bars[bar].Length)].Count() > 1 + chosen.Where((other, index) => other == color && index < bar && bars[index].Length == bars[bar].Length).Count()).ToArray();
            var different = free.Where(color => !chosen.Where((other, index) => index < bar && other == color && bars[index].Touches(bars[bar])).Any()).ToArray();
            // A bar left without a colour gives up the whole wheel; the choices made for earlier
            // bars are not tried again.
            if (different.Length == 0)
                return null;

            chosen[bar] = different[lots.Below(different.Length)];
        }

        // A colour without a bar would leave a glass with a target of 0, which PaletteRules
        // reports.
        return colors.All(chosen.Contains) ? chosen : null;
    }

    readonly record struct Bar(int Row, int Column, bool IsAcross, int Length)
    {
        /// <summary>
        /// A gap of 0 or less means a shared row or column, 1 means side by side. Row 0, columns 0
        /// to 2 touches row 1, columns 2 to 4, but not row 1, columns 3 to 5, which it meets only
        /// at a corner.
        /// </summary>
        public bool Touches(Bar other)
        {
            var (bottom, right) = (Row + (IsAcross ? 0 : Length - 1), Column + (IsAcross ? Length - 1 : 0));
            var (otherBottom, otherRight) = (other.Row + (other.IsAcross ? 0 : other.Length - 1), other.Column + (other.IsAcross ? other.Length - 1 : 0));
            var (rowGap, columnGap) = (Math.Max(Row, other.Row) - Math.Min(bottom, otherBottom), Math.Max(Column, other.Column) - Math.Min(right, otherRight));
            return (rowGap <= 1 && columnGap <= 0) || (rowGap <= 0 && columnGap <= 1);
        }
    }

    /// <summary>The bars of a drawing: cells with the same letter, and the crossings in their line.</summary>
    static List<Bar> Bars(string[] drawn) => [.. drawn
        .SelectMany((line, row) => line.Select((letter, column) => (letter, row, column))).Where(cell => cell.letter is not ('.' or Crossing))
        .GroupBy(cell => cell.letter)
        .Select(cells => Whole(drawn, new(cells.Min(cell => cell.row), cells.Min(cell => cell.column), cells.All(cell => cell.row == cells.First().row), 0)))];

    /// <summary>
    /// Grows a bar of length 0 from its first letter cell. The steps back come first because a bar
    /// may begin with a crossing: in "+AA+" the start moves from column 1 to 0, then the length
    /// grows to 4.
    /// </summary>
    static Bar Whole(string[] drawn, Bar bar)
    {
        var letter = drawn[bar.Row][bar.Column];
        while (Belongs(-1))
            bar = bar.IsAcross ? bar with { Column = bar.Column - 1 } : bar with { Row = bar.Row - 1 };
        while (Belongs(bar.Length))
            bar = bar with { Length = bar.Length + 1 };

        return bar;

        bool Belongs(int cell)
        {
            // This reads the bar as the loops have changed it so far. Lines may differ in length,
            // so the column is checked against its own line.
            var (row, column) = bar.IsAcross ? (bar.Row, bar.Column + cell) : (bar.Row + cell, bar.Column);
            return row >= 0 && row < drawn.Length && column >= 0 && column < drawn[row].Length && (drawn[row][column] == letter || drawn[row][column] == Crossing);
        }
    }

    List<string[]> ReadMosaics()
    {
        var text = File.ReadAllLines(Path.Combine(content, Mosaics));
        var mosaics = new List<string[]>();
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] == "" || text[i][0] == '#')
                continue;

            // A drawing runs to the next empty line, so '#' marks a remark only outside of one.
            var drawn = text.Skip(i).TakeWhile(line => line != "").ToArray();
            var bars = Bars(drawn);
            // Find gives a bar of length 0 when none is too short, and the pattern lets that pass.
            if (bars.Find(static bar => bar.Length < LetterMinimum) is { Length: > 0 } little)
                throw new InvalidDataException($"{Mosaics}:{i + little.Row + 1}: a bar has at least {LetterMinimum} cells.");
            // Two bars of 3 cells that cross cover 5 cells, one of them a crossing: 3 + 3 = 5 + 1.
            // Cells of a bent or broken bar are left out by Whole and upset the sum.
            if (bars.Sum(static bar => bar.Length) != drawn.Sum(static line => line.Count(static cell => cell != '.') + line.Count(static cell => cell == Crossing)))
                throw new InvalidDataException($"{Mosaics}:{i + 1}: a bar is straight, and a {Crossing} stands where two of them cross.");

            mosaics.Add(drawn);
            // Lands on the empty line after the drawing, which the loop's own step then passes.
            i += drawn.Length;
        }

        return mosaics;
    }
}
