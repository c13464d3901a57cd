namespace Petalwheel.Core;

/// <summary>A manager that stands in a scene. The first one to wake stays, through all scenes; a later one removes its whole object.</summary>
public abstract class S_MonoSingleton<T> : Component where T : S_MonoSingleton<T>
{
    static T? _instance;

    static S_MonoSingleton() => Managers.Forgotten += static () => _instance = null;

    /// <summary>The registered manager; none before its scene has woken it.</summary>
    public static T Instance => _instance.Existing()!;

    protected virtual void Initialize()
    {
    }

    protected sealed override void OnCreated()
    {
        if (_instance.Exists() && _instance != this)
        {
            Object.Destroy();
            return;
        }

        Loop.Scenes.Keep(Object);
        _instance = (T)this;
        Initialize();
    }

    protected override void OnDestroyed()
    {
        if (_instance == this)
            _instance = null;
    }
}
