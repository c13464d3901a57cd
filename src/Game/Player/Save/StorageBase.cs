using System.Reflection;
using System.Runtime.CompilerServices;

namespace Petalwheel.Player;

/// <summary>
/// A section of the save. Writing another value into a property announces it on the event bus, as "Section_Change_Property", and for most makes the
/// save newer; the save manager then stores it. Changes that somebody hears have a constant.
/// </summary>
public abstract class StorageBase
{
    private protected StorageBase()
    {
        foreach (var property in GetType().GetProperties())
        {
            if (property.PropertyType.IsAssignableTo(typeof(StorageContainer)))
                ((StorageContainer)property.GetValue(this)!).EventName = ChangeOf(property.Name);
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
            StorageManager.Step();
    }

    string ChangeOf(string property) => $"{GetType().Name}_Change_{property}";
}
