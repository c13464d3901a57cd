namespace Petalwheel.Engine;

/// <summary>The tags of the engine's own things: each makes an object with these components.</summary>
sealed record WidgetTag(params Type[] Components)
{
    static readonly Dictionary<string, WidgetTag> tags = new()
    {
        ["Object"] = new() { IsForCanvas = false },
        ["Scene"] = new() { IsForCanvas = false },
        ["Picture"] = new(typeof(Picture)),
        ["Text"] = new(typeof(Text)),
        ["Panel"] = new(typeof(Picture)) { TakesTouches = true },
        ["Row"] = new(typeof(Row)) { IsFramed = true },
        ["Column"] = new(typeof(Column)) { IsFramed = true },
        ["Grid"] = new(typeof(Grid)) { IsFramed = true },
        ["Button"] = new(typeof(Picture), typeof(Button)),
        ["Toggle"] = new(typeof(Picture), typeof(Toggle)),
        ["Slider"] = new(typeof(Picture), typeof(Slider)),
        ["Input"] = new(typeof(Picture), typeof(Input)),
        ["DropDown"] = new(typeof(Picture), typeof(DropDown)),
        ["ScrollArea"] = new(typeof(Picture), typeof(ScrollArea)) { TakesTouches = true },
        ["LongList"] = new(typeof(Picture), typeof(ScrollArea), typeof(LongList)) { TakesTouches = true },
        ["Emitter"] = new(typeof(Emitter)) { IsForCanvas = false, OwnFieldsFirst = true },
    };

    public static IEnumerable<string> Names => tags.Keys;

    public bool IsForCanvas { get; init; } = true;
    public bool TakesTouches { get; init; }

    /// <summary>Its "size" and "turn" are those of its component, not of the object.</summary>
    public bool OwnFieldsFirst { get; init; }

    /// <summary>It also shows a picture, once it has a sprite or a style.</summary>
    public bool IsFramed { get; init; }

    /// <summary>All that a template may have to do with.</summary>
    public IEnumerable<Type> Carried => IsFramed ? Components.Append(typeof(Picture)) : Components;

    public static WidgetTag? Find(string name) => tags.GetValueOrDefault(name);
}

/// <summary>An inner part of a widget: the child at a path, made when it is missing, that a field of the widget leads to.</summary>
sealed record InnerPart(Type Owner, string Field, string Path, Type? Component)
{
    static readonly InnerPart[] all =
    [
        new(typeof(Button), "Label", "Text", typeof(Text)) { OnlyWithKey = true },
        new(typeof(Toggle), "Mark", "Mark", typeof(Picture)) { LiesBehind = true },
        new(typeof(Slider), "Fill", "Fill", typeof(Picture)) { LiesBehind = true },
        new(typeof(Input), "Label", "Text", typeof(Text)),
        new(typeof(DropDown), "Label", "Text", typeof(Text)),
        new(typeof(LongList), "Row", "Cell", null) { StartsHidden = true },
    ];

    static readonly InnerPart areaContent = new(typeof(ScrollArea), "Content", "Viewport/Content", null);
    static readonly InnerPart listContent = new(typeof(ScrollArea), "Content", "Container", null);

    /// <summary>Made only for an attribute "key", which is then the part's.</summary>
    public bool OnlyWithKey { get; init; }
    public bool StartsHidden { get; init; }

    /// <summary>Made behind the children that are written: a text on a bar stands before its filling.</summary>
    public bool LiesBehind { get; init; }

    public static IEnumerable<InnerPart> Of(Component component) => component switch
    {
        ScrollArea => [component.Object.Get<LongList>() is null ? areaContent : listContent],
        _ => all.Where(part => part.Owner == component.GetType()),
    };
}
