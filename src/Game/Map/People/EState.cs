namespace Petalwheel.Map;

/// <summary>What somebody in the villa is doing.</summary>
public enum EState
{
    None,

    /// <summary>Free, and off again with the next frame.</summary>
    ReadyIdle,

    /// <summary>Choosing where to go.</summary>
    Idle,
    Walk,

    /// <summary>Busy at one of the places.</summary>
    Arrived,

    /// <summary>In a cutscene.</summary>
    Talk,

    /// <summary>Stands still until somebody lets go.</summary>
    Freeze,
}
