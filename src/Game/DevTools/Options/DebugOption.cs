/*
 * Turns the properties and parameterless void methods that SROptions declares into a list, read
 * once by reflection, and lets a panel show, write, step or run each of them on SROptions.Current.
 * Every way of writing ends in the private Write, which sets the property; numbers pass
 * WriteNumber first, where they are clamped and converted. Setting and running go through Call,
 * which logs what the member itself throws.
 */
using System.ComponentModel;
using System.Globalization;
using System.Reflection;

namespace Petalwheel.DevTools;

/// <summary>One member of the options, as the panel shows it.</summary>
public sealed class DebugOption
{
    const string NoCategory = "Default";

    /// <summary>
    /// One of these two is set and the other is null, because All lets only properties and methods
    /// through.
    /// </summary>
    readonly PropertyInfo? property;
    readonly MethodInfo? action;
    readonly SROptions.NumberRangeAttribute? range;
    readonly double increment;

    DebugOption(MemberInfo member)
    {
        (property, action) = (member as PropertyInfo, member as MethodInfo);
        (Name, Category) = (member.Name, member.GetCustomAttribute<CategoryAttribute>()?.Category ?? NoCategory);
        Label = member.GetCustomAttribute<SROptions.DisplayNameAttribute>()?.Name ?? Name;
        range = member.GetCustomAttribute<SROptions.NumberRangeAttribute>();
        increment = member.GetCustomAttribute<SROptions.IncrementAttribute>()?.Increment ?? 1;
    }

    /// <summary>What can be set, then what can be done.</summary>
    public static IReadOnlyList<DebugOption> All { get; } =
    [
        .. typeof(SROptions).GetMembers(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly)
            .Where(static member => member is PropertyInfo || member is MethodInfo { IsSpecialName: false } method && method.GetParameters().Length == 0 && method.ReturnType == typeof(void))
            .OrderBy(static member => member is MethodInfo).ThenBy(static member => member.MetadataToken).Select(static member => new DebugOption(member)),
    ];

    public string Name { get; }
    public string Label { get; }
    public string Category { get; }
    public bool IsAction => action is not null;
    public bool IsReadOnly => property is { CanWrite: false };
    public bool IsSwitch => property?.PropertyType == typeof(bool);
    /// <summary>
    /// The type code of an enum is that of its underlying type, often Int32, so enums are ruled out
    /// first; otherwise they would be offered as numbers and not as choices.
    /// </summary>
    public bool IsNumber => property?.PropertyType is { IsEnum: false } type && Type.GetTypeCode(type) is TypeCode.Int32 or TypeCode.Single or TypeCode.Double;

    /// <summary>The names to choose from; none where anything can be written.</summary>
    public string[] Choices => property?.PropertyType is { IsEnum: true } type ? Enum.GetNames(type) : [];

    public string Text => Convert.ToString(property?.GetValue(SROptions.Current)) ?? "";

    public void Run() => Call(() => action!.Invoke(SROptions.Current, null));

    /// <summary>One press of plus (1) or minus (-1).</summary>
    public void Step(int direction) => WriteNumber(Convert.ToDouble(property!.GetValue(SROptions.Current)) + direction * increment);

    /// <summary>What makes no sense changes nothing.</summary>
    public void Write(string text)
    {
        // Numbers are parsed, enum names are turned into their values, and the rest is written as
        // it is. The cast to object in the last branch picks the private overload; without it the
        // method would call itself forever.
        if (IsNumber)
        {
            if (double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number))
                WriteNumber(number);
        }
        else if (Choices.Length > 0)
            Write(Enum.Parse(property!.PropertyType, text));
        else
            Write((object)text);
    }

    public void Write(bool isOn) => Write((object)isOn);

    void WriteNumber(double number)
    {
        // Without a range the limits of int apply, so the conversion to int cannot overflow. With
        // a range of 0 to 9999, a step of 20 from 9990 asks for 10010 and writes 9999. NaN comes
        // through Clamp unchanged, and is dropped because no int can hold it.
        var wanted = Math.Clamp(number, range?.Min ?? int.MinValue, range?.Max ?? int.MaxValue);
        if (!double.IsNaN(wanted))
            Write(Convert.ChangeType(wanted, property!.PropertyType));
    }

    void Write(object value) => Call(() => property!.SetValue(SROptions.Current, value));

    /// <summary>An error in an option is reported like any other, and the panel stays.</summary>
    static void Call(Action member)
    {
        try
        {
            member();
        }
        catch (TargetInvocationException error)
        {
            // Reflection wraps what the member throws, so the inner error is logged, which names
            // the real cause.
            Log.Exception(error.InnerException ?? error);
        }
    }
}
