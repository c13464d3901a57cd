/*
 * Turns the JSON of one file into a data asset of the type asked for. Read parses the text and
 * hands the root to ReadRecord, which fills members by name through ReadValue; that one chooses by
 * the target type and the form of the source, and comes back to ReadRecord for nested records. The
 * place grows on the way down, as in "waves[2].speed", so that an error names its spot. A value
 * that cannot be read ends the whole read, while an unknown field is only reported and skipped.
 */
using System.Collections;
using System.Text.Json;

namespace Petalwheel.Engine;

/// <summary>
/// Reads a data asset. Records and lists nest freely; any record may begin with "class" where a derived one is meant; colours, points, curves
/// and paths to other assets are texts as in templates.
/// </summary>
sealed class DataReader(AssetSource assets, AssetFile file)
{
    const string ClassMember = "class";

    readonly ValueReader texts = new(assets);

    public DataAsset? Read(Type type)
    {
        try
        {
            if (ReadRecord(JsonTree.Parse(file.ReadText()), type, null, "") is not DataAsset asset)
                return null;

            // The name is set first, so that OnLoaded can already use it. A FormatException thrown
            // there is reported like one from reading, and the asset is then not handed out.
            asset.Name = file.Name;
            asset.OnLoaded();
            return asset;
        }
        catch (Exception error) when (error is FormatException or JsonException)
        {
            assets.Report($"{file.Place}: {error.Message}");
            return null;
        }
    }

    /// <summary>
    /// The order of the checks matters: strings and primitives must be taken before the general
    /// case for texts, and dictionaries before lists. What the field holds now comes in as present,
    /// and only a record makes use of it; list items and dictionary entries start from null.
    /// </summary>
    object? ReadValue(JsonTree source, Type type, object? present, string place)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (source.IsNone)
            return null;

        if (type == typeof(string))
            return source.Text;

        if (type.IsPrimitive)
            return ReadPrimitive(source, type, place);

        // Only numbers are turned into enum values here; a name is a text and goes on to ReadText.
        if (type.IsEnum && source.IsNumber)
            return Enum.ToObject(type, source.Long);

        if (source.IsText)
            return ReadText(source.Text, type, place);

        if (type.IsAssignableTo(typeof(IDictionary)))
            return ReadDictionary(source, type, place);

        return ValueReader.ItemOf(type) is { } item
            ? ValueReader.MakeList(type, item, [.. source.Select((entry, at) => ReadValue(entry, item, null, $"{place}[{at}]"))])
            : ReadRecord(source, type, present, place);
    }

    object? ReadText(string text, Type type, string place)
    {
        try
        {
            return texts.Read(text, type);
        }
        catch (FormatException error)
        {
            throw new FormatException($"{place}: {error.Message}");
        }
    }

    static object ReadPrimitive(JsonTree source, Type type, string place)
    {
        if (type == typeof(bool))
            return source.IsNumber ? source.Long != 0 : source.Bool;

        // A number written as text passes too. For a whole-number type ChangeType rounds, halves
        // to the even side: 2.5 becomes 2 and 3.5 becomes 4.
        return source.IsNumber || double.TryParse(source.Text, out _)
            ? Convert.ChangeType(source.Double, type)
            : throw new FormatException($"{place}: '{source.Text}' is not a number");
    }

    object ReadDictionary(JsonTree source, Type type, string place)
    {
        var (key, item) = type.GetGenericArguments() is [var first, var second] ? (first, second) : throw new FormatException($"{place}: {type.Name} cannot be read");
        var entries = (IDictionary)Activator.CreateInstance(type)!;
        // Keys are read from text like any other value, so they need not be strings. If two names
        // give the same key, the later entry stays.
        foreach (var (name, member) in source.Members)
            entries[texts.Read(name, key)!] = ReadValue(member, item, null, $"{place}.{name}");

        return entries;
    }

    object ReadRecord(JsonTree source, Type type, object? present, string place)
    {
        // At the root the place is empty, and TrimStart removes the ": " that the message would
        // otherwise begin with.
        if (!source.IsObject)
            throw new FormatException($"{place}: a {type.Name} is expected here".TrimStart(':', ' '));

        if (source[ClassMember].TextOrNull is { } name)
        {
            type = assets.Classes.FindKind(type, name) ?? throw new FormatException($"{place}: there is no {type.Name} called {name}".TrimStart(':', ' '));
            // The present record is kept only if it is exactly of the named class; otherwise a new
            // one is made below.
            present = present?.GetType() == type ? present : null;
        }
        else if (type.IsAbstract)
            throw new FormatException($"{place}: \"class\" must name the {type.Name} that is meant".TrimStart(':', ' '));

        // Filling the present record keeps what the JSON leaves out: if a field starts with A=1
        // and B=2, {"B":5} gives A=1 and B=5.
        var record = present ?? Activator.CreateInstance(type, nonPublic: true)!;
        foreach (var (key, value) in source.Members)
        {
            if (key == ClassMember)
                continue;

            var inner = place == "" ? key : $"{place}.{key}";
            // The value is set back even when it was filled in place, because a struct was only a
            // boxed copy.
            if (Member.Find(type, key) is { } member)
                member.Set(record, ReadValue(value, member.Type, member.Get(record), inner));
            else
                assets.Report($"{file.Place}: {inner}: {type.Name} has no such field{Spelling.Hint(key, Member.NamesOf(type))}");
        }

        return record;
    }
}
