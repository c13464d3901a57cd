using System.Reflection;

namespace Petalwheel.Player;

/// <summary>
/// A section of the save. Writing another value into a property announces it on the event bus and, for most, makes the save newer; the save
/// manager then stores it.
/// </summary>
public abstract class StorageBase
{
    /// <summary>Empties every property: texts become "", numbers 0, containers lose what they hold.</summary>
    public void Clear()
    {
        foreach (var property in GetType().GetProperties(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
        {
            if (property.SetMethod is not null && property.PropertyType == typeof(string))
                property.SetValue(this, "");
            else if (property.SetMethod is not null && property.PropertyType.IsPrimitive)
                property.SetValue(this, Activator.CreateInstance(property.PropertyType));
            else if (property.GetValue(this) is IStorageContainer container)
                container.Clear();
        }
    }

    private protected static void Set<T>(ref T field, T value, string changed, bool steps = true)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;

        var old = field;
        field = value;
        EventDispatcher.TriggerEvent(changed, old, value);
        if (steps)
            StorageManager.Step();
    }
}

/// <summary>A list or a dictionary in a section that tells its changes.</summary>
public interface IStorageContainer
{
    void Clear();
}
