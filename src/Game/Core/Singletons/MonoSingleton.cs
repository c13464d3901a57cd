namespace Petalwheel.Core;

/// <summary>A manager that is looked for in the scenes and made only when none is there.</summary>
public abstract class MonoSingleton<T> : Component where T : MonoSingleton<T>, new()
{
    static T? m_Instance;

    static MonoSingleton() => Managers.Forgotten += static () => m_Instance = null;

    public static T instance
    {
        get
        {
            m_Instance = m_Instance.Existing() ?? Find();
            if (m_Instance is not null)
                return m_Instance;

            m_Instance = new SceneObject("Singleton of " + typeof(T).FullName).Add<T>();
            m_Instance.Init();
            return m_Instance;
        }
    }

    /// <summary>Only for an instance that was made here, not for one found in a scene.</summary>
    protected virtual void Init()
    {
    }

    protected override void OnCreated() => m_Instance = m_Instance.Existing() ?? (T)this;

    protected override void OnQuit() => m_Instance = null;

    static T? Find() => GameLoop.Current.Scenes.Everything().Select(root => root.GetBelow<T>()).FirstOrDefault(found => found is not null);
}
