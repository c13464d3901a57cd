/*
 * Adds three detuned sawtooth waves to the tape for each note, spread from left to right, each
 * softened by its own filter and shaped by the same swell and fade; the note's slide is not
 * followed.
 */
namespace Petalwheel.Engine;

/// <summary>A few violins in the background: slightly different sawtooth waves, softened.</summary>
sealed class BowedStrings : Timbre
{
    const double Attack = 0.35, Release = 0.5;
    const double Softness = 2200;
    static readonly (double Detune, float Side)[] players = [(-0.07, -0.7f), (0.01, 0), (0.08, 0.7f)];

    public override void Play(in Note note, Tape tape)
    {
        var frames = Tape.FrameAt(note.Length + Release);
        var room = tape.At(Tape.FrameAt(note.At), frames);
        foreach (var (detune, side) in players)
        {
            var step = (note.Pitch + detune).Hertz / Tape.Rate;
            // Beyond -1 or 1, Gains would take the root of a negative number: a note at 0.5 would
            // put the last player at 1.2.
            var (left, right) = (note with { Side = Math.Clamp(note.Side + side, -1, 1) }).Gains;
            var (phase, low, lower) = (detune * 3 + 0.5, 0.0, 0.0);
            var open = 1 - Math.Exp(-Math.Tau * Softness / Tape.Rate);
            for (var i = 0; i < frames; i++)
            {
                phase += step;
                if (phase >= 1)
                    phase -= 1;

                // Two equal low-passes in a row cut the highs more steeply than one.
                low += open * (Saw(phase, step) - low);
                lower += open * (low - lower);
                var seconds = i / (double)Tape.Rate;
                var volume = Math.Min(1, seconds / Attack) * Math.Min(1, (frames - i) / (Release * Tape.Rate)) * 0.6;
                room[i * 2] += (float)(lower * volume * left);
                room[i * 2 + 1] += (float)(lower * volume * right);
            }
        }
    }

    /// <summary>A sawtooth whose jump is rounded, or it would whistle.</summary>
    static double Saw(double phase, double step)
    {
        var value = 2 * phase - 1;
        // Within one step of the jump both ends are bent towards 0: at phase 0, -1 + 1 = 0, and
        // just below 1, 1 - 1 = 0.
        if (phase < step)
            return value + Round(phase / step);

        return phase > 1 - step ? value - Round((1 - phase) / step) : value;

        static double Round(double distance) => (1 - distance) * (1 - distance);
    }
}
