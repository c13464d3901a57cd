using System.Text.Json;

namespace Petalwheel.Server.Requests;

/// <summary>One request on its way through the server.</summary>
sealed class Call(DataStore data, RequestHeaders headers, CancellationToken hungUp)
{
    /// <summary>No request has a longer one, and the log shall not be filled with them.</summary>
    const int LongestName = 64;

    JsonElement body;
    Session? session;

    public RequestHeaders Headers => headers;

    /// <summary>Tells when the client no longer waits.</summary>
    public CancellationToken HungUp => hungUp;

    public JsonElement Body
    {
        get => body;
        set
        {
            if (value.ValueKind != JsonValueKind.Object)
                throw new NotUnderstoodException("body");
            body = value;
            Name = Text("name") is { Length: <= LongestName } name ? name : "?";
        }
    }

    public string Name { get; private set; } = "";

    public Session Session
    {
        get => session ?? throw new InvalidOperationException("This request comes without a session.");
        set
        {
            session = value;
            Account = value.Account;
        }
    }

    /// <summary>The account that asks; 0 without a session. It comes from the session or the login, never from the body.</summary>
    public int Account { get; set; }

    /// <summary>The package region, such as "EN": it decides the game day and the localised constants.</summary>
    public string Region => Text("language") is { Length: > 0 and <= 8 } region && region.All(char.IsAsciiLetterOrDigit) ? region : "EN";

    /// <summary>A member's text; "" when it is missing or null.</summary>
    public string Text(string member) => TextOf(body, member);

    public static string TextOf(JsonElement body, string member)
    {
        var value = Find(body, member);
        try
        {
            return value.ValueKind switch
            {
                JsonValueKind.Undefined => "",
                JsonValueKind.String => value.GetString()!,
                _ => value.GetRawText(),
            };
        }
        catch (InvalidOperationException)
        {
            throw new NotUnderstoodException(member);
        }
    }

    /// <summary>A member; undefined when it is missing or null.</summary>
    public static JsonElement Find(JsonElement body, string member)
    {
        try
        {
            return body.TryGetProperty(member, out var value) && value.ValueKind != JsonValueKind.Null ? value : default;
        }
        catch (InvalidOperationException)
        {
            // Another member's name is no text, such as "\ud800".
            throw new NotUnderstoodException(member);
        }
    }

    /// <summary>A member's whole number, also when it comes as text; 0 when it is missing or null.</summary>
    public long Number(string member) =>
        Text(member) is var text && text == "" ? 0 : long.TryParse(text, out var number) ? number : throw new NotUnderstoodException(member);

    /// <summary>The same, with something else for what is no whole number: the game repeats for ever what was not understood.</summary>
    public long NumberOr(string member, long other) => long.TryParse(Text(member), out var number) ? number : other;

    /// <summary>A member's list of whole numbers; empty when it is missing or null.</summary>
    public int[] Numbers(string member)
    {
        var list = Find(body, member);
        if (list.ValueKind == JsonValueKind.Undefined)
            return [];
        if (list.ValueKind != JsonValueKind.Array)
            throw new NotUnderstoodException(member);
        return [.. list.EnumerateArray().Select(item =>
            item.ValueKind == JsonValueKind.Number && item.TryGetInt32(out var number) ? number : throw new NotUnderstoodException(member))];
    }

    /// <summary>Changes something that may as well happen twice. Who only looks at an account is refused.</summary>
    public ValueTask<Reply> Write(Func<Database, Reply> change) =>
        Session.IsReadOnly ? new(Reply.Refused(Code.NotOffered)) : data.Write(change);

    /// <summary>
    /// Changes something that adds up: scores and sign-ins. The game gives each a number, "once", and repeats the request until it hears
    /// an answer, perhaps days later; the repeat gets the first answer and changes nothing.
    /// </summary>
    public ValueTask<Reply> WriteOnce(Func<Database, Reply> change) => Number("once") is not 0 and var number
        ? Write(rows => Receipts.Once(rows, Account, number, change))
        : Write(change);
}

/// <summary>A request that is no JSON object or has a member of the wrong kind.</summary>
sealed class NotUnderstoodException(string what) : Exception(what);
