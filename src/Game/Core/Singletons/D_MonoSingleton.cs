namespace Petalwheel.Core;

/// <summary>A manager that comes into being when it is first asked for, on an object of its own that outlives all scenes.</summary>
public abstract class D_MonoSingleton<T> : Component where T : D_MonoSingleton<T>, new()
{
    static T? instance;

    static D_MonoSingleton() => Managers.Forgotten += static () => instance = null;

    public static T Instance
    {
        get
        {
            if (instance.Exists() || (instance is not null && GameLoop.Current.App.HasQuit))
                return instance;

            var holder = new SceneObject("MonoSingleton:" + typeof(T).FullName);
            holder.Loop.Scenes.Keep(holder);
            instance = new T();
            holder.Add(instance);
            return instance;
        }
    }

    /// <summary>The manager if it has been asked for before; asking does not create it.</summary>
    public static T? Existing => instance.Existing();

    protected virtual void Initialize()
    {
    }

    protected sealed override void OnCreated() => Initialize();
}
