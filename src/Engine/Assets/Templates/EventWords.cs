using System.Globalization;
using System.Reflection;

namespace Petalwheel.Engine;

/// <summary>
/// Events in templates: <c>clicked="OnClick"</c> or <c>clicked="Open('Mail')"</c> names a method of a component on the object or above it,
/// with a text or a number if it wants one.
/// </summary>
static class EventWords
{
    const BindingFlags Any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    static readonly MethodInfo forwarding = typeof(EventWords).GetMethod(nameof(Forward), BindingFlags.Static | BindingFlags.NonPublic)!;

    /// <summary>Makes the signal call the method. An earlier one from a template is replaced.</summary>
    public static void Bind(ISignal signal, SceneObject owner, string text)
    {
        var (component, call) = Find(owner, text, signal.ValueType);
        signal.BindOnly(component, call);
    }

    /// <summary>Finds who can do it.</summary>
    /// <param name="valueType">Of the value that the event brings along, if any.</param>
    /// <returns>The component, and a call that takes it, then the value.</returns>
    public static (Component Component, Delegate Call) Find(SceneObject owner, string text, Type? valueType)
    {
        var (name, argument) = Read(text);
        for (var thing = owner; thing is not null; thing = thing.Parent)
        {
            foreach (var component in thing.Components)
            {
                if (Call(component.GetType(), name, argument, valueType) is { } call)
                    return (component, call);
            }
        }

        throw new FormatException($"nothing on {owner.Name} or above it can do '{text}'{Spelling.Hint(name, MethodsAbove(owner).Where(method => method != text))}");
    }

    /// <summary>"Name", "Name('text')" or "Name(12)".</summary>
    static (string Name, object? Argument) Read(string text)
    {
        var open = text.IndexOf('(');
        if (open < 0)
            return (text, null);

        var inner = text.EndsWith(')') ? text[(open + 1)..^1].Trim() : throw new FormatException($"'{text}' lacks its closing bracket");
        if (inner is ['\'', .. var words, '\''])
            return (text[..open], words);

        return double.TryParse(inner, out var number)
            ? (text[..open], number)
            : throw new FormatException($"'{inner}' is neither a 'text' nor a number");
    }

    static Delegate? Call(Type type, string name, object? argument, Type? valueType)
    {
        var method = FindMethod(type, name, argument is not null ? Takes : valueType is null ? null : parameter => parameter.IsAssignableFrom(valueType)) ??
            (argument is null ? FindMethod(type, name, null) : null);
        if (method is null)
            return null;

        object?[]? told = method.GetParameters() is not [var wanted] ? [] : argument is null ? null : [Convert.ChangeType(argument, wanted.ParameterType)];
        return valueType is null
            ? (Action<Component>)(component => Invoke(method, component, told!))
            : (Delegate)forwarding.MakeGenericMethod(valueType).Invoke(null, [method, told])!;

        bool Takes(Type parameter) => argument is string ? parameter == typeof(string) : parameter.IsPrimitive && parameter != typeof(bool);
    }

    /// <summary>Passes the event's value on, unless the template tells another one.</summary>
    static Action<Component, T> Forward<T>(MethodInfo method, object?[]? told) => (component, value) => Invoke(method, component, told ?? [value]);

    static void Invoke(MethodInfo method, Component component, object?[] arguments) => method.Invoke(component, BindingFlags.DoNotWrapExceptions, null, arguments, CultureInfo.InvariantCulture);

    /// <param name="takes">Whether its one parameter will do; null looks for a method without any.</param>
    static MethodInfo? FindMethod(Type type, string name, Func<Type, bool>? takes)
    {
        for (var level = type; level is not null && level != typeof(Component); level = level.BaseType)
        {
            foreach (var method in level.GetMethods(Any | BindingFlags.DeclaredOnly))
            {
                if (method.Name == name && !method.IsGenericMethod && (method.GetParameters() is [var one] ? takes?.Invoke(one.ParameterType) == true : takes is null && method.GetParameters() is []))
                    return method;
            }
        }

        return null;
    }

    static IEnumerable<string> MethodsAbove(SceneObject owner)
    {
        for (var thing = owner; thing is not null; thing = thing.Parent)
        {
            foreach (var component in thing.Components)
            {
                foreach (var method in component.GetType().GetMethods(Any))
                {
                    if (method.DeclaringType!.Assembly != typeof(Component).Assembly && method.DeclaringType != typeof(object) && !method.IsSpecialName)
                        yield return method.Name;
                }
            }
        }
    }
}
