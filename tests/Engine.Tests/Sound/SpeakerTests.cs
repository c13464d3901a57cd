/*
 * Tests Speaker and its Mixer with three small sounds written as text, which Find hands to Sounds.
 * Two clocks matter here: the host's frames move the positions and end callbacks that the game
 * sees, while sound itself comes out only when Mixer.Fill is called. Loudest does the latter, so a
 * test can listen without an audio device. The last tests check that mistakes in a sound's text
 * and unknown names are reported and give null.
 */
namespace Petalwheel.Engine.Tests.Sound;

public class SpeakerTests
{
    static readonly Dictionary<string, string> texts = new()
    {
        ["tap"] = "wood C5 length=0.2",
        ["hum"] = "sine C4 length=1\nloop 1",
        ["tune"] = "tempo 60\nmetre 4/4\nplay A\nloop A\npart A\nharp volume=0.5\nC4/4 E4 G4 C5",
    };

    [Fact]
    public void A_device_changes_nothing_that_the_game_can_see()
    {
        var silent = Play(isHeard: false);

        // Makes sure that the log holds a real event, since two empty logs would be equal too.
        Assert.Contains("0.4 tap ended", silent);
        Assert.Equal(silent, Play(isHeard: true));

        static List<string> Play(bool isHeard)
        {
            using var host = new TestHost();
            var (loop, events) = (host.Loop, new List<string>());
            loop.Sounds.Find = Find;
            loop.Speaker.Mixer.IsHeard = isHeard;
            var tap = loop.Sounds.Get("tap")!;
            loop.Speaker.PlayMusic(loop.Sounds.Get("tune")!);
            loop.Speaker.Play(tap, ended: () => events.Add($"{host.Clocks.Real:0.0} tap ended"));
            loop.Speaker.Play(tap, delay: 1, pitch: 2, ended: () => events.Add($"{host.Clocks.Real:0.0} quick tap ended"));
            var hum = loop.Speaker.Play(loop.Sounds.Get("hum")!, loops: true, ended: () => events.Add("never"));
            for (var second = 0; second < 12; second++)
            {
                host.Run(1);
                events.Add($"{loop.Speaker.Music!.Position:0.00} {hum.Position:0.00} {hum.IsPlaying}");
                // By now six seconds have run. The rest of the log shows the hum's state after the
                // stop while the music's position is still followed.
                if (second == 5)
                    loop.Speaker.StopEffects();
            }

            return events;
        }
    }

    [Fact]
    public void Music_goes_on_where_it_was_left()
    {
        using var host = new TestHost();
        host.Loop.Sounds.Find = Find;
        var (speaker, tune) = (host.Loop.Speaker, host.Loop.Sounds.Get("tune")!);
        speaker.PlayMusic(tune);
        host.Run(2.5);
        speaker.PlayMusic(host.Loop.Sounds.Get("hum")!);
        host.Run(10);

        // The ten seconds of the hum do not count: the tune resumes at 2.5 and not at 12.5. The
        // last argument compares to two decimals.
        Assert.Equal(2.5, speaker.PlayMusic(tune).Position, 2);
        host.Run(1);
        Assert.Equal(3.5, speaker.Music!.Position, 2);
        speaker.StopMusic();
        // After StopMusic the place is not taken up again, and the tune starts from 0.
        Assert.Equal(0, speaker.PlayMusic(tune, loops: false).Position);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Kept_music_that_a_power_cut_has_emptied_is_made_anew(int share)
    {
        using var host = new TestHost();
        var (sounds, folder) = (host.Loop.Sounds, Path.Combine(host.Loop.Files.Persistent, "Music"));
        (sounds.Find, sounds.CacheFolder, host.Loop.Speaker.Mixer.IsHeard) = (Find, folder, true);
        Play();
        var file = Assert.Single(Directory.GetFiles(folder));
        var kept = File.ReadAllBytes(file);
        // Share 0 leaves an empty file, share 1 one of the right length with nothing but zeros. A
        // check of the length alone would miss the second.
        File.WriteAllBytes(file, new byte[kept.Length * share]);
        // Drops the clip in memory, so that the next Get has to deal with the spoiled file.
        sounds.Forget("tune");
        Play();

        Assert.Equal(kept, File.ReadAllBytes(file));

        void Play()
        {
            host.Loop.Speaker.PlayMusic(sounds.Get("tune")!);
            // The tune need not be ready at once, so this runs frames and draws sound until
            // something is heard.
            host.Await(() => Loudest(host.Loop.Speaker) > 0.01, "the tune");
            host.Loop.Speaker.StopMusic(0);
            // Gives the mixer one more buffer in which to take in the stop, so the next Play does
            // not hear the old tune.
            Loudest(host.Loop.Speaker);
        }
    }

    [Fact]
    public void The_same_effect_begun_five_times_at_once_is_as_loud_as_one()
    {
        Assert.Equal(Begin(1), Begin(5));

        static float Begin(int times)
        {
            using var host = new TestHost();
            (host.Loop.Sounds.Find, host.Loop.Speaker.Mixer.IsHeard) = (Find, true);
            var tap = host.Loop.Sounds.Get("tap")!;
            // Makes the samples beforehand, so the single buffer that is measured does not depend
            // on when they are ready.
            _ = tap.Make();
            for (var i = 0; i < times; i++)
                host.Loop.Speaker.Play(tap);

            return Loudest(host.Loop.Speaker);
        }
    }

    [Fact]
    public void A_loop_is_as_long_as_it_says_also_when_it_ends_in_silence()
    {
        using var host = new TestHost();
        var knock = host.Loop.Sounds.Read(new SoundFile("knock", "knock", "wood C5 length=0.1\nloop 2"))!;

        // Two seconds at Rate, times two channels. The knock is written with a length of 0.1, so
        // most of the loop is silence that still has to be there.
        Assert.Equal(2 * Mixer.Rate * 2, knock.Make().Length);
    }

    [Fact]
    public void Muted_sounds_run_on_and_stopped_ones_end()
    {
        using var host = new TestHost();
        var speaker = host.Loop.Speaker;
        host.Loop.Sounds.Find = Find;
        speaker.Mixer.IsHeard = true;
        var hum = host.Loop.Sounds.Get("hum")!;
        _ = hum.Make();
        var playing = speaker.Play(hum, loops: true);

        Assert.True(Loudest(speaker) > 0.05);
        speaker.MutesEffects = true;
        // The first buffer after muting may still carry sound and is thrown away; the next must be
        // silent. The same holds for unmuting and Stop below, while Volume = 0 has to work at
        // once.
        Loudest(speaker);
        Assert.Equal(0, Loudest(speaker));
        speaker.MutesEffects = false;
        Loudest(speaker);
        Assert.True(Loudest(speaker) > 0.05);
        speaker.Volume = 0;
        Assert.Equal(0, Loudest(speaker));
        speaker.Volume = 1;
        speaker.Stop(playing);
        Loudest(speaker);
        Assert.Equal(0, Loudest(speaker));
    }

    /// <summary>
    /// The message is searched for within the line, so a part of it will do. In the 3/4 case, C4/4
    /// and D4 fill two quarters of the first bar, which is one too few.
    /// </summary>
    [Theory]
    [InlineData("tap", "wood C5 H3", "tap, line 1: 'H3' is no note")]
    [InlineData("tap", "# A remark\nwoood C5", "tap, line 2: There is no instrument 'woood'")]
    [InlineData("tap", "wood C5 loud=1", "There is no 'loud', only at, length")]
    [InlineData("tune.score", "metre 3/4\nplay A\npart A\npiano\nC4/4 D4 | E4", "tune.score, line 5: Bar 1 has 2 quarters instead of 3")]
    [InlineData("tune.score", "metre 2/4\nplay A\npart A\npiano\nC4/4 D4 | E4/2 |\npiano\nC4/2", "part A: voice 1 has 2 bars, voice 2 has 1")]
    public void A_mistake_in_a_text_is_told_with_its_place(string name, string text, string message)
    {
        using var host = new TestHost();
        host.Expect(message);

        Assert.Null(host.Loop.Sounds.Read(new SoundFile(name, name, text)));
        Assert.Contains(host.Lines, line => line.Message.Contains(message));
    }

    [Fact]
    public void An_unknown_sound_is_told_once()
    {
        using var host = new TestHost();

        Assert.Null(host.Loop.Sounds.Get("Audios/Sound/nothing"));
        Assert.Null(host.Loop.Sounds.Get("Audios/Sound/nothing"));

        Assert.Single(host.Lines);
    }

    /// <summary>Of the next half second.</summary>
    static float Loudest(Speaker speaker)
    {
        // Fill moves the mixer on, so calls in a row hear one stretch after another and not the
        // same one again.
        var samples = new float[Mixer.Rate / 2];
        speaker.Mixer.Fill(samples);
        return samples.Max(MathF.Abs);
    }

    static SoundFile? Find(string path) => texts.TryGetValue(path, out var text) ? new SoundFile(path, path == "tune" ? "tune.score" : path, text) : null;
}
