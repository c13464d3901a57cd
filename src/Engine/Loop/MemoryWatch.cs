namespace Petalwheel.Engine;

/// <summary>Finds the steps of a frame that take memory. Switched off, it costs a look at one flag.</summary>
public sealed class MemoryWatch
{
    readonly Dictionary<(object Source, string Step), long> taken = [];
    long charged;

    public bool IsOn { get; set; }

    /// <summary>The steps that took memory, the greediest first: "/Level/Wheel (LetterWheel).Update: 24 bytes".</summary>
    public IEnumerable<string> Report =>
        taken.OrderByDescending(static step => step.Value).Select(static step => $"{Name(step.Key.Source)}{step.Key.Step}: {step.Value} bytes");

    internal MemoryMark Begin() => IsOn ? new MemoryMark(GC.GetAllocatedBytesForCurrentThread(), charged) : default;

    /// <summary>Charges a step with what it took itself, without the steps inside it.</summary>
    internal void End(MemoryMark mark, object source, string step = "")
    {
        if (mark == default)
            return;

        var own = GC.GetAllocatedBytesForCurrentThread() - mark.Before - (charged - mark.Charged);
        if (own > 0)
            taken[(source, step)] = taken.GetValueOrDefault((source, step)) + own;

        charged = mark.Charged + GC.GetAllocatedBytesForCurrentThread() - mark.Before;
    }

    static string Name(object source) => source switch
    {
        Delegate { Target: EngineObject owner } call => $"{owner}.{call.Method.Name}",
        Delegate call => $"{call.Method.DeclaringType?.Name}.{call.Method.Name}",
        Routine { Owner: { } owner } routine => $"{owner}.{routine.Name}",
        Routine routine => routine.Name,
        _ => source.ToString()!,
    };
}

/// <summary>What had been taken when a step began.</summary>
readonly record struct MemoryMark(long Before, long Charged);
