/*
 * Runs the server's program as an operator would, in a process of its own, while a GameServer
 * inside the test works on the same data folder. Start launches the process and gathers its exit
 * code and output. The first test sends commands one after another and checks through a player's
 * requests that the running server takes up each change, so its steps depend on their order. The
 * second gives faulty commands and expects a short refusal that leaves the player's mailbox alone.
 */
using System.Diagnostics;
using System.Text.Json.Nodes;

namespace Petalwheel.Server.Tests;

public class OperatorTests
{
    [Fact]
    public async Task An_operator_sends_letters_brings_back_saves_and_reads_reports_while_the_server_runs()
    {
        using var folder = new TestFolder();
        using var server = new GameServer(new() { Data = folder.Path, Inline = true });
        server.Clock.Set(new(2026, 6, 15, 0, 0, 0, TimeSpan.Zero));
        var player = TestPlayer.LoggedIn(server);
        // The later save has the lower version, so version 8 survives only as a copy. That copy is
        // what the operator lists and brings back below.
        player.Save(player.Document(version: 8));
        player.Save(player.Document(version: 2));

        Assert.Contains("1 player has", await Run("mail", $"{player.Account}", "Sorry!", "The mill was closed", "1:50"));
        Assert.Contains("1 player has", await Run("mail", "all", "missed you"));
        // The newest letter comes first. The words "missed you" stand for a ready-made letter and
        // arrive as Mail_2010_Title, whereas "Sorry!" is used as the title itself.
        Assert.Equal(["Sorry!", "Mail_2010_Title", "Mail_1_Title"], player.Send("QMailList")["mails"]!.AsArray().Select(mail => mail!["mail_title"]!.GetValue<string>()));

        var copies = await Run("saves", $"{player.Account}");
        Assert.Contains("version       8", copies);
        // The first word that saves prints is the number of the first copy listed, and restore
        // takes that number.
        Assert.Contains("has copy", await Run("restore", $"{player.Account}", copies.Split(' ', StringSplitOptions.RemoveEmptyEntries)[0]));
        // Restoring ends the player's session. Otherwise the game, still running with its old
        // state, would write over the restored save with its next one.
        Assert.Equal(Code.SessionUnknown, player.Save(player.Document(version: 3)).Code());
        Assert.Equal(8, JsonNode.Parse(player.LogIn()["playdata"]!.GetValue<string>())!["StorageAccountInfo"]!["_StorageVersion"]!.GetValue<int>());

        var kept = Path.Combine(folder.Path, "replaced.json");
        await File.WriteAllTextAsync(kept, player.Document(version: 5), TestContext.Current.CancellationToken);
        // In place of a copy's number, restore also accepts the path of a file with a save in it.
        Assert.Contains("again", await Run("restore", $"{player.Account}", kept));
        Assert.Equal(5, JsonNode.Parse(player.LogIn()["playdata"]!.GetValue<string>())!["StorageAccountInfo"]!["_StorageVersion"]!.GetValue<int>());

        foreach (var word in (string[])["RAT", "art", "rat", "r2;"])
            player.Send("QSensitiveWord", new() { ["word"] = word });

        // "RAT" and "rat" become one entry with a count of 1, "r2;" is left out, and the entries
        // are in alphabetical order.
        Assert.Equal(["1", "art", "1", "rat"], (await Run("words")).Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries));

        Assert.Equal(0, player.Send("QHeartBeat").Code());
        await Run("block", $"{player.Account}");
        // The heartbeat is tried a minute of game time after the block, so the running server has
        // that long to act on what the other process wrote.
        server.Clock.Move(TimeSpan.FromMinutes(1));
        Assert.Equal(Code.SessionUnknown, player.Send("QHeartBeat").Code());
        Assert.Equal("2", player.LogIn()["status"]!.GetValue<string>());
        Assert.Contains("restore <pid>", await Run("help"));

        async Task<string> Run(params string[] words) => (await Start([.. words, "--Data=" + folder.Path])).Output;
    }

    /// <summary>
    /// Each string is split at its spaces into the arguments of one command, so the last one gives
    /// mail a recipient, a title, a text and a faulty attachment.
    /// </summary>
    [Theory]
    [InlineData("--Date=/tmp"), InlineData("--help"), InlineData("--Connections=many"), InlineData("--Connections=0"), InlineData("--Content=/none"), InlineData("--Listen=5601"), InlineData("--Certificate=/none.pfx")]
    [InlineData("block 5"), InlineData("restore 10001 9"), InlineData("restore 10001 1"), InlineData("mail all Nokey"), InlineData("mail all Hello Text rubbish;;-1:x")]
    public async Task A_slip_is_answered_in_a_sentence_and_changes_nothing(string words)
    {
        using var folder = new TestFolder();
        using var server = new GameServer(new() { Data = folder.Path, Inline = true });
        var player = TestPlayer.LoggedIn(server);
        player.Save("no save, so its copy helps nobody");

        var (code, output, errors) = await Start([.. words.Split(' '), "--Data=" + folder.Path]);
        // A refusal has exit code 1, nothing on standard output and a single line on standard
        // error.
        Assert.Equal((1, ""), (code, output));
        Assert.Single(errors.Split('\n', StringSplitOptions.RemoveEmptyEntries));
        Assert.DoesNotContain(player.Send("QMailList")["mails"]!.AsArray(), static mail => $"{mail!["mail_title"]}" is "Hello" or "Nokey");
    }

    static async Task<(int Code, string Output, string Errors)> Start(string[] words)
    {
        using var process = Process.Start(new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Petalwheel.Server.dll"), .. words])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;
        // Reading the errors starts before the output is awaited. If the streams were read one
        // after the other, a child that filled the second pipe would wait for a reader while the
        // test waited for the child.
        var errors = process.StandardError.ReadToEndAsync(CancellationToken.None);
        var output = await process.StandardOutput.ReadToEndAsync(CancellationToken.None);
        await process.WaitForExitAsync(CancellationToken.None);
        return (process.ExitCode, output, await errors);
    }
}
