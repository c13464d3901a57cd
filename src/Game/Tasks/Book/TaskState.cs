namespace Petalwheel.Tasks;

/// <summary>What the right end of a task's row shows.</summary>
public enum TaskState
{
    /// <summary>It can be begun, and is done at once.</summary>
    Start_NoTimeBack,

    /// <summary>It can be begun, and takes its time.</summary>
    Start_TimeBack,

    /// <summary>It is being built: the time left.</summary>
    Run_TimeBack,

    /// <summary>It waits to be ended.</summary>
    Complete,

    /// <summary>The stars that were paid leave.</summary>
    Fly,

    /// <summary>The tick of what is done.</summary>
    Gou,

    /// <summary>There is no task.</summary>
    ComingSoon,
}
