/*
 * Turns graphs of objects into JSON text and back by reflection over their fields. Write chooses
 * the form from the runtime type of each value and calls itself for whatever the value holds.
 * Reading has two halves that call each other: Fill puts members into an object that exists, while
 * Read makes a new value of a requested type and hands anything composite to Fill. The text
 * carries no type names, so reading depends on the declared types of fields and items. Both
 * directions take their fields from FieldsOf, which works them out per type and caches them for
 * all threads, so names and order agree.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;
using System.Text;

namespace Petalwheel.Engine;

/// <summary>Names a field's member in stored texts where that differs from the field's own name. A member with the field's own name is read as well.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class SavedAsAttribute(string name) : Attribute
{
    public string Name => name;
}

/// <summary>What is never stored.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class NotSavedAttribute : Attribute;

/// <summary>Something that is stored as what it holds.</summary>
public interface IStoredAs
{
    /// <summary>
    /// Has to return the live object, not a copy, because Fill puts what it reads straight into
    /// whatever this returns.
    /// </summary>
    object Stored { get; }
}

/// <summary>
/// Writes and reads what players own: every field under its own name in the order of its declaration, an auto property as "_Name", null
/// texts too. Reading fills the objects that are there: unknown and null members are ignored, absent ones keep their value, entries of
/// dictionaries are set and items of lists appended, without any setter or event.
/// </summary>
public static class FieldCodec
{
    static readonly ConcurrentDictionary<Type, SavedField[]> fieldsByType = new();

    public static string Write(object? value)
    {
        var text = new StringBuilder();
        Write(text, value);
        return text.ToString();
    }

    /// <summary>
    /// Values must form a tree: an object reached by two ways is written twice, and a cycle would
    /// recurse without end.
    /// </summary>
    public static void Write(StringBuilder text, object? value)
    {
        // The order of the cases matters. A string is also enumerable, an enum also formattable
        // and a dictionary also enumerable, so each narrower case must stand before the wider one
        // that would catch it.
        switch (value)
        {
            case null: text.Append("null"); break;
            case IStoredAs wrapped: Write(text, wrapped.Stored); break;
            case string words: JsonText.Append(text, words); break;
            case bool yes: text.Append(yes ? "true" : "false"); break;
            case DateTime time: JsonText.Append(text, time.ToString("O")); break;
            case DateTimeOffset time: JsonText.Append(text, time.ToString("O")); break;
            // JSON has no NaN or infinity, so either becomes 0 and the text stays readable.
            case double or float when !double.IsFinite(Convert.ToDouble(value)): text.Append('0'); break;
            case Enum choice: text.Append(Convert.ToInt64(choice)); break;
            case IFormattable number when value.GetType().IsPrimitive: text.Append(number.ToString(null, null)); break;
            case Dictionary<int, int> counts: WriteCounts(text, counts); break;
            case List<int> numbers: WriteNumbers(text, numbers); break;
            case IDictionary entries: WriteDictionary(text, entries); break;
            case IEnumerable items: WriteList(text, items); break;
            default: WriteFields(text, value); break;
        }
    }

    /// <summary>Fills an object, a list or a dictionary from what was written. A value of the wrong kind throws a <see cref="FormatException"/>.</summary>
    /// <param name="replaces">Lists and dictionaries lose what they held before.</param>
    public static void Fill(object target, JsonTree source, bool replaces = false)
    {
        target = target is IStoredAs wrapped ? wrapped.Stored : target;
        // A dictionary is enumerable too but is written as an object, so only the other
        // collections must come from a JSON list.
        var isRow = target is IEnumerable and not IDictionary;
        if (isRow ? !source.IsList : !source.IsObject)
            throw new FormatException($"{target.GetType().Name} cannot be read from {Shortened(source)}");

        switch (target)
        {
            case IDictionary entries:
                if (replaces)
                    entries.Clear();

                var (keyType, valueType) = ArgumentsOf(target, typeof(IDictionary<,>)) is [var key, var entry] ? (key, entry) : (typeof(string), typeof(object));
                // JSON names are texts, so a key is converted to the dictionary's key type: with
                // int keys, the member "7" sets entry 7. An entry already there under that key is
                // overwritten.
                foreach (var (name, member) in source.Members)
                    entries[keyType == typeof(string) ? name : Convert.ChangeType(name, keyType)] = Read(member, valueType);
                break;
            case IList items:
                if (replaces)
                    items.Clear();

                var itemType = ArgumentsOf(target, typeof(IList<>))[0];
                foreach (var item in source)
                    items.Add(Read(item, itemType));
                break;
            // Sets have no untyped Add as IList does, so the method is looked up on ICollection of
            // the item type. A collection that is neither IList nor ISet fails in ArgumentsOf.
            case IEnumerable:
                var memberType = ArgumentsOf(target, typeof(ISet<>))[0];
                var add = typeof(ICollection<>).MakeGenericType(memberType).GetMethod("Add")!;
                foreach (var item in source)
                    add.Invoke(target, [Read(item, memberType)]);
                break;
            default:
                // The stored name wins, and the field's own name is tried only when that yields
                // nothing: a field coins saved as "c" is read from "c", then from "coins".
                foreach (var field in FieldsOf(target.GetType()))
                    FillField(target, field, source[field.Name] is { IsNone: false } member ? member : source[field.Info.Name], replaces);
                break;
        }
    }

    public static T? Read<T>(JsonTree source) => (T?)Read(source, typeof(T));

    static object? Read(JsonTree source, Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string))
            return source.TextOrNull;

        // Enums are stored as numbers, and a number that the enum does not define is accepted as
        // it is.
        if (type.IsEnum)
            return Enum.ToObject(type, source.Long);

        // RoundtripKind keeps the distinction of UTC and local time that the "O" format wrote. A
        // text that is no date gives the default value instead of an exception.
        if (type == typeof(DateTime))
            return DateTime.TryParse(source.Text, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var time) ? time : default;

        if (type == typeof(DateTimeOffset))
            return DateTimeOffset.TryParse(source.Text, out var time) ? time : default;

        if (type.IsPrimitive)
            return ReadPrimitive(source, Type.GetTypeCode(type));

        if (source.IsNone)
            return null;

        if (type.IsArray)
        {
            // The items arrive boxed in an object array. Array.Copy unboxes them into one of the
            // real element type, which a field such as int[] demands.
            var items = source.Select(item => Read(item, type.GetElementType()!)).ToArray();
            var array = Array.CreateInstance(type.GetElementType()!, items.Length);
            Array.Copy(items, array, items.Length);
            return array;
        }

        // The type needs a constructor without parameters, though it may be private. A struct
        // stays in its box while Fill sets its fields, so the changes survive.
        var made = Activator.CreateInstance(type, nonPublic: true)!;
        Fill(made, source);
        return made;
    }

    static object ReadPrimitive(JsonTree source, TypeCode type)
    {
        // Numbers in quotes are let through: "12" passes for an Int32, "abc" throws.
        if (source.IsList || source.IsObject || (source.IsText && type != TypeCode.Boolean && !double.TryParse(source.Text, out _)))
            throw new FormatException($"{type} cannot be read from {Shortened(source)}");

        // A number serves as a bool, 0 being false. The smaller integer types go through long, and
        // ChangeType throws when the value does not fit, as 300 in a byte.
        return type switch
        {
            TypeCode.Boolean => source.IsNumber ? source.Double != 0 : source.Bool,
            TypeCode.Int32 => source.Int,
            TypeCode.Int64 => source.Long,
            TypeCode.Single => source.Float,
            TypeCode.Double => source.Double,
            _ => Convert.ChangeType(source.Long, type),
        };
    }

    static string Shortened(JsonTree source) => source.ToString() is { Length: > 60 } text ? text[..60] + "…" : source.ToString();

    static void FillField(object target, SavedField field, JsonTree source, bool replaces)
    {
        if (source.IsNone)
            return;

        var present = field.Info.GetValue(target);
        // An object already present is filled in place, so other references to it stay valid.
        // Null, texts, arrays and structs are replaced whole: a struct holding A=1, B=2 that is
        // read from {"A":5} does not keep its 2.
        if (present is not null and not string && !present.GetType().IsValueType && !present.GetType().IsArray)
            Fill(present, source, replaces);
        else
            field.Info.SetValue(target, Read(source, field.Info.FieldType));
    }

    static void WriteFields(StringBuilder text, object value)
    {
        // Serves as opening brace for the first field and as comma afterwards. If it is still the
        // brace at the end, nothing was written and both braces are due.
        var before = '{';
        foreach (var field in FieldsOf(value.GetType()))
        {
            JsonText.Append(text.Append(before), field.Name);
            Write(text.Append(':'), field.Info.GetValue(value));
            before = ',';
        }

        text.Append(before == '{' ? "{}" : "}");
    }

    /// <summary>Most of what players own are numbers by number.</summary>
    static void WriteCounts(StringBuilder text, Dictionary<int, int> counts)
    {
        // Gives the same form as WriteDictionary, such as {"3":2,"5":1}, without boxing each
        // entry; digits need no escaping.
        text.Append('{');
        var isFirst = true;
        foreach (var (key, count) in counts)
        {
            text.Append(isFirst ? "\"" : ",\"").Append(key).Append("\":").Append(count);
            isFirst = false;
        }

        text.Append('}');
    }

    static void WriteNumbers(StringBuilder text, List<int> numbers)
    {
        text.Append('[');
        for (var i = 0; i < numbers.Count; i++)
            text.Append(i == 0 ? "" : ",").Append(numbers[i]);

        text.Append(']');
    }

    static void WriteDictionary(StringBuilder text, IDictionary entries)
    {
        var before = '{';
        foreach (DictionaryEntry entry in entries)
        {
            JsonText.Append(text.Append(before), Convert.ToString(entry.Key));
            Write(text.Append(':'), entry.Value);
            before = ',';
        }

        text.Append(before == '{' ? "{}" : "}");
    }

    static void WriteList(StringBuilder text, IEnumerable items)
    {
        var before = '[';
        foreach (var item in items)
        {
            Write(text.Append(before), item);
            before = ',';
        }

        text.Append(before == '[' ? "[]" : "]");
    }

    /// <summary>
    /// Asks the interfaces rather than the class itself, so a class derived from List&lt;int&gt;
    /// still yields int.
    /// </summary>
    static Type[] ArgumentsOf(object target, Type family) =>
        target.GetType().GetInterfaces().First(type => type.IsGenericType && type.GetGenericTypeDefinition() == family).GetGenericArguments();

    static SavedField[] FieldsOf(Type type) => fieldsByType.GetOrAdd(type, static type =>
    {
        // The stack turns the walk from derived to base around, so fields of the base class come
        // first. Each level is asked only for its own fields, because private ones of a base are
        // not reported by the derived type and inherited visible ones would appear twice.
        var levels = new Stack<Type>();
        for (var level = type; level is not null && level != typeof(object); level = level.BaseType)
            levels.Push(level);

        return [.. levels
            .SelectMany(level => level.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            .Select(Describe).OfType<SavedField>()];
    });

    static SavedField? Describe(FieldInfo field)
    {
        MemberInfo member = field;
        var name = field.Name;
        // The backing field of an auto property Coins is named "<Coins>k__BackingField"; the part
        // between the brackets finds the property, and the stored name becomes "_Coins".
        // Attributes are then looked up on the property, where they are written.
        if (name.StartsWith('<'))
        {
            var property = field.DeclaringType!.GetProperty(name[1..name.IndexOf('>')], BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic);
            if (property is null)
                return null; // an argument of the constructor that methods use

            (member, name) = (property, "_" + property.Name);
        }

        // Delegates have no stored form and are left out with the fields marked NotSaved. A
        // SavedAs name is used exactly as given, without an underscore.
        return member.IsDefined(typeof(NotSavedAttribute)) || field.FieldType.IsAssignableTo(typeof(Delegate))
            ? null
            : new SavedField(member.GetCustomAttribute<SavedAsAttribute>()?.Name ?? name, field);
    }

    sealed record SavedField(string Name, FieldInfo Info);
}
