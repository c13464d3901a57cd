/*
 * Lets callers invoke delegates without a null check of their own, which works because an
 * extension method accepts null as its receiver. The overloads differ only in the number of
 * arguments and in whether a result comes back. Exceptions thrown by the callback pass through to
 * the caller.
 */
namespace Petalwheel.Core;

/// <summary>Calls a callback that may be missing; without one, a result is its type's default.</summary>
public static class EventsExtension
{
    public static void SafeInvoke(this Action? evt) => evt?.Invoke();
    public static void SafeInvoke<T>(this Action<T>? evt, T one) => evt?.Invoke(one);
    public static void SafeInvoke<T, T2>(this Action<T, T2>? evt, T one, T2 two) => evt?.Invoke(one, two);
    public static void SafeInvoke<T, T2, T3>(this Action<T, T2, T3>? evt, T one, T2 two, T3 three) => evt?.Invoke(one, two, three);
    public static void SafeInvoke<T, T2, T3, T4>(this Action<T, T2, T3, T4>? evt, T one, T2 two, T3 three, T4 four) => evt?.Invoke(one, two, three, four);
    public static void SafeInvoke<T, T2, T3, T4, T5>(this Action<T, T2, T3, T4, T5>? evt, T one, T2 two, T3 three, T4 four, T5 five) =>
        evt?.Invoke(one, two, three, four, five);

    /// <summary>
    /// For a value type the missing callback gives a plain value, 0 for int, which cannot be told
    /// from a callback that returned 0.
    /// </summary>
    public static T? SafeInvoke<T>(this Func<T>? evt) => evt is null ? default : evt();
    public static T2? SafeInvoke<T, T2>(this Func<T, T2>? evt, T one) => evt is null ? default : evt(one);
    public static T3? SafeInvoke<T, T2, T3>(this Func<T, T2, T3>? evt, T one, T2 two) => evt is null ? default : evt(one, two);
    public static T4? SafeInvoke<T, T2, T3, T4>(this Func<T, T2, T3, T4>? evt, T one, T2 two, T3 three) => evt is null ? default : evt(one, two, three);
    public static T5? SafeInvoke<T, T2, T3, T4, T5>(this Func<T, T2, T3, T4, T5>? evt, T one, T2 two, T3 three, T4 four) =>
        evt is null ? default : evt(one, two, three, four);
}
