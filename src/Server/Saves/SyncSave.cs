/*
 * Answers a player's upload by storing the save or, when it is refused, keeping a copy with the
 * reason. Unescape lays prefix and document in one rented buffer, because the signature covers
 * both; SaveFacts and PackedText then work on the document alone. The checks that need the
 * database and the storing run together in one change.
 */
using System.Runtime.InteropServices;
using System.Text;
using System.Text.Json;

namespace Petalwheel.Server.Saves;

/// <summary>Takes in the player's save.</summary>
sealed class SyncSave(Boards boards, ServerClock clock, string savePrefix) : IHandler
{
    readonly byte[] prefix = Encoding.UTF8.GetBytes(savePrefix);

    public string Request => "QSyncPlayData";

    public async ValueTask<Reply> Answer(Call call)
    {
        var playdata = Call.Find(call.Body, "playdata");
        if (playdata.ValueKind != JsonValueKind.String)
            return Reply.Refused(Code.NotUnderstood);

        using var text = Unescape(playdata);
        // Hashing, reading and packing come before the write, so the change itself has only rows
        // to deal with.
        var document = text.Utf8[prefix.Length..];
        var isWhole = RequestHeaders.IsMd5(text.Utf8, call.Text("sign"));
        var facts = SaveFacts.Read(document);
        var packed = PackedText.Pack(document);
        var isRenamed = false;
        // The order decides the reason: a replaced session counts first, even if the document is
        // damaged too. The null arm must precede those that use facts. For account 7, a save
        // naming 7 or 0 is stored, one naming 9 refused.
        var reply = await call.Write(rows => (isWhole, facts) switch
        {
            _ when Sessions.CodeOf(rows, call.Session) is var code and not Code.Done => Refuse(rows, call, packed, facts, code),
            (false, _) => Refuse(rows, call, packed, facts, Code.NotSigned),
            (_, null) => Refuse(rows, call, packed, facts, Code.NotUnderstood),
            _ when facts.Account != 0 && facts.Account != call.Account => Refuse(rows, call, packed, facts, Code.NotOffered),
            _ => Store(rows, call, packed, facts, out isRenamed),
        });
        // Waits for the write to end, so a failed change leaves the boards as they were.
        if (isRenamed)
            boards.Rename(call.Account);

        return reply;
    }

    /// <summary>Refuses it too, but keeps a copy.</summary>
    public ValueTask<Reply> AnswerLate(Call call, int code) => Answer(call);

    Reply Store(Database rows, Call call, PackedText document, SaveFacts facts, out bool isRenamed)
    {
        isRenamed = SaveBook.Store(rows, call.Account, call.Session.Device, document, facts, clock.Now);
        return Reply.Done;
    }

    Reply Refuse(Database rows, Call call, PackedText document, SaveFacts? facts, int code)
    {
        var reason = code switch
        {
            Code.SessionReplaced or Code.SessionUnknown => CopyReason.Late,
            Code.NotOffered => CopyReason.OtherAccount,
            _ => CopyReason.Damaged,
        };
        // Facts are null for an unreadable document, which is kept with version 0.
        SaveBook.KeepRefused(rows, call.Account, call.Session.Device, document, facts?.Version ?? 0, reason, clock.Now);
        return Reply.Refused(code);
    }

    /// <summary>The prefix of the signature and the document after it, without ever making a large string.</summary>
    RentedText Unescape(JsonElement playdata)
    {
        var escaped = JsonMarshal.GetRawUtf8Value(playdata);
        // Unescaping never lengthens the text, so the raw length, quotes included, is room enough:
        // six raw bytes "a\nb" become three.
        var text = new RentedText(prefix.Length + escaped.Length);
        prefix.CopyTo(text.Room);
        var json = new Utf8JsonReader(escaped);
        json.Read();
        try
        {
            text.Length = prefix.Length + json.CopyString(text.Room[prefix.Length..]);
            return text;
        }
        catch (InvalidOperationException)
        {
            // The caller has no buffer to dispose of yet when this throws.
            text.Dispose();
            throw new NotUnderstoodException("playdata");
        }
    }
}
