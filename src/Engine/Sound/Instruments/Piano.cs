using NVorbis;

namespace Petalwheel.Engine;

/// <summary>A recorded grand piano: every third semitone has a recording, the others are played a little faster or slower.</summary>
sealed class Piano(string folder) : Timbre
{
    /// <summary>No note of ours rings longer.</summary>
    const double LongestRing = 7;
    const double Release = 0.22;

    /// <summary>The recordings begin with this much silence.</summary>
    const int Silence = 440;

    /// <summary>Recordings are of a firm touch; soft notes are duller.</summary>
    const double BrightestVolume = 0.9;

    /// <summary>The recordings are softer than the instruments of the synthesiser.</summary>
    const float Gain = 4.5f;

    /// <summary>Recordings of neighbouring keys differ by up to 5 decibels. All are brought to one line, which falls towards the high ones.</summary>
    const double LoudnessOfMiddleC = -24.2, FallsPerSemitone = 0.05;
    const int MiddleC = 60;

    static readonly string[] names = ["C", "D#", "F#", "A"];

    /// <summary>Together they take 50 MB, and are needed only while music is made.</summary>
    readonly Dictionary<int, WeakReference<float[]>> recordings = [];

    public override void Play(in Note note, Tape tape)
    {
        var recorded = (int)Math.Round(note.Pitch.Semitones / 3) * 3;
        var sound = RecordingOf(recorded);
        var speed = Math.Pow(2, (note.Pitch.Semitones - recorded) / 12);
        var held = Tape.FrameAt(note.Length);
        var frames = Math.Min(held + Tape.FrameAt(Release), (int)((sound.Length / 2 - Silence - 2) / speed));
        var room = tape.At(Tape.FrameAt(note.At), frames);
        var (left, right) = (note with { Volume = note.Volume * note.Volume * Gain }).Gains;
        var open = (float)Math.Clamp(note.Volume / BrightestVolume, 0.15, 1);
        var (softLeft, softRight) = (0f, 0f);
        for (var i = 0; i < frames; i++)
        {
            var place = Silence + i * speed;
            var at = (int)place;
            var share = (float)(place - at);
            softLeft += open * (sound[at * 2] + (sound[at * 2 + 2] - sound[at * 2]) * share - softLeft);
            softRight += open * (sound[at * 2 + 1] + (sound[at * 2 + 3] - sound[at * 2 + 1]) * share - softRight);
            var damper = i < held ? 1 : MathF.Pow(1 - (i - held) / (float)(frames - held), 2);
            room[i * 2] += softLeft * damper * left;
            room[i * 2 + 1] += softRight * damper * right;
        }
    }

    float[] RecordingOf(int semitones)
    {
        lock (recordings)
        {
            if (!recordings.TryGetValue(semitones, out var known) || !known.TryGetTarget(out var recording))
                recordings[semitones] = new(recording = Read(semitones));

            return recording;
        }
    }

    float[] Read(int semitones)
    {
        using var reader = new VorbisReader(Path.Combine(folder, $"{names[semitones / 3 % 4]}{semitones / 12 - 1}v10.ogg"));
        var samples = new float[Math.Min(Tape.FrameAt(LongestRing), (int)reader.TotalSamples) * 2];
        for (int at = 0, count; at < samples.Length && (count = reader.ReadSamples(samples, at, samples.Length - at)) > 0;)
            at += count;

        var loudness = LoudnessOfMiddleC - (semitones - MiddleC) * FallsPerSemitone;
        var gain = (float)Math.Pow(10, (loudness - Loudness.Of(samples, moment: 1)) / 20);
        foreach (ref var sample in samples.AsSpan())
            sample *= gain;

        return samples;
    }
}
