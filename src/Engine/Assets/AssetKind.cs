namespace Petalwheel.Engine;

/// <summary>What a file of the game's content is, told by its ending.</summary>
public enum AssetKind
{
    /// <summary>.xml: a screen, a room, an effect, a cutscene.</summary>
    Template,

    /// <summary>.svg, .webp, .png</summary>
    Sprite,

    /// <summary>.synth: an effect. .score: a piece of music.</summary>
    Sound,

    /// <summary>.motion</summary>
    Motion,

    /// <summary>.puppet</summary>
    Puppet,

    /// <summary>.json</summary>
    Data,

    /// <summary>.txt, .tsv, .csv</summary>
    Text,
}
