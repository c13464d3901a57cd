namespace Petalwheel.Events;

/// <summary>Reads the boards that the server sends: a packed JSON text, written as a list of its bytes.</summary>
public static class RankList
{
    const int LevelOnCards = 1;

    /// <summary>The rows under a key of a reply; none when there is no list in it.</summary>
    /// <exception cref="FormatException">What stands there cannot be read. The request then counts as failed.</exception>
    public static List<RankData>? DecodeRankList(string reply, string key)
    {
        var text = Unpack(reply, key);
        var rows = JsonTree.Parse(text);
        if (rows.IsNone && text.Trim() is not ("" or "null"))
            throw new FormatException("The rank list holds no rows.");

        DebugUtil.Log("{0}", text);
        return rows.IsNone ? null : FieldCodec.Read<List<RankData>>(rows);
    }

    /// <summary>None for an empty text or one that is no card.</summary>
    public static RankUserInfo? GetRankUserInfo(string? userinfo) => ReadCard<RankUserInfo>(userinfo);

    /// <summary>The card of this game's own player.</summary>
    public static string CreateRankUserInfo()
    {
        var player = DataManager.userInfo;
        return FieldCodec.Write(new RankUserInfo { _HeadIconID = player.HeadIconID, _Level = LevelOnCards, _NickName = player.NickName, pid = StorageManager.Account.Uid });
    }

    /// <summary>The first row of a player.</summary>
    public static RankData? FindOwnRow(List<RankData> list, int uid) => list.Find(row => row.Card?.pid == uid);

    /// <summary>The packed text under a key of a reply.</summary>
    internal static string Unpack(string reply, string key) => GZipUtility.DecompressionGZip(GetBytes(JsonTree.Parse(reply)[key]));

    internal static T? ReadCard<T>(string? userinfo) where T : class
    {
        try
        {
            return JsonTree.TryParse(userinfo, out var card) && card.IsObject ? FieldCodec.Read<T>(card) : null;
        }
        catch (FormatException)
        {
            return null;
        }
    }

    static byte[] GetBytes(JsonTree list)
    {
        if (!list.IsList || list.Count == 0 || list.Any(item => !byte.TryParse(item.Text, out _)))
            throw new FormatException("The rank list is no list of bytes.");

        return list.Bytes!;
    }
}
