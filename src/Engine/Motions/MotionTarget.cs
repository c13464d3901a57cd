/*
 * Turns the name of an animated value, such as "x", "look._Blink" or "Slider.Value", into a target
 * that can read and write it on scene objects. For picks one from a fixed table, builds one for a
 * number of a look, or compiles one for a component's member and keeps it. A target holds no scene
 * object: Find first gets the part from the object at hand, and that part is then handed to the
 * reader or writer. Numbers go through Value as Amounts; where Value is null, as for "active" and
 * "sprite", ReadThing and WriteThing exchange the whole thing instead.
 */
using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>Something that a motion can change: a number or several, or a thing that it exchanges.</summary>
/// <param name="Find">The part of an object that has it; null when there is none.</param>
/// <param name="Value">Where the numbers are read and written.</param>
sealed record MotionTarget(Func<SceneObject, EngineObject?> Find, TweenValue? Value, Type Type)
{
    /// <summary>
    /// Keyed by the component's runtime type and the member's name, so compiling is not repeated
    /// for each object. A null result is kept too, and a name that failed once is not looked up
    /// again.
    /// </summary>
    static readonly ConcurrentDictionary<(Type, string), MotionTarget?> fields = new();
    /// <summary>
    /// Each entry's Find must return the type that its reader and writer expect, or null. An entry
    /// without a Value needs a case for its part in both ReadThing and WriteThing.
    /// </summary>
    static readonly Dictionary<string, MotionTarget> own = new()
    {
        ["position"] = OfPlace(static place => place is Box box ? new(box.AnchoredPosition3D) : new(place.LocalPosition), static (place, value) => MoveTo(place, value.AsVector3), typeof(Vector3)),
        ["x"] = OfPlace(static place => new(Spot(place).X), static (place, value) => MoveTo(place, Spot(place) with { X = (float)value.A })),
        ["y"] = OfPlace(static place => new(Spot(place).Y), static (place, value) => MoveTo(place, Spot(place) with { Y = (float)value.A })),
        ["z"] = OfPlace(static place => new(Spot(place).Z), static (place, value) => MoveTo(place, Spot(place) with { Z = (float)value.A })),
        ["scale"] = OfPlace(static place => new(place.LocalScale), static (place, value) => place.LocalScale = value.AsVector3, typeof(Vector3)),
        ["scaleX"] = OfPlace(static place => new(place.LocalScale.X), static (place, value) => place.LocalScale = place.LocalScale with { X = (float)value.A }),
        ["scaleY"] = OfPlace(static place => new(place.LocalScale.Y), static (place, value) => place.LocalScale = place.LocalScale with { Y = (float)value.A }),
        ["turn"] = OfPlace(static place => new(place.LocalTurn.Z), static (place, value) => place.LocalTurn = place.LocalTurn with { Z = (float)value.A }),
        ["turnX"] = OfPlace(static place => new(place.LocalTurn.X), static (place, value) => place.LocalTurn = place.LocalTurn with { X = (float)value.A }),
        ["turnY"] = OfPlace(static place => new(place.LocalTurn.Y), static (place, value) => place.LocalTurn = place.LocalTurn with { Y = (float)value.A }),
        ["width"] = Of<Box>(static thing => thing.Place as Box, static box => new(box.Width), static (box, value) => box.Width = (float)value.A),
        ["height"] = Of<Box>(static thing => thing.Place as Box, static box => new(box.Height), static (box, value) => box.Height = (float)value.A),
        ["size"] = Of<Box>(static thing => thing.Place as Box, static box => new(box.Size), static (box, value) => box.Size = value.AsVector2, typeof(Vector2)),
        ["color"] = Of<Visual>(static thing => thing.Get<Visual>(), static visual => new(visual.Color.AsVector4), static (visual, value) => visual.Color = Color.FromVector4(value.AsVector4), typeof(Color)),
        ["alpha"] = Of<Component>(static thing => thing.Get<GroupFade>() ?? (Component?)thing.Get<Visual>(), ReadAlpha, WriteAlpha),
        ["active"] = new(static thing => thing, null, typeof(bool)),
        ["sprite"] = new(static thing => thing.Get<Picture>() ?? (EngineObject?)thing.Get<SpriteView>(), null, typeof(Sprite)),
    };

    /// <summary>
    /// Only the fixed names; those of looks and component members depend on the object and are not
    /// listed.
    /// </summary>
    public static IEnumerable<string> Names => own.Keys;

    /// <summary>"scale" of the object itself, "look._Blink" of its look, or "Slider.Value" of a component.</summary>
    public static MotionTarget? For(SceneObject thing, string name)
    {
        if (own.TryGetValue(name, out var found))
            return found;

        // Exactly one dot is accepted: "Slider.Value" gives two parts, while "Slider" and "A.B.C"
        // end in null.
        if (name.Split('.') is not [var part, var field])
            return null;

        // "look" is tested first, so a component of that name cannot be reached this way. An
        // object without the named component gives null, and that is not cached, so one added
        // later is found.
        return part == "look" ? OfLook(field) : thing.Get(part) is { } component ? fields.GetOrAdd((component.GetType(), field), OfField) : null;
    }

    /// <summary>What it is now, when it is nothing that runs smoothly.</summary>
    public object? ReadThing(EngineObject target) => target switch
    {
        SceneObject thing => thing.Active,
        Picture picture => picture.Sprite,
        SpriteView view => view.Sprite,
        _ => null,
    };

    /// <summary>
    /// The target must be the part that Find returned. Null or anything but true switches an object
    /// off; null empties a picture, and a value that is no Sprite fails in the cast.
    /// </summary>
    public void WriteThing(EngineObject target, object? value)
    {
        switch (target)
        {
            case SceneObject thing:
                thing.Active = value is true;
                break;
            case Picture picture:
                picture.Sprite = (Sprite?)value;
                break;
            case SpriteView view:
                view.Sprite = (Sprite?)value;
                break;
        }
    }

    /// <summary>
    /// Without a type the target counts as a single float, which suits entries that use only
    /// value.A.
    /// </summary>
    static MotionTarget Of<T>(Func<SceneObject, EngineObject?> find, Func<T, Amounts> read, Action<T, Amounts> write, Type? type = null) where T : EngineObject =>
        new(find, new TweenValue<T>(read, write), type ?? typeof(float));

    static MotionTarget OfPlace(Func<Place, Amounts> read, Action<Place, Amounts> write, Type? type = null) => Of(static thing => thing.Place, read, write, type);

    /// <summary>
    /// Writers of one axis read this anew and replace only their own number, so tracks for x and y
    /// can run together without undoing each other.
    /// </summary>
    static Vector3 Spot(Place place) => place is Box box ? box.AnchoredPosition3D : place.LocalPosition;

    /// <summary>
    /// Must choose between box and plain place just as Spot does, or writing x would carry y and z
    /// over from another coordinate.
    /// </summary>
    static void MoveTo(Place place, Vector3 spot)
    {
        if (place is Box box)
            box.AnchoredPosition3D = spot;
        else
            place.LocalPosition = spot;
    }

    /// <summary>
    /// The cast holds because Find for "alpha" yields a GroupFade or else a Visual; a GroupFade
    /// wins where an object has both.
    /// </summary>
    static Amounts ReadAlpha(Component part) => new(part is GroupFade fade ? fade.Alpha : ((Visual)part).Alpha);

    static void WriteAlpha(Component part, Amounts value)
    {
        if (part is GroupFade fade)
            fade.Alpha = (float)value.A;
        else
            ((Visual)part).Alpha = (float)value.A;
    }

    /// <summary>A motion never changes a look that others wear too.</summary>
    static MotionTarget OfLook(string number) => Of<Visual>(static thing => thing.Get<Visual>(), visual => new(visual.Look?[number] ?? 0), (visual, value) =>
    {
        // Copying happens at the first write, not at reading, and is skipped once the visual owns
        // its look. A visual without a look starts from a new one, which is why reading gives 0
        // until then.
        if (visual.Look?.Owner != visual)
            visual.Look = (visual.Look ?? new Look("own")).CopyFor(visual);

        visual.Look[number] = (float)value.A;
    });

    /// <summary>
    /// Builds a reader and a writer for one member, or returns null when the member is not found or
    /// its type cannot be expressed as Amounts.
    /// </summary>
    static MotionTarget? OfField((Type Type, string Name) field)
    {
        if (Member.Find(field.Type, field.Name) is not { } member)
            return null;

        // The parameter is a plain Component so that all these targets share one delegate type;
        // the cast to the real type happens inside the compiled code.
        var target = Expression.Parameter(typeof(Component));
        var value = Expression.Parameter(typeof(Amounts));
        var place = Expression.PropertyOrField(Expression.Convert(target, field.Type), member.Name);
        // Read and write are chosen as a pair, so both are null or neither is. Other primitives
        // pass through double: an int member given 2.7 receives 2, as the conversion cuts the
        // fraction off. Bool is left out because it has no conversion to or from double.
        var (read, write) = member.Type switch
        {
            var type when type == typeof(Vector2) => (New(place, typeof(Vector2)), Property(nameof(Amounts.AsVector2))),
            var type when type == typeof(Vector3) => (New(place, typeof(Vector3)), Property(nameof(Amounts.AsVector3))),
            var type when type == typeof(Color) => (New(Expression.Property(place, nameof(Color.AsVector4)), typeof(Vector4)), Expression.Call(typeof(Color), nameof(Color.FromVector4), null, Property(nameof(Amounts.AsVector4)))),
            { IsPrimitive: true } type when type != typeof(bool) => (New(Expression.Convert(place, typeof(double)), typeof(double)), Expression.Convert(Property(nameof(Amounts.A)), type)),
            _ => (null, null),
        };
        // The part is found by type on whichever object is passed in, so one compiled target
        // serves every object that has such a component.
        return read is null ? null : new MotionTarget(
            thing => thing.Get(field.Type),
            new TweenValue<Component>(Expression.Lambda<Func<Component, Amounts>>(read, target).Compile(), Expression.Lambda<Action<Component, Amounts>>(Expression.Assign(place, write!), target, value).Compile()),
            member.Type.IsPrimitive ? typeof(float) : member.Type);

        Expression Property(string name) => Expression.Property(value, name);

        static Expression New(Expression from, Type type)
        {
            // Vectors have a constructor of their own that takes them whole.
            if (type != typeof(double))
                return Expression.New(typeof(Amounts).GetConstructor([type])!, from);

            // An expression must supply every constructor argument, so a single number is padded:
            // 0.5 becomes 0.5, 0, 0, 0.
            var zero = Expression.Constant(0.0);
            return Expression.New(typeof(Amounts).GetConstructor([type, type, type, type])!, from, zero, zero, zero);
        }
    }
}
