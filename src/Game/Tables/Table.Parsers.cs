using System.Globalization;

namespace Petalwheel.Tables;

/// <summary>Unpacks cells that hold several values: a comma parts the items of a list, a colon the parts of an item. Nothing is trimmed.</summary>
public static partial class Table
{
    public static string[] string2ArrayString(string? text) => string.IsNullOrEmpty(text) ? [] : text.Split(',');

    /// <summary>An item that is no number counts as 0.</summary>
    public static int[] string2ArrayInt(string? text) => Array.ConvertAll(string2ArrayString(text), ToInt);

    public static float[] string2ArrayFloat(string? text) => Array.ConvertAll(string2ArrayString(text), item =>
        float.TryParse(item, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : 0);

    /// <summary>Anything but two parts gives (0, 0).</summary>
    public static Int2 string2Int2(string? text)
    {
        var parts = (text ?? "").Split(':');
        return parts.Length == 2 ? new Int2(ToInt(parts[0]), ToInt(parts[1])) : new Int2(0, 0);
    }

    /// <summary>A later entry of the same key wins. A key or value that is no number throws.</summary>
    public static Dictionary<int, int> string2Dic_int_int(string? text)
    {
        var entries = new Dictionary<int, int>();
        foreach (var item in string2ArrayString(text))
        {
            var parts = item.Split(':');
            if (parts.Length < 2)
                Log.Error("Table.string2Dic_int_int parse error ,string format invalid: " + text);
            else
                entries[int.Parse(parts[0])] = int.Parse(parts[1]);
        }

        return entries;
    }

    public static Dictionary<string, string> string2Dic_string_string(string? text)
    {
        var entries = new Dictionary<string, string>();
        foreach (var item in string2ArrayString(text))
        {
            var parts = item.Split(':');
            if (parts.Length < 2 || parts[0] == "" || parts[1] == "")
                Log.Error("Table.string2Dic_string_string parse error ,string format invalid: " + text);
            else
                entries[parts[0]] = parts[1];
        }

        return entries;
    }

    /// <summary>Missing parts are 0, further ones are ignored.</summary>
    public static Goods string2Triangle_int_int_int(string? text)
    {
        if (string.IsNullOrEmpty(text))
            return new Goods();

        var numbers = new int[3];
        var parts = text.Split(':');
        for (var i = 0; i < Math.Min(parts.Length, numbers.Length); i++)
        {
            if (!TryInt(parts[i], out numbers[i]))
                Log.Error("Table.string2Triangle_int_int_int parse error ,string format invalid: " + text);
        }

        return new Goods(numbers[0], numbers[1], numbers[2]);
    }

    public static List<Goods> string2List_Triangle_int_int_int(string? text) =>
        [.. string2ArrayString(text).Select(string2Triangle_int_int_int)];

    static int ToInt(string text) => TryInt(text, out var number) ? number : 0;

    static bool TryInt(string text, out int number) => int.TryParse(text, out number);
}
