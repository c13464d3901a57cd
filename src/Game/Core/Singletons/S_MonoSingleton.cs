namespace Petalwheel.Core;

/// <summary>A manager that stands in a scene. The first one to wake stays, through all scenes; a later one removes its whole object.</summary>
public abstract class S_MonoSingleton<T> : Component where T : S_MonoSingleton<T>
{
    static readonly LoopLocal<T?> instance = new();

    /// <summary>The registered manager; none before its scene has woken it.</summary>
    public static T Instance => instance.Value.Existing()!;

    protected virtual void Initialize()
    {
    }

    protected sealed override void OnCreated()
    {
        if (instance.Value.Exists() && instance.Value != this)
        {
            Object.Destroy();
            return;
        }

        Loop.Scenes.Keep(Object);
        instance.Value = (T)this;
        Initialize();
    }

    protected override void OnDestroyed()
    {
        if (instance.Value == this)
            instance.Value = null;
    }
}
