namespace Petalwheel.Engine;

/// <summary>How a sound is made. Reading it is quick and tells its length; making it takes longer and can be done on any thread.</summary>
abstract class SoundRecipe
{
    public double Length { get; protected set; }
    public double LoopStart { get; protected set; }
    public double LoopEnd { get; protected set; }
    public double Variation { get; protected set; }

    /// <summary>How loud it is, in decibels as ears weigh them.</summary>
    public double Volume { get; protected set; }

    public abstract Tape Make();
}
