namespace Petalwheel.Engine;

/// <summary>The walls around an instrument: what they send back is added to the sound.</summary>
static class Room
{
    /// <summary>Lengths of the ways that the sound takes, in samples without a common divisor.</summary>
    static readonly int[] ways = [1687, 1601, 2053, 2251, 1867, 2399];
    static readonly int[] blurs = [347, 113];
    const int OtherSide = 37;
    const float Damping = 0.35f;

    /// <param name="share">Of what is heard, how much comes from the walls.</param>
    /// <param name="fade">How much is left after one way there and back.</param>
    public static void AddTo(Tape tape, float share, float fade = 0.8f, double tail = 1.6)
    {
        var frames = tape.Frames + Tape.FrameAt(tail);
        var samples = tape.At(0, frames);
        var dry = samples.ToArray();
        for (var side = 0; side < 2; side++)
        {
            var walls = new float[frames];
            foreach (var way in ways)
            {
                var line = new float[way + side * OtherSide];
                var soft = 0f;
                for (int i = 0, at = 0; i < frames; i++, at = at + 1 == line.Length ? 0 : at + 1)
                {
                    var back = line[at];
                    soft = back + (soft - back) * Damping;
                    line[at] = (dry[i * 2] + dry[i * 2 + 1]) * 0.5f + soft * fade;
                    walls[i] += back;
                }
            }

            foreach (var blur in blurs)
                Blur(walls, blur + side * OtherSide);

            for (var i = 0; i < frames; i++)
                samples[i * 2 + side] = dry[i * 2 + side] * (1 - share * 0.5f) + walls[i] * share * 0.3f;
        }
    }

    static void Blur(float[] sound, int length)
    {
        var line = new float[length];
        for (int i = 0, at = 0; i < sound.Length; i++, at = at + 1 == length ? 0 : at + 1)
        {
            var back = line[at];
            line[at] = sound[i] + back * 0.5f;
            sound[i] = back - line[at] * 0.5f;
        }
    }
}
