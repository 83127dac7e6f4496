/*
 * Copies an object graph so that code from one loaded copy of our assemblies can run against
 * another. Carry walks the fields of a value, builds a twin of each object whose type differs
 * between the copies, and points delegates at the matching method. Values whose type is the same
 * on both sides are shared, not copied. After the script has run, CarryBack goes through the
 * remembered pairs and writes the twins' fields into the originals.
 */
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Fieldora.Playtest;

/// <summary>Carries a script and what it has captured into another copy of our assemblies, and its results back.</summary>
internal sealed class Crossing(Func<Assembly, Assembly> counterpartOf)
{
    private const BindingFlags Instance = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>
    /// Compared by reference, so two objects that are merely equal keep separate twins, while one
    /// object reached by two paths gets a single twin.
    /// </summary>
    private readonly Dictionary<object, object> twins = new(ReferenceEqualityComparer.Instance);

    public static bool IsOurs(Assembly assembly) => ProductOf(assembly) == ProductOf(typeof(Crossing).Assembly);

    /// <summary>
    /// A metadata token names the same method only in an identical build, so both copies must come
    /// from the same compiled assembly.
    /// </summary>
    public MethodInfo Counterpart(MethodInfo method) =>
        (MethodInfo)counterpartOf(method.Module.Assembly).ManifestModule.ResolveMethod(method.MetadataToken)!;

    public object? Carry(object? value)
    {
        // Comes before the type test, since a lambda held as a plain Action has the same type on
        // both sides. It would be passed through as it is and run against the statics of the wrong
        // copy.
        if (value is Delegate callback && IsOurs(callback.Method.Module.Assembly))
        {
            return Delegate.CreateDelegate(Counterpart(value.GetType()), Carry(callback.Target), Counterpart(callback.Method));
        }

        if (value is null || Counterpart(value.GetType()) is var type && type == value.GetType())
        {
            return value;
        }

        return value switch
        {
            Enum => Enum.ToObject(type, value),
            Array items => CarryArray(items, type),
            _ => twins.GetValueOrDefault(value) ?? CarryFields(value, type),
        };
    }

    /// <summary>Copies back what the script has assigned, as far as both sides know its type.</summary>
    public void CarryBack()
    {
        foreach ((object original, object twin) in twins)
        {
            foreach ((FieldInfo near, FieldInfo far) in FieldPairs(original.GetType(), twin.GetType()))
            {
                // A field typed as object is left out, because its value may belong to the other
                // copy. Read-only fields are skipped as well.
                if (near.FieldType == far.FieldType && near.FieldType != typeof(object) && !near.IsInitOnly)
                {
                    near.SetValue(original, far.GetValue(twin));
                }
                else if (near.FieldType.IsEnum)
                {
                    near.SetValue(original, Enum.ToObject(near.FieldType, far.GetValue(twin)!));
                }
            }
        }
    }

    private static string? ProductOf(Assembly assembly) => assembly.GetCustomAttribute<AssemblyProductAttribute>()?.Product;

    /// <summary>
    /// Goes up the base types level by level, because reflection does not list the private fields
    /// of a base class on the derived one.
    /// </summary>
    private static IEnumerable<(FieldInfo Near, FieldInfo Far)> FieldPairs(Type? near, Type? far) => near is null || far is null
        ? []
        : near.GetFields(Instance | BindingFlags.DeclaredOnly)
            .Select(field => (field, far.GetField(field.Name, Instance)!))
            .Concat(FieldPairs(near.BaseType, far.BaseType));

    /// <summary>
    /// Arrays and generics are taken apart first: a list of arrays of our type becomes the same
    /// list type over arrays of the counterpart. Types that are not ours stand for themselves.
    /// </summary>
    private Type Counterpart(Type type) => type switch
    {
        { IsSZArray: true } => Counterpart(type.GetElementType()!).MakeArrayType(),
        { IsConstructedGenericType: true } =>
            Counterpart(type.GetGenericTypeDefinition()).MakeGenericType([.. type.GenericTypeArguments.Select(Counterpart)]),
        _ => IsOurs(type.Assembly) ? counterpartOf(type.Assembly).GetType(type.FullName!)! : type,
    };

    private Array CarryArray(Array items, Type type)
    {
        var twin = Array.CreateInstanceFromArrayType(type, items.Length);
        for (int i = 0; i < items.Length; i++)
        {
            twin.SetValue(Carry(items.GetValue(i)), i);
        }

        return twin;
    }

    private object CarryFields(object value, Type type)
    {
        // The twin is remembered before its fields are carried, so that an object which leads back
        // to itself finds it and the recursion ends. No constructor runs; the loop below fills in
        // the state instead.
        object twin = twins[value] = RuntimeHelpers.GetUninitializedObject(type);
        foreach ((FieldInfo near, FieldInfo far) in FieldPairs(value.GetType(), type))
        {
            far.SetValue(twin, Carry(near.GetValue(value)));
        }

        return twin;
    }
}
