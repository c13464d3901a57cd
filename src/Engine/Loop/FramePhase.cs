namespace Petalwheel.Engine;

/// <summary>The stations of a frame at which the engine's own services join in, in this order.</summary>
public enum FramePhase
{
    /// <summary>Keys, then pointer events in the order in which they came, then gestures.</summary>
    Input,

    /// <summary>After the per-frame steps of the components.</summary>
    Tweens,

    /// <summary>Routines and scheduled calls that are due.</summary>
    Routines,

    /// <summary>Motions, puppets, clips, emitters.</summary>
    Animation,

    /// <summary>After the late steps: layout and whatever else must be right before the picture is taken. Runs again after the end-of-frame waits.</summary>
    Settling,

    /// <summary>The draw list is written.</summary>
    Drawing,
}
