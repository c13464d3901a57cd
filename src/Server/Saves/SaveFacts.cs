/*
 * Pulls the few values the server needs out of a save's JSON in one forward pass, without building
 * a tree. Read walks the top-level members and hands the account and user sections to ReadSection,
 * which offers each member to a MemberReader and skips what that declines. One reader goes by
 * reference through all of them, so every helper must leave it on the last token of its value. The
 * result is null unless the text is one whole object with an account section.
 */
using System.Text.Json;

namespace Petalwheel.Server.Saves;

/// <summary>What the server reads out of a save. All else in it is the game's own affair.</summary>
sealed class SaveFacts
{
    /// <summary>
    /// The same limit that SaveEditor parses with, so a save accepted here is not too deep there.
    /// Deeper nesting throws, which Read turns into null.
    /// </summary>
    const int Depth = 64;

    /// <summary>Others see less of it; a longer one would only burden every board.</summary>
    const int LongestName = 100;

    /// <summary>
    /// Stays 0 when the save names no account; SyncSave lets such a save through.
    /// </summary>
    public int Account { get; private set; }
    public int Version { get; private set; }
    public string NickName { get; private set; } = "";
    public int HeadIcon { get; private set; }

    /// <summary>How far the player is in the story.</summary>
    public int Level { get; private set; }

    /// <summary>Server mails that the player has finished.</summary>
    public List<int> ReadMails { get; } = [];

    /// <summary>Null when the text is no save.</summary>
    public static SaveFacts? Read(ReadOnlySpan<byte> document)
    {
        var facts = new SaveFacts();
        var hasAccount = false;
        var json = new Utf8JsonReader(document, new JsonReaderOptions { MaxDepth = Depth });
        try
        {
            json.Read();
            if (json.TokenType != JsonTokenType.StartObject)
                return null;
            while (json.Read() && json.TokenType == JsonTokenType.PropertyName)
            {
                // The |= reads the section even when hasAccount is already true; a short circuit
                // would leave the reader standing on the name.
                if (json.ValueTextEquals("StorageAccountInfo"))
                    hasAccount |= facts.ReadSection(ref json, facts.ReadAccountMember);
                else if (json.ValueTextEquals("StorageUserInfo"))
                    facts.ReadSection(ref json, facts.ReadUserMember);
                else
                    json.Skip();
            }
            // After the closing brace only white space may follow; anything else makes this Read
            // throw, and the answer is null.
            return hasAccount && !json.Read() ? facts : null;
        }
        catch (Exception fault) when (fault is JsonException or InvalidOperationException or FormatException)
        {
            return null;
        }
    }

    delegate bool MemberReader(ref Utf8JsonReader json);

    /// <param name="member">Reads the member it stands on, or leaves it and answers false.</param>
    bool ReadSection(ref Utf8JsonReader json, MemberReader member)
    {
        json.Read();
        if (json.TokenType != JsonTokenType.StartObject)
        {
            json.Skip();
            return false;
        }
        // A member that answers false leaves the reader on the name, from where Skip passes over
        // the whole value.
        while (json.Read() && json.TokenType == JsonTokenType.PropertyName)
            if (!member(ref json))
                json.Skip();
        return true;
    }

    bool ReadAccountMember(ref Utf8JsonReader json)
    {
        if (json.ValueTextEquals("_Uid"))
            Account = ReadNumber(ref json);
        else if (json.ValueTextEquals("_StorageVersion"))
            Version = ReadNumber(ref json);
        else
            return false;
        return true;
    }

    bool ReadUserMember(ref Utf8JsonReader json)
    {
        if (json.ValueTextEquals("_NickName"))
            NickName = ReadText(ref json) is var name && name.Length > LongestName ? name[..LongestName] : name;
        else if (json.ValueTextEquals("_HeadIconID"))
            HeadIcon = ReadNumber(ref json);
        else if (json.ValueTextEquals("_Level"))
            Level = ReadNumber(ref json);
        else if (json.ValueTextEquals("_ReadServerMail"))
            ReadNumbers(ref json, ReadMails);
        else
            return false;
        return true;
    }

    static string ReadText(ref Utf8JsonReader json)
    {
        json.Read();
        // Skip ends on a closing token, so a nested value gives an empty text.
        if (json.TokenType is JsonTokenType.StartObject or JsonTokenType.StartArray)
            json.Skip();
        return json.TokenType == JsonTokenType.String ? json.GetString()! : "";
    }

    static int ReadNumber(ref Utf8JsonReader json)
    {
        json.Read();
        if (json.TokenType is JsonTokenType.StartObject or JsonTokenType.StartArray)
            json.Skip();
        // A text, 1.5 or 2147483648 gives 0 here and does not spoil the rest of the save.
        return json.TokenType == JsonTokenType.Number && json.TryGetInt32(out var number) ? number : 0;
    }

    /// <summary>
    /// From [3, "x", [4], 5] it adds 3 and 5: Skip moves past the inner array, so that array's end
    /// does not stop the loop.
    /// </summary>
    static void ReadNumbers(ref Utf8JsonReader json, List<int> numbers)
    {
        json.Read();
        if (json.TokenType != JsonTokenType.StartArray)
            json.Skip();
        else
            while (json.Read() && json.TokenType != JsonTokenType.EndArray)
                if (json.TokenType == JsonTokenType.Number && json.TryGetInt32(out var number))
                    numbers.Add(number);
                else
                    json.Skip();
    }
}
