using System.Buffers;

namespace Petalwheel.Engine;

/// <summary>A tone built of sines. Struck ones die away by themselves, the higher the sooner; the others last as long as they are held.</summary>
class Overtones : Timbre
{
    /// <summary>Pitch and loudness are followed in steps of so many samples.</summary>
    const int Step = 32;
    const double Highest = 16000;

    /// <summary>A struck tone that is let go rings on for as long again as it was held, but no longer than this.</summary>
    const double LongestRelease = 0.5;

    /// <summary>For each sine: how many times the pitch, how loud, and how long it rings beside the first.</summary>
    public (double Ratio, double Level, double Ring)[] Parts { get; init; } = [];

    /// <summary>Seconds until a struck A4 has faded to a third; 0 for tones that are held.</summary>
    public double Ring { get; init; }
    public double Attack { get; init; } = 0.002;
    public double Release { get; init; } = 0.12;

    /// <summary>In semitones.</summary>
    public double Vibrato { get; init; }

    public override double SecondsOf(in Note note)
    {
        var held = HeldOf(note);
        return held + (Ring > 0 ? Math.Clamp(held, Release, LongestRelease) : Release);
    }

    public override void Play(in Note note, Tape tape)
    {
        var hertz = note.Pitch.Hertz;
        var frames = Tape.FrameAt(SecondsOf(note));
        var mono = ArrayPool<float>.Shared.Rent(frames + Step);
        Array.Clear(mono);
        for (var i = 0; i < Parts.Length; i++)
        {
            if (Parts[i].Ratio * hertz < Highest)
                AddPart(mono.AsSpan(0, frames), i, note);
        }

        Write(mono.AsSpan(0, frames), note, Tape.FrameAt(HeldOf(note)), tape);
        ArrayPool<float>.Shared.Return(mono);
    }

    /// <summary>Low tones ring longer; 0 for those that are held.</summary>
    double RingOf(in Note note) => Ring * Math.Pow(440 / note.Pitch.Hertz, 0.5);

    /// <summary>A struck tone has died away after a time, however long it is held.</summary>
    double HeldOf(in Note note) => Ring > 0 ? Math.Min(note.Length, RingOf(note) * 6) : note.Length;

    /// <summary>How loud a part is after this share of the note.</summary>
    protected virtual double LevelAt(int part, double hertz, double share) => Parts[part].Level;

    /// <summary>A pointer that turns and shrinks; its height is the wave.</summary>
    void AddPart(Span<float> mono, int part, in Note note)
    {
        var (x, y) = (1.0, 0.0);
        var (hertz, held, ring) = (note.Pitch.Hertz, HeldOf(note), RingOf(note) * Parts[part].Ring);
        var fade = ring > 0 ? Math.Exp(-1 / (ring * Tape.Rate)) : 1;
        for (var start = 0; start < mono.Length; start += Step)
        {
            var share = start / (double)mono.Length;
            var seconds = start / (double)Tape.Rate;
            var bend = note.Slide * Math.Min(1, seconds / held) + Vibrato * Math.Min(1, seconds * 3) * Math.Sin(seconds * 33);
            var angle = Math.Tau * hertz * Parts[part].Ratio * Math.Pow(2, bend / 12) / Tape.Rate;
            var (turnX, turnY) = (Math.Cos(angle) * fade, Math.Sin(angle) * fade);
            var level = LevelAt(part, hertz, share);
            var end = Math.Min(start + Step, mono.Length);
            for (var i = start; i < end; i++)
            {
                mono[i] += (float)(y * level);
                (x, y) = (x * turnX - y * turnY, x * turnY + y * turnX);
            }
        }
    }

    void Write(ReadOnlySpan<float> mono, in Note note, int held, Tape tape)
    {
        var (left, right) = note.Gains;
        var room = tape.At(Tape.FrameAt(note.At), mono.Length);
        var attack = Math.Max(1, Tape.FrameAt(Attack));
        for (var i = 0; i < mono.Length; i++)
        {
            var volume = i < attack ? i / (float)attack : 1;
            if (i > held)
                volume *= 1 - (i - held) / (float)(mono.Length - held);

            room[i * 2] += mono[i] * volume * left;
            room[i * 2 + 1] += mono[i] * volume * right;
        }
    }
}
