using System.Xml.Linq;

namespace Petalwheel.Engine;

/// <summary>
/// Describes templates to editors, which then check each tag while one types, and offer tags, attributes and their usual values. Attributes that a
/// tag does not know may pass: it also takes those of the components that "with" and "class" name.
/// </summary>
public sealed class TemplateSchema
{
    static readonly XNamespace xs = "http://www.w3.org/2001/XMLSchema";

    readonly AssetSource assets;
    readonly Dictionary<string, XElement> choices = [];

    TemplateSchema(AssetSource source) => assets = source;

    public static XDocument Describe(AssetSource source) => new TemplateSchema(source).Write();

    static XAttribute[] AnyNumber => [new("minOccurs", 0), new("maxOccurs", "unbounded")];

    XDocument Write()
    {
        List<XElement> tags = [.. WidgetTag.Names.Select(name => Thing(name, WidgetTag.Find(name)!.Components)), Thing("Use"), Thing("Change"), Thing("Remove")];
        foreach (var name in assets.Classes.Names.Where(static name => WidgetTag.Find(name) is null))
            tags.Add(assets.Classes.FindObject(name) is { } type ? Thing(name, type) : Tag(name, Anything(), FieldsOf(assets.Classes.Find(name)!)));

        return new XDocument(new XElement(xs + "schema", new XAttribute(XNamespace.Xmlns + "xs", xs),
            new XElement(xs + "group", new XAttribute("name", "Inside"),
                new XElement(xs + "choice", tags.Select(static tag => new XElement(xs + "element", new XAttribute("ref", tag.Attribute("name")!.Value))))),
            tags,
            Tag("Theme", Anything(), []),
            choices.Values));
    }

    /// <summary>A tag that makes an object.</summary>
    XElement Thing(string name, params Type[] components) => Tag(name, new XElement(xs + "group", new XAttribute("ref", "Inside"), AnyNumber),
    [
        Attribute("style", Choice($"{name}.Styles", assets.Theme.StyleNames(name))),
        .. components.SelectMany(FieldsOf),
        .. TemplateBuilder.OwnWords.Select(static word => Attribute(word, null)),
    ]);

    /// <summary>What stands in a component are values for its fields.</summary>
    static XElement Anything() => new(xs + "any", new XAttribute("processContents", "skip"), AnyNumber);

    static XElement Tag(string name, XElement content, IEnumerable<XElement> attributes) =>
        new(xs + "element", new XAttribute("name", name), new XElement(xs + "complexType",
            new XElement(xs + "sequence", content),
            attributes.DistinctBy(static attribute => attribute.Attribute("name")!.Value),
            new XElement(xs + "anyAttribute", new XAttribute("processContents", "skip"))));

    static XElement Attribute(string name, string? type) => new(xs + "attribute", new XAttribute("name", name), type is null ? null : new XAttribute("type", type));

    IEnumerable<XElement> FieldsOf(Type component) => Member.NamesOf(component).Select(name => Attribute(name, Member.Find(component, name)!.Type switch
    {
        { IsEnum: true } type => Choice(type.FullName!.Replace('+', '.'), Enum.GetNames(type)),
        var type when type == typeof(bool) => Choice("Bool", ["true", "false"]),
        _ => null,
    }));

    /// <summary>These values are offered, but others may be written as well, such as two flags at once.</summary>
    string Choice(string name, IEnumerable<string> values)
    {
        if (!choices.ContainsKey(name))
        {
            choices[name] = new XElement(xs + "simpleType", new XAttribute("name", name), new XElement(xs + "union", new XAttribute("memberTypes", "xs:string"),
                new XElement(xs + "simpleType", new XElement(xs + "restriction", new XAttribute("base", "xs:string"),
                    values.Distinct().Select(static value => new XElement(xs + "enumeration", new XAttribute("value", value)))))));
        }

        return name;
    }
}
