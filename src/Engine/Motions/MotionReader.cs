namespace Petalwheel.Engine;

/// <summary>
/// Reads the motions of a file. A line that begins at the margin begins a motion with its name, its length if it is longer than its keys, and
/// "loop"; the lines below it key a value each, or call a method at a time:
/// <code>
/// Appear
///   Bg.scale: 0 0.3; 0.25 1.1; 0.4 1
///   Bg/Icon.y: 0 ~-30; 0.4 ~0 OutBack
///   0.4 Landed('tip')
/// Breathe loop
///   .scale: 0 1; 0.9 1.03; 1.8 1
/// </code>
/// A key is a time, a value ("~" counts from what the template says) and the ease that leads there; without one it eases in and out.
/// </summary>
sealed class MotionReader(AssetFile file, Action<string> report)
{
    const string SmoothWord = "smooth";

    readonly MotionSet set = new(file.Place);
    Motion? motion;

    public MotionSet Read()
    {
        foreach (var (number, line) in file.ReadText().Split('\n').Index())
        {
            if (line.Trim() is not { Length: > 0 } text || text[0] == '#')
                continue;

            try
            {
                if (!char.IsWhiteSpace(line[0]))
                    Begin(text);
                else if (motion is null)
                    throw new FormatException("a motion begins with its name at the margin");
                else if (char.IsDigit(text[0]))
                    AddMoment(motion, text, number + 1);
                else
                    AddTrack(motion, text, number + 1);
            }
            catch (FormatException error)
            {
                report($"{file.Place}, line {number + 1}: {error.Message}");
            }
        }

        return set;
    }

    void Begin(string text)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var length = words.Length > 1 && double.TryParse(words[1], out var seconds) ? seconds : 0;
        motion = new Motion(words[0], length, words[^1] == "loop");
        if (words.Length > 1 + (length > 0 ? 1 : 0) + (motion.Loops ? 1 : 0))
            throw new FormatException($"after the name {words[0]} only its length and 'loop' may follow");

        if (!set.Add(motion))
            throw new FormatException($"there are two motions {motion.Name}");
    }

    static void AddMoment(Motion motion, string text, int line)
    {
        var cut = text.IndexOf(' ');
        var time = cut > 0 ? Number(text[..cut]) : throw new FormatException("a time must be followed by what is called then");
        motion.Moments.Add(new MotionMoment(time, text[(cut + 1)..].Trim(), line));
        motion.Length = Math.Max(motion.Length, time);
    }

    static void AddTrack(Motion motion, string text, int line)
    {
        var colon = text.IndexOf(':');
        var (path, property) = colon > 0 ? Split(text[..colon]) : throw new FormatException("expected: Path/To/Thing.value: time value; time value");
        var words = text[(colon + 1)..].Trim();
        var isSmooth = words.StartsWith(SmoothWord + " ", StringComparison.Ordinal);
        var keys = (isSmooth ? words[SmoothWord.Length..] : words).Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
            .Select(key => ReadKey(key, isSmooth)).OrderBy(static key => key.Time).ToArray();
        if (keys.Length == 0)
            throw new FormatException("there are no keys");

        motion.Tracks.Add(new MotionTrack(path, property, line, keys));
        motion.Length = Math.Max(motion.Length, keys[^1].Time);
    }

    /// <summary>The last dot parts the thing from its value, except in "Thing.Slider.Value" and "Thing.look._Blink".</summary>
    static (string Path, string Property) Split(string words)
    {
        var dot = words.LastIndexOf('.');
        if (dot < 0)
            throw new FormatException($"'{words}' names no value: write {words}.scale, or .scale for the object itself");

        var before = words.LastIndexOf('.', Math.Max(0, dot - 1));
        return before >= 0 && before < dot && !words.AsSpan(before + 1, dot - before - 1).ContainsAny('/', ' ') ? (words[..before], words[(before + 1)..]) : (words[..dot], words[(dot + 1)..]);
    }

    static MotionKey ReadKey(string text, bool isSmooth)
    {
        var cut = text.IndexOf(' ');
        if (cut < 0)
            throw new FormatException($"'{text}' is no key: write a time and a value");

        var (time, value) = (Number(text[..cut]), text[(cut + 1)..].Trim());
        var last = value.LastIndexOf(' ');
        if (last > 0 && char.IsAsciiLetterUpper(value[last + 1]))
        {
            var word = value[(last + 1)..];
            if (isSmooth)
                throw new FormatException($"{word} cannot stand here: a smooth curve runs through its keys by itself");

            if (!Enum.TryParse<Ease>(word, out var ease))
                throw new FormatException($"there is no ease {word}{Spelling.Hint(word, Enum.GetNames<Ease>())}");

            return new MotionKey(time, value[..last].Trim(), ease);
        }

        return new MotionKey(time, value, isSmooth ? null : Ease.InOutSine);
    }

    static double Number(string text) =>
        double.TryParse(text, out var number) && number >= 0 ? number : throw new FormatException($"'{text}' is no time");
}
