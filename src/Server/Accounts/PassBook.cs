using System.Net;
using System.Security.Cryptography;
using System.Text.Json;

namespace Petalwheel.Server.Accounts;

/// <summary>Gives out passes, and for a name with its password a token that proves who asks for one day.</summary>
sealed class PassBook(DataStore data, ServerClock clock)
{
    const int Day = 24 * 3600;
    const int Rounds = 100_000, SaltSize = 16, HashedAtOnce = 2, NewPassesPerHour = 20;
    const int ShortestName = 3, LongestName = 40, ShortestPassword = 6, LongestPassword = 200;

    readonly SemaphoreSlim hashing = new(HashedAtOnce);
    readonly Allowance<IPAddress> newcomers = new(clock, NewPassesPerHour, 3600 / NewPassesPerHour);

    /// <summary>How often a wrong password may be given for a pass: from one address, and from all together. While many strangers guess, the second keeps its owner out too.</summary>
    readonly Allowance<(int Pass, IPAddress Household)> mistakes = new(clock, 5, 12);
    readonly Allowance<int> allMistakes = new(clock, 50, 3);

    sealed record Pass(int Id, byte[] Salt, byte[] Password);

    /// <summary>
    /// Answers with the pass's id and a token. A new pass is made only when that is asked for, so that a slip of the pen makes none. Who asks for one again,
    /// since the answer got lost, gets the same.
    /// </summary>
    public async ValueTask<Reply> SignIn(JsonElement request, IPAddress? client)
    {
        if (request.ValueKind != JsonValueKind.Object)
            return Reply.Refused(Code.NotUnderstood);

        var (name, password) = (Call.TextOf(request, "name").Trim(), Call.TextOf(request, "password"));
        if (name.Length is < ShortestName or > LongestName || name.Any(char.IsControl) || password.Length is < ShortestPassword or > LongestPassword)
            return Reply.Refused(Code.PassTooShort);

        var isNew = Call.Find(request, "new").ValueKind == JsonValueKind.True;
        var pass = data.Read(rows => Find(rows, name));
        if (isNew && pass is null)
            return Household.Of(client) is { } household && !newcomers.Take(household) ? Reply.Refused(Code.TooBusy) : await Make(name, password);

        if (pass is null)
            return Reply.Refused(Code.PassWrong);

        // Each try counts as a mistake until the password has proved right, so that many at once get no further than one after the other.
        var guesser = (pass.Id, Household.Of(client) ?? IPAddress.Loopback);
        if (!mistakes.Take(guesser) || !allMistakes.Take(pass.Id))
            return Reply.Refused(isNew ? Code.PassTaken : Code.PassLocked);

        if (!CryptographicOperations.FixedTimeEquals(await Hash(password, pass.Salt), pass.Password))
            return Reply.Refused(isNew ? Code.PassTaken : Code.PassWrong);

        mistakes.Clear(guesser);
        allMistakes.Clear(pass.Id);
        return await data.Write(rows => Open(rows, pass.Id));
    }

    /// <summary>Whether a token was given out for this pass and still counts.</summary>
    public bool IsProof(Database rows, string token, string id) => rows.Number(
        "select exists (select 1 from pass_token where digest = ?1 and cast(pass as text) = ?2 and expires > ?3)", Digest.Of(token).ToArray(), id, clock.Now) == 1;

    async ValueTask<Reply> Make(string name, string password)
    {
        var salt = RandomNumberGenerator.GetBytes(SaltSize);
        var hash = await Hash(password, salt);
        return await data.Write(rows => rows.Run("insert or ignore into pass (name, salt, password) values (?1, ?2, ?3)", name, salt, hash) == 1
            ? Open(rows, (int)rows.Number("select last_insert_rowid()"))
            : Reply.Refused(Code.PassTaken));
    }

    Reply Open(Database rows, int pass)
    {
        var token = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(32));
        rows.Run("delete from pass_token where expires <= ?1", clock.Now);
        rows.Run("insert into pass_token (digest, pass, expires) values (?1, ?2, ?3)", Digest.Of(token).ToArray(), pass, clock.Now + Day);
        return Reply.With(json =>
        {
            json.WriteString("id", $"{pass}");
            json.WriteString("token", token);
        });
    }

    static Pass? Find(Database rows, string name) => rows.First("select id, salt, password from pass where name = ?1",
        row => new Pass(row.GetInt32(0), row.GetFieldValue<byte[]>(1), row.GetFieldValue<byte[]>(2)), name);

    /// <summary>This takes a processor's whole attention for a while, so only a few are made at a time, and never by those who answer requests.</summary>
    async Task<byte[]> Hash(string password, byte[] salt)
    {
        await hashing.WaitAsync();
        try
        {
            return await Task.Factory.StartNew(
                () => Rfc2898DeriveBytes.Pbkdf2(password, salt, Rounds, HashAlgorithmName.SHA256, SHA256.HashSizeInBytes),
                CancellationToken.None, TaskCreationOptions.LongRunning, TaskScheduler.Default);
        }
        finally
        {
            hashing.Release();
        }
    }
}
