using System.Text.Json;

namespace Petalwheel.Tables;

/// <summary>Finds the text of a table, the install channel's own variant first.</summary>
public static class TableTool
{
    public const string Folder = "TableJsons/";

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
        if (!StorageManager.IsReady || path.Contains("AdChannelPostfix"))
            DebugUtil.LogWarning("StorageManager has not init, but read: {0}", path);
        else if (StorageManager.Account is { adChannel: { Length: > 0 } channel } account)
        {
            DebugUtil.LogWarning("has new file path: {0}_{1}", path, channel);
            if (!string.IsNullOrEmpty(account.adChannelID))
                yield return $"{path}_{channel}_{account.adChannelID}";

            yield return $"{path}_{channel}";
        }

        yield return path;
    }
}
