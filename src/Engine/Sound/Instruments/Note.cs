namespace Petalwheel.Engine;

/// <summary>One note: when it begins and how long it is held, in seconds; how high, and how far it slides until it ends, in semitones.</summary>
/// <param name="Side">-1 is left, 1 is right.</param>
readonly record struct Note(double At, double Length, Pitch Pitch, double Slide, float Volume, float Side)
{
    public (float Left, float Right) Gains => (Volume * MathF.Sqrt((1 - Side) / 2), Volume * MathF.Sqrt((1 + Side) / 2));
}
