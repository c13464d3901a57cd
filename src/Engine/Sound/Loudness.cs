namespace Petalwheel.Engine;

/// <summary>How loud a sound seems: the energy of its loudest moment, as ears weigh it.</summary>
public static class Loudness
{
    const float Ceiling = 0.95f;

    /// <summary>In decibels below the loudest possible tone.</summary>
    /// <param name="moment">Seconds that are heard as one: 0.15 for effects, since ears add up so much; a phrase for music.</param>
    public static double Of(ReadOnlySpan<float> samples, double moment)
    {
        var (loudest, sum) = (0.0, 0.0);
        var window = Tape.FrameAt(moment) * 2;
        var energies = new double[samples.Length];
        Span<double> low = stackalloc double[2], previous = stackalloc double[2];
        for (var i = 0; i < samples.Length; i++)
        {
            // Deep tones count less, high ones more.
            low[i & 1] += (samples[i] - low[i & 1]) * 0.02;
            var heard = samples[i] - low[i & 1] + (samples[i] - previous[i & 1]) * 0.5;
            previous[i & 1] = samples[i];
            energies[i] = heard * heard;
            sum += energies[i] - (i >= window ? energies[i - window] : 0);
            loudest = Math.Max(loudest, sum);
        }

        return 10 * Math.Log10(loudest / window + 1e-12);
    }

    /// <summary>Makes a sound as loud as the others, as far as it fits.</summary>
    internal static void Bring(Tape tape, double to, double moment)
    {
        var gain = Math.Pow(10, (to - Of(tape.Samples, moment)) / 20);
        var peak = 0f;
        foreach (var sample in tape.Samples)
            peak = MathF.Max(peak, MathF.Abs(sample));

        tape.Scale((float)Math.Min(gain, Ceiling / Math.Max(peak, 1e-6f)));
    }
}
