using System.Text.Json;

namespace Petalwheel.Tables;

/// <summary>Finds the text of a table, the install channel's own variant first.</summary>
public static class TableTool
{
    public const string Folder = "TableJsons/";

    /// <summary>The player's install channel and its number; nothing before the save is there.</summary>
    public static Func<(string adChannel, string adChannelID)?> Channel { get; set; } = () => null;

    public static string GetTxt(string path)
    {
        foreach (var candidate in Candidates(path))
        {
            if (AssetHelper.FindText(candidate) is { } text)
                return text;
        }

        return "";
    }

    /// <summary>The content of a table's file; none when it is missing. A broken one is reported once and counts as empty.</summary>
    internal static JsonTree GetJson(string path)
    {
        var text = GetTxt(path);
        try
        {
            return JsonTree.Parse(text);
        }
        catch (JsonException error)
        {
            Log.Error($"{path} is not JSON: {error.Message}");
            return JsonTree.Parse("[]");
        }
    }

    static IEnumerable<string> Candidates(string path)
    {
        var isChannelTable = path.Contains("AdChannelPostfix");
        if (!isChannelTable && Channel() is { } channel)
        {
            if (channel.adChannel != "" && channel.adChannelID != "")
                yield return $"{path}_{channel.adChannel}_{channel.adChannelID}";

            if (channel.adChannel != "")
                yield return $"{path}_{channel.adChannel}";
        }

        yield return path;
    }
}
