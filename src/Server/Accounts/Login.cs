/*
 * Answers a login in two steps. One database write finds or makes the account and opens a session,
 * through Enter for players or Visit for developers; HandOut then reads the save, once it has its
 * turn in the account's line. An Entry carries the result from the first step to the second. A
 * blocked account gets an answer too, but neither session nor save.
 */
using System.Text.Json;

namespace Petalwheel.Server.Accounts;

/// <summary>Opens a device's account and hands out its save.</summary>
sealed class Login(DataStore data, AccountBook accounts, Sessions sessions, bool debugLogin) : IHandler
{
    const string Blocked = "2", Welcome = "1";

    readonly record struct Entry(int Account, string Token, List<Digest> Changed, string Type = "guest", string Id = "");

    public string Request => "QLogin";
    /// <summary>
    /// The caller has no session yet; this request is what creates one.
    /// </summary>
    public bool NeedsSession => false;

    public async ValueTask<Reply> Answer(Call call)
    {
        // An empty field counts as missing, and the device named in the headers is used instead.
        var name = call.Text("deviceid") is { Length: > 0 } id ? id : call.Headers.Device;
        if (string.IsNullOrEmpty(name) || name.Length > 256)
            return Reply.Refused(Code.NotUnderstood);

        var device = Digest.Of(name);
        var visits = call.Text("type") == "local";
        if (visits && !debugLogin)
            return Reply.Refused(Code.NotOffered);

        var account = visits ? (int)call.Number("id") : 0;
        // No entry means that the visited account does not exist, or that the player's address has
        // made too many accounts.
        if (await data.Write(rows => visits ? Visit(rows, account, device) : Enter(rows, call, device)) is not { } entry)
            return Reply.Refused(visits ? Code.NotOffered : Code.TooBusy);

        call.Account = entry.Account;
        // Runs only after the write has returned, with the digests that opening the session
        // reported as changed.
        sessions.Forget([.. entry.Changed]);
        return entry.Token == "" ? Answer("", entry, Blocked, null) : await HandOut(entry);
    }

    Entry? Enter(Database rows, Call call, Digest device)
    {
        var pass = call.Text("type") == Links.Pass ? call.Text("id") : "";
        // A pass that this device has proved but that opens nothing yet gets a new account. If the
        // address may not make one, the login goes on with the device's own account.
        if (pass != "" && Links.IsFree(rows, device, pass) && accounts.Make(rows, call.Region, call.Headers.Client) is { } made)
            Links.Add(rows, made, pass);

        // Looked up after the step above, so that an account just tied is found. A pass not proved
        // on this device gives 0 and leads to the device's own account, answered as a guest.
        var bound = pass == "" ? 0 : Links.AccountOf(rows, device, pass);
        if ((bound != 0 ? bound : accounts.OfDevice(rows, device, call.Region, call.Headers.Client)) is not { } account)
            return null;
        // Checked before Welcome, so a blocked login neither counts as a visit nor opens a
        // session.
        if (AccountBook.IsBlocked(rows, account))
            return new Entry(account, "", []);
        accounts.Welcome(rows, account);
        var entry = Open(rows, account, device, $"{call.Headers.Client}", readOnly: false);
        return bound == 0 ? entry : entry with { Type = Links.Pass, Id = pass };
    }

    /// <summary>A developer opens someone's account to look at it.</summary>
    Entry? Visit(Database rows, int account, Digest device) =>
        AccountBook.Exists(rows, account) ? Open(rows, account, device, "", readOnly: true) with { Type = "local", Id = $"{account}" } : null;

    Entry Open(Database rows, int account, Digest device, string address, bool readOnly)
    {
        var (token, changed) = sessions.Open(rows, account, device, address, readOnly);
        return new Entry(account, token, changed);
    }

    /// <summary>A save that is still on its way in comes first.</summary>
    async ValueTask<Reply> HandOut(Entry entry)
    {
        var line = sessions.LineOf(entry.Account);
        // Stays outside the try: whoever was not let in must not call Leave.
        if (!await line.Enter())
            return Reply.Refused(Code.TooBusy);
        try
        {
            var save = data.Read(rows => SaveBook.Current(rows, entry.Account));
            return Answer(entry.Token, entry, Welcome, save);
        }
        finally
        {
            line.Leave();
        }
    }

    static Reply Answer(string session, Entry entry, string status, PackedText? save)
    {
        using var document = save?.Unpack();
        // The number after the callback allows one more byte for each quote and backslash, which
        // need escaping inside a JSON string: 1000 bytes with 100 quotes come to 1612.
        return Reply.With(json =>
        {
            json.WriteString("session", session);
            json.WriteNumber("pid", entry.Account);
            json.WriteString("type", entry.Type);
            json.WriteString("id", entry.Id);
            json.WriteString("status", status);
            json.WritePropertyName("playdata");
            WriteInParts(json, document is null ? [] : document.Utf8);
        }, document is null ? 512 : 512 + document.Length + document.Utf8.Count((byte)'"') + document.Utf8.Count((byte)'\\'));
    }

    /// <summary>Written at once, a large save would need room for six times its length.</summary>
    static void WriteInParts(Utf8JsonWriter json, ReadOnlySpan<byte> text)
    {
        // 16,384 bytes: a text of 40,000 goes out as 16,384, 16,384 and 7,232.
        const int part = 16 << 10;
        for (; text.Length > part; text = text[part..])
            json.WriteStringValueSegment(text[..part], isFinalSegment: false);

        // Runs for an empty text as well, since only the final segment closes the string.
        json.WriteStringValueSegment(text, isFinalSegment: true);
    }
}
