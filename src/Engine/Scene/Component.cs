using System.Collections.Concurrent;
using System.Reflection;

namespace Petalwheel.Engine;

/// <summary>
/// Behaviour of a <see cref="SceneObject"/>. The engine calls the steps below, each guarded by itself: an error is logged and the rest goes on.
/// </summary>
public abstract class Component : EngineObject, IPlaced
{
    static readonly ConcurrentDictionary<Type, StepKind> stepsByType = new();

    SceneObject? thing;
    bool isEnabled = true, isBuried, hasRoutines;

    protected Component() => Steps = stepsByType.GetOrAdd(GetType(), FindSteps);

    /// <summary>The object that this belongs to.</summary>
    public SceneObject Object => thing!;
    public Place Place => thing!.Place;

    /// <summary>The object's rectangle on the canvas.</summary>
    public Box Box => thing!.Box;

    public GameLoop Loop => thing!.Loop;
    public Clocks Clocks => Loop.Clocks;

    /// <summary>Components with a lower order take their recurring steps first.</summary>
    public virtual int Order => 0;

    /// <summary>Whether it is switched on by itself, whatever its object is.</summary>
    public bool Enabled
    {
        get => isEnabled;
        set
        {
            if (thing is null)
            {
                isEnabled = value;
                return;
            }

            thing.Place.PartSwitching(this);
            isEnabled = value;
            Refresh();
        }
    }

    /// <summary>Switched on, on an object that is active in the tree.</summary>
    public bool IsRunning { get; private set; }

    /// <summary>Whatever its fields need was there. If not, the log says so, and it takes no step.</summary>
    public bool IsWhole { get; internal set; } = true;

    internal bool IsCreated { get; private set; }
    [NotCopied] internal bool HasStarted { get; set; }
    [NotCopied] internal long ActivationNumber { get; set; }
    internal StepKind Steps { get; }
    [NotCopied] internal StepKind ListedSteps { get; set; }

    /// <summary>Once, when all fields are filled and the object is there, before anything else.</summary>
    protected internal virtual void OnCreated()
    {
    }

    /// <summary>Each time it begins to run, inside the call that caused it.</summary>
    protected internal virtual void OnEnabled()
    {
    }

    protected internal virtual void OnDisabled()
    {
    }

    /// <summary>Once, before the first recurring step and before it is drawn.</summary>
    protected internal virtual void OnStarted()
    {
    }

    /// <summary>Every frame.</summary>
    protected internal virtual void Update()
    {
    }

    /// <summary>30 times a second, whatever the frame rate is.</summary>
    protected internal virtual void UpdateFixed()
    {
    }

    /// <summary>Every frame after all else has moved: for what follows something.</summary>
    protected internal virtual void UpdateLate()
    {
    }

    protected internal virtual void OnDestroyed()
    {
    }

    protected internal virtual void OnPause(bool paused)
    {
    }

    protected internal virtual void OnFocus(bool focused)
    {
    }

    protected internal virtual void OnQuit()
    {
    }

    /// <summary>Runs a routine that ends with this component. It begins at once, inside this call.</summary>
    public Routine Run(IEnumerator<Wait> body)
    {
        hasRoutines = true;
        return Loop.Routines.Start(body, this);
    }

    /// <summary>Stops every routine that this component runs.</summary>
    public void StopRoutines() => Loop.Routines.StopAll(this);

    public T? Get<T>() where T : class => thing!.Get<T>();

    public override string ToString() => $"{thing?.Path ?? "nowhere"} ({GetType().Name})";

    /// <summary>Takes this component off its object.</summary>
    public void Destroy()
    {
        if (!IsAlive || thing is null)
            return;

        if (IsRunning)
            Stop();

        IsAlive = false;
        thing.DropComponent(this);
        Bury();
    }

    internal void EnableBare(bool value) => isEnabled = value;

    internal void Attach(SceneObject owner) => thing = owner;

    internal void Create()
    {
        if (IsCreated || !IsAlive)
            return;

        IsCreated = true;
        if (IsWhole)
            Guarded(static component => component.OnCreated());
    }

    /// <returns>False if it was right already.</returns>
    internal bool Refresh()
    {
        var shouldRun = IsAlive && IsCreated && IsWhole && Enabled && thing!.IsActiveInTree;
        if (shouldRun == IsRunning)
            return false;

        if (!shouldRun)
        {
            Stop();
            return true;
        }

        IsRunning = true;
        Loop.Enlist(this);
        Guarded(static component => component.OnEnabled());
        return true;
    }

    internal void Die() => IsAlive = false;

    internal void Bury()
    {
        if (isBuried)
            return;

        isBuried = true;
        if (hasRoutines)
            StopRoutines();

        if (IsCreated && IsWhole)
            Guarded(static component => component.OnDestroyed());
    }

    void Stop()
    {
        IsRunning = false;
        Guarded(static component => component.OnDisabled());
    }

    void Guarded(Action<Component> step)
    {
        try
        {
            step(this);
        }
        catch (Exception error)
        {
            Log.Exception(error, this);
        }
    }

    static StepKind FindSteps(Type type)
    {
        return Has(nameof(Update), StepKind.Update) | Has(nameof(UpdateFixed), StepKind.Fixed) | Has(nameof(UpdateLate), StepKind.Late);

        StepKind Has(string step, StepKind kind) =>
            type.GetMethod(step, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, [])!.DeclaringType == typeof(Component) ? StepKind.None : kind;
    }
}
