/*
 * Converts the text of attributes into typed values. Read tries the kinds in a fixed order, from
 * nullables, strings, lists and references through the built-in values to assets, and last a
 * static Parse found by reflection; nullables and lists call it again for what they hold. Names
 * from the theme go before literal sizes and colours. References start from owner or root, and a
 * reader that lacks either can read them only as null.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;
using System.Reflection;

namespace Petalwheel.Engine;

/// <summary>Turns the text of an attribute into a value of the wanted type. What cannot be read is a <see cref="FormatException"/> with a plain sentence.</summary>
/// <param name="owner">"@": the object that carries the field.</param>
/// <param name="root">"@~": where the file begins.</param>
sealed class ValueReader(AssetSource assets, SceneObject? owner = null, SceneObject? root = null)
{
    /// <summary>
    /// A space would not do, since it parts the numbers within an item: "0 0; 10 5" is a list of
    /// two points.
    /// </summary>
    const char ListSeparator = ';';
    /// <summary>
    /// Shared by all readers. Null is kept too, so a type without Parse is not searched again.
    /// </summary>
    static readonly ConcurrentDictionary<Type, Func<string, object?>?> parsers = new();

    /// <summary>Objects, components and what else lives in a tree.</summary>
    public static bool IsReference(Type type) =>
        type == typeof(SceneObject) || type.IsAssignableTo(typeof(Component)) || type.IsAssignableTo(typeof(Place)) || (type.IsInterface && !type.IsGenericType);

    /// <summary>The type of the items, if it is a list.</summary>
    public static Type? ItemOf(Type type) =>
        type.IsArray ? type.GetElementType() :
        type.IsGenericType && type.IsAssignableTo(typeof(IEnumerable)) && type.GetGenericArguments() is [var item] ? item :
        null;

    /// <summary>
    /// Whatever is no array gets a List, which also suits interfaces such as IReadOnlyList.
    /// </summary>
    public static object MakeList(Type type, Type itemType, IReadOnlyList<object?> items)
    {
        if (type.IsArray)
        {
            var array = Array.CreateInstance(itemType, items.Count);
            for (var i = 0; i < items.Count; i++)
                array.SetValue(items[i], i);

            return array;
        }

        var list = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(itemType))!;
        foreach (var item in items)
            list.Add(item);

        return list;
    }

    /// <summary>
    /// An empty text is null for nullables, references and assets, an empty list for lists and
    /// itself for strings; for numbers, bools and enums it is an error.
    /// </summary>
    public object? Read(string text, Type type)
    {
        if (Nullable.GetUnderlyingType(type) is { } inner)
            return text is "" or "none" ? null : Read(text, inner);

        if (type == typeof(string) || type == typeof(object))
            return text.StartsWith("@@") ? text[1..] : text;

        if (ItemOf(type) is { } item)
            return MakeList(type, item, [.. Split(text).Select(part => Read(part, item))]);

        if (IsReference(type))
            return Refer(text, type);

        if (type.IsEnum)
            return ReadEnum(text, type);

        if (type == typeof(bool))
            return text switch { "true" => true, "false" => false, _ => throw Wrong(text, "true or false") };

        // Only a lone float can be a size name of the theme; Numbers does not ask for them.
        if (type == typeof(float))
            return assets.Theme.TrySize(text, out var size) ? size : Number(text);

        if (type == typeof(Color))
            return ReadColor(text);

        if (type == typeof(Vector2))
            return ReadPoint(text);

        if (type == typeof(Vector3))
            return Numbers(text) is [var x, var y, var z] ? new Vector3(x, y, z) : throw Wrong(text, "three numbers");

        if (type == typeof(Vector4))
            return Numbers(text) is [var a, var b, var c, var d] ? new Vector4(a, b, c, d) : throw Wrong(text, "four numbers");

        if (type == typeof(Borders))
            return ReadBorders(text);

        // Bottom comes before top here, unlike in Borders.
        if (type == typeof(Area))
            return Numbers(text) is [var left, var bottom, var right, var top] ? new Area(left, bottom, right, top) : throw Wrong(text, "left, bottom, right and top");

        // Comes before the parsers, so an asset type that also has a Parse is still read as an
        // asset.
        if (assets.CanGet(type))
            return ReadAsset(text, type);

        return (parsers.GetOrAdd(type, FindParser) ?? throw new FormatException($"a {type.Name} cannot be written as a text"))(text);
    }

    /// <summary>
    /// One empty item at the end is dropped: "a; b;" has two items and an empty text none, but
    /// "a;;b" keeps all three.
    /// </summary>
    static string[] Split(string text) => text.Split(ListSeparator, StringSplitOptions.TrimEntries) is var parts && parts[^1] == "" ? parts[..^1] : parts;

    /// <summary>
    /// The invariant culture makes a file read alike on every system: "1.5" is a number, "1,5" is
    /// not.
    /// </summary>
    static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : throw Wrong(text, "a number");

    /// <summary>
    /// An empty text gives no numbers at all, so the count is for the caller to check.
    /// </summary>
    public static float[] Numbers(string text) => [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Number)];

    /// <summary>
    /// With two numbers the first is for left and right: "8 4" gives left 8, top 4, right 8, bottom
    /// 4.
    /// </summary>
    public static Borders ReadBorders(string text) => Numbers(text) switch
    {
        [var all] => new Borders(all, all, all, all),
        [var sides, var ends] => new Borders(sides, ends, sides, ends),
        [var left, var top, var right, var bottom] => new Borders(left, top, right, bottom),
        _ => throw Wrong(text, "left, top, right and bottom"),
    };

    /// <summary>Two numbers, one for both, or words such as "top left", which count from 0, 0 lower left to 1, 1 upper right.</summary>
    public static Vector2 ReadPoint(string text)
    {
        // Words can also yield two different anchors, which span a stretch and are refused as a
        // point.
        if (text.Length > 0 && char.IsLetter(text[0]))
            return AnchorWords.Read(text) is var (min, max) && min == max ? min : throw Wrong(text, "a point");

        return Numbers(text) switch
        {
            [var both] => new Vector2(both),
            [var x, var y] => new Vector2(x, y),
            _ => throw Wrong(text, "two numbers"),
        };
    }

    /// <summary>
    /// Names are checked first because Enum.Parse would accept a number such as "3" as well, and so
    /// that the message can name the wrong part.
    /// </summary>
    static object ReadEnum(string text, Type type)
    {
        var names = Enum.GetNames(type);
        foreach (var part in text.Split('|', StringSplitOptions.TrimEntries))
        {
            if (!names.Contains(part, StringComparer.OrdinalIgnoreCase))
                throw new FormatException($"there is no {type.Name} '{part}'{Hint(part, names)}");
        }

        // Enum.Parse expects commas between names and combines their values bit by bit.
        return Enum.Parse(type, text.Replace('|', ','), ignoreCase: true);
    }

    /// <summary>The nearest one, or all when they are few.</summary>
    static string Hint(string written, string[] right) =>
        Spelling.Hint(written, right) is { Length: > 0 } near ? near : right.Length <= 8 ? $"; there are {string.Join(", ", right)}" : "";

    Color ReadColor(string text) =>
        assets.Theme.TryColor(text, out var color) || Color.TryParse(text, out color) ? color : throw new FormatException($"'{text}' is no colour{Spelling.Hint(text, assets.Theme.ColorNames)}");

    object? ReadAsset(string text, Type type)
    {
        if (text is "" or "none")
            return null;

        // A text that is no short name in the theme comes back unchanged and serves as the path.
        // Has is asked before Get so that a missing asset is reported with a hint.
        var path = assets.Theme.Path(text);
        return assets.Has(type, path) ? assets.Get(type, path) : throw new FormatException($"there is no {type.Name} {path}{assets.Hint(type, path)}");
    }

    object? Refer(string text, Type type)
    {
        if (text is "" or "none")
            return null;

        // The empty text has returned above, so there is a first character.
        if (text[0] != '@' || owner is null || root is null)
            throw new FormatException($"'{text}' is no {type.Name}: write @ and the way to it");

        var (start, way) = text switch
        {
            ['@', '~', '/', .. var below] => (root, below),
            "@~" => (root, ""),
            ['@', '/', ..] => (null, text[1..]),
            _ => (owner, text[1..]),
        };
        // Only "@/" leaves start null. Finding nothing there gives null, while a failed way below
        // owner or root throws.
        if (start is null)
            return owner.Loop.Scenes.Find(way, inactiveToo: true)?.PartOf(type);

        // "@" and "@~" leave an empty way, which means the start itself.
        var thing = way == "" ? start : start.Child(way) ?? throw new FormatException($"there is no '{way}' below {start.Name}{Spelling.Hint(way, Binder.PathsBelow(start))}");
        return thing.PartOf(type) ?? throw new FormatException($"'{text}' has no {type.Name}");
    }

    /// <summary>Types that read themselves have a static method Parse.</summary>
    static Func<string, object?>? FindParser(Type type)
    {
        if (type.GetMethod("Parse", BindingFlags.Static | BindingFlags.Public, [typeof(string)]) is { } parse)
            return text => Call(() => parse.Invoke(null, [text]));

        if (type.GetMethod("Parse", BindingFlags.Static | BindingFlags.Public, [typeof(string), typeof(IFormatProvider)]) is { } parseNumber)
            return text => Call(() => parseNumber.Invoke(null, [text, CultureInfo.InvariantCulture]));

        return null;

        // Reflection wraps what Parse throws. Its own message is passed on as a FormatException,
        // even when it was an overflow.
        static object? Call(Func<object?> read)
        {
            try
            {
                return read();
            }
            catch (TargetInvocationException error)
            {
                throw new FormatException(error.InnerException!.Message);
            }
        }
    }

    /// <summary>
    /// Returned rather than thrown, so that callers can throw it inside an expression.
    /// </summary>
    static FormatException Wrong(string text, string wanted) => new($"'{text}' is not {wanted}");
}
