/*
 * Adds filtered noise to the tape, with a separate filter and separate random draws for each side,
 * its pitch sliding with the note.
 */
namespace Petalwheel.Engine;

/// <summary>Noise around a pitch: wind, paper, a brush, a tap.</summary>
sealed class Breeze : Timbre
{
    /// <summary>
    /// Shares of the note, not seconds: one of 2 seconds swells for 0.3 and fades over its last
    /// 0.8.
    /// </summary>
    const double Attack = 0.15, Release = 0.4;
    const double Width = 0.9;

    public override void Play(in Note note, Tape tape)
    {
        var frames = Tape.FrameAt(note.Length);
        var room = tape.At(Tape.FrameAt(note.At), frames);
        var random = new Random(1);
        var (gainLeft, gainRight) = note.Gains;
        var (lowLeft, bandLeft, lowRight, bandRight) = (0.0, 0.0, 0.0, 0.0);
        for (var i = 0; i < frames; i++)
        {
            var share = i / (double)frames;
            // Capped at a fifth of the sample rate, where turn is about 1.18; towards 2 the filter
            // would run away.
            var turn = 2 * Math.Sin(Math.PI * Math.Min(0.2, (note.Pitch + note.Slide * share).Hertz / Tape.Rate));
            Filter(ref lowLeft, ref bandLeft, turn);
            Filter(ref lowRight, ref bandRight, turn);
            var volume = (float)(Math.Min(1, share / Attack) * Math.Min(1, (1 - share) / Release));
            room[i * 2] += (float)bandLeft * volume * gainLeft;
            room[i * 2 + 1] += (float)bandRight * volume * gainRight;
        }

        void Filter(ref double low, ref double band, double turn)
        {
            low += turn * band;
            band += turn * (random.NextDouble() * 2 - 1 - low - Width * band);
        }
    }
}
