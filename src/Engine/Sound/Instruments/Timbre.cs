/*
 * Sets what an instrument must offer and holds the table of ready-made ones, looked up by name
 * through Find. The recorded Piano is a Timbre too but is not in the table, as it needs a folder;
 * Sounds constructs it and hands it to each Score.
 */
namespace Petalwheel.Engine;

/// <summary>What makes the sound of a note: an instrument of the synthesiser.</summary>
abstract class Timbre
{
    /// <summary>
    /// Built once and shared by all who ask for the same name, so anything an instrument stored
    /// while playing one note would carry over to the next.
    /// </summary>
    static readonly Dictionary<string, Timbre> all = new()
    {
        ["wood"] = new Overtones { Parts = [(1, 1, 1), (3.93, 0.3, 0.3), (9.6, 0.1, 0.12)], Ring = 0.3 },
        ["harp"] = new Overtones { Parts = [(1, 1, 1), (2, 0.5, 0.75), (3, 0.26, 0.55), (4, 0.14, 0.42), (5, 0.08, 0.34), (6, 0.04, 0.28)], Ring = 0.9 },
        ["bell"] = new Overtones { Parts = [(1, 1, 1), (2.76, 0.3, 0.5), (5.4, 0.14, 0.28), (8.93, 0.05, 0.18)], Ring = 1.1 },
        ["box"] = new Overtones { Parts = [(1, 1, 1), (2, 0.12, 0.9), (4.1, 0.16, 0.3), (6.27, 0.1, 0.16)], Ring = 0.8 },
        ["glass"] = new Overtones { Parts = [(1, 1, 1), (2.32, 0.22, 0.7), (4.25, 0.1, 0.4)], Ring = 1.4, Attack = 0.012 },
        ["sine"] = new Overtones { Parts = [(1, 1, 1)], Attack = 0.004, Release = 0.03 },
        ["reed"] = new Overtones { Parts = [(1, 1, 1), (3, 0.3, 1), (5, 0.12, 1), (7, 0.05, 1)], Attack = 0.01, Release = 0.05 },
        ["flute"] = new Overtones { Parts = [(1, 1, 1), (2, 0.24, 1), (3, 0.1, 1), (4, 0.03, 1)], Attack = 0.06, Release = 0.12, Vibrato = 0.18 },
        ["strings"] = new BowedStrings(),
        ["noise"] = new Breeze(),
        ["oo"] = new SungVowels("u"),
        ["wah"] = new SungVowels("ua"),
        ["wow"] = new SungVowels("uau"),
        ["yeah"] = new SungVowels("ie"),
        ["hey"] = new SungVowels("ei"),
        ["ooh"] = new SungVowels("ou"),
    };

    public static IEnumerable<string> Names => all.Keys;

    /// <summary>
    /// Names match by exact case; an unknown one gives null instead of throwing.
    /// </summary>
    public static Timbre? Find(string name) => all.GetValueOrDefault(name);

    /// <summary>How long a note sounds, with what rings on when it is let go.</summary>
    public virtual double SecondsOf(in Note note) => note.Length;

    /// <summary>
    /// Piano adds to what the tape holds, so overlapping notes sum; assigning instead would erase
    /// notes played earlier.
    /// </summary>
    public abstract void Play(in Note note, Tape tape);
}
