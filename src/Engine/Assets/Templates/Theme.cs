using System.Xml.Linq;

namespace Petalwheel.Engine;

/// <summary>
/// The look that all screens share, from one file: names for colours, sizes, pictures and sounds, and styles by widget. A style is written like
/// the widget itself; it may build on another one, and what a template writes wins.
/// </summary>
public sealed class Theme
{
    readonly Dictionary<string, Color> colors = new() { ["white"] = Engine.Color.White, ["black"] = Engine.Color.Black, ["clear"] = Engine.Color.Clear };
    readonly Dictionary<string, float> sizes = [];
    readonly Dictionary<string, string> paths = [];
    readonly Dictionary<(string Tag, string Name), XElement> styles = [];

    internal Theme(TemplateFile? file, Action<string> report)
    {
        foreach (var part in file?.Root?.Elements() ?? [])
        {
            switch (part.Name.LocalName)
            {
                case "Colors":
                    Read(part, colors, static text => Engine.Color.Parse(text));
                    break;
                case "Sizes":
                    Read(part, sizes, static text => float.Parse(text));
                    break;
                case "Pictures" or "Sounds":
                    Read(part, paths, static text => text);
                    break;
                default:
                    if (part.Attribute("name") is not { } name)
                        report($"{TemplateFile.PlaceOf(part)}a style needs a name");
                    else if (!styles.TryAdd((part.Name.LocalName, name.Value), part))
                        report($"{TemplateFile.PlaceOf(part)}there are two styles '{name.Value}' for {part.Name}");
                    break;
            }
        }

        void Read<T>(XElement part, Dictionary<string, T> into, Func<string, T> parse)
        {
            foreach (var entry in part.Attributes())
            {
                try
                {
                    into[entry.Name.LocalName] = parse(entry.Value);
                }
                catch (FormatException error)
                {
                    report($"{TemplateFile.PlaceOf(entry)}{entry.Name}: {error.Message}");
                }
            }
        }
    }

    public Color Color(string name) => colors.GetValueOrDefault(name, Engine.Color.White);

    /// <summary>The path that a picture or sound has by a short name; other paths stay as they are.</summary>
    public string Path(string name) => paths.GetValueOrDefault(name, name);

    internal bool TryColor(string name, out Color color) => colors.TryGetValue(name, out color);

    internal bool TrySize(string name, out float size) => sizes.TryGetValue(name, out size);

    internal IEnumerable<string> ColorNames => colors.Keys;

    internal IEnumerable<string> SizeNames => sizes.Keys;

    /// <summary>The style of that name and those it builds on, the first one first. Null when there is none.</summary>
    internal List<XElement>? StylesOf(string tag, string name)
    {
        List<XElement> found = [];
        for (var next = name; next is not null; next = found[0].Attribute("base")?.Value)
        {
            // Rows and their like are framed as panels are.
            if (!styles.TryGetValue((tag, next), out var style) && !styles.TryGetValue(("Panel", next), out style))
                return null;

            if (found.Contains(style))
                return null;

            found.Insert(0, style);
        }

        return found;
    }

    internal IEnumerable<string> StyleNames(string tag) => styles.Keys.Where(key => key.Tag == tag || key.Tag == "Panel").Select(key => key.Name);
}
