// The game itself calls nothing in this folder: it stays for its names. Each summary tells what to use instead.

using System.Numerics;

namespace Petalwheel.Core;

/// <summary>Finds and arranges objects. A <see cref="SceneObject"/> can do all of it: <c>GetOrAdd</c>, <c>Child</c>, <c>FindBelow</c>, <c>Copy</c>.</summary>
public static class GameObjectUtil
{
    public static T GetOrAddComponent<T>(SceneObject obj) where T : Component, new() => obj.GetOrAdd<T>();

    public static T? GetComponentOnChild<T>(SceneObject thing, string childPath) where T : class => thing.Child<T>(childPath);

    /// <summary>The descendant at a path, made at the origin when it is missing.</summary>
    public static SceneObject FindOrAddGameobject(SceneObject obj, string findName)
    {
        if (obj.Child(findName) is { } found)
            return found;

        var added = new SceneObject(findName, obj);
        added.Place.Position = Vector3.Zero;
        added.Place.Rotation = Quaternion.Identity;
        return added;
    }

    /// <summary>The object itself or the first below it of this name, depth first.</summary>
    public static SceneObject? GetGameObjectByName(SceneObject obj, string name) => obj.Name == name ? obj : obj.FindBelow(name);

    /// <summary>"self" is the object itself.</summary>
    public static Place? GetBindPoint(SceneObject obj, string name) => name == "self" ? obj.Place : GetGameObjectByName(obj, name)?.Place;

    public static void SetLayer(SceneObject go, int layer, bool enforceSet = false)
    {
        go.RenderLayer = layer;
        foreach (var child in go.Children)
            SetLayer(child, layer, enforceSet);
    }

    public static void impGameObjectlayer(SceneObject obj, int layer) => obj.RenderLayer = layer;

    public static void SetGameObjectsActive(IEnumerable<SceneObject> gameObjects, bool isActive)
    {
        foreach (var thing in gameObjects)
            thing.Active = isActive;
    }

    /// <summary>Switches everything at the top of a loaded scene.</summary>
    public static void SetSceneActive(string sceneName, bool isActive)
    {
        if (GameLoop.Current.Scenes.Find(sceneName) is { } scene)
            SetGameObjectsActive([.. scene.Roots], isActive);
    }

    /// <summary>Names from the root on, joined by "/", without one at the beginning.</summary>
    public static string GetTransformFullPath(SceneObject? thing) => thing?.Path[1..] ?? "";

    /// <summary>The box around all that an object shows, also what is switched off. Its centre is seen from the object.</summary>
    public static Bounds GetGameObjectBounds(SceneObject obj)
    {
        var (least, most) = (new Vector3(float.PositiveInfinity), new Vector3(float.NegativeInfinity));
        foreach (var visual in obj.GetAllBelow<Visual>().Where(static visual => !visual.Bounds.IsEmpty))
        {
            var (left, bottom, right, top) = visual.Bounds;
            foreach (var corner in (ReadOnlySpan<Vector3>)[new(left, bottom, 0), new(right, bottom, 0), new(left, top, 0), new(right, top, 0)])
            {
                var point = visual.Place.ToWorldPoint(corner);
                (least, most) = (Vector3.Min(least, point), Vector3.Max(most, point));
            }
        }

        return least.X > most.X ? default : new Bounds((least + most) / 2 - obj.Place.Position, most - least);
    }
}

public static partial class Utils
{
    public static T GetComponent<T>(SceneObject go) where T : Component, new() => go.GetOrAdd<T>();

    /// <summary>The component of this class name if it fits, else a new one.</summary>
    public static T GetComponent<T>(SceneObject go, string name) where T : Component, new() => go.Get(name) as T ?? go.Add<T>();

    public static void DestroyComponent<T>(SceneObject go) where T : Component => go.Get<T>()?.Destroy();

    /// <summary>A copy below a parent, at the place of the original and in natural size.</summary>
    public static SceneObject CloneGameObject(SceneObject obj, SceneObject parent)
    {
        var copy = obj.Copy(parent);
        copy.Active = true;
        copy.Place.LocalScale = Vector3.One;
        copy.Place.Position = obj.Place.Position;
        return copy;
    }

    public static T CloneComponent<T>(T oldCom) where T : Component => oldCom.Object.Copy(keepWorldPlace: true).Get<T>()!;

    /// <summary>Lays a thing over the whole of a parent, behind what else is in it.</summary>
    public static void SetRectTransformParent(Box rectTransform, SceneObject parent)
    {
        var thing = rectTransform.Object;
        thing.SetParent(parent, keepWorldPlace: false);
        thing.MoveToBack();
        (rectTransform.AnchorMin, rectTransform.AnchorMax) = (Vector2.Zero, Vector2.One);
        (rectTransform.OffsetMin, rectTransform.OffsetMax) = (Vector2.Zero, Vector2.Zero);
        (rectTransform.LocalScale, rectTransform.LocalTurn) = (Vector3.One, Vector3.Zero);
        thing.Get<Picture>()?.Alpha = 0.9f;
    }

    public static void ClearChilds(SceneObject parent)
    {
        foreach (var child in parent.Children.ToArray())
            child.Destroy();
    }
}
