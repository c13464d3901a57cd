/*
 * Builds the prototype tree of a template from its XML. Build calls BuildFile, which takes the
 * layers of a file from the lowest base upwards and runs Equip, Fill and Settle for each; Fill
 * goes down through Make, MakeCopy and FillComponent, and MakeCopy enters BuildFile again for a
 * nested file. Words about the object itself take effect at once, while fields of components go
 * through Queue into values or events. When the tree stands, Build binds the events, runs the
 * Binder and then prepares components. The lists gather up over one Build, so a builder serves for
 * one. Mistakes in the text are mostly reported and skipped, so that the rest still gets built.
 */
using System.Reflection;
using System.Xml.Linq;

namespace Petalwheel.Engine;

/// <summary>
/// Makes the objects of a template. What a file says is applied to them in its order: first the files that it builds on, then its own words;
/// styles before what the tag itself writes. Values wait until all objects of the file are there, events until the whole tree is.
/// </summary>
sealed class TemplateBuilder(AssetSource assets)
{
    /// <summary>
    /// Set offers these as suggestions for an unknown attribute. Adding a word here does not make
    /// it work; SetOwn or PlaceWords has to know it too.
    /// </summary>
    internal static readonly string[] OwnWords =
        ["name", "class", "base", "style", "with", "active", "touch", "tag", "renderLayer", "anchor", "pivot", "x", "y", "size", "width", "height", "inset", "place", "turn", "scale"];

    /// <summary>
    /// Equip, Fill and the reports index this directly, so an object needs its entry before any of
    /// them sees it.
    /// </summary>
    readonly Dictionary<SceneObject, Origin> origins = [];
    /// <summary>
    /// BuildFile uses the values like a stack: a layer takes away what was added since its start,
    /// and what an outer file has waiting stays below. Events remain until the end of Build.
    /// </summary>
    readonly List<Assignment> values = [], events = [];
    readonly List<LiveValue> liveValues = [];
    /// <summary>
    /// The files that are being built right now, from the outermost to the innermost. A file leaves
    /// when it is done, so it may be used twice side by side but not inside itself.
    /// </summary>
    readonly HashSet<TemplateFile> underWay = [];
    SceneObject fileRoot = null!;

    /// <summary>Whether its root is a rectangle, also when it is copied to a place in the world.</summary>
    public static bool IsForCanvas(AssetSource assets, TemplateFile file) => new TemplateBuilder(assets).LayersOf(file).Exists(layer => new TemplateBuilder(assets).NeedsCanvas(layer));

    public Prototype Build(TemplateFile file, bool onCanvas)
    {
        var root = BuildFile(file, onCanvas);
        // Events wait until here so that they can name things anywhere in the tree, and so that an
        // outer file can still replace those of a nested one.
        foreach (var happening in events)
            Assign(happening);

        foreach (var component in root.AllComponents())
        {
            Binder.Fill(component, component.Object, problem =>
            {
                component.IsWhole = false;
                Report(origins[component.Object].Element, problem);
            });
        }

        // A second loop, so that the Binder has been over all components before the first of them
        // prepares itself.
        foreach (var component in root.AllComponents().OfType<IPrepared>())
            component.Prepare(problem => Report(origins[((Component)component).Object].Element, problem));

        return new Prototype(root, liveValues);
    }

    SceneObject BuildFile(TemplateFile file, bool onCanvas)
    {
        underWay.Add(file);
        var layers = LayersOf(file);
        // A nested file puts its own root here for a while. Without the way back, the values that
        // the outer file queues afterwards would be read from the wrong root.
        var outerRoot = fileRoot;
        var root = fileRoot = new SceneObject(file.Name, onCanvas, GameLoop.Current);
        // The layers run from the base to the file itself, so the last class wins. It is settled
        // before the first layer because Equip adds components and never exchanges them.
        var className = layers.FindLast(static layer => layer.Attribute("class") is not null)?.Attribute("class");
        foreach (var layer in layers)
        {
            var start = values.Count;
            origins.TryAdd(root, new Origin(layer));
            // Only the element moves on, so that reports point into the present layer. Tag, part
            // styles and IsSpread stay from the first layer, and styles are therefore looked up by
            // the tag of the lowest base.
            origins[root] = origins[root] with { Element = layer };
            Equip(layer, root, className);
            Fill(layer, root);
            // Settling layer by layer lets a later layer overwrite the values of an earlier one.
            Settle(start);
        }

        fileRoot = outerRoot;
        underWay.Remove(file);
        return root;
    }

    /// <summary>The file's root element, after those of all files that it builds on.</summary>
    List<XElement> LayersOf(TemplateFile file)
    {
        List<XElement> layers = [];
        for (var next = file.Root; next is not null;)
        {
            // Inserting at the front turns the walk round: A on B on C gives C, B, A.
            layers.Insert(0, next);
            if (next.Attribute("base") is not { } below)
                break;

            next = FindFile(below)?.Root;
            // A missing base ends the loop through its condition, after FindFile reported it. A
            // root that is already listed means a circle, for example A on B on A, and falls
            // through to the report.
            if (next is null || !layers.Contains(next))
                continue;

            Report(below, $"{below.Value} builds on itself");
            break;
        }

        return layers;
    }

    TemplateFile? FindFile(XAttribute path)
    {
        if (assets.Has(AssetKind.Template, path.Value))
            return assets.Get<Template>(path.Value)?.File;

        Report(path, $"there is no template {path.Value}{assets.Hint(typeof(Template), path.Value)}");
        return null;
    }

    SceneObject Make(XElement element, SceneObject parent)
    {
        var thing = new SceneObject(element.Attribute("name")?.Value ?? element.Name.LocalName, parent.IsOnCanvas || NeedsCanvas(element), GameLoop.Current);
        // The order counts here: Equip reads the origin, and part styles come before Fill so that
        // the tag's own words override them.
        origins.Add(thing, new Origin(element));
        Equip(element, thing, element.Attribute("class"));
        ApplyPartStyles(parent, thing);
        Fill(element, thing);
        parent.AddChildBare(thing);
        return thing;
    }

    void MakeCopy(XElement element, SceneObject parent)
    {
        if (element.Attribute("template") is not { } path)
        {
            Report(element, "Use needs the path of a template");
            return;
        }

        if (FindFile(path) is not { } file)
            return;

        // Has to come before BuildFile, which would otherwise call itself without end.
        if (underWay.Contains(file))
        {
            Report(path, $"{path.Value} contains itself");
            return;
        }

        var thing = BuildFile(file, parent.IsOnCanvas || IsForCanvas(assets, file));
        thing.Name = element.Attribute("name")?.Value ?? thing.Name;
        // The attributes and inner elements of Use go on top of the finished copy. Their values
        // wait in the outer file's batch and are read from the outer root.
        Fill(element, thing);
        parent.AddChildBare(thing);
    }

    /// <summary>Gives an object the components of its tag, unless it has them.</summary>
    void Equip(XElement element, SceneObject thing, XAttribute? className)
    {
        var tag = element.Name.LocalName;
        if (WidgetTag.Find(tag) is { } widget)
        {
            foreach (var type in widget.Components)
                GetOrAdd(thing, type);

            // The frame is drawn by a Picture, which is added only if the tag itself names a style
            // or a sprite.
            if (widget.IsFramed && (element.Attribute("style") ?? element.Attribute("sprite")) is not null)
                GetOrAdd(thing, typeof(Picture));

            // Relies on a Graphic being there by now, so a widget that takes touches must bring
            // one among its components.
            if (widget.TakesTouches)
                thing.Get<Graphic>()!.TakesTouches = true;

            if (className is not null)
                Report(className, $"a {tag} has no class of its own; write with=\"{className.Value}\"");
        }
        else if (assets.Classes.FindObject(tag) is { } type)
        {
            GetOrAdd(thing, ChooseClass(type, className));
            var mark = MakesObjectAttribute.Of(type)!;
            if (mark.StartsOff)
                thing.SetActiveBare(false);

            // Equip runs once for each layer. IsSpread keeps a later layer from resetting anchors
            // that an earlier one wrote.
            if (thing.Place is Box box && mark.FillsCanvas && !origins[thing].IsSpread)
            {
                (box.AnchorMin, box.AnchorMax) = (default, new(1));
                origins[thing] = origins[thing] with { IsSpread = true };
            }
        }
        else
        {
            Report(element, $"there is no tag {tag}{Spelling.Hint(tag, WidgetTag.Names.Concat(assets.Classes.Names))}");
        }

        foreach (var name in element.Attribute("with")?.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries) ?? [])
        {
            if (assets.Classes.Find(name) is { } extra)
                GetOrAdd(thing, extra);
            else
                Report(element, $"there is no component {name}{Spelling.Hint(name, assets.Classes.Names)}");
        }
    }

    Type ChooseClass(Type type, XAttribute? className)
    {
        if (className is null)
            return type;

        // A class must be of the tag's own kind. Otherwise the tag's type is used, and the object
        // still gets built.
        if (assets.Classes.Find(className.Value) is { } chosen && chosen.IsAssignableTo(type))
            return chosen;

        Report(className, $"there is no {type.Name} called {className.Value}{Spelling.Hint(className.Value, assets.Classes.Names)}");
        return type;
    }

    Component? GetOrAdd(SceneObject thing, Type type)
    {
        if (thing.Get(type) is { } known)
            return known;

        if (type.IsAbstract)
        {
            Report(origins[thing].Element, $"{type.Name} only exists as one of its kinds: name one with 'class'");
            return null;
        }

        // Needs a constructor without parameters, which may be private.
        var component = (Component)Activator.CreateInstance(type, nonPublic: true)!;
        thing.AddBare(component);
        return component;
    }

    /// <summary>Applies an element to an object: style, attributes, then everything inside it.</summary>
    void Fill(XElement element, SceneObject thing)
    {
        if (element.Attribute("style") is { } style)
            ApplyStyle(style, thing);

        // Sizes and insets are checked against the anchors, and insets use the pivot, so these two
        // go first. The sort is stable: x, size, anchor becomes anchor, x, size.
        foreach (var attribute in element.Attributes().OrderBy(static attribute => attribute.Name.LocalName is "anchor" or "pivot" ? 0 : 1))
            Set(attribute, thing);

        foreach (var inner in element.Elements())
        {
            // Elements work in the order of the file, so Change and Remove find only what a lower
            // layer or an earlier element made. A name that is both an object tag and a component
            // makes a child.
            switch (inner.Name.LocalName)
            {
                case "Change":
                    if (FindChild(inner, thing) is { } changed)
                        Fill(inner, changed);
                    break;
                case "Remove":
                    FindChild(inner, thing)?.DestroyNow();
                    break;
                case "Use":
                    MakeCopy(inner, thing);
                    break;
                case var tag when IsObjectTag(tag):
                    Make(inner, thing);
                    break;
                default:
                    FillComponent(inner, thing);
                    break;
            }
        }

        // Comes after the inner elements, so that parts which the file writes itself are found and
        // not made again.
        CompleteParts(element, thing);
    }

    void FillComponent(XElement element, SceneObject thing)
    {
        var tag = element.Name.LocalName;
        if (assets.Classes.Find(tag) is not { } type)
        {
            Report(element, $"there is no tag or component {tag}{Spelling.Hint(tag, WidgetTag.Names.Concat(assets.Classes.Names))}");
            return;
        }

        if (GetOrAdd(thing, type) is not { } component)
            return;

        // Fields may be written as attributes or as inner elements; the attributes are queued
        // first.
        foreach (var written in element.Attributes().Concat<XObject>(element.Elements()))
        {
            var name = NameOf(written);
            if (Member.Find(component.GetType(), name) is { } member)
                Queue(component, component, member, written);
            else
                Report(written, $"{tag} has no field '{name}'{Spelling.Hint(name, Member.NamesOf(component.GetType()))}");
        }
    }

    void ApplyStyle(XAttribute name, SceneObject thing)
    {
        // Not the element's present name: a part that MakePart made goes by the name of its
        // component, or "Object".
        var tag = origins[thing].Tag;
        if (assets.Theme.StylesOf(tag, name.Value) is not { } styles)
        {
            Report(name, $"there is no style '{name.Value}' for a {tag}{Spelling.Hint(name.Value, assets.Theme.StyleNames(tag))}");
            return;
        }

        foreach (var style in styles)
            ApplyStyle(style, thing);
    }

    /// <summary>A style's own words, and what it says about the inner parts.</summary>
    void ApplyStyle(XElement style, SceneObject thing)
    {
        // The style that this one builds on goes first, so that its own words win.
        if (style.Attribute("style") is { } other)
            ApplyStyle(other, thing);

        foreach (var attribute in style.Attributes().OrderBy(static attribute => attribute.Name.LocalName is "anchor" or "pivot" ? 0 : 1))
            Set(attribute, thing);

        foreach (var inner in style.Elements())
        {
            if (!IsObjectTag(inner.Name.LocalName))
            {
                FillComponent(inner, thing);
                continue;
            }

            // Remembered for parts that are made later, which get it through ApplyPartStyles, and
            // applied at once to a part that is there.
            origins[thing].PartStyles.Add(inner);
            if (thing.Child(PartName(inner)) is { } part)
                ApplyStyle(inner, part);
        }
    }

    void ApplyPartStyles(SceneObject parent, SceneObject part)
    {
        foreach (var style in origins[parent].PartStyles)
        {
            if (PartName(style) == part.Name)
                ApplyStyle(style, part);
        }
    }

    /// <summary>
    /// The same rule by which Make names objects, which is how a style meets its part.
    /// </summary>
    static string PartName(XElement style) => style.Attribute("name")?.Value ?? style.Name.LocalName;

    /// <summary>Leads the widgets' fields to their inner parts, and makes those that are missing.</summary>
    void CompleteParts(XElement element, SceneObject thing)
    {
        foreach (var component in thing.Components.ToArray())
        {
            foreach (var part in InnerPart.Of(component))
            {
                var field = Member.Find(component.GetType(), part.Field)!;
                // A value waiting for this field will fill it, so no part is made in its place.
                if (values.Exists(value => value.Target == component && value.Member.Name == field.Name))
                    continue;

                // Such a part, a label for instance, is made only if the tag has a key; the key
                // then goes on to the Text of the part.
                var key = part.OnlyWithKey ? element.Attribute("key") : null;
                var child = thing.Child(part.Path);
                if (child is null && (!part.OnlyWithKey || key is not null))
                    child = MakePart(element, thing, part);

                if (child is null)
                    continue;

                // A field that already leads somewhere keeps its target.
                if (field.Get(component) is null)
                    field.Set(component, child.PartOf(field.Type));

                if (key is not null && child.Get<Text>() is { } label)
                    Queue(label, label, Member.Find(typeof(Text), "Key")!, key);
            }
        }
    }

    SceneObject MakePart(XElement element, SceneObject thing, InnerPart part)
    {
        // Makes only the steps that are missing: for "A/B" with A present, just B. Part styles
        // come after the spread anchors and can change them; hiding concerns the last step alone.
        foreach (var name in part.Path.Split('/'))
        {
            var child = thing.Child(name);
            if (child is null)
            {
                child = new SceneObject(name, thing.IsOnCanvas, GameLoop.Current);
                origins.Add(child, new Origin(element, part.Component?.Name ?? "Object"));
                (child.Box.AnchorMin, child.Box.AnchorMax) = (default, new(1));
                if (part.Component is not null)
                    GetOrAdd(child, part.Component);

                ApplyPartStyles(thing, child);
                thing.AddChildBare(child);
                if (part.LiesBehind)
                    child.MoveToBack();
            }

            thing = child;
        }

        thing.SetActiveBare(!part.StartsHidden);
        return thing;
    }

    void Set(XAttribute attribute, SceneObject thing)
    {
        var name = attribute.Name.LocalName;
        // These are read elsewhere, in BuildFile, Equip, Fill, FindChild or MakeCopy, and must not
        // be taken for fields.
        if (name is "name" or "class" or "base" or "style" or "with" or "of" or "template")
            return;

        try
        {
            // Normally a word for the object beats a field of the same name. Widgets with
            // OwnFieldsFirst turn this round: the field is tried first, and SetOwn only after it.
            if (!(WidgetTag.Find(origins[thing].Tag)?.OwnFieldsFirst ?? false) && SetOwn(attribute, name, thing))
                return;

            // The pattern does not match null. Where SetOwn has already declined, the second call
            // below just declines again. A key on a Button passes silently, since CompleteParts
            // handles it.
            if (FindMember(thing, name) is var (component, member))
                Queue(component, component, member, attribute);
            else if (!SetOwn(attribute, name, thing) && name != "pool" && !(name == "key" && thing.Get<Button>() is not null))
                Report(attribute, $"a {origins[thing].Tag} has no '{name}'{Spelling.Hint(name, OwnWords.Concat(thing.Components.SelectMany(one => Member.NamesOf(one.GetType()))))}");
        }
        catch (FormatException error)
        {
            Report(attribute, $"{name}: {error.Message}");
        }
    }

    static (Component, Member)? FindMember(SceneObject thing, string name)
    {
        // The first component with that name gets the value. To reach a later one, the file has to
        // write the component as an element.
        foreach (var component in thing.Components)
        {
            if (Member.Find(component.GetType(), name) is { } member)
                return (component, member);
        }

        return null;
    }

    /// <summary>Sets what belongs to the object itself.</summary>
    bool SetOwn(XAttribute attribute, string name, SceneObject thing)
    {
        switch (name)
        {
            case "active":
                thing.SetActiveBare(Read<bool>(attribute));
                return true;
            case "tag":
                thing.Tag = attribute.Value;
                return true;
            case "renderLayer":
                thing.RenderLayer = Read<int>(attribute);
                return true;
            case "touch":
                var graphic = thing.Get<Graphic>() ?? throw new FormatException("only what draws something can take touches");
                graphic.TakesTouches = Read<bool>(attribute);
                return true;
            default:
                return PlaceWords.Set(thing.Place, name, attribute.Value);
        }
    }

    T Read<T>(XAttribute attribute) => (T)new ValueReader(assets).Read(attribute.Value, typeof(T))!;

    SceneObject? FindChild(XElement element, SceneObject thing)
    {
        var path = element.Attribute("of")?.Value ?? "";
        // Without "of" the path is empty, which is reported and does not mean the object itself.
        if (path != "" && thing.Child(path) is { } found)
            return found;

        Report(element, $"there is no '{path}' below {thing.Name}{Spelling.Hint(path, Binder.PathsBelow(thing))}");
        return null;
    }

    void Queue(object target, Component carrier, Member member, XObject written)
    {
        var assignment = new Assignment(target, carrier, member, written, fileRoot);
        if (!member.Type.IsAssignableTo(typeof(ISignal)))
        {
            values.Add(assignment);
            return;
        }

        // The last word on an event replaces earlier ones, so that the handler from a style or a
        // base is not bound as well.
        events.RemoveAll(earlier => earlier.Target == target && earlier.Member == member);
        events.Add(assignment);
    }

    /// <summary>Fills in what has waited since then: what leads to other things first, so that all else finds it.</summary>
    void Settle(int start)
    {
        // Taken out before anything is assigned. The sort is stable, so among values for the same
        // member the later one still wins, tag over style.
        var waiting = values[start..];
        values.RemoveRange(start, waiting.Count);
        foreach (var value in waiting.OrderBy(static value => ValueReader.IsReference(value.Member.Type) ? 0 : 1))
            Assign(value);
    }

    void Assign(Assignment value)
    {
        // Remove may have destroyed the object after its values were queued.
        if (!value.Carrier.IsAlive)
            return;

        try
        {
            if (value.Member.Get(value.Target) is ISignal signal)
                EventWords.Bind(signal, value.Carrier.Object, ((XAttribute)value.Written).Value);
            else if (value.IsLive)
                AddLiveValue(value, ((XAttribute)value.Written).Value);
            else
                value.Member.Set(value.Target, ReadValue(value));
        }
        catch (Exception error) when (error is FormatException or TargetInvocationException or ArgumentException)
        {
            // Reflection wraps what a setter throws, so the useful message is in the inner
            // exception.
            Report(value.Written, $"{NameOf(value.Written)}: {(error.InnerException ?? error).Message}");
        }
    }

    void AddLiveValue(Assignment value, string text)
    {
        // The text is kept and not read now; each copy reads it against its own objects. "@/Door;
        // @/Lamp" leaves the scene paths "/Door" and "/Lamp".
        liveValues.Add(new LiveValue(value.Carrier, value.Member, text, value.FileRoot, assets));
        if (value.Carrier is ISerializeObjectField field)
            field.ScenePaths = [.. text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(static path => path.TrimStart('@'))];
    }

    object? ReadValue(Assignment value)
    {
        var reader = new ValueReader(assets, value.Carrier.Object, value.FileRoot);
        return value.Written is XElement element
            ? ReadRecords(reader, element, value.Member.Type, value.Member.Get(value.Target))
            : reader.Read(((XAttribute)value.Written).Value, value.Member.Type);
    }

    object? ReadRecords(ValueReader reader, XElement element, Type type, object? present)
    {
        // Each inner element becomes one item, whatever its tag, and starts as a new record.
        if (ValueReader.ItemOf(type) is { } item)
            return ValueReader.MakeList(type, item, [.. element.Elements().Select(entry => ReadRecords(reader, entry, item, null))]);

        if (!type.IsDefined(typeof(RecordAttribute)))
            throw new FormatException($"{type.Name} cannot be written as an element: it is no [Record]");

        // A record that is present is changed in place, so fields that the element does not
        // mention keep their values. The callers still write the result back, which a struct needs
        // because reading it gave a boxed copy.
        var record = present ?? Activator.CreateInstance(type, nonPublic: true)!;
        foreach (var written in element.Attributes().Concat<XObject>(element.Elements()))
        {
            var name = NameOf(written);
            if (Member.Find(type, name) is not { } member)
                Report(written, $"{type.Name} has no field '{name}'{Spelling.Hint(name, Member.NamesOf(type))}");
            else
                member.Set(record, written is XAttribute attribute ? reader.Read(attribute.Value, member.Type) : ReadRecords(reader, (XElement)written, member.Type, member.Get(record)));
        }

        return record;
    }

    bool IsObjectTag(string tag) => WidgetTag.Find(tag) is not null || assets.Classes.FindObject(tag) is not null;

    bool NeedsCanvas(XElement element)
    {
        var tag = element.Name.LocalName;
        if (WidgetTag.Find(tag) is { IsForCanvas: true } || element.Element("Canvas") is not null)
            return true;

        // The class alone decides here; what stands inside is not looked at.
        if (assets.Classes.FindObject(tag) is { } type)
            return MakesObjectAttribute.Of(type)!.FillsCanvas;

        // An Object is a rectangle if it has a canvas word or holds something that needs a canvas,
        // at any depth: an Object around an Object with x="5" is one. Inner objects with a Canvas
        // of their own do not count.
        return tag == "Object" &&
            (element.Attributes().Any(static attribute => PlaceWords.IsForCanvas(attribute.Name.LocalName)) ||
             element.Elements().Any(inner => inner.Element("Canvas") is null && IsObjectTag(inner.Name.LocalName) && NeedsCanvas(inner)));
    }

    void Report(XObject written, string problem) => assets.Report(TemplateFile.PlaceOf(written) + problem);

    static string NameOf(XObject written) => written is XAttribute attribute ? attribute.Name.LocalName : ((XElement)written).Name.LocalName;

    /// <summary>Where an object comes from, and how the styles on it want its inner parts.</summary>
    sealed record Origin(XElement Element, string Tag)
    {
        public Origin(XElement element) : this(element, element.Name.LocalName)
        {
        }

        /// <summary>
        /// Copying the record with "with" hands on this same list, so part styles outlast the
        /// change of layer in BuildFile.
        /// </summary>
        public List<XElement> PartStyles { get; } = [];
        public bool IsSpread { get; init; }
    }

    /// <param name="Carrier">The component that the value ends up in.</param>
    readonly record struct Assignment(object Target, Component Carrier, Member Member, XObject Written, SceneObject FileRoot)
    {
        /// <summary>It leads to something in the live scene.</summary>
        public bool IsLive => Written is XAttribute attribute && attribute.Value.Contains("@/") &&
            ValueReader.IsReference(ValueReader.ItemOf(Member.Type) ?? Member.Type);
    }
}
