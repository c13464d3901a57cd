namespace Petalwheel.Engine;

/// <summary>A component that moves by itself while it can be seen.</summary>
interface IAnimated
{
    void Advance(double seconds);
}

/// <summary>Everything that moves by itself, in the order in which it appeared.</summary>
sealed class Animations(Clocks clocks)
{
    readonly List<IAnimated> running = [];
    int next;

    public void Add(IAnimated thing) => running.Add(thing);

    public void Remove(IAnimated thing)
    {
        if (running.IndexOf(thing) is not (>= 0 and var at))
            return;

        running.RemoveAt(at);
        if (at < next)
            next--;
    }

    public void Advance()
    {
        for (next = 0; next < running.Count;)
        {
            var thing = running[next++];
            try
            {
                thing.Advance(clocks.GameStep);
            }
            catch (Exception error)
            {
                Log.Exception(error, thing as EngineObject);
            }
        }
    }
}
