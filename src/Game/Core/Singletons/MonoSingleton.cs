namespace Petalwheel.Core;

/// <summary>A manager that is looked for in the scenes and made only when none is there.</summary>
public abstract class MonoSingleton<T> : Component where T : MonoSingleton<T>, new()
{
    static readonly LoopLocal<T?> single = new();

    public static T instance
    {
        get
        {
            ref var known = ref single.Value;
            known = known.Existing() ?? Find();
            if (known is not null)
                return known;

            known = new SceneObject("Singleton of " + typeof(T).FullName).Add<T>();
            known.Init();
            return known;
        }
    }

    /// <summary>Only for an instance that was made here, not for one found in a scene.</summary>
    protected virtual void Init()
    {
    }

    protected override void OnCreated() => single.Value = single.Value.Existing() ?? (T)this;

    protected override void OnQuit() => single.Value = null;

    static T? Find() => GameLoop.Current.Scenes.Everything().Select(root => root.GetBelow<T>()).FirstOrDefault(found => found is not null);
}
