using System.Reflection;

namespace Petalwheel.DevTools;

/// <summary>Marks a static method that opens a screen as players meet it, for pictures and tests.</summary>
/// <param name="name">The name that the screen is opened under.</param>
[AttributeUsage(AttributeTargets.Method)]
public sealed class SampleAttribute(string name) : Attribute
{
    public string Name => name;
}

/// <summary>All screens with sample data, for looking at them without playing there.</summary>
public static class Gallery
{
    /// <summary>Its first page, which has a little of everything.</summary>
    public const string First = "Gallery/First";

    static readonly Dictionary<string, Action> samples = typeof(Gallery).Assembly.GetTypes()
        .SelectMany(static type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
        .Where(static method => method.IsDefined(typeof(SampleAttribute)))
        .ToDictionary(static method => method.GetCustomAttribute<SampleAttribute>()!.Name, static method => method.CreateDelegate<Action>());

    public static IEnumerable<string> Names => samples.Keys.OrderBy(static name => name != First).ThenBy(static name => name, StringComparer.Ordinal);

    /// <summary>Opens a screen by its name, with or without the folder. False when there is no sample of it.</summary>
    public static bool Open(string name)
    {
        var found = samples.GetValueOrDefault(name) ?? samples.FirstOrDefault(sample => sample.Key.EndsWith("/" + name, StringComparison.Ordinal)).Value;

        // The last sample may have played a level of an event.
        LevelManager.CurActivityId = new Int2(0, 0);
        found?.Invoke();
        return found is not null;
    }
}
