namespace Petalwheel.Core;

/// <summary>A manager that comes into being when it is first asked for, on an object of its own that outlives all scenes.</summary>
public abstract class D_MonoSingleton<T> : Component where T : D_MonoSingleton<T>, new()
{
    static readonly LoopLocal<T?> instance = new();

    public static T Instance
    {
        get
        {
            ref var known = ref instance.Value;
            if (known.Exists() || (known is not null && GameLoop.Current.App.HasQuit))
                return known;

            var holder = new SceneObject("MonoSingleton:" + typeof(T).FullName);
            holder.Loop.Scenes.Keep(holder);
            known = new T();
            holder.Add(known);
            return known;
        }
    }

    /// <summary>The manager if it has been asked for before; asking does not create it.</summary>
    public static T? Existing => instance.Value.Existing();

    protected virtual void Initialize()
    {
    }

    protected sealed override void OnCreated() => Initialize();
}
