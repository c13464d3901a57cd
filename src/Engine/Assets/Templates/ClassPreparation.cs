/*
 * Compiles the methods of the given assemblies ahead of use and looks up what components need. Run
 * goes through the types, and its inner Prepare calls itself for generic types met as fields or
 * base classes.
 */
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Petalwheel.Engine;

/// <summary>Does for all classes of some program parts what else happens at their first use.</summary>
static class ClassPreparation
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    public static void Run(Assembly[] assemblies)
    {
        // Keeps a type from being prepared twice, and ends the recursion where generic types refer
        // to each other.
        HashSet<Type> known = [];
        foreach (var type in assemblies.SelectMany(static assembly => assembly.GetTypes()))
            Prepare(type);

        void Prepare(Type type)
        {
            // Open generic types have no code to compile until their arguments are known. A
            // constructed one counts by the assembly that defines it, so a List of an own class is
            // passed over.
            if (type.ContainsGenericParameters || type.IsAssignableTo(typeof(Delegate)) || !assemblies.Contains(type.Assembly) || !known.Add(type))
                return;

            PrepareCode(type);
            // Static is taken out because a static constructor has no parameters either and would
            // match.
            if (type.IsAssignableTo(typeof(Component)) && !type.IsAbstract && type.GetConstructor(Own & ~BindingFlags.Static, []) is not null)
            {
                // The results are dropped: Binder and MakesObjectAttribute keep theirs by type for
                // later calls.
                FieldCopier.For(type);
                Member.Prepare(type);
                Binder.Prepare(type);
                MakesObjectAttribute.Of(type);
            }

            // Of a list of its own kind, say, there is a version for each kind of item.
            foreach (var used in type.GetFields(Own).Select(static field => field.FieldType).Append(type.BaseType))
            {
                if (used is { IsConstructedGenericType: true })
                    Prepare(used);
            }
        }
    }

    static void PrepareCode(Type type)
    {
        // PrepareMethod needs the type arguments of a constructed generic type; for other types
        // the array is empty.
        var arguments = type.GenericTypeArguments.Select(static argument => argument.TypeHandle).ToArray();
        foreach (var method in type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own)))
        {
            if (!method.IsAbstract && !method.ContainsGenericParameters)
                RuntimeHelpers.PrepareMethod(method.MethodHandle, arguments);
        }
    }
}
