using System.Reflection;
using System.Runtime.CompilerServices;

namespace Petalwheel.Player;

/// <summary>
/// A section of the save. Writing another value into a property announces it on the event bus, as "Section_Change_Property", and for most makes the
/// save newer; the save manager then stores it. Changes that somebody hears have a constant.
/// </summary>
public abstract class StorageBase
{
    [NotSaved] readonly HashSet<string> byThemselves = [];

    private protected StorageBase()
    {
        var isPlayed = !GetType().IsDefined(typeof(ByItselfAttribute), inherit: false);
        foreach (var property in GetType().GetProperties())
        {
            if (!isPlayed || property.IsDefined(typeof(ByItselfAttribute), inherit: false))
                byThemselves.Add(property.Name);

            if (property.PropertyType.IsAssignableTo(typeof(StorageContainer)))
                ((StorageContainer)property.GetValue(this)!).Belong(ChangeOf(property.Name), !byThemselves.Contains(property.Name));
        }
    }

    /// <summary>Empties every property: texts become "", numbers 0, containers lose what they hold.</summary>
    public void Clear()
    {
        foreach (var property in GetType().GetProperties(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
        {
            if (property.SetMethod is not null && property.PropertyType == typeof(string))
                property.SetValue(this, "");
            else if (property.SetMethod is not null && property.PropertyType.IsPrimitive)
                property.SetValue(this, Activator.CreateInstance(property.PropertyType));
            else if (property.GetValue(this) is StorageCollection collection)
                collection.Clear();
        }
    }

    private protected void Set<T>(ref T field, T value, bool steps = true, [CallerMemberName] string property = "")
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;

        var old = field;
        field = value;
        EventDispatcher.TriggerEvent(ChangeOf(property), old, value);
        if (steps)
            StorageManager.OnStorageChanged(syncForce: false, isPlayed: !byThemselves.Contains(property));
    }

    string ChangeOf(string property) => $"{GetType().Name}_Change_{property}";
}

/// <summary>
/// Changes also while the villa is only looked at. All else in the save counts as played: where this is forgotten, somebody with two computers is asked once
/// too often which of them goes on, and loses nothing.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Property)]
sealed class ByItselfAttribute : Attribute;
