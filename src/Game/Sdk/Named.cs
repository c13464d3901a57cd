using System.Runtime.CompilerServices;

namespace Petalwheel.Sdk;

/// <summary>A value with the name of the variable that holds it: reports and their log lines speak of values by these names.</summary>
readonly record struct Named(string Name, object? Content, bool IsDictionary)
{
    public static Named Value(object? value, [CallerArgumentExpression(nameof(value))] string name = "") => new(name, value, false);

    public static Named Value(Dictionary<string, string>? value, [CallerArgumentExpression(nameof(value))] string name = "") => new(name, value, true);

    public override string ToString() => $"{Name}={(IsDictionary && Content is not null ? JsonBody.Write(Content) : Content)}";
}
