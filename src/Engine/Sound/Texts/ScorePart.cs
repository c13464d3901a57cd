namespace Petalwheel.Engine;

/// <summary>A note in a score; moments and lengths are counted in <see cref="ScorePart.Whole"/>. Without a timbre it is played on the piano.</summary>
readonly record struct ScoreNote(Timbre? Timbre, int At, int Length, Pitch Pitch, float Volume, float Side);

/// <summary>A stretch of music in which several voices play together.</summary>
sealed class ScorePart(int barLength)
{
    /// <summary>So many counts has a whole note: triplets and dotted sixteenths come out even.</summary>
    public const int Whole = 960;

    readonly List<ScoreNote> notes = [];
    readonly Dictionary<string, double> options = [];
    readonly List<int> voiceLengths = [];
    Timbre? timbre;
    float touch;
    int at, length, barStart, voiceFirst, lastStart, lastEnd;

    public IReadOnlyList<ScoreNote> Notes => notes;

    /// <summary>Known once all voices are read and found to be equally long.</summary>
    public int Length { get; private set; }

    /// <summary>Reads a fraction of a whole note such as 3/4.</summary>
    public static int LengthOf(string fraction) =>
        fraction.Split('/') is [var above, var below]
            ? (int)(SoundWords.Number(above, 1, 16) * Whole / SoundWords.Number(below, 1, 32))
            : throw new FormatException($"'{fraction}' is no metre: write 3/4");

    /// <summary>Reads a line: the beginning of a voice, or notes of the present one.</summary>
    public void Read(ReadOnlySpan<string> words)
    {
        if (words[0] == "piano" || Timbre.Find(words[0]) is not null)
        {
            BeginVoice(words[0]);
            words = words[1..];
        }
        else if (voiceLengths.Count == 0)
        {
            throw new FormatException("Notes belong to an instrument: write 'piano' above");
        }

        foreach (var word in words)
        {
            if (!SoundWords.TakeOption(word, options))
                ReadWord(word);
        }

        voiceLengths[^1] = at;
    }

    /// <summary>Answers what is wrong with the part as a whole, or null.</summary>
    public string? End()
    {
        if (voiceLengths.Count == 0)
            return "it is empty";

        Length = voiceLengths[0];
        var odd = voiceLengths.FindIndex(length => length != Length);
        return odd < 0 ? null : $"voice 1 has {Bars(Length)} bars, voice {odd + 1} has {Bars(voiceLengths[odd])}";

        string Bars(int counts) => (counts / (double)barLength).ToString("0.##");
    }

    void BeginVoice(string name)
    {
        timbre = Timbre.Find(name);
        voiceLengths.Add(0);
        (at, barStart, length, touch) = (0, 0, Whole / 4, 0.8f);
        voiceFirst = lastStart = lastEnd = notes.Count;
        options.Clear();
        (options["volume"], options["side"], options["pedal"]) = (0.7, 0, 0);
    }

    void ReadWord(string word)
    {
        switch (word)
        {
            case "|":
                EndBar();
                break;
            case "%":
                RepeatBar();
                break;
            case "p" or "mp" or "mf" or "f":
                touch = word switch { "p" => 0.6f, "mp" => 0.7f, "mf" => 0.8f, _ => 0.95f };
                break;
            default:
                var slash = word.IndexOf('/');
                if (slash > 0)
                    length = ReadLength(word[(slash + 1)..]);

                AddChord(slash > 0 ? word[..slash] : word);
                at += length;
                break;
        }
    }

    static int ReadLength(string word)
    {
        var plain = (int)(Whole / SoundWords.Number(word.TrimEnd('.'), 1, 64));
        return word.EndsWith('.') ? plain * 3 / 2 : plain;
    }

    void AddChord(string chord)
    {
        if (chord == "-")
            return;

        if (chord == "~")
        {
            for (var i = lastStart; i < lastEnd; i++)
                notes[i] = notes[i] with { Length = Math.Max(notes[i].Length, at + length - notes[i].At) };

            return;
        }

        lastStart = notes.Count;
        foreach (var tone in chord.Split('+'))
            notes.Add(new ScoreNote(timbre, at, Math.Max(length, PedalLeft()), SoundWords.Pitch(tone), (float)options["volume"] * touch, (float)options["side"]));

        lastEnd = notes.Count;
    }

    /// <summary>How long the pedal, trodden so many times a bar, still holds a note that begins now.</summary>
    int PedalLeft()
    {
        if (options["pedal"] <= 0)
            return 0;

        var stretch = (int)(barLength / options["pedal"]);
        return stretch - (at - barStart) % stretch;
    }

    void EndBar()
    {
        if (at == barStart)
            return;

        if (at - barStart != barLength)
            throw new FormatException($"Bar {barStart / barLength + 1} has {(at - barStart) * 4.0 / Whole:0.##} quarters instead of {barLength * 4.0 / Whole:0.##}");

        barStart = at;
    }

    void RepeatBar()
    {
        if (at != barStart || at == 0)
            throw new FormatException("% stands for a whole bar and follows another one");

        for (int i = voiceFirst, end = notes.Count; i < end; i++)
        {
            if (notes[i].At >= at - barLength)
                notes.Add(notes[i] with { At = notes[i].At + barLength });
        }

        at += barLength;
        lastStart = lastEnd = notes.Count;
    }
}
