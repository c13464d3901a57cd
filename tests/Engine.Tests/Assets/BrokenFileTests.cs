/*
 * Damages one content file at random, loads it on top of the sound content and checks that the
 * game logs complaints but no exception. Each round has a fresh host and spoils the sound text
 * anew, so damage does not add up from round to round. The spoilt copy lies in a temporary folder
 * under the same relative path, and the real content is only read.
 */
namespace Petalwheel.Engine.Tests.Assets;

public sealed class BrokenFileTests : IDisposable
{
    const int Rounds = 12;

    readonly string folder = Directory.CreateTempSubdirectory("petalwheel-spoilt-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>Whatever is spoilt, the log tells it and the rest goes on.</summary>
    [Theory]
    [InlineData("Gallery/Dialog.xml")]
    [InlineData("Gallery/Cast.xml")]
    [InlineData("Theme.xml")]
    [InlineData("Motions/Puppets/People.motion")]
    [InlineData("Roles/Cast/people.puppet")]
    [InlineData("Art/Goods.txt")]
    [InlineData("Aliases.txt")]
    public void No_spoilt_file_brings_the_game_down(string file)
    {
        // A fixed seed repeats the same damage on the same text, so a failure can be replayed.
        var random = new Random(7);
        var complaints = 0;
        var spoilt = Path.Combine(folder, file);
        Directory.CreateDirectory(Path.GetDirectoryName(spoilt)!);
        var sound = File.ReadAllText(Path.Combine(TestContent.Folder, file));
        for (var i = 0; i < Rounds; i++)
        {
            using var host = new TestHost();
            host.Expect("");
            host.Loop.Assets.AddFolder(TestContent.Folder);
            File.WriteAllText(spoilt, Spoil(sound, random));
            host.Loop.Assets.AddFolder(folder);

            host.Loop.Assets.Copy("Gallery/Dialog", Canvas.Make().Object);
            host.Loop.Assets.Copy("Gallery/Cast", Canvas.Make().Object);
            host.Run(0.1);

            Assert.DoesNotContain(host.Lines, line => line.Kind == LogKind.Exception);
            complaints += host.Lines.Count;
        }

        // Summed over the rounds, because a single change may do no harm. No complaint at all
        // would suggest that the spoilt file was not read.
        Assert.True(complaints > 0);
    }

    static string Spoil(string text, Random random)
    {
        for (var i = 0; i < 3; i++)
        {
            var (at, length) = (random.Next(text.Length), random.Next(1, 12));
            var end = Math.Min(text.Length, at + length);
            // Removes a piece, doubles it, replaces one character, or joins the start to a tail
            // from anywhere. With 100 characters cut at 30, a tail from 80 leaves 50, and one from
            // 10 makes 120.
            text = random.Next(4) switch
            {
                0 => text.Remove(at, end - at),
                1 => text.Insert(at, text[at..end]),
                2 => text[..at] + "\"0;<.~@ -1e9#/{*"[random.Next(16)] + text[Math.Min(text.Length, at + 1)..],
                _ => text[..at] + text[random.Next(text.Length)..],
            };
        }

        return text;
    }
}
