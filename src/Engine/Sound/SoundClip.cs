namespace Petalwheel.Engine;

/// <summary>A sound that can be played. Its length is known at once; its samples are made beside the frame when they are first needed.</summary>
public sealed class SoundClip
{
    readonly SoundRecipe recipe;

    internal SoundClip(string name, SoundRecipe recipe) => (Name, this.recipe) = (name, recipe);

    public string Name { get; }

    /// <summary>In seconds, played once.</summary>
    public double Length => recipe.Length;

    /// <summary>Where a loop goes on after its end, and where that end is, in seconds.</summary>
    public double LoopStart => recipe.LoopStart;
    public double LoopEnd => recipe.LoopEnd;

    /// <summary>How much each play may differ in pitch, in semitones: twenty equal taps would tire.</summary>
    public double Variation => recipe.Variation;

    /// <summary>How loud it is, in decibels as ears weigh them.</summary>
    public double Volume => recipe.Volume;

    internal SoundRecipe Recipe => recipe;

    /// <summary>Left and right in turn; null until they are made.</summary>
    internal short[]? Samples { get; set; }

    /// <summary>The samples, made at once if need be: for tools and tests. Left and right in turn.</summary>
    public ReadOnlySpan<short> Make() => Samples ??= recipe.Make().ToShorts();

    public override string ToString() => Name;
}
