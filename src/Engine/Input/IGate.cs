namespace Petalwheel.Engine;

/// <summary>Decides whether clicks reach its object and what is below it. When it is closed they are caught as before, and come to nothing.</summary>
public interface IGate
{
    bool IsOpen { get; }

    /// <summary>Whether all gates on an object and above it are open.</summary>
    static bool LeadsTo(SceneObject thing)
    {
        for (var next = thing; next is not null; next = next.Parent)
        {
            for (var i = 0; i < next.Components.Count; i++)
            {
                if (next.Components[i] is IGate { IsOpen: false } && next.Components[i].IsRunning)
                    return false;
            }
        }

        return true;
    }
}
