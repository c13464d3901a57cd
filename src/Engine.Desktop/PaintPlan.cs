using System.Numerics;

namespace Petalwheel.Engine.Desktop;

/// <summary>What one call to the graphics card draws, or, with no indices, the command of the list that changes where is drawn.</summary>
struct PaintStep
{
    public int Command;
    public Texture? Texture;
    public bool Multiplies;

    /// <summary>Something in it may be greyed or flash.</summary>
    public bool IsToned;
    public Vector4 Sweep;
    public int FirstVertex, FirstIndex, IndexCount;

    /// <summary>What it covers.</summary>
    public Area Area;

    // While the plan is made: the commands that go into it, linked in order.
    public int Head, Tail;

    public readonly bool Suits(in DrawCommand command) =>
        Texture == command.Texture && FirstVertex == command.FirstVertex && Multiplies == (command.Look?.Multiplies ?? false)
        && Sweep == default && command.Sweep == default;
}

/// <summary>
/// Puts together what can be drawn in one call, since calls are dear. A command may go back to an earlier call if it does not touch anything
/// that was drawn in between, so the picture stays the same: the cells of a board need one call and their letters another.
/// </summary>
sealed class PaintPlan
{
    const int MostStepsBack = 12, MostComparisons = 400;

    PaintStep[] steps = new PaintStep[256];
    int[] next = new int[512];
    ushort[] indices = new ushort[6144];
    int stepCount, indexCount, firstOpen;

    public ReadOnlySpan<PaintStep> Steps => steps.AsSpan(0, stepCount);
    public ReadOnlySpan<ushort> Indices => indices.AsSpan(0, indexCount);

    public void Make(DrawList list)
    {
        var commands = list.Commands;
        stepCount = indexCount = firstOpen = 0;
        if (next.Length < commands.Length)
            next = new int[commands.Length * 2];

        if (indices.Length < list.Indices.Length)
            indices = new ushort[list.Indices.Length * 2];

        for (var i = 0; i < commands.Length; i++)
        {
            ref readonly var command = ref commands[i];
            if (command.HasTriangles)
            {
                Join(commands, i);
                continue;
            }

            Close(list);
            ref var change = ref AddStep();
            (change.Command, change.IsToned, change.Area) = (i, true, command.Area);
            if (command.IndexCount > 0)
                (change.FirstVertex, change.FirstIndex, change.IndexCount) = (command.FirstVertex, Take(list, command), command.IndexCount);

            firstOpen = stepCount;
        }

        Close(list);
    }

    void Join(ReadOnlySpan<DrawCommand> commands, int index)
    {
        ref readonly var command = ref commands[index];
        next[index] = -1;
        var comparisons = 0;
        for (var i = stepCount - 1; i >= Math.Max(firstOpen, stepCount - MostStepsBack); i--)
        {
            ref var step = ref steps[i];
            if (step.Suits(command))
            {
                next[step.Tail] = index;
                step.Tail = index;
                step.Area = step.Area.Join(command.Area);
                step.IsToned |= IsToned(command);
                return;
            }

            if (step.Area.Meets(command.Area) && Covers(commands, step, command.Area, ref comparisons))
                break;
        }

        ref var added = ref AddStep();
        added.Command = added.Head = added.Tail = index;
        added.Texture = command.Texture;
        added.Multiplies = command.Look?.Multiplies ?? false;
        added.IsToned = IsToned(command);
        added.Sweep = command.Sweep;
        added.FirstVertex = command.FirstVertex;
        added.Area = command.Area;
    }

    static bool IsToned(in DrawCommand command) => command.Look is { Grey: > 0 } or { Flash: > 0 };

    /// <summary>Whether something in the step lies there; also true when it would take too long to find out.</summary>
    bool Covers(ReadOnlySpan<DrawCommand> commands, in PaintStep step, Area area, ref int comparisons)
    {
        for (var i = step.Head; i >= 0; i = next[i])
        {
            if (++comparisons > MostComparisons || commands[i].Area.Meets(area))
                return true;
        }

        return false;
    }

    /// <summary>Writes down the indices of the steps that nothing can join any more.</summary>
    void Close(DrawList list)
    {
        for (var i = firstOpen; i < stepCount; i++)
        {
            ref var step = ref steps[i];
            step.FirstIndex = indexCount;
            for (var command = step.Head; command >= 0; command = next[command])
                Take(list, list.Commands[command]);

            step.IndexCount = indexCount - step.FirstIndex;
        }
    }

    int Take(DrawList list, in DrawCommand command)
    {
        var first = indexCount;
        list.Indices.Slice(command.FirstIndex, command.IndexCount).CopyTo(indices.AsSpan(indexCount));
        indexCount += command.IndexCount;
        return first;
    }

    ref PaintStep AddStep()
    {
        if (stepCount == steps.Length)
            Array.Resize(ref steps, steps.Length * 2);

        ref var step = ref steps[stepCount++];
        step = default;
        return ref step;
    }
}
