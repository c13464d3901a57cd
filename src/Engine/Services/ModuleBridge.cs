using System.Reflection;

namespace Petalwheel.Engine;

/// <summary>The window in which the game runs, as modules want to be shown it.</summary>
public sealed class ModuleActivity;

/// <summary>
/// The door to the modules that a platform brings along: advertising, login, attribution, support. On a desktop there are none,
/// so each is played by a plain object of our own, added under the name of the class it stands for.
/// Modules answer on threads of their own; only messages to named objects come to the main thread by themselves.
/// </summary>
public sealed class ModuleBridge
{
    readonly GameLoop loop;
    readonly Dictionary<string, object> classes = [];
    readonly CallbackQueue messages = new();
    readonly Queue<Action> away = new();
    bool worksAway;

    internal ModuleBridge(GameLoop owner) => loop = owner;

    public ModuleActivity CurrentActivity { get; } = new();

    /// <summary>Lets an object play a class: its public methods are the class's own, static ones included.</summary>
    public void Add(string className, object standIn) => classes[className] = standIn;

    public bool Has(string className) => classes.ContainsKey(className);

    public ModuleObject Class(string name) =>
        new(classes.GetValueOrDefault(name) ?? throw new ModuleException($"There is no module class {name}."), name);

    /// <summary>For stand-ins: does something on a thread that is not the game's, one thing after the other.</summary>
    public void RunAway(Action work)
    {
        lock (away)
        {
            away.Enqueue(work);
            if (worksAway)
                return;

            worksAway = true;
        }

        new Thread(WorkAway) { IsBackground = true, Name = "Modules" }.Start();
    }

    /// <summary>Waits until the modules have done what they were at.</summary>
    public void WaitForModules()
    {
        lock (away)
        {
            while (worksAway)
                Monitor.Wait(away);
        }
    }

    /// <summary>From any thread: calls a method with one text on the components of the object of that name, on the main thread in a later frame.</summary>
    public void SendMessage(string objectName, string operation, string text) => messages.Add(() => Deliver(objectName, operation, text));

    internal void Drain() => messages.Drain();

    void WorkAway()
    {
        while (true)
        {
            Action? work;
            lock (away)
            {
                if (!away.TryDequeue(out work))
                {
                    worksAway = false;
                    Monitor.PulseAll(away);
                    return;
                }
            }

            GameLoop.Guard(null, work);
        }
    }

    void Deliver(string objectName, string operation, string text)
    {
        var heard = false;
        foreach (var component in loop.Scenes.Find(objectName, inactiveToo: true)?.AllComponents().ToArray() ?? [])
        {
            var method = component.GetType().GetMethod(operation, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, [typeof(string)]);
            if (method is null)
                continue;

            heard = true;
            GameLoop.Guard(component, () => method.Invoke(component, BindingFlags.DoNotWrapExceptions, null, [text], null));
        }

        if (!heard)
            Log.Error($"Nobody hears the message {operation} to {objectName}.");
    }
}
