namespace Petalwheel.Engine;

/// <summary>Sound that is being made: left and right in turn, 48,000 times a second. It grows as far as something is written.</summary>
sealed class Tape(double seconds)
{
    public const int Rate = 48000;

    float[] samples = new float[Math.Max(2, FrameAt(seconds) * 2)];

    public int Frames { get; private set; }

    public Span<float> Samples => samples.AsSpan(0, Frames * 2);

    public static int FrameAt(double seconds) => (int)Math.Round(seconds * Rate);

    /// <summary>Room to write in, from a moment on.</summary>
    public Span<float> At(int frame, int count)
    {
        Frames = Math.Max(Frames, frame + count);
        if (Frames * 2 > samples.Length)
            Array.Resize(ref samples, Math.Max(Frames * 2, samples.Length * 2));

        return samples.AsSpan(frame * 2, count * 2);
    }

    public void Cut(int frames) => Frames = Math.Min(Frames, frames);

    public void Scale(float by)
    {
        foreach (ref var sample in Samples)
            sample *= by;
    }

    /// <summary>As it is kept: half the memory, no loss that can be heard.</summary>
    public short[] ToShorts()
    {
        var shorts = new short[Frames * 2];
        for (var i = 0; i < shorts.Length; i++)
            shorts[i] = (short)MathF.Round(Math.Clamp(samples[i], -1, 1) * short.MaxValue);

        return shorts;
    }
}
