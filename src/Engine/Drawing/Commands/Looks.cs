namespace Petalwheel.Engine;

/// <summary>The looks that are known by name, one shared instance of each. Whoever needs a changed one for itself takes a copy.</summary>
public sealed class Looks
{
    internal static readonly Color Moonlight = Color.Parse("#6672C8");
    internal const float MoonGrey = 0.3f;

    readonly Dictionary<string, Look> known = [];

    internal Looks()
    {
        Add(new Look("Grey") { Grey = 1, Tint = new Color(1, 0.93f, 0.94f), Flash = 0.3f }, "Unlit/TransparentColoredGray");
        Add(new Look("Dark") { Tint = new Color(0.5f, 0.47f, 0.54f) }, "Unlit/TransparentColoredDark");
        Add(new Look("Blink"), "Shaders/skinselect_mat");
        Add(new Look("FlowLight") { Sweep = new LightSweep() });
        Add(new Look("Fade"));
        Add(new Look("AboveGuide"));
        Add(new Look("Radius") { Hole = 1.5f }, "RiviVavade/BlackScreen");
        Add(new Look("Night"));
        Add(new Look("Glow") { Glow = 1 });
        Add(new Look("Hover") { Flash = 0.06f });
        Add(new Look("Shade") { Multiplies = true });
    }

    /// <summary>The look of that name; null for "none" and for a name that nobody knows, which the log then tells.</summary>
    public Look? Find(string name)
    {
        if (known.TryGetValue(name, out var look))
            return look;

        if (name is not ("" or "none"))
            Log.Warning($"There is no look {name}; known are {string.Join(", ", known.Keys)}");

        return null;
    }

    public void Add(Look look, params ReadOnlySpan<string> otherNames)
    {
        known[look.Name] = look;
        foreach (var name in otherNames)
            known[name] = look;
    }
}
