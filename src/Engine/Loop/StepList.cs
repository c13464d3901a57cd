/*
 * Runs one kind of recurring step over its components. Add marks a component in ListedSteps and
 * lets it wait; Run sorts the waiting ones in, steps through the list and drops those that have
 * stopped. Mark and list entry must change together, as the mark is what keeps a component from
 * being listed twice.
 */
namespace Petalwheel.Engine;

[Flags]
enum StepKind : byte { None = 0, Update = 1, Fixed = 2, Late = 4 }

/// <summary>The components that have one kind of recurring step, by their order, then by their first activation.</summary>
sealed class StepList(StepKind kind)
{
    readonly List<Component> running = [], arriving = [];
    readonly string name = kind switch
    {
        StepKind.Fixed => ".UpdateFixed",
        StepKind.Late => ".UpdateLate",
        _ => ".Update",
    };

    public void Add(Component component)
    {
        if ((component.Steps & kind) == 0 || (component.ListedSteps & kind) != 0)
            return;

        component.ListedSteps |= kind;
        // Waits for the next Run, so a step that adds components does not shift the list being
        // walked.
        arriving.Add(component);
    }

    public void Run(GameLoop loop)
    {
        TakeInArrivals();
        var kept = 0;
        for (var i = 0; i < running.Count; i++)
        {
            var component = running[i];
            if (!component.IsRunning)
            {
                component.ListedSteps &= ~kind;
                continue;
            }

            // Closes gaps in place: of A, B, C with B stopped, C moves to slot 1 and the last slot
            // is cut after the loop.
            running[kept++] = component;
            var mark = loop.Memory.Begin();
            Step(component);
            loop.Memory.End(mark, component, name);
        }

        running.RemoveRange(kept, running.Count - kept);
    }

    void Step(Component component)
    {
        try
        {
            switch (kind)
            {
                case StepKind.Update: component.Update(); break;
                case StepKind.Fixed: component.UpdateFixed(); break;
                case StepKind.Late: component.UpdateLate(); break;
            }
        }
        catch (Exception error)
        {
            Log.Exception(error, component);
        }
    }

    void TakeInArrivals()
    {
        foreach (var component in arriving)
        {
            var at = running.Count;
            // Searches from the back, so a newcomer with equal order and a higher activation
            // number lands behind its peers.
            while (at > 0 && Follows(running[at - 1], component))
                at--;

            running.Insert(at, component);
        }

        arriving.Clear();
    }

    static bool Follows(Component one, Component other) =>
        one.Order != other.Order ? one.Order > other.Order : one.ActivationNumber > other.ActivationNumber;
}
