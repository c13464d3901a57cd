namespace Petalwheel.Core;

/// <summary>A manager that stands in a scene. The first one to wake stays, through all scenes; a later one removes its whole object.</summary>
public abstract class S_MonoSingleton<T> : Component where T : S_MonoSingleton<T>
{
    static T? instance;

    static S_MonoSingleton() => Managers.Forgotten += static () => instance = null;

    /// <summary>The registered manager; none before its scene has woken it.</summary>
    public static T Instance => instance.Existing()!;

    protected virtual void Initialize()
    {
    }

    protected sealed override void OnCreated()
    {
        if (instance.Exists() && instance != this)
        {
            Object.Destroy();
            return;
        }

        Loop.Scenes.Keep(Object);
        instance = (T)this;
        Initialize();
    }

    protected override void OnDestroyed()
    {
        if (instance == this)
            instance = null;
    }
}
