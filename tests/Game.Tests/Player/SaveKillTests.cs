using System.Diagnostics;

namespace Petalwheel.Tests.Player;

/// <summary>Kills games while they are played. PETALWHEEL_KILLS=500 makes a longer trial of it.</summary>
public class SaveKillTests
{
    const string HomeOfGame = "PETALWHEEL_HOME_OF_GAME", Mark = "played ";
    const int AtOnce = 10;

    /// <summary>Two seconds between two saves; the rest is a frame, and the disk.</summary>
    const double MayBeLost = 2.5;

    static readonly int kills = int.Parse(Environment.GetEnvironmentVariable("PETALWHEEL_KILLS") ?? "3");

    [Fact]
    public async Task A_game_that_is_killed_loses_two_seconds_at_most()
    {
        var folder = Directory.CreateTempSubdirectory("petalwheel-kills-").FullName;
        var players = Math.Min(kills, AtOnce);
        var lost = await Task.WhenAll(Enumerable.Range(0, players).Select(player => PlayAndKill(Path.Combine(folder, $"{player}"), (kills + player) / players)));

        var most = lost.Max(static seconds => seconds.Max());
        Assert.InRange(most, 0, MayBeLost);
        Assert.Empty(Directory.GetFiles(folder, "*.damaged-*", SearchOption.AllDirectories));
        Directory.Delete(folder, recursive: true);
        Console.WriteLine($"{lost.Sum(static seconds => seconds.Count)} kills, {most:0.00} s lost at most");
    }

    /// <summary>The game that is killed: each frame changes something in the save of a player who owns a great deal.</summary>
    [Fact(Explicit = true)]
    public void Play_until_killed()
    {
        using var game = new TestGame();
        game.Loop.Prefs = new Prefs(PrefsIn(Environment.GetEnvironmentVariable(HomeOfGame)!));
        StorageManager.Instance.Init();
        for (var i = 0; i < 16000; i++)
            StorageManager.User.Skins.Plain[30000 + i] = i % 7;

        var start = StorageManager.User.LastStoryPushedTime;

        // Slower than it is played, and no frame longer than another: a busy machine shall not count as a loss.
        for (; ; Thread.Sleep(60))
        {
            game.Frame();
            StorageManager.User.LastStoryPushedTime = start + (long)(game.Clocks.Game * 1000);
            Console.WriteLine(Mark + StorageManager.User.LastStoryPushedTime);
        }
    }

    static string PrefsIn(string home) => Path.Combine(home, "preferences.json");

    /// <summary>Plays on where the killed game ended, again and again; tells how many seconds of play were lost each time.</summary>
    static async Task<List<double>> PlayAndKill(string home, int times)
    {
        List<double> lost = [];
        while (lost.Count < times)
        {
            using var game = Process.Start(new ProcessStartInfo("dotnet", [typeof(SaveKillTests).Assembly.Location, "-method", $"*{nameof(Play_until_killed)}", "-explicit", "only"])
            {
                Environment = { [HomeOfGame] = home, ["DOTNET_EnableDiagnostics"] = "0" },
                RedirectStandardOutput = true,
            })!;
            var last = await NextMoment(game);
            await Task.Delay(Random.Shared.Next(6000), CancellationToken.None);
            game.Kill();
            while (await NextMoment(game) is { } moment)
                last = moment;

            lost.Add((last!.Value - SavedIn(home)) / 1000.0);
        }

        return lost;
    }

    /// <summary>How long the player has played by now, in all games of this home; null when the game is over.</summary>
    static async Task<long?> NextMoment(Process game)
    {
        while (await game.StandardOutput.ReadLineAsync(CancellationToken.None) is { } line)
        {
            if (line.StartsWith(Mark, StringComparison.Ordinal) && long.TryParse(line[Mark.Length..], out var moment))
                return moment;
        }

        return null;
    }

    /// <summary>How much of that the save knows.</summary>
    static long SavedIn(string home)
    {
        var save = new Prefs(PrefsIn(home)).GetText("StorageData");
        return save == "" ? 0 : JsonTree.Parse(save)["StorageUserInfo"]["_LastStoryPushedTime"].Long;
    }
}
