/*
 * Checks sign-in by name and password, and the binding of the id and token it yields to a game
 * account. A test gets both values from SignIn, which asks the server through Ask, and passes them
 * to Bind, which sends them as a player's QBindUser. xUnit makes a new instance for each test, so
 * names, failed guesses and clock moves stay within one test. Inside a test the order matters,
 * because each step builds on the names, bindings and failures before it.
 */
using System.Net;
using System.Text.Json;

namespace Petalwheel.Server.Tests.Accounts;

public class PassTests
{
    readonly GameServer server = new();

    [Fact]
    public void A_pass_carries_an_account_to_another_device_and_to_nobody_else()
    {
        var first = TestPlayer.LoggedIn(server, "first device");
        first.Save(first.Document(version: 4));
        var (id, token) = SignIn("Linnet", isNew: true);
        Assert.Equal(Code.Done, Bind(first, id, token));
        // The same account may bind the same pair again and still gets Done, so a repeated request
        // is no error.
        Assert.Equal(Code.Done, Bind(first, id, token));

        var second = TestPlayer.LoggedIn(server, "second device");
        Assert.Equal("guest", second.LogIn("facebook", id)["type"]!.GetValue<string>());
        Assert.Equal(Code.PassWrong, Bind(second, id, "no token"));
        // The token is fetched as "linnet" and still fits the id of "Linnet", so case does not
        // count in names. The refusal gives the name in its first spelling.
        var refused = second.Send("QBindUser", new() { ["type"] = "facebook", ["id"] = id, ["thirdtoken"] = SignIn("linnet").Token });
        Assert.Equal((Code.PassOwnsAnother, "Linnet", 3), (refused.Code(), refused["name"]!.GetValue<string>(), refused["head"]!.GetValue<int>()));

        // The same login gave only a guest before. It opens the first account now that this device
        // has shown a valid token, even though that bind was refused.
        var opened = second.LogIn("facebook", id);
        Assert.Equal((first.Account, "facebook", id), (second.Account, opened["type"]!.GetValue<string>(), opened["id"]!.GetValue<string>()));
        Assert.Equal(first.Document(version: 4), opened["playdata"]!.GetValue<string>());
        Assert.Equal(Code.SessionReplaced, first.Send("QHeartBeat").Code());

        var (other, otherToken) = SignIn("Oswin", isNew: true);
        // The second device has replaced this session, so the first must log in again before its
        // bind can be judged by the account.
        first.LogIn();
        Assert.Equal(Code.AccountBound, Bind(first, other, otherToken));
    }

    [Fact]
    public void A_token_counts_for_a_day()
    {
        var player = TestPlayer.LoggedIn(server);
        var (id, token) = SignIn("Linnet", isNew: true);
        server.Clock.Move(TimeSpan.FromHours(25));

        Assert.Equal(Code.PassWrong, Bind(player, id, token));
    }

    [Fact]
    public void Names_are_given_once_and_passwords_cannot_be_tried_out()
    {
        Assert.Equal(Code.PassTooShort, CodeOf("Linnet", "short", true));
        Assert.Equal(Code.PassWrong, CodeOf("Linnet", "petal wheel", false));
        Assert.Equal(Code.Done, CodeOf("Linnet", "petal wheel", true));
        Assert.Equal(Code.Done, CodeOf("Linnet", "petal wheel", true));
        // Turns 0 to 2 sign in with a wrong password, turns 3 and 4 try to register the taken
        // name. All five count as failed guesses, whatever the case of the name.
        for (var turn = 0; turn < 5; turn++)
            Assert.Equal(turn < 3 ? Code.PassWrong : Code.PassTaken, CodeOf("LINNET", "a wrong one", isNew: turn >= 3));

        // Before the five failures this very call gave Done. Now the right password gets the same
        // answer as a wrong one, so registering cannot be used to go on guessing.
        Assert.Equal(Code.PassTaken, CodeOf("Linnet", "petal wheel", true));
        Assert.Equal(Code.PassLocked, CodeOf("Linnet", "petal wheel", false));
        // The lock holds for the address the guesses came from, so the owner still gets in from
        // another one.
        Assert.Equal(Code.Done, Ask("Linnet", "petal wheel", false, from: "192.0.2.7").Code);
        server.Clock.Move(TimeSpan.FromMinutes(2));
        Assert.Equal(Code.Done, CodeOf("Linnet", "petal wheel", false));
    }

    [Fact]
    public async Task Many_guesses_at_once_are_no_more_than_one_after_the_other()
    {
        Assert.Equal(Code.Done, CodeOf("Linnet", "petal wheel", true));
        var guesses = await Task.WhenAll(Enumerable.Range(0, 40).Select(_ => Task.Run(() => CodeOf("Linnet", "a wrong one", false))));

        // Five guesses are judged and 35 locked out, exactly as in sequence. Checking and counting
        // must therefore be one step, or parallel calls would slip past the limit.
        Assert.Equal((5, 35), (guesses.Count(code => code == Code.PassWrong), guesses.Count(code => code == Code.PassLocked)));
    }

    int CodeOf(string name, string password, bool isNew) => Ask(name, password, isNew).Code;

    (string Id, string Token) SignIn(string name, bool isNew = false)
    {
        var reply = Ask(name, "petal wheel", isNew).Json();
        return (reply["id"]!.GetValue<string>(), reply["token"]!.GetValue<string>());
    }

    /// <summary>
    /// The @ only lets a C# keyword be a member name; the JSON field is called "new".
    /// </summary>
    Reply Ask(string name, string password, bool isNew, string from = "127.0.0.1") =>
        server.SignIn(JsonSerializer.SerializeToElement(new { name, password, @new = isNew }), IPAddress.Parse(from)).Result;

    static int Bind(TestPlayer player, string id, string token) =>
        player.Send("QBindUser", new() { ["type"] = "facebook", ["id"] = id, ["thirdtoken"] = token }).Code();
}
