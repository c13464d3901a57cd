using System.Collections;
using System.Text;
using System.Text.Json;

namespace Petalwheel.Engine;

/// <summary>
/// A read-only JSON text that forgives: a missing member is a tree of its own that reads as 0, false and the empty text,
/// so <c>reply["player"]["level"].Int</c> never fails. Members keep their order.
/// </summary>
public readonly struct JsonTree : IEnumerable<JsonTree>
{
    readonly JsonElement element;

    JsonTree(JsonElement element) => this.element = element;

    /// <summary>True for what is missing and for null.</summary>
    public bool IsNone => element.ValueKind is JsonValueKind.Undefined or JsonValueKind.Null;
    public bool IsNumber => element.ValueKind == JsonValueKind.Number;
    public bool IsText => element.ValueKind == JsonValueKind.String;
    public bool IsList => element.ValueKind == JsonValueKind.Array;
    public bool IsObject => element.ValueKind == JsonValueKind.Object;

    public int Count => IsList ? element.GetArrayLength() : IsObject ? element.GetPropertyCount() : 0;

    public JsonTree this[string name] => IsObject && element.TryGetProperty(name, out var member) ? new JsonTree(member) : default;

    public JsonTree this[int index] => IsList && (uint)index < (uint)Count ? new JsonTree(element[index]) : default;

    /// <summary>The members of an object with their names, in the order in which they were written.</summary>
    public IEnumerable<KeyValuePair<string, JsonTree>> Members
    {
        get
        {
            if (!IsObject)
                yield break;

            foreach (var member in element.EnumerateObject())
                yield return new(member.Name, new JsonTree(member.Value));
        }
    }

    /// <summary>A number or a text that holds one, without its fraction; everything else is 0.</summary>
    public int Int => (int)Math.Clamp(Long, int.MinValue, int.MaxValue);

    public long Long => IsNumber && element.TryGetInt64(out var exact) ? exact
        : IsText && long.TryParse(Text, out exact) ? exact
        : (long)Double;

    public float Float => (float)Double;

    public double Double
    {
        get
        {
            var isNumber = IsNumber ? element.TryGetDouble(out var number) : double.TryParse(IsText ? Text : "", out number);
            return isNumber && double.IsFinite(number) ? number : 0;
        }
    }

    /// <summary>True for everything that is neither empty nor "false"; the number 0 is true as well.</summary>
    public bool Bool => element.ValueKind switch
    {
        JsonValueKind.Number or JsonValueKind.True => true,
        JsonValueKind.String => Text is { Length: > 0 } text && !text.Trim().Equals("false", StringComparison.OrdinalIgnoreCase),
        _ => Count > 0,
    };

    /// <summary>The value as text whatever its kind: a number as it was written, a list or an object as JSON; empty when missing.</summary>
    public string Text => TextOrNull ?? "";

    public string? TextOrNull => element.ValueKind switch
    {
        JsonValueKind.Undefined or JsonValueKind.Null => null,
        JsonValueKind.String => ReadText(),
        _ => ToString(),
    };

    /// <summary>A list of byte values as bytes; null for everything else.</summary>
    public byte[]? Bytes
    {
        get
        {
            if (!IsList)
                return null;

            var bytes = new byte[Count];
            var at = 0;
            foreach (var item in element.EnumerateArray())
                bytes[at++] = unchecked((byte)new JsonTree(item).Int);

            return bytes;
        }
    }

    /// <summary>Reads an object or a list. Nothing comes of an empty text, "null" or a bare value; what is not JSON throws a <see cref="JsonException"/>.</summary>
    public static JsonTree Parse(string? text)
    {
        if (string.IsNullOrWhiteSpace(text))
            return default;

        var root = new JsonTree(JsonElement.Parse(Encoding.UTF8.GetBytes(text)));
        return root.IsList || root.IsObject ? root : default;
    }

    /// <summary>Like <see cref="Parse"/>, but answers false when there is no object or list to read.</summary>
    public static bool TryParse(string? text, out JsonTree tree)
    {
        try
        {
            tree = Parse(text);
        }
        catch (JsonException)
        {
            tree = default;
        }

        return !tree.IsNone;
    }

    /// <summary>True for this very number; a text that holds it is something else.</summary>
    public bool Is(long number) => IsNumber && element.TryGetInt64(out var value) && value == number;

    /// <summary>The items of a list or the values of an object.</summary>
    public IEnumerator<JsonTree> GetEnumerator()
    {
        if (IsList)
        {
            foreach (var item in element.EnumerateArray())
                yield return new JsonTree(item);
        }
        else if (IsObject)
        {
            foreach (var member in element.EnumerateObject())
                yield return new JsonTree(member.Value);
        }
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>The JSON text without blanks.</summary>
    public override string ToString()
    {
        if (element.ValueKind == JsonValueKind.Undefined)
            return "";

        var text = new StringBuilder();
        Write(text);
        return text.ToString();
    }

    void Write(StringBuilder text)
    {
        var separator = "";
        switch (element.ValueKind)
        {
            case JsonValueKind.String:
                JsonText.Append(text, ReadText());
                break;
            case JsonValueKind.Array:
                text.Append('[');
                foreach (var item in element.EnumerateArray())
                {
                    text.Append(separator);
                    new JsonTree(item).Write(text);
                    separator = ",";
                }

                text.Append(']');
                break;
            case JsonValueKind.Object:
                text.Append('{');
                foreach (var member in element.EnumerateObject())
                {
                    JsonText.Append(text.Append(separator), member.Name);
                    new JsonTree(member.Value).Write(text.Append(':'));
                    separator = ",";
                }

                text.Append('}');
                break;
            default:
                text.Append(element.GetRawText());
                break;
        }
    }

    string ReadText()
    {
        try
        {
            return element.GetString()!;
        }
        catch (InvalidOperationException)
        {
            return element.GetRawText().Trim('"'); // half of a character pair, as a carelessly cut name leaves it
        }
    }
}
