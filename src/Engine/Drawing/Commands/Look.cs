namespace Petalwheel.Engine;

/// <summary>
/// How the colours of what is drawn are changed. Tint, grey, flash and glow cost nothing: things with and without them share a batch.
/// </summary>
public sealed class Look(string name)
{
    readonly Dictionary<string, float> numbers = [];
    readonly Dictionary<string, Sprite?> pictures = [];

    public string Name { get; } = name;

    /// <summary>Multiplied with the colours; below 1 it darkens.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>0 leaves the colours, 1 takes them away.</summary>
    public float Grey { get; set; }

    /// <summary>0 leaves the colours, 1 is white.</summary>
    public float Flash { get; set; }

    /// <summary>0 covers what lies below, 1 adds its light to it.</summary>
    public float Glow { get; set; }

    /// <summary>It dims what lies below by its own colours instead of covering it.</summary>
    public bool Multiplies { get; init; }

    /// <summary>A band of light that runs over the picture.</summary>
    public LightSweep? Sweep { get; set; }

    /// <summary>Leaves a round hole in the middle of a picture, told in halves of its height; 0 leaves none.</summary>
    public float Hole { get; set; }

    /// <summary>A number by the name that data and scripts use for it. Known names change the look; others are kept for whoever asks.</summary>
    public float this[string key]
    {
        get => numbers.GetValueOrDefault(key);
        set
        {
            numbers[key] = value;
            switch (key)
            {
                case "_BlinkFactor":
                    const float brightest = 0.3f;
                    Flash = value * brightest;
                    break;
                case "_Weight":
                    Tint = Color.Between(Color.White, Looks.Moonlight, value);
                    Grey = value * Looks.MoonGrey;
                    break;
                case "_Radius":
                    Hole = value;
                    break;
                case "_LightPower" or "_LightDuration" or "_LightInterval" or "_LightAngle" or "_LightScale" or "_DirFactor":
                    (Sweep ??= new LightSweep()).Set(key, value);
                    break;
            }
        }
    }

    /// <summary>The one who wears it alone and may change it.</summary>
    internal EngineObject? Owner { get; init; }

    /// <summary>Whether it has such a number or picture.</summary>
    public bool Has(string key) => numbers.ContainsKey(key) || pictures.ContainsKey(key);

    /// <summary>A second picture by the name that data use for it; none unless it was set.</summary>
    public Sprite? PictureOf(string key) => pictures.GetValueOrDefault(key);

    public void SetPicture(string key, Sprite? picture) => pictures[key] = picture;

    /// <summary>A look of one's own that starts like this one.</summary>
    public Look Copy() => CopyFor(null);

    internal Look CopyFor(EngineObject? owner)
    {
        var copy = new Look(Name) { Owner = owner, Tint = Tint, Grey = Grey, Flash = Flash, Glow = Glow, Multiplies = Multiplies, Sweep = Sweep?.Copy(), Hole = Hole };
        foreach (var (key, value) in numbers)
            copy.numbers[key] = value;

        foreach (var (key, picture) in pictures)
            copy.pictures[key] = picture;

        return copy;
    }

    public override string ToString() => Name;
}
