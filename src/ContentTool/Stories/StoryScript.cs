namespace Petalwheel.ContentTool;

/// <summary>What is said before a choice or the end of the scene, all at one place.</summary>
sealed record StoryGroup(int Id, int Background)
{
    public List<StoryLine> Lines { get; } = [];
}

/// <param name="Offset">So much higher than usual the speaker stands.</param>
sealed record StoryLine(string Speaker, string Mood, string Manner, Bilingual Text, int Offset);

/// <summary>The scene that follows, and where that is written.</summary>
sealed record StoryWay(string Scene, string Place);

sealed record StoryOption(Bilingual Text, StoryWay Way, int Clovers);

sealed record Bilingual(string English, string Chinese);

/// <summary>The scene that follows if the heroine wears this suit. Anything else she wears has suit and id 0.</summary>
sealed record StoryOutfit(int Id, int Suit, StoryWay Way);

/// <summary>The scenes of which one must have been seen before the ending gives its photo.</summary>
sealed record StoryEnding(bool HasPhoto, StoryWay[] Through);

sealed class StoryScene(string name, bool isPart, string place)
{
    public string Name => name;

    /// <summary>A tale can be read again from here.</summary>
    public bool IsPart => isPart;

    /// <summary>Where it is written.</summary>
    public string Place => place;
    public List<StoryGroup> Groups { get; } = [];
    public List<StoryOption> Options { get; } = [];
    public List<StoryOutfit> Outfits { get; } = [];

    /// <summary>Where nothing is chosen.</summary>
    public StoryWay? Next { get; set; }
    public StoryEnding? Ending { get; set; }
}

/// <summary>
/// A story with choices, as its author writes it in Sources/Stories, in both languages side by side:
/// <code>
/// == start                                       a scene, to which choices lead by its name; the first one opens the story
/// == night part                                  a tale of an event can be read again from here
/// at 1                                           the background, from here on
/// stands thimble 80                              she stands so much higher, from here on; below 0 lower
/// oswin calm: It's open. | 开着呢。               who speaks, and the mood
/// linnet happy thinks: Too open. | 开过头了。      other manners are left, right, spot; in a chat text and thinks; rings and writes announce one
/// : The door falls. | 门倒了。                    the narrator, in a chat "narrator calm text:"
/// ? Catch it | 接住它 > caught                    a choice
/// ? Sing to it | 唱歌给它听 > sung 12             one that costs 12 clovers
/// dress 100007 > dry                             she may change: in this suit it goes on here,
/// dress > wet                                    in anything else there
/// > supper                                       goes on with another scene
/// end photo caught sung                          an ending; for its photo one of these scenes must have been seen
/// </code>
/// Saves remember scenes by their place in the file: new ones go to its end.
/// </summary>
sealed class StoryScript
{
    public int Id { get; private init; }
    public List<StoryScene> Scenes { get; } = [];

    public IEnumerable<StoryOutfit> Outfits => Scenes.SelectMany(static scene => scene.Outfits);

    public static IEnumerable<StoryScript> ReadAll(string content)
    {
        var folder = Path.Combine(content, "Sources", "Stories");
        return Directory.Exists(folder) ? Directory.GetFiles(folder, "*.txt").Order(StringComparer.Ordinal).Select(Read) : [];
    }

    public StoryScene Find(StoryWay way) =>
        Scenes.Find(scene => scene.Name == way.Scene) ?? throw new InvalidDataException($"{way.Place}: there is no scene '{way.Scene}'{Spelling.Hint(way.Scene, Scenes.Select(static scene => scene.Name))}");

    /// <summary>The groups from a scene to the next choice or ending.</summary>
    public IEnumerable<StoryGroup> GroupsFrom(StoryScene scene) => WayFrom(scene).SelectMany(static one => one.Groups);

    IEnumerable<StoryScene> WayFrom(StoryScene scene)
    {
        var seen = new HashSet<StoryScene>();
        while (seen.Add(scene))
        {
            yield return scene;
            if (scene.Next is null)
                yield break;

            scene = Find(scene.Next);
        }

        throw new InvalidDataException($"{scene.Place}: the scene leads back to itself without a choice.");
    }

    static StoryScript Read(string path)
    {
        var script = new StoryScript { Id = Number(Path.GetFileNameWithoutExtension(path), path) };
        var background = 0;
        var isNewPlace = true;
        var offsets = new Dictionary<string, int>();
        foreach (var (index, line) in File.ReadAllLines(path).Index())
        {
            var text = line.Trim();
            if (text == "" || text[0] == '#')
                continue;

            var place = $"{path}:{index + 1}";
            var words = text.Split(' ');
            if (words[0] == "==")
            {
                script.Scenes.Add(new StoryScene(words.ElementAtOrDefault(1) ?? "", words.ElementAtOrDefault(2) == "part", place));
                isNewPlace = true;
                continue;
            }

            var scene = script.Scenes.LastOrDefault() ?? throw new InvalidDataException($"{place}: a story begins with a scene, '== start'.");
            switch (words[0])
            {
                case "at":
                    (background, isNewPlace) = (Number(words.ElementAtOrDefault(1), place), true);
                    break;
                case "stands":
                    offsets[words.ElementAtOrDefault(1) ?? ""] = Number(words.ElementAtOrDefault(2), place);
                    break;
                case "?":
                    scene.Options.Add(ReadOption(text[1..], place));
                    break;
                case "dress":
                    scene.Outfits.Add(words.Length > 3 ? new StoryOutfit(script.Id * 10 + script.Outfits.Count() + 1, Number(words[1], place), new(words[^1], place)) : new StoryOutfit(0, 0, new(words[^1], place)));
                    break;
                case ">":
                    scene.Next = new(words[^1], place);
                    break;
                case "end":
                    scene.Ending = new StoryEnding(words.Length > 1, [.. words.Skip(2).Select(name => new StoryWay(name, place))]);
                    break;
                default:
                    if (isNewPlace)
                        scene.Groups.Add(new StoryGroup(script.NextGroup, background));

                    isNewPlace = false;
                    scene.Groups[^1].Lines.Add(ReadLine(text, offsets, place));
                    break;
            }
        }

        return script.Scenes.Find(static scene => scene.Groups.Count == 0) is { } silent
            ? throw new InvalidDataException($"{silent.Place}: nobody says anything in the scene '{silent.Name}'.")
            : script;
    }

    static int Number(string? word, string place) => int.TryParse(word, out var number) ? number : throw new InvalidDataException($"{place}: '{word}' is no number.");

    int NextGroup => Id * 100 + 1 + Scenes.Sum(static scene => scene.Groups.Count);

    static StoryLine ReadLine(string text, Dictionary<string, int> offsets, string place)
    {
        var colon = text.IndexOf(':');
        if (colon < 0)
            throw new InvalidDataException($"{place}: '{text}' is no line; write 'oswin calm: Yes. | 嗯。'");

        var words = text[..colon].Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var speaker = words.ElementAtOrDefault(0) is null or "narrator" ? "" : words[0];
        return new StoryLine(speaker, words.ElementAtOrDefault(1) ?? "", words.ElementAtOrDefault(2) ?? "", ReadText(text[(colon + 1)..], place), offsets.GetValueOrDefault(speaker));
    }

    static StoryOption ReadOption(string text, string place)
    {
        if (text.Split('>') is not [var label, var way] || way.Split(' ', StringSplitOptions.RemoveEmptyEntries) is not [var scene, .. var price])
            throw new InvalidDataException($"{place}: '{text}' is no choice; write '? Yes | 好 > scene'");

        return new StoryOption(ReadText(label, place), new(scene, place), price is [var clovers] ? Number(clovers, place) : 0);
    }

    static Bilingual ReadText(string text, string place) => text.Split('|', StringSplitOptions.TrimEntries) is [{ Length: > 0 } english, { Length: > 0 } chinese]
        ? new Bilingual(english, chinese)
        : throw new InvalidDataException($"{place}: a text stands in both languages, 'Yes. | 嗯。'");
}
