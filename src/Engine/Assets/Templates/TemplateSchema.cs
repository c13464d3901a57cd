/*
 * Builds one XML schema from the tags, classes and theme of an asset source. Describe makes an
 * instance for a single run, and Write adds the declarations to the shared schema element in turn.
 * While the attribute lists of the tags are built, FieldsOf also gathers how each field is written
 * and KindOf adds a type for each enum it meets. The gathered fields become global attributes
 * last, and the wildcard on each tag refers to these.
 */
using System.Xml.Linq;

namespace Petalwheel.Engine;

/// <summary>
/// Describes templates to editors as an XML schema: the tags, what each of them takes, and the names of the theme. An object takes fields of any
/// component on it, and a schema cannot follow that: each tag offers what it brings along, and lets pass what some other class knows.
/// </summary>
public sealed class TemplateSchema
{
    /// <summary>
    /// Switch, Size, Paint, ClassName and ClassNames are types that Write declares. The schema has
    /// no target namespace, so they are referred to without a prefix.
    /// </summary>
    const string AnyText = "xs:string", Inside = "Inside", Switch = "Switch", Size = "Size", Paint = "Color", ClassName = "Class", ClassNames = "Classes";

    static readonly XNamespace xs = "http://www.w3.org/2001/XMLSchema";

    readonly AssetSource assets;
    /// <summary>
    /// Values such as "xs:string" are plain text to LINQ to XML, so their prefix has to be declared
    /// by hand.
    /// </summary>
    readonly XElement schema = new(xs + "schema", new XAttribute(XNamespace.Xmlns + "xs", xs));
    /// <summary>
    /// Enums that have their type in the schema already; a second type of the same name would make
    /// it invalid.
    /// </summary>
    readonly HashSet<Type> choices = [];

    /// <summary>How the fields of all classes are written. Where classes disagree, any text will do.</summary>
    readonly SortedDictionary<string, string> fields = new(StringComparer.Ordinal);

    TemplateSchema(AssetSource assets) => this.assets = assets;

    public static XDocument Describe(AssetSource assets) => new(new TemplateSchema(assets).Write());

    XElement Write()
    {
        var (classes, theme) = (assets.Classes, assets.Theme);
        // Each name ends up in just one of the two lists, since a schema may declare a global
        // element only once.
        var objects = WidgetTag.Names.Union(classes.Names.Where(name => classes.FindObject(name) is not null)).ToArray();
        var parts = classes.Names.Except(objects).ToArray();

        schema.Add(
            Make("simpleType", Switch, OneOf(["true", "false"])),
            Make("simpleType", Size, OneOf(theme.SizeNames, @"[-+]?[\d.]+([eE][-+]?\d+)?")),
            Make("simpleType", Paint, OneOf(theme.ColorNames, "#[0-9A-Fa-f]+")),
            Make("simpleType", ClassName, OneOf(classes.Names)),
            Make("simpleType", ClassNames, new XElement(xs + "list", new XAttribute("itemType", ClassName))),
            Make("group", Inside, new XElement(xs + "choice", new[] { "Use", "Change", "Remove" }.Concat(objects).Concat(parts).Select(static tag => Again("element", tag)))));

        foreach (var tag in objects)
        {
            // A maker's tag offers the maker and what derives from it as its class. A tag without
            // a maker came from WidgetTag.Names, so Find has an answer for it.
            if (classes.FindObject(tag) is { } maker)
                AddObject(tag, theme.StyleNames(tag), [maker], Attribute("class", classes.Names.Where(name => classes.Find(name)!.IsAssignableTo(maker))));
            else
                AddObject(tag, theme.StyleNames(tag), WidgetTag.Find(tag)!.Carried, tag == nameof(Button) ? [Attribute("key", AnyText)] : []);
        }

        // The changed object is not known here: the styles of all tags are offered, and fields
        // pass only by the wildcard.
        AddObject("Change", objects.SelectMany(theme.StyleNames), [], Attribute("of", AnyText));
        AddObject("Use", [], [], Attribute("template", AnyText));
        Add("Remove", [], Attribute("of", AnyText));
        foreach (var part in parts)
            Add(part, [new XElement(xs + "any", new XAttribute("processContents", "skip"))], FieldsOf(classes.Find(part)!));

        Add("Theme", [Again("group", Inside), .. new[] { "Colors", "Sizes", "Pictures", "Sounds" }.Select(static names => Make("element", names))]);
        // Has to follow the last tag, because fields fills up only while attribute lists are
        // enumerated.
        schema.Add(fields.Select(static field => Attribute(field.Key, field.Value)));
        return schema;
    }

    /// <summary>A tag that makes or changes an object takes the object's own words and the fields of its components; the first of a name counts.</summary>
    void AddObject(string tag, IEnumerable<string> styles, IEnumerable<Type> components, params XElement[] more)
    {
        // "class" is left out because tags with a maker bring their own list of classes in more.
        var own = TemplateBuilder.OwnWords.Except(["class"]).Select(word => word switch
        {
            "style" => Attribute(word, styles),
            "active" or "touch" => Attribute(word, Switch),
            "with" => Attribute(word, ClassNames),
            _ => Attribute(word, AnyText),
        }).Concat(more);
        var theirs = components.SelectMany(FieldsOf);
        Add(tag, [Again("group", Inside)], [.. WidgetTag.Find(tag) is { OwnFieldsFirst: true } ? theirs.Concat(own) : own.Concat(theirs)]);
    }

    /// <summary>
    /// A type may not hold two attributes of one name, hence DistinctBy. The wildcard is strict by
    /// default: a further attribute passes only if it is declared globally and its value fits.
    /// </summary>
    void Add(string tag, XElement[] content, params IEnumerable<XElement> attributes) => schema.Add(Make("element", tag, new XElement(xs + "complexType",
        new XElement(xs + "choice", new XAttribute("minOccurs", 0), new XAttribute("maxOccurs", "unbounded"), content),
        attributes.DistinctBy(static attribute => attribute.Attribute("name")!.Value),
        new XElement(xs + "anyAttribute", new XAttribute("namespace", "##local")))));

    IEnumerable<XElement> FieldsOf(Type type)
    {
        foreach (var name in Member.NamesOf(type))
        {
            var member = Member.Find(type, name)!;
            var kind = KindOf(member.Type);
            // AnyText sticks: a name that is Switch in one class and Size in the next becomes
            // xs:string, and a third class with Switch leaves it so.
            foreach (var spelling in new[] { name, member.Name })
                fields[spelling] = fields.GetValueOrDefault(spelling, kind) == kind ? kind : AnyText;

            yield return Attribute(name, kind);
        }
    }

    string KindOf(Type type)
    {
        // A nullable type matches none of these and takes any text, so "none" passes.
        if (!type.IsEnum)
            return type == typeof(bool) ? Switch : type == typeof(float) ? Size : type == typeof(Color) ? Paint : AnyText;

        // XML names allow no '+', which marks nested types: Outer+Kind becomes Outer.Kind.
        var name = type.FullName!.Replace('+', '.');
        if (choices.Add(type))
        {
            // ValueReader ignores case, but schema patterns have no option for that, so Top turns
            // into [tT][oO][pP].
            var any = $"({string.Join('|', Enum.GetNames(type).Select(AnyCase))})";
            schema.Add(Make("simpleType", name, OneOf(Enum.GetNames(type), $@"{any}( ?\| ?{any})*")));
        }

        return name;

        static string AnyCase(string name) => string.Concat(name.Select(static letter => char.IsLetter(letter) ? $"[{char.ToLowerInvariant(letter)}{char.ToUpperInvariant(letter)}]" : $"{letter}"));
    }

    /// <summary>One of these names, which editors offer, or whatever else looks like this.</summary>
    static XElement OneOf(IEnumerable<string> names, string? pattern = null) => new(xs + "union",
        Texts(names.Distinct().Select(static name => new XElement(xs + "enumeration", new XAttribute("value", name)))),
        pattern is null ? null : Texts([new XElement(xs + "pattern", new XAttribute("value", pattern))]));

    /// <summary>
    /// Without limits any text passes, as for the style of "Use", which is given no names.
    /// </summary>
    static XElement Texts(IEnumerable<XElement> limits) => new(xs + "simpleType", new XElement(xs + "restriction", new XAttribute("base", AnyText), limits));

    static XElement Again(string kind, string name) => new(xs + kind, new XAttribute("ref", name));

    static XElement Attribute(string name, string kind) => Make("attribute", name, new XAttribute("type", kind));

    static XElement Attribute(string name, IEnumerable<string> values) => Make("attribute", name, new XElement(xs + "simpleType", OneOf(values)));

    static XElement Make(string kind, string name, params object[] content) => new(xs + kind, new XAttribute("name", name), content);
}
