namespace Petalwheel.Engine;

/// <summary>
/// A piece of music, written as text: parts, each with voices of equal length, and the order in which they are played.
/// <code>
/// tempo 96
/// metre 3/4
/// play Intro A B A
/// loop A
/// part Intro
/// piano volume=0.6 pedal=1
/// C4+E4+G4/4 - C5/8 D5 | %
/// </code>
/// C4/8 is an eighth, C4/4. a dotted quarter; the length holds for the notes after it. - is a rest, ~ goes on with the last note,
/// % repeats a bar, p mp mf f say how loud. With pedal, notes ring to the end of the bar.
/// </summary>
sealed class Score : SoundRecipe
{
    /// <summary>A loop goes on where the piece has been running for this long already, so that nothing stops ringing at the seam.</summary>
    const double Overlap = 4;

    /// <summary>Music lies below what the player has done, in decibels.</summary>
    const double BelowAnswers = -24;
    const double Phrase = 4;

    readonly Dictionary<string, ScorePart> parts = [];
    readonly List<string> order = [];
    readonly Piano piano;
    readonly int firstInLoop;
    double tempo = 90, room = 0.25;
    int barLength = ScorePart.Whole;
    ScorePart? latest;

    public Score(SoundFile file, Piano piano)
    {
        this.piano = piano;
        (Content, Volume) = (file.Text, BelowAnswers);
        var loop = "";
        foreach (var (number, words) in SoundWords.Lines(file.Text))
        {
            try
            {
                if (words[0] == "loop")
                    loop = SoundWords.After(words, 1);
                else
                    Read(words);
            }
            catch (FormatException error)
            {
                throw SoundWords.Error(file, number, error.Message);
            }
        }

        foreach (var (name, each) in parts)
        {
            if (each.End() is { } problem)
                throw new FormatException($"{file.Place}, part {name}: {problem}");
        }

        if (order.Find(name => !parts.ContainsKey(name)) is { } missing)
            throw new FormatException($"{file.Place}: there is no part '{missing}' to play");

        firstInLoop = loop == "" ? 0 : order.IndexOf(loop);
        if (firstInLoop < 0 || order.Count == 0)
            throw new FormatException($"{file.Place}: it plays no part '{loop}' to loop from");

        Length = SecondsOf(order);
        var loopStart = SecondsOf(order.Take(firstInLoop));
        var overlap = Math.Min(Overlap, Length - loopStart);
        (LoopStart, LoopEnd) = (loopStart + overlap, Length + overlap);
    }

    /// <summary>The whole text: everything that the sound depends on.</summary>
    public string Content { get; }

    public override Tape Make()
    {
        var tape = new Tape(LoopEnd + 8);
        var at = 0.0;
        foreach (var name in order.Concat(order.Skip(firstInLoop)))
        {
            if (at < LoopEnd)
                at = Play(name, at, tape);
        }

        tape.Cut(Tape.FrameAt(LoopEnd));
        Room.AddTo(tape, (float)room, tail: 0);
        Loudness.Bring(tape, Volume, Phrase);
        return tape;
    }

    void Read(string[] words)
    {
        switch (words[0])
        {
            case "tempo":
                tempo = SoundWords.Number(SoundWords.After(words, 1), 20, 300);
                break;
            case "metre":
                barLength = ScorePart.LengthOf(SoundWords.After(words, 1));
                break;
            case "room":
                room = SoundWords.Number(SoundWords.After(words, 1), 0, 1);
                break;
            case "play":
                order.AddRange(words[1..]);
                break;
            case "part":
                latest = new ScorePart(barLength);
                if (!parts.TryAdd(SoundWords.After(words, 1), latest))
                    throw new FormatException($"There are two parts '{words[1]}'");

                break;
            default:
                (latest ?? throw new FormatException("Notes belong to a part: write 'part NAME' above")).Read(words);
                break;
        }
    }

    double SecondsOf(IEnumerable<string> names) => names.Sum(name => SecondsOf(parts[name].Length));

    double SecondsOf(int ticks) => ticks * 240.0 / (ScorePart.Whole * tempo);

    double Play(string name, double from, Tape tape)
    {
        var part = parts[name];
        foreach (var note in part.Notes)
        {
            // People never play two notes quite alike; the same part sounds the same each time, or loops would have a seam.
            var chance = new Random(note.At * 131 + (int)note.Pitch.Semitones);
            var at = from + SecondsOf(note.At) + chance.NextDouble() * 0.012;
            var volume = note.Volume * (float)(0.94 + chance.NextDouble() * 0.12) * (note.At % barLength == 0 ? 1.05f : 1);
            (note.Timbre ?? piano).Play(new Note(at, SecondsOf(note.Length), note.Pitch, 0, volume, note.Side), tape);
        }

        return from + SecondsOf(part.Length);
    }
}
