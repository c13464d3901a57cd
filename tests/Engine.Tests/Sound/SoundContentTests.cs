/*
 * Checks the game's real sound texts by making their samples and measuring them. Effects (*.synth)
 * must match the loudness they declare, and music (*.score) must loop without an audible seam. One
 * static Sounds serves all tests, and the static constructor makes the scores in parallel before
 * any test runs.
 */
namespace Petalwheel.Engine.Tests.Sound;

/// <summary>The game's own effects and music, as they sound.</summary>
public class SoundContentTests
{
    /// <summary>
    /// Must stay above sounds, because static fields are set in the order in which they are
    /// written.
    /// </summary>
    static readonly string content = FindContent();
    static readonly Sounds sounds = new() { Find = SoundFile.Below(content) };

    /// <summary>
    /// ToArray has all clips fetched on one thread first, so only Make runs in parallel.
    /// </summary>
    static SoundContentTests() => Parallel.ForEach(Files("*.score").Select(path => sounds.Get(path)!).ToArray(), clip => clip.Make());

    public static TheoryData<string> Music => [.. Files("*.score")];

    [Fact]
    public void Effects_are_loud_in_four_steps_from_a_touch_to_a_triumph()
    {
        var clips = Files("*.synth").Select(path => sounds.Get(path)!).ToList();

        Assert.True(clips.Count > 80);
        Assert.Equal([-25, -21, -18, -15], clips.Select(static clip => clip.Volume).Distinct().Order());
        // What is measured may lie up to 2 below the declared volume, but no more than 0.5 above
        // it.
        Assert.All(clips, static clip => Assert.InRange(Loudness.Of(Samples(clip), 0.15) - clip.Volume, -2, 0.5));
    }

    [Theory]
    [MemberData(nameof(Music))]
    public void Music_runs_on_without_a_click_and_is_never_cut_off(string path)
    {
        var clip = sounds.Get(path)!;
        var samples = Samples(clip);
        // Samples of two channels alternate, hence the factor 2. The end steps back by 2 to the
        // last sample of the first channel inside the loop.
        var (start, end) = ((int)(clip.LoopStart * Mixer.Rate) * 2, (int)(clip.LoopEnd * Mixer.Rate) * 2 - 2);

        Assert.InRange(samples.Max(MathF.Abs), 0.1, 0.95);
        // The largest step between neighbours just after the loop's start. The jump from the end
        // back to the start may be no larger.
        var usual = Enumerable.Range(0, 2000).Max(i => MathF.Abs(samples[start + i * 2] - samples[start + i * 2 + 2]));
        Assert.InRange(MathF.Abs(samples[end] - samples[start]), 0, usual);
        Assert.True(Difference(0.5) < 0.1, "What rings at the seam is not what rang there the first time");

        // Compares the stretch before the loop's end with that before its start, as squared
        // difference over squared sound: 0 means alike. It reads back by the given time, so a loop
        // must start at least that late.
        double Difference(double seconds)
        {
            var (between, all) = (0.0, 0.0);
            for (var i = 2; i < seconds * Mixer.Rate * 2; i++)
            {
                between += Math.Pow(samples[end - i] - samples[start - i], 2);
                all += Math.Pow(samples[start - i], 2);
            }

            return between / all;
        }
    }

    static float[] Samples(SoundClip clip) => Array.ConvertAll(clip.Make().ToArray(), sample => sample / 32767f);

    static IEnumerable<string> Files(string pattern) => Directory.EnumerateFiles(Path.Combine(content, "Audios"), pattern, SearchOption.AllDirectories)
        .Select(file => Path.ChangeExtension(Path.GetRelativePath(content, file), null));

    static string FindContent()
    {
        var folder = AppContext.BaseDirectory;
        while (!Directory.Exists(Path.Combine(folder, "content", "Audios")))
            folder = Path.GetDirectoryName(folder)!;

        return Path.Combine(folder, "content");
    }
}
