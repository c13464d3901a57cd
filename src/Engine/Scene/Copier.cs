namespace Petalwheel.Engine;

/// <summary>
/// Copies a tree of objects in its present state: fields as they are now, references inside the tree aimed at the copy, lists and records
/// copied, everything else shared, handlers added by code left behind.
/// </summary>
static class Copier
{
    /// <param name="fill">Adds to the copy what only the present scene knows, before any step runs.</param>
    public static SceneObject Copy(SceneObject original, SceneObject? parent, bool keepWorldPlace, Action<CopyMap>? fill = null)
    {
        // A row that is copied away from its container stands where that would have put it.
        if (original.Place is Box box)
            box.Arranged();

        var copy = Draft(original, fill);
        if (parent.Exists())
        {
            parent.AddChildBare(copy);
            copy.Loop.TreeVersion++;
            copy.Place.ParentChanged();
            parent.Place.ChildrenChanged();
        }
        else
            copy.Loop.Scenes.AddRootBare(copy);

        if (keepWorldPlace)
            copy.Place.World = original.Place.World;

        copy.Create(isRoot: true);
        copy.RefreshActivity();
        return copy;
    }

    /// <summary>Copies what is below an object to the top of the present scene, each thing with its references to the others.</summary>
    public static void CopyAsScene(SceneObject original, Action<CopyMap> fill)
    {
        var things = Draft(original, fill).ReleaseBare();
        foreach (var thing in things)
            thing.Loop.Scenes.AddRootBare(thing);

        foreach (var thing in things)
            thing.Create(isRoot: thing.Active);

        foreach (var thing in things)
            thing.RefreshActivity();
    }

    /// <summary>A copy that stands nowhere and in which no step has run yet.</summary>
    public static SceneObject Draft(SceneObject original, Action<CopyMap>? fill = null)
    {
        var map = new CopyMap();
        var copy = CopyTree(original, map);
        CopyFields(original, copy, map);
        fill?.Invoke(map);
        return copy;
    }

    static SceneObject CopyTree(SceneObject original, CopyMap map)
    {
        var copy = new SceneObject(original.Name, original.IsOnCanvas, GameLoop.Current)
        {
            Tag = original.Tag,
            RenderLayer = original.RenderLayer,
        };
        copy.SetActiveBare(original.Active);
        copy.Place.CopyFrom(original.Place);
        map.Add(original, copy);
        map.Add(original.Place, copy.Place);
        foreach (var component in original.Components)
        {
            var twin = FieldCopier.For(component.GetType()).Make();
            copy.AddBare(twin);
            map.Add(component, twin);
        }

        foreach (var child in original.Children)
        {
            if (child.IsAlive)
                copy.AddChildBare(CopyTree(child, map));
        }

        return copy;
    }

    static void CopyFields(SceneObject original, SceneObject copy, CopyMap map)
    {
        for (var i = 0; i < original.Components.Count; i++)
        {
            var component = original.Components[i];
            copy.Components[i].EnableBare(component.Enabled);
            copy.Components[i].IsWhole = component.IsWhole;
            FieldCopier.For(component.GetType()).Copy(component, copy.Components[i], map);
        }

        var next = 0;
        foreach (var child in original.Children)
        {
            if (child.IsAlive)
                CopyFields(child, copy.Children[next++], map);
        }
    }
}
