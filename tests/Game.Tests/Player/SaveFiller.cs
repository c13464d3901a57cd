/*
 * Walks the properties of a save section by reflection and gives each a value made from a running
 * number, so that neighbours differ. Settable properties are replaced, dictionaries and lists get
 * one entry, and other objects are filled in turn.
 */
using System.Collections;

namespace Petalwheel.Tests.Player;

/// <summary>Puts something into every value of a section.</summary>
static class SaveFiller
{
    public static void Fill(object target)
    {
        var number = 1;
        foreach (var property in target.GetType().GetProperties())
        {
            if (property.SetMethod is not null)
            {
                property.SetValue(target, Make(property.PropertyType, number++));
                continue;
            }

            var value = property.GetValue(target)!;
            var inside = value is IStoredAs wrapped ? wrapped.Stored : value;
            if (inside is IDictionary entries)
            {
                var types = entries.GetType().GetGenericArguments();
                entries.Add(Make(types[0], number++), Make(types[1], number++));
            }
            else if (inside is IList items)
                items.Add(Make(items.GetType().GetGenericArguments()[0], number++));
            else
                Fill(inside);
        }
    }

    static object Make(Type type, int number)
    {
        // Odd numbers give a text with a non-Latin letter, quotes and a line break, which a writer
        // must escape; number 3 becomes 花 "3" and a new line.
        if (type == typeof(string))
            return number % 2 == 0 ? "a" : $"花 \"{number}\"\n";

        return type.IsPrimitive ? Convert.ChangeType(type == typeof(bool) ? true : number, type) : Activator.CreateInstance(type, nonPublic: true)!;
    }
}
