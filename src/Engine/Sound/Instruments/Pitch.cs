/*
 * Turns note names into semitone numbers and those into frequencies, where twelve semitones double
 * the hertz.
 */
namespace Petalwheel.Engine;

/// <summary>A tone by its name ("F#4", "Bb3"), counted in semitones; A4 is 69.</summary>
readonly record struct Pitch(double Semitones)
{
    public double Hertz => 440 * Math.Pow(2, (Semitones - 69) / 12);

    public static Pitch operator +(Pitch pitch, double semitones) => new(pitch.Semitones + semitones);

    public static bool TryParse(ReadOnlySpan<char> name, out Pitch pitch)
    {
        pitch = default;
        // The length is tested first, so an empty name never reaches name[^1], which would throw.
        if (name.Length is < 2 or > 3 || !char.IsAsciiDigit(name[^1]))
            return false;

        var step = name[0] switch { 'C' => 0, 'D' => 2, 'E' => 4, 'F' => 5, 'G' => 7, 'A' => 9, 'B' => 11, _ => -1 };
        var shift = name.Length == 2 ? 0 : name[1] switch { '#' => 1, 'b' => -1, _ => 99 };
        if (step < 0 || shift == 99)
            return false;

        // Octave -1 begins at 0, hence the + 1: "Bb3" gives 4 * 12 + 11 - 1 = 58.
        pitch = new Pitch((name[^1] - '0' + 1) * 12 + step + shift);
        return true;
    }
}
