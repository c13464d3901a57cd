/*
 * Stores the outfits that players show in a run and tells those of the first three. TakeOutfit
 * checks a sent outfit and its picture before Outfits.Add stores it. SendPodium takes the places
 * from Boards, then reads the outfits for them. PictureOf links the two, as it finds in an
 * outfit's text the picture that must be on the shelf.
 */
using System.Text.Json;

namespace Petalwheel.Server.Rankings;

/// <summary>What players wear on the podium: the clothes, and the picture that they have sent before.</summary>
static class Outfits
{
    /// <summary>
    /// Kept counts outfits per player and run; LongestText counts characters, not bytes.
    /// </summary>
    const int Kept = 5, LongestText = 4096;

    /// <summary>The newest first.</summary>
    public static List<string> Of(Database rows, int run, int account) =>
        rows.All("select dressup from outfit where activity = ?1 and pid = ?2 order by number desc", row => row.GetString(0), run, account);

    public static bool Shows(Database rows, string picture) => rows.Number("select exists (select 1 from outfit where picture = ?1)", picture) == 1;

    public static void Add(Database rows, int run, int account, string dressup, string picture)
    {
        // Only a repeat of the newest is skipped. After A and B, sending A again stores it anew,
        // so that it comes first.
        if (Of(rows, run, account).FirstOrDefault() == dressup)
            return;

        rows.Run("insert into outfit (activity, pid, dressup, picture) values (?1, ?2, ?3, ?4)", run, account, dressup, picture);
        // Runs after the insert, so the new outfit counts among those kept: a sixth pushes out the
        // one with the lowest number.
        rows.Run("delete from outfit where activity = ?1 and pid = ?2 and number not in (select number from outfit where activity = ?1 and pid = ?2 order by number desc limit ?3)",
            run, account, Kept);
    }

    /// <summary>The name of the picture in an outfit; null when it is none.</summary>
    public static string? PictureOf(string dressup)
    {
        if (dressup.Length > LongestText)
            return null;

        try
        {
            using var json = JsonDocument.Parse(dressup);
            // A root that is no object, or an imageName that is neither text nor null, throws
            // InvalidOperationException, which ends as null below. The text in playJson is not
            // examined.
            return json.RootElement.TryGetProperty("imageName", out var name) && json.RootElement.TryGetProperty("playJson", out var clothes) && clothes.ValueKind == JsonValueKind.String
                ? name.GetString()
                : null;
        }
        catch (Exception fault) when (fault is JsonException or InvalidOperationException)
        {
            return null;
        }
    }
}

/// <summary>A player shows another outfit on the podium of a run.</summary>
sealed class TakeOutfit(int type, Boards boards, PictureShelf pictures) : IHandler
{
    public string Request => "QUploadDressupData";

    public ValueTask<Reply> Answer(Call call)
    {
        var dressup = call.Text("dressup");
        // Null for a run that is unknown or has not begun; one that is over is still found.
        if (boards.Find(type, call.Text("activity_id")) is not var (run, _))
            return new(Reply.Refused(Code.EventClosed));

        // The picture must carry the player's own number. The underscore keeps account 12 from
        // passing with "123_x", and the shelf must already hold the picture.
        if (Outfits.PictureOf(dressup) is not { } picture || !picture.StartsWith($"{call.Account}_", StringComparison.Ordinal) || pictures.Find(picture) is null)
            return new(Reply.Refused(Code.NotUnderstood));

        return call.Write(rows =>
        {
            Outfits.Add(rows, run.Id, call.Account, dressup, picture);
            return Reply.Done;
        });
    }
}

/// <summary>Tells who stands on the podium of a run, and in what. Of real players only outfits are told whose picture can be fetched; the invented ones have none.</summary>
sealed class SendPodium(int type, DataStore data, Boards boards, ServerContent content, PictureShelf pictures) : IHandler
{
    const int Places = 3;

    public string Request => "QGetDressupData";

    public async ValueTask<Reply> Answer(Call call)
    {
        if (boards.Find(type, call.Text("activity_id")) is not var (run, rules))
            return Reply.Refused(Code.EventClosed);

        var podium = await boards.Look(run, rules, 1, Places, call.Account);
        // ToList makes the queries run while the database is open to this read. The lists stand in
        // the order of the podium's rows, so one index serves both.
        var outfits = data.Read(rows => podium.Rows.Select(row => OutfitsOf(rows, run, row.Pid)).ToList());
        return Reply.With(json =>
        {
            json.WriteString("name", Request);
            json.WritePropertyName("own");
            // Who is not on the board still gets a row, with rank and score 0 and no name.
            BoardText.WriteRow(json, podium.Own ?? new BoardRow(call.Account, "", 0, 0, 0), podium.OwnRank);
            json.WriteStartArray("dressup_list");
            // Fewer than three may stand on the board; then there are fewer lists too.
            for (var place = 0; place < outfits.Count; place++)
                BoardText.WriteRow(json, podium.Rows[place], place + 1, outfits[place]);

            json.WriteEndArray();
        }, 4096);
    }

    /// <summary>
    /// A rival's number is the distance from FirstPid: 900000004 gives 3. For real players the name
    /// cannot be null, because TakeOutfit stores only texts in which PictureOf found one.
    /// </summary>
    List<string> OutfitsOf(Database data, EventRun run, int pid) => RivalBook.IsRival(pid)
        ? [JsonSerializer.Serialize(new { imageName = "", playJson = content.Contest.OutfitOf(run, pid - RivalBook.FirstPid) })]
        : Outfits.Of(data, run.Id, pid).FindAll(outfit => pictures.Find(Outfits.PictureOf(outfit)!) is not null);
}
