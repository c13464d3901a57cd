// The game itself calls nothing in this folder: it stays for its names. Each summary tells what to use instead.

namespace Petalwheel.Core;

/// <summary>Lists and <see cref="Array"/> can do this themselves.</summary>
public static partial class Utils
{
    public static T? ArrayFind<T>(T[]? array, Predicate<T> condition) => array is null ? default : Array.Find(array, condition);

    public static int ArrayFindIndex<T>(T[]? array, Predicate<T> condition) => array is null ? -1 : Array.FindIndex(array, condition);

    public static T[] ArrayAdd<T>(T[]? array, T item) => [.. array ?? [], item];

    public static string ArrayToString<T>(T[]? array) => string.Join(',', array ?? []);

    public static List<Int2> DicToListInt2(Dictionary<int, int> dics) => [.. dics.Select(entry => new Int2(entry.Key, entry.Value))];
}

/// <summary>Counts locks by key: what was locked twice opens after two unlocks. To hold back input there is <c>Loop.InputBlocks</c>.</summary>
public sealed class Locker<T>
{
    readonly List<T> lockKeys = [];

    public void Lock(T key) => lockKeys.Add(key);
    public void UnLock(T key) => lockKeys.Remove(key);
    public bool IsLock(T key) => lockKeys.Contains(key);
}

/// <summary>Holds the place of a loader of its own. Everything is loaded by <see cref="Res"/>.</summary>
public sealed class Resource
{
    public AssetSource? AssetLoader { get; }

    public void AddOnLoadedAssetBundleCallback(Action<string, Bundle> callback)
    {
    }

    public void OnLoadedResource()
    {
    }
}

/// <summary>Keeps objects for another use. Screens do so by the word "pool" of their templates, and lists with their cells.</summary>
public sealed class ObjectPool<T>(Action<T>? actionOnGet = null, Action<T>? actionOnRelease = null) where T : class, new()
{
    readonly Stack<T> stack = new();

    public int countAll { get; private set; }
    public int countInactive => stack.Count;
    public int countActive => countAll - countInactive;

    public T Get()
    {
        if (!stack.TryPop(out var element))
        {
            element = new T();
            countAll++;
        }

        actionOnGet?.Invoke(element);
        return element;
    }

    public void Release(T element)
    {
        if (stack.TryPeek(out var last) && last == element)
            Log.Error("Internal error. Trying to destroy object that is already released to pool.");

        actionOnRelease?.Invoke(element);
        stack.Push(element);
    }
}
