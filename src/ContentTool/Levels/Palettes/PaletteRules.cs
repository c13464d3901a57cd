/*
 * Checks finished palette levels and yields a sentence for each fault; an empty result means that
 * the level keeps these rules. RowFaults and MosaicFaults both run SharedFaults first and then add
 * the rules of their own kind. They hand it a different portion: a word pours 1 in rows, but its
 * length in a mosaic. All three are iterators, so nothing is checked until a caller walks through
 * the result.
 */
namespace Petalwheel.ContentTool;

/// <summary>Proves that the glasses of a palette level can be filled, each with its own colour.</summary>
static class PaletteRules
{
    /// <summary>The colour of letters that begin no answer.</summary>
    public const string NoPaint = "0";

    /// <summary>
    /// The same text as NoPaint, but read from the shown colour of a slot and not from a letter.
    /// </summary>
    const string AnyColor = "0";

    static readonly string[] teachingColors = ["1", "2", "3"];

    public static IEnumerable<string> RowFaults(PaletteLevel level, WordBook words)
    {
        foreach (var fault in SharedFaults(level, words, slot => 1))
            yield return fault;

        if (level.Id == 1 && (level.ColorOf(level.Answers[0]) != level.TargetColors[0] || !teachingColors.Contains(level.TargetColors[0])))
            yield return "the first answer must begin in the first target colour, which is red, blue or green";
    }

    /// <summary>
    /// The number of the mosaic comes separately because the Id of such a level holds its variant.
    /// </summary>
    public static IEnumerable<string> MosaicFaults(PaletteLevel level, int number, WordBook words)
    {
        foreach (var fault in SharedFaults(level, words, slot => slot.Length))
            yield return fault;

        var slots = Slots(level);
        // A bar that goes down from row 2 with 4 cells ends at 2 + 4 = 6, so the level must have 6
        // rows if no other bar reaches further.
        if (slots.Max(slot => slot.Row + (slot.IsAcross ? 1 : slot.Length)) != level.Rows || slots.Max(slot => slot.Column + (slot.IsAcross ? slot.Length : 1)) != level.Columns)
            yield return "the last row or column of the picture is empty";
        if (number < 4 && slots.Any(slot => slot.Shown == AnyColor))
            yield return "bars of any colour come with level 4, when the eraser does";
        // The direction is part of what is counted: a bar across and a bar down may share a cell,
        // two bars across may not.
        if (slots.SelectMany(slot => Enumerable.Range(0, slot.Length).Select(i => (slot.IsAcross, Cell: slot.IsAcross ? (slot.Row, slot.Column + i) : (slot.Row + i, slot.Column)))).CountBy(cell => cell).Any(cell => cell.Value > 1))
            yield return "two bars may cross, but not lie on each other";
    }

    /// <param name="portion">How much a word pours into its glass.</param>
    static IEnumerable<string> SharedFaults(PaletteLevel level, WordBook words, Func<Slot, int> portion)
    {
        if (level.LetterColors.Length != level.Wheel.Length)
            yield return "every letter needs one colour";
        if (level.TargetColors.Distinct().Count() != level.TargetColors.Length || level.TargetColors.Length != level.Targets.Length)
            yield return "every target colour needs one target";
        foreach (var answer in level.Answers.Except(words.AnswersOf(level.Wheel).Select(answer => answer.Text)))
            yield return $"{answer} is no answer of the wheel {level.Wheel}";

        foreach (var (letter, color) in level.Wheel.Zip(level.LetterColors))
        {
            // Compares two truths: a letter without paint that begins an answer is a fault, and so
            // is a painted one that begins none.
            if ((color == NoPaint) == level.Answers.Any(answer => answer[0] == letter))
                yield return $"{letter} needs a colour if an answer begins with it, and none otherwise";
        }

        var slots = Slots(level);
        foreach (var (color, target) in level.TargetColors.Zip(level.Targets))
        {
            // The real colour counts and not the shown one, so a bar that takes any colour still
            // belongs to one glass.
            var poured = slots.Where(slot => slot.Color == color).Sum(portion);
            if (poured != target || poured == 0)
                yield return $"colour {color} has a target of {target}, its words give {poured}";
        }

        foreach (var same in slots.GroupBy(slot => (slot.Color, slot.Length)))
        {
            // Slots of one colour and length compete for the same answers: two of them need at
            // least three.
            var fitting = level.Answers.Count(answer => answer.Length == same.Key.Length && level.ColorOf(answer) == same.Key.Color);
            if (fitting <= same.Count())
                yield return $"{same.Count()} words with {same.Key.Length} letters in colour {same.Key.Color} are wanted, there are {fitting}: one should be to spare";
            if (!level.TargetColors.Contains(same.Key.Color))
                yield return $"colour {same.Key.Color} has no glass";
        }
    }

    readonly record struct Slot(int Row, int Column, bool IsAcross, int Length, string Shown, string Color);

    /// <summary>
    /// Reads the six fields in the order in which PaletteMaker writes them; a direction other than
    /// H counts as down.
    /// </summary>
    static List<Slot> Slots(PaletteLevel level) => [.. level.Slots.Select(text => text.Split('|'))
        .Select(field => new Slot(int.Parse(field[0]), int.Parse(field[1]), field[2] == "H", int.Parse(field[3]), field[4], field[5]))];
}
