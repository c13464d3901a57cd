using System.Text.RegularExpressions;

namespace Petalwheel.Engine;

/// <summary>
/// Other names for assets, one a line. A name may leave parts open, so that each new run of an event finds the art that all runs share:
/// <code>
/// MapObj = TableJsons/MapObj
/// UIs/ActivityUIs/TimeLimitedLevel/{id}/Atlas/* = UIs/ActivityUIs/TimeLimitedLevel/Shared/Atlas/*
/// </code>
/// </summary>
sealed partial class Aliases
{
    readonly Dictionary<string, string> names = [];
    readonly List<(Regex Pattern, string Target)> patterns = [];

    public void Read(AssetFile list, Action<string> report)
    {
        foreach (var (number, line) in list.ReadText().Split('\n').Index())
        {
            if (line.Trim() is not { Length: > 0 } text || text[0] == '#')
                continue;

            if (text.Split('=', StringSplitOptions.TrimEntries) is not [{ Length: > 0 } name, { Length: > 0 } target])
                report($"{list.Place}, line {number + 1}: expected: name = path");
            else if (name.AsSpan().ContainsAny('*', '{'))
                patterns.Add((new Regex($"^{Opening().Replace(Regex.Escape(name), ToGroup)}$", RegexOptions.CultureInvariant), target));
            else
                names[name] = target;
        }
    }

    /// <summary>What may stand for a path that has no file of its own, the nearest first.</summary>
    public IEnumerable<string> TargetsOf(string path)
    {
        if (names.TryGetValue(path, out var target))
            yield return target;

        foreach (var (pattern, shared) in patterns)
        {
            if (pattern.Match(path) is { Success: true } match)
                yield return Gap().Replace(shared, gap => match.Groups[GroupName(gap.Value)].Value);
        }
    }

    static string ToGroup(Match opening) => opening.Value[^1] == '*' ? "(?<rest>.+)" : $"(?<{GroupName(opening.Value)}>[^/]+)";

    static string GroupName(string gap) => gap == "*" ? "rest" : gap.Trim('\\', '{', '}');

    /// <summary>{id} and * as they look after escaping.</summary>
    [GeneratedRegex(@"\\\{\w+\}|\\\*")]
    private static partial Regex Opening();

    [GeneratedRegex(@"\{\w+\}|\*")]
    private static partial Regex Gap();
}
