namespace Petalwheel.Server.Contest;

/// <summary>The outfits of a contest and the votes on them, as the database keeps them.</summary>
static class ContestEntries
{
    const int LongestOutfit = 1024, Day = 24 * 3600;
    const string Entries = "select entry.pid, nick_name, head_icon, dressup, sent from contest_entry entry join account on account.pid = entry.pid where activity = ?1";

    /// <summary>Numbers with commas between them.</summary>
    public static bool IsOutfit(string text) => text.Length is > 0 and <= LongestOutfit && text.Any(char.IsAsciiDigit) && text.All(static letter => char.IsAsciiDigit(letter) || letter == ',');

    public static string? Of(Database rows, int run, int account) =>
        rows.First("select dressup from contest_entry where activity = ?1 and pid = ?2", row => row.GetString(0), run, account);

    /// <summary>An outfit that is sent again keeps its likes.</summary>
    public static void Send(Database rows, int run, int account, string outfit, long now)
    {
        if (Of(rows, run, account)?.Split(',').ToHashSet().SetEquals(outfit.Split(',')) == true)
            return;

        rows.Run("insert or replace into contest_entry (activity, pid, dressup, sent) values (?1, ?2, ?3, ?4)", run, account, outfit, now);
        rows.Run("delete from contest_vote where activity = ?1 and voted = ?2", run, account);
    }

    public static void Vote(Database rows, int run, int account, int voted, bool isLiked) =>
        rows.Run("insert or replace into contest_vote (activity, pid, voted, liked) values (?1, ?2, ?3, ?4)", run, account, voted, isLiked ? 1 : 0);

    /// <summary>Accounts are quickly made. One that votes is a day old, or its save has come so far in the story.</summary>
    public static bool MayVote(Database rows, int account, int level, long now) =>
        rows.Number("select exists (select 1 from account where pid = ?1 and (created <= ?2 or story_level >= ?3))", account, now - Day, level) == 1;

    /// <summary>Whose outfits a player has voted on.</summary>
    public static HashSet<int> VotedBy(Database rows, int run, int account) =>
        [.. rows.All("select voted from contest_vote where activity = ?1 and pid = ?2", row => row.GetInt32(0), run, account)];

    /// <summary>How many players like each outfit that anybody likes.</summary>
    public static Dictionary<int, int> Likes(Database rows, int run) =>
        rows.All("select voted, count(*) from contest_vote where activity = ?1 and liked = 1 group by voted", row => (row.GetInt32(0), row.GetInt32(1)), run).ToDictionary();

    public static int LikesOf(Database rows, int run, int account) =>
        (int)rows.Number("select count(*) from contest_vote where activity = ?1 and voted = ?2 and liked = 1", run, account);

    /// <summary>The real players, with what the invented visitors think of them.</summary>
    public static List<BoardRow> Players(Database rows, ContestBook book, EventRun run, long now) => rows.All(Entries, row => Read(row, book, run, now), run.Id);

    public static BoardRow? Player(Database rows, ContestBook book, EventRun run, int account, long now) =>
        rows.First(Entries + " and entry.pid = ?2", row => Read(row, book, run, now), run.Id, account);

    static BoardRow Read(Microsoft.Data.Sqlite.SqliteDataReader row, ContestBook book, EventRun run, long now) => new(
        row.GetInt32(0), PlayerName.ForOthers(row.GetInt32(0), row.GetString(1)), row.GetInt32(2), book.LikesOf(run, row.GetString(3), now - row.GetInt64(4)), row.GetInt64(4));
}
