/*
 * Finds the contest a request names and turns board rows into the JSON the game reads. The public
 * Answer looks up "activity_id" with Boards.Find, refuses with EventClosed when there is no match,
 * and otherwise passes the run and its rules to the protected Answer of the derived handler.
 * Derived handlers build their replies from RowText, OwnRow and Card.
 */
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Petalwheel.Server.Contest;

/// <summary>What all requests of the contest of outfits share.</summary>
abstract class ContestHandler(DataStore data, Boards boards, ServerContent content) : IHandler
{
    static readonly JsonSerializerOptions plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public abstract string Request { get; }

    protected DataStore Data => data;
    protected Boards Boards => boards;
    protected ServerContent Content => content;

    public ValueTask<Reply> Answer(Call call) =>
        boards.Find(ContestBook.Type, call.Text("activity_id")) is var (run, rules) ? Answer(call, run, rules) : new(Reply.Refused(Code.EventClosed));

    protected abstract ValueTask<Reply> Answer(Call call, EventRun run, Competition rules);

    /// <summary>
    /// A rival's outfit is computed from its number, pid minus FirstPid; an account's is read from
    /// the database, and "" means it has sent none.
    /// </summary>
    protected string OutfitOf(Database rows, EventRun run, int pid) =>
        RivalBook.IsRival(pid) ? content.Contest.OutfitOf(run, pid - RivalBook.FirstPid) : ContestEntries.Of(rows, run.Id, pid) ?? "";

    /// <summary>A JSON text within the reply, as the game reads rows of this contest.</summary>
    protected string RowText(Database rows, EventRun run, BoardRow row, int rank) =>
        JsonSerializer.Serialize(new { rank, score = row.Score, userinfo = Card(row, OutfitOf(rows, run, row.Pid)) }, plain);

    /// <summary>"" for who has sent no outfit.</summary>
    protected string OwnRow(EventRun run, BoardPart part) => part.Own is { } own ? data.Read(rows => RowText(rows, run, own, part.OwnRank)) : "";

    protected static string Card(BoardRow row, string outfit) =>
        JsonSerializer.Serialize(new { _NickName = row.Name, _HeadIconID = row.Head, pid = row.Pid, bipid = row.Pid, dressup = outfit, likes = row.Score }, plain);
}
