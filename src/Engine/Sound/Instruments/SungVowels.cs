/*
 * Sets up 24 overtones of falling strength and, in LevelAt, weighs each by how near its frequency
 * lies to the resonances of the vowels being sung.
 */
namespace Petalwheel.Engine;

/// <summary>A voice that sings one vowel after the other on a note: the mouth makes some overtones loud and others soft.</summary>
sealed class SungVowels : Overtones
{
    /// <summary>
    /// Each letter given to the constructor needs an entry here; the lookup happens only in
    /// LevelAt, where a missing one throws.
    /// </summary>
    static readonly Dictionary<char, (double Hertz, double Width, double Level)[]> mouths = new()
    {
        ['a'] = [(850, 110, 1), (1220, 130, 0.6), (2810, 200, 0.16)],
        ['e'] = [(530, 90, 1), (1840, 150, 0.4), (2480, 200, 0.2)],
        ['i'] = [(310, 70, 1), (2300, 180, 0.26), (3000, 250, 0.16)],
        ['o'] = [(500, 90, 1), (900, 110, 0.55), (2600, 200, 0.08)],
        ['u'] = [(340, 80, 1), (800, 110, 0.25), (2400, 200, 0.05)],
    };

    readonly string vowels;

    public SungVowels(string vowels)
    {
        this.vowels = vowels;
        Parts = [.. Enumerable.Range(1, 24).Select(number => ((double)number, 1.0 / number, 1.0))];
        Attack = 0.04;
        Release = 0.15;
        Vibrato = 0.15;
    }

    protected override double LevelAt(int part, double hertz, double share)
    {
        // For "uau" a share of 0.75 gives place 1.5, so half 'a' and half the last 'u'. A single
        // vowel stays at place 0.
        var place = share * (vowels.Length - 1);
        var first = (int)place;
        var next = Math.Min(first + 1, vowels.Length - 1);
        return Through(vowels[first]) * (1 - place + first) + Through(vowels[next]) * (place - first);

        double Through(char vowel)
        {
            // This floor keeps overtones far from each resonance from vanishing; one a full width
            // off centre adds half of loud.
            var level = 0.02;
            foreach (var (center, width, loud) in mouths[vowel])
                level += loud / (1 + Math.Pow((hertz * Parts[part].Ratio - center) / width, 2));

            return level * Math.Pow(part + 1, -0.3);
        }
    }
}
