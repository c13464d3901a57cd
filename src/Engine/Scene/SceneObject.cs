namespace Petalwheel.Engine;

/// <summary>
/// A thing in a scene: a name, a place, components and children. The order of siblings is the order of drawing on the canvas.
/// </summary>
public sealed class SceneObject : EngineObject, IPlaced
{
    readonly List<SceneObject> children = [];
    readonly List<Component> components = [];
    bool active = true, hasUncreated, isRemoved;

    /// <summary>Makes an object below another one, or at the top of the present scene. Below a rectangle it is a rectangle itself.</summary>
    public SceneObject(string name, SceneObject? parent = null, bool onCanvas = false) : this(name, onCanvas || parent?.Place is Box, GameLoop.Current)
    {
        if (parent.Exists())
            SetParent(parent, keepWorldPlace: false);
        else
            Loop.Scenes.AddRoot(this);
    }

    /// <summary>Makes an object that stands nowhere yet: the raw material of templates and copies.</summary>
    internal SceneObject(string name, bool onCanvas, GameLoop loop)
    {
        Name = name;
        Loop = loop;
        Place = onCanvas ? new Box(this) : new Place(this);
    }

    public GameLoop Loop { get; }
    public string Name { get; set; }
    public string Tag { get; set; } = "";
    public int RenderLayer { get; set; }
    public Place Place { get; }

    /// <summary>The rectangle on the canvas; only things on the canvas have one.</summary>
    public Box Box => Place as Box ?? throw new InvalidOperationException($"{Path} stands in the world and has no rectangle.");
    public bool IsOnCanvas => Place is Box;

    /// <summary>What it was copied from, if it is the root of such a copy.</summary>
    public Template? Template { get; internal set; }

    public SceneObject? Parent { get; private set; }

    /// <summary>In drawing order. One that was destroyed in this frame still stands among them.</summary>
    public IReadOnlyList<SceneObject> Children => children;
    public IReadOnlyList<Component> Components => components;

    /// <summary>Whether it is switched on by itself.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (!IsAlive || active == value)
                return;

            active = value;
            Parent?.Place.ChildrenChanged();
            RefreshActivity();
        }
    }

    /// <summary>Switched on, and everything above it too.</summary>
    public bool IsActiveInTree { get; private set; }

    /// <summary>How often it was switched off, by itself or with what lies above it.</summary>
    internal int TimesHidden { get; private set; }

    /// <summary>Its place among its siblings, as the order of drawing.</summary>
    public int Position
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            if (!IsAlive || Siblings is not { } siblings || !siblings.Remove(this))
                return;

            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            Parent?.Place.ChildrenChanged();
        }
    }

    /// <summary>Names from the root on: "/Root/A/B".</summary>
    public string Path => (Parent?.Path ?? "") + "/" + Name;

    /// <summary>The scene at whose top it stands; none below another object, and none for the raw material of templates.</summary>
    internal Scene? Scene { get; set; }

    List<SceneObject>? Siblings => Parent?.children ?? Scene?.RootList;

    public override string ToString() => Path;

    public void MoveToFront() => Position = int.MaxValue;

    public void MoveToBack() => Position = 0;

    public T Add<T>() where T : Component, new() => (T)Add(new T());

    /// <summary>Takes in a new component. Its creation step runs inside this call.</summary>
    public Component Add(Component component)
    {
        if (!IsAlive)
            return component;

        AddBare(component);
        component.Create();
        component.Refresh();
        return component;
    }

    /// <summary>The first component of this kind; derived ones and interfaces count.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
        {
            if (component is T found && component.IsAlive)
                return found;
        }

        return null;
    }

    public Component? Get(Type type) => components.Find(component => component.IsAlive && type.IsInstanceOfType(component));

    /// <summary>The first component whose class has this name.</summary>
    public Component? Get(string typeName) => components.Find(component => component.IsAlive && component.GetType().Name == typeName);

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The first component of this kind on the object, then below it, depth first.</summary>
    public T? GetBelow<T>(bool inactiveToo = true) where T : class
    {
        if (!IsAlive || !(inactiveToo || IsActiveInTree))
            return null;

        if (Get<T>() is { } own)
            return own;

        foreach (var child in children)
        {
            if (child.GetBelow<T>(inactiveToo) is { } found)
                return found;
        }

        return null;
    }

    /// <summary>All components of this kind on the object and below it, depth first.</summary>
    public List<T> GetAllBelow<T>(bool inactiveToo = true) where T : class
    {
        List<T> found = [];
        Collect(found, inactiveToo);
        return found;
    }

    /// <summary>The nearest component of this kind on the object or above it.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var thing = this; thing is not null; thing = thing.Parent)
        {
            if (thing.Get<T>() is { } found)
                return found;
        }

        return null;
    }

    /// <summary>The child at "A/B/C": exact names, switched off ones too, the first of equals, null when missing.</summary>
    public SceneObject? Child(string path) => Child(path.AsSpan());

    /// <summary>The component of this kind on the child at a path.</summary>
    public T? Child<T>(string path) where T : class => Child(path.AsSpan())?.Get<T>();

    /// <summary>The first object of this name below this one, depth first.</summary>
    public SceneObject? FindBelow(string name)
    {
        foreach (var child in children)
        {
            if (!child.IsAlive)
                continue;

            if (child.Name == name)
                return child;

            if (child.FindBelow(name) is { } found)
                return found;
        }

        return null;
    }

    public bool IsBelow(SceneObject other)
    {
        for (var thing = Parent; thing is not null; thing = thing.Parent)
        {
            if (thing == other)
                return true;
        }

        return false;
    }

    /// <summary>Hangs the object below another one, as its last child, or at the top of the present scene.</summary>
    public void SetParent(SceneObject? parent, bool keepWorldPlace = true)
    {
        if (!IsAlive || parent is { IsAlive: false } || parent == this || parent?.IsBelow(this) == true)
            return;

        var world = keepWorldPlace ? Place.World : default;
        var oldParent = Parent;
        Siblings?.Remove(this);
        Parent = parent;
        Scene = null;
        if (parent is null)
            Loop.Scenes.AddRoot(this);
        else
            parent.children.Add(this);

        Loop.TreeVersion++;
        Place.ParentChanged();
        if (keepWorldPlace)
            Place.World = world;

        oldParent?.Place.ChildrenChanged();
        parent?.Place.ChildrenChanged();
        RefreshActivity();
    }

    /// <summary>Makes a copy in its present state, below the same parent unless another one is given.</summary>
    public SceneObject Copy(SceneObject? parent = null, bool keepWorldPlace = false) => Copier.Copy(this, parent ?? Parent, keepWorldPlace);

    /// <summary>Switches the object off at once and removes it at the end of the frame.</summary>
    public void Destroy()
    {
        if (!IsAlive)
            return;

        Active = false;
        Die();
        Parent?.Place.ChildrenChanged();
        Loop.RemoveLater(this);
    }

    public void DestroyNow()
    {
        if (isRemoved)
            return;

        Active = false;
        Die();
        Siblings?.Remove(this);
        Parent?.Place.ChildrenChanged();
        Bury();
    }

    public void DestroyAfter(double seconds) => Loop.Routines.After(seconds, Destroy, this);

    internal IEnumerable<Component> AllComponents() => components.Concat(children.SelectMany(child => child.AllComponents()));

    internal void AddBare(Component component)
    {
        component.Attach(this);
        components.Add(component);
        Place.PartChanged(component);
    }

    internal void AddChildBare(SceneObject child)
    {
        child.Parent = this;
        children.Add(child);
    }

    /// <summary>Lets go of all children, which then stand nowhere.</summary>
    internal SceneObject[] ReleaseBare()
    {
        var released = children.ToArray();
        children.Clear();
        foreach (var child in released)
            child.Parent = null;

        return released;
    }

    internal void DropComponent(Component component)
    {
        components.Remove(component);
        Place.PartChanged(component);
    }

    internal void SetActiveBare(bool value) => active = value;

    /// <summary>Runs the creation steps from here down. What is switched off waits for its first activation.</summary>
    internal void Create(bool isRoot)
    {
        if (!isRoot && !active)
        {
            hasUncreated = true;
            return;
        }

        hasUncreated = false;
        while (components.Find(static component => component.IsAlive && !component.IsCreated) is { } next)
        {
            next.Create();
            next.Refresh();
        }

        foreach (var child in children.ToArray())
            child.Create(isRoot: false);
    }

    /// <returns>False if everything was right already.</returns>
    internal bool RefreshActivity()
    {
        var now = IsAlive && active && (Parent?.IsActiveInTree ?? Scene is not null);
        if (now == IsActiveInTree)
            return false;

        if (now && hasUncreated)
        {
            // What happens there may have switched it off again.
            Create(isRoot: true);
            RefreshActivity();
            return true;
        }

        IsActiveInTree = now;
        if (!now)
            TimesHidden++;

        // What one of them does now may rearrange the others: whoever was passed over has its turn in the next round.
        for (var changed = true; changed;)
        {
            changed = false;
            for (var i = 0; i < components.Count; i++)
                changed |= components[i].Refresh();
        }

        for (var changed = true; changed;)
        {
            changed = false;
            for (var i = 0; i < children.Count; i++)
                changed |= children[i].RefreshActivity();
        }

        return true;
    }

    SceneObject? Child(ReadOnlySpan<char> path)
    {
        var cut = path.IndexOf('/');
        var name = cut < 0 ? path : path[..cut];
        foreach (var child in children)
        {
            if (!child.IsAlive || !name.SequenceEqual(child.Name))
                continue;

            if (cut < 0)
                return child;

            if (child.Child(path[(cut + 1)..]) is { } found)
                return found;
        }

        return null;
    }

    void Collect<T>(List<T> found, bool inactiveToo) where T : class
    {
        if (!IsAlive || !(inactiveToo || IsActiveInTree))
            return;

        foreach (var component in components)
        {
            if (component is T match && component.IsAlive)
                found.Add(match);
        }

        foreach (var child in children)
            child.Collect(found, inactiveToo);
    }

    void Die()
    {
        if (!IsAlive)
            return;

        IsAlive = false;
        Place.Die();
        for (var i = 0; i < components.Count; i++)
            components[i].Die();

        for (var i = 0; i < children.Count; i++)
            children[i].Die();
    }

    void Bury()
    {
        if (isRemoved)
            return;

        isRemoved = true;
        for (var i = 0; i < components.Count; i++)
            components[i].Bury();

        for (var i = 0; i < children.Count; i++)
            children[i].Bury();
    }
}
