namespace Petalwheel.Core;

/// <summary>A manager that comes into being when it is first asked for, on an object of its own that outlives all scenes.</summary>
public abstract class D_MonoSingleton<T> : Component where T : D_MonoSingleton<T>, new()
{
    static T? _instance;

    static D_MonoSingleton() => Managers.Forgotten += static () => _instance = null;

    public static T Instance
    {
        get
        {
            if (_instance.Exists() || (_instance is not null && GameLoop.Current.App.HasQuit))
                return _instance;

            var holder = new SceneObject("MonoSingleton:" + typeof(T).FullName);
            holder.Loop.Scenes.Keep(holder);
            _instance = new T();
            holder.Add(_instance);
            return _instance;
        }
    }

    /// <summary>The manager if it has been asked for before; asking does not create it.</summary>
    public static T? Existing => _instance.Existing();

    protected virtual void Initialize()
    {
    }

    protected sealed override void OnCreated() => Initialize();
}
