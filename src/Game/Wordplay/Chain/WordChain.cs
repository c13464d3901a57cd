namespace Petalwheel.Wordplay;

/// <summary>A place of a chain: steps to the right of its first letter, and up.</summary>
public readonly record struct Rung(int X, int Y);

/// <summary>A word of a chain. Its lowest letter is its first when it climbs to the right, else its last.</summary>
/// <param name="Joint">Where its lowest letter stands. After the first word that letter belongs to the word before.</param>
public sealed record ChainLink(string Word, bool ClimbsRight, Rung Joint)
{
    public Rung PlaceOf(int letter) => ClimbsRight
        ? new Rung(Joint.X + letter, Joint.Y + letter)
        : new Rung(Joint.X - (Word.Length - 1 - letter), Joint.Y + Word.Length - 1 - letter);

    public int Top => Joint.Y + Word.Length - 1;

    public Rung Highest => PlaceOf(ClimbsRight ? Word.Length - 1 : 0);
}

/// <summary>
/// Words that climb, the first to the left, the next to the right, and so on. Each hangs on the highest letter of the word before it that equals its own
/// lowest one. So many words may be tried; a height has to be reached.
/// </summary>
public sealed class WordChain(TableLevelUpStep level)
{
    /// <summary>The height of a row.</summary>
    public const int IntervalKm = 50;

    readonly List<string> answers = [.. level.Answers.ToUpperInvariant().Split('|')];
    readonly ChainReach reach = new(level.Answers.ToUpperInvariant().Split('|'));
    readonly List<ChainLink> links = [];

    /// <summary>Where the first word will stand.</summary>
    public ChainLink Start { get; } = new(new string(' ', level.StartWordCount), false, default);

    public IReadOnlyList<ChainLink> Links => links;
    public int Goal => level.Distance;
    public int StepsSpent { get; private set; }
    public int StepLimit { get; private set; } = level.Move;
    public int StepsLeft => StepLimit - StepsSpent;
    public bool IsWon => CountHeight() >= Goal;
    public bool IsLost => !IsWon && StepsLeft < 1;

    /// <summary>No word fits any more.</summary>
    public bool IsDeadEnd => links.Count > 0 && Fitting().Count == 0;

    /// <summary>The highest letter of the last word on which another one fits.</summary>
    public Rung? NextJoint => links.Count > 0 && Fitting() is [_, ..] next ? next.MaxBy(static link => link.Joint.Y)!.Joint : null;

    /// <summary>The next word climbs to the right.</summary>
    public bool NextClimbsRight => links.Count % 2 == 1;

    /// <summary>The word that shows how it is done: one from which the goal can be reached, if there is any. None when no answer fits.</summary>
    public ChainLink? Next => Fitting().Find(link => LeadsToGoal(link, StepsLeft)) ?? Fitting().FirstOrDefault();

    /// <summary>It may climb here, at some time.</summary>
    public bool IsAnswer(string word) => answers.Contains(word) || links.Exists(link => link.Word == word);

    public int CountHeight() => links.Count == 0 ? 0 : HeightOf(links.Max(static link => link.Top));

    /// <summary>A next word fits, but none with which the steps would do.</summary>
    public bool CheckRemainStepFailToComplete() => Fitting() is [_, ..] next && !next.Exists(link => LeadsToGoal(link, StepsLeft));

    /// <summary>Every word that is tried costs a step, whatever comes of it.</summary>
    public void SpendStep() => StepsSpent++;

    public void AddSteps(int count) => StepLimit += count;

    /// <summary>Hangs a word on the chain; none when it is no answer or does not fit.</summary>
    public ChainLink? Place(string word)
    {
        if (!answers.Contains(word) || Fit(word) is not { } link)
            return null;

        answers.Remove(word);
        links.Add(link);
        return link;
    }

    /// <summary>Takes the last word off and gives its step back. The first word stays.</summary>
    public bool Undo()
    {
        if (links.Count < 2)
            return false;

        answers.Add(links[^1].Word);
        links.RemoveAt(links.Count - 1);
        StepsSpent--;
        return true;
    }

    /// <summary>How far above a word's lowest letter the next word hangs, or -1. The lowest letter of a later word belongs to the word before it.</summary>
    public static int FindJoint(string word, bool climbsRight, bool isFirst, char letter)
    {
        for (var height = word.Length - 1; height >= (isFirst ? 0 : 1); height--)
        {
            if (word[climbsRight ? height : word.Length - 1 - height] == letter)
                return height;
        }

        return -1;
    }

    /// <summary>How high a chain is that ends so many rows above its beginning.</summary>
    public static int HeightOf(int top) => (top + 2) * IntervalKm;

    List<ChainLink> Fitting() => [.. answers.Select(Fit).OfType<ChainLink>()];

    /// <summary>Tries it, and every way from there that may be high enough, steep ones first.</summary>
    bool LeadsToGoal(ChainLink link, int steps)
    {
        if (HeightOf(link.Joint.Y + reach.CountRows(link.Word, link.ClimbsRight, links.Count == 0, steps)) < Goal)
            return false;

        var place = answers.IndexOf(link.Word);
        answers.RemoveAt(place);
        links.Add(link);
        var leads = IsWon || (steps > 1 && Fitting().OrderByDescending(static next => next.Top).Any(next => LeadsToGoal(next, steps - 1)));
        links.RemoveAt(links.Count - 1);
        answers.Insert(place, link.Word);
        return leads;
    }

    ChainLink? Fit(string word)
    {
        if (links.Count == 0)
            return word.Length == level.StartWordCount ? new ChainLink(word, false, default) : null;

        var last = links[^1];
        var joint = FindJoint(last.Word, last.ClimbsRight, links.Count == 1, NextClimbsRight ? word[0] : word[^1]);
        return joint < 0 ? null : new ChainLink(word, NextClimbsRight, new Rung(last.Joint.X + (last.ClimbsRight ? joint : -joint), last.Joint.Y + joint));
    }
}
