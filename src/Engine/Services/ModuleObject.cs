using System.Globalization;
using System.Reflection;

namespace Petalwheel.Engine;

/// <summary>Something that belongs to a module of the platform. It is asked by the names of its methods, as across a border of languages.</summary>
public sealed class ModuleObject
{
    const BindingFlags Members = BindingFlags.Public | BindingFlags.Instance;

    readonly object target;
    readonly string name;

    internal ModuleObject(object target, string name) => (this.target, this.name) = (target, name);

    /// <summary>Calls a method whose arguments have exactly these types. A list that is one argument must be cast to object.</summary>
    public void Call(string method, params object?[] arguments) => Invoke(method, arguments);

    public T Call<T>(string method, params object?[] arguments) => Cross<T>(Invoke(method, arguments), method);

    /// <summary>Reads a public field or property.</summary>
    public T Get<T>(string field)
    {
        var value = target.GetType().GetProperty(field, Members) is { } property ? property.GetValue(target)
            : target.GetType().GetField(field, Members) is { } plain ? plain.GetValue(target)
            : throw new ModuleException($"{name} has no field {field}.");

        return Cross<T>(value, field);
    }

    object? Invoke(string method, object?[] arguments)
    {
        arguments = Array.ConvertAll(arguments, argument => argument is ModuleObject other ? other.target : argument);
        foreach (var candidate in target.GetType().GetMethods(Members))
        {
            if (candidate.Name == method && Fit(candidate.GetParameters(), arguments) is { } fitting)
                return candidate.Invoke(target, BindingFlags.DoNotWrapExceptions, null, fitting, CultureInfo.InvariantCulture);
        }

        var types = string.Join(", ", arguments.Select(argument => argument?.GetType().Name ?? "null"));
        throw new ModuleException($"{name} has no method {method}({types}).");
    }

    T Cross<T>(object? value, string member) => value switch
    {
        not null when typeof(T) == typeof(ModuleObject) => (T)(object)new ModuleObject(value, value.GetType().Name),
        T fitting => fitting,
        null when default(T) is null => default!,
        _ => throw new ModuleException($"{name}.{member} gives {value?.GetType().Name ?? "nothing"}, not {typeof(T).Name}."),
    };

    /// <summary>The arguments as the method takes them, or null when it takes others. Any number of arguments fits a last parameter marked as such.</summary>
    static object?[]? Fit(ParameterInfo[] parameters, object?[] arguments)
    {
        if (parameters is [.., var last] && last.IsDefined(typeof(ParamArrayAttribute)) && arguments.Length >= parameters.Length - 1)
        {
            var fixedCount = parameters.Length - 1;
            var itemType = last.ParameterType.GetElementType()!;
            if (arguments.Skip(fixedCount).All(argument => Takes(itemType, argument)))
            {
                var rest = Array.CreateInstance(itemType, arguments.Length - fixedCount);
                Array.Copy(arguments, fixedCount, rest, 0, rest.Length);
                arguments = [.. arguments.Take(fixedCount), rest];
            }
        }

        return parameters.Length == arguments.Length && parameters.Zip(arguments).All(pair => Takes(pair.First.ParameterType, pair.Second))
            ? arguments
            : null;
    }

    static bool Takes(Type type, object? argument) =>
        argument is null ? !type.IsValueType || Nullable.GetUnderlyingType(type) is not null : type.IsInstanceOfType(argument);
}

/// <summary>A module was asked for something that it does not have.</summary>
public sealed class ModuleException(string message) : Exception(message);
