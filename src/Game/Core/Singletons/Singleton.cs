namespace Petalwheel.Core;

/// <summary>A manager that is a plain object, made when it is first asked for.</summary>
public abstract class Singleton<T> where T : Singleton<T>, new()
{
    static readonly LoopLocal<T?> instance = new();

    public static T Instance => instance.Value ??= new T();

    /// <summary>Forgets the object; the next read makes a new one.</summary>
    public virtual void Destroy() => instance.Value = null;
}
