namespace Petalwheel.Engine;

public enum SceneMode { InPlaceOfTheOthers, Added }

/// <summary>Objects that come and go together.</summary>
public sealed class Scene(string name)
{
    public string Name => name;

    /// <summary>What stands at the top, in drawing order.</summary>
    public IReadOnlyList<SceneObject> Roots => RootList;

    internal List<SceneObject> RootList { get; } = [];
}

/// <summary>The loaded scenes, in the order in which they came.</summary>
public sealed class Scenes
{
    readonly GameLoop loop;
    readonly List<Scene> loaded = [];
    readonly Scene kept = new("Kept");

    internal Scenes(GameLoop owner)
    {
        loop = owner;
        Current = new Scene("");
        loaded.Add(Current);
    }

    /// <summary>Makes the objects of a scene by its name, or returns false when there is none of that name.</summary>
    public Func<string, bool> Build { get; set; } = _ => false;

    /// <summary>New objects without a parent come to stand here.</summary>
    public Scene Current { get; set; }

    public IReadOnlyList<Scene> All => loaded;

    /// <summary>The change that is under way, if any.</summary>
    public SceneLoad? Loading { get; private set; }

    public Scene? Find(string name) => loaded.Find(scene => scene.Name == name);

    /// <summary>Keeps an object through all changes of scene.</summary>
    public void Keep(SceneObject thing)
    {
        thing.SetParent(null);
        Move(thing, kept);
    }

    /// <summary>Loads a scene in the next frame. A second change during a running one is refused.</summary>
    public SceneLoad Load(string name, SceneMode mode = SceneMode.InPlaceOfTheOthers)
    {
        if (Loading is { IsDone: false })
        {
            Log.Error($"Scene {name} was asked for while {Loading.Name} was still loading.");
            return new SceneLoad(name) { IsDone = true };
        }

        var load = Loading = new SceneLoad(name);
        loop.Routines.NextFrame(() => Finish(load, mode));
        return load;
    }

    public void Unload(string name)
    {
        if (Find(name) is not { } scene)
            return;

        if (loaded.Count == 1)
            loaded.Add(new Scene(""));

        // What its things leave behind as they go comes to stand elsewhere.
        if (Current == scene)
            Current = loaded.FindLast(other => other != scene)!;

        TakeApart(scene);
    }

    /// <summary>Every object at the top of a scene, kept ones first.</summary>
    public IEnumerable<SceneObject> Everything() => kept.Roots.Concat(loaded.SelectMany(scene => scene.Roots));

    /// <summary>The object at "/Root/A/B" in any scene, switched off ones too.</summary>
    public SceneObject? Find(string path, bool inactiveToo)
    {
        var names = path.TrimStart('/');
        var cut = names.IndexOf('/');
        foreach (var root in Everything())
        {
            if (!root.IsAlive || !names.AsSpan(0, cut < 0 ? names.Length : cut).SequenceEqual(root.Name))
                continue;

            var found = cut < 0 ? root : root.Child(names[(cut + 1)..]);
            if (found is not null && (inactiveToo || found.IsActiveInTree))
                return found;
        }

        return null;
    }

    public IEnumerable<SceneObject> WithTag(string tag) => Everything().SelectMany(Below).Where(thing => thing.IsActiveInTree && thing.Tag == tag);

    internal void AddRoot(SceneObject thing)
    {
        AddRootBare(thing);
        thing.RefreshActivity();
    }

    internal void AddRootBare(SceneObject thing)
    {
        thing.Scene = Current;
        Current.RootList.Add(thing);
    }

    internal void Clear()
    {
        foreach (var thing in Everything().ToArray())
            thing.Destroy();
    }

    static IEnumerable<SceneObject> Below(SceneObject thing) => thing.Children.SelectMany(Below).Prepend(thing);

    static void Move(SceneObject thing, Scene scene)
    {
        thing.Scene?.RootList.Remove(thing);
        thing.Scene = scene;
        scene.RootList.Add(thing);
    }

    void Finish(SceneLoad load, SceneMode mode)
    {
        var before = loaded.ToArray();
        var scene = new Scene(load.Name);
        loaded.Add(scene);
        var formerly = Current;
        Current = scene;
        var isBuilt = false;
        GameLoop.Guard(null, () => isBuilt = Build(load.Name));
        if (!isBuilt)
        {
            Log.Error($"There is no scene {load.Name}.");
            Current = formerly;
            TakeApart(scene);
            load.IsDone = true;
            return;
        }

        if (mode == SceneMode.InPlaceOfTheOthers)
            Array.ForEach(before, TakeApart);
        else
            Current = formerly;

        load.IsDone = true;
    }

    void TakeApart(Scene scene)
    {
        foreach (var root in scene.Roots.ToArray())
            root.DestroyNow();

        loaded.Remove(scene);
    }
}

/// <summary>A scene on its way.</summary>
public sealed class SceneLoad(string name) : IWaitable
{
    public string Name => name;
    public bool IsDone { get; internal set; }
}
