/*
 * Works out by reflection what copying an instance of a type involves: whether it is shared, which
 * fields can lead to other objects, and which ones a woken component passes on. Of keeps one plan
 * per type, and each field list is built when first asked for and then reused.
 */
using System.Reflection;

namespace Engine;

/// <summary>Which fields of one type need attention when an instance is copied.</summary>
internal sealed class CopyPlan
{
    private const BindingFlags Declared =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly Dictionary<Type, CopyPlan> plans = [];

    private readonly Type type;

    private CopyPlan(Type type)
    {
        this.type = type;
        // The attribute is inherited, so a class derived from a marked one is shared too. Scene
        // and Routine match by exact type.
        IsShared = type == typeof(string) || type.IsAssignableTo(typeof(MemberInfo)) || type.IsAssignableTo(typeof(IFormatProvider))
            || type == typeof(Scene) || type == typeof(Routine) || type.IsDefined(typeof(SharedAttribute));
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(HashSet<>))
        {
            SetAdd = type.GetMethod(nameof(HashSet<>.Add));
        }
    }

    public bool IsShared { get; }

    /// <summary>The add method, when the type is a hash set.</summary>
    public MethodInfo? SetAdd { get; }

    /// <summary>The fields that can lead to an object which must be duplicated or re-targeted.</summary>
    public FieldInfo[] Links => field ??= [.. Fields().Where(each => CanHoldLinks(each.FieldType))];

    /// <summary>The fields that are copied from a component that has woken.</summary>
    public FieldInfo[] Authored => field ??= [.. Fields().Where(IsAuthored)];

    public static CopyPlan Of(Type type) => plans.TryGetValue(type, out CopyPlan? plan) ? plan : plans[type] = new CopyPlan(type);

    /// <summary>
    /// A struct counts only if some field inside it can hold a link, which makes this and Links
    /// call each other. Primitives must be ruled out first, since an int has an int field and would
    /// recurse without end. Classes are judged by IsShared alone, so types that refer to each other
    /// end the search.
    /// </summary>
    public static bool CanHoldLinks(Type type) =>
        !type.IsPrimitive && !type.IsEnum && !type.IsPointer && (type.IsValueType ? Of(type).Links.Length > 0 : !Of(type).IsShared);

    private static bool IsAuthored(FieldInfo field)
    {
        // An auto-property's field is named like <Speed>k__BackingField. The part in brackets
        // finds the property, whose attributes and setter then count for the field.
        PropertyInfo? property = field.Name.StartsWith('<')
            ? field.DeclaringType!.GetProperty(field.Name[1..field.Name.IndexOf('>')], Declared)
            : null;

        bool Marked(Type attribute) => field.IsDefined(attribute) || property?.IsDefined(attribute) == true;

        bool isPublic = field.IsPublic || property?.SetMethod?.IsPublic == true;
        // The Authored mark wins over everything else, even on a delegate or a field marked
        // Transient.
        return Marked(typeof(AuthoredAttribute))
            || (isPublic && !Marked(typeof(TransientAttribute)) && !field.FieldType.IsAssignableTo(typeof(Delegate)));
    }

    private IEnumerable<FieldInfo> Fields()
    {
        // Reflection leaves out the private fields of base classes, so each level is asked for its
        // own. Stopping at Behaviour or Component keeps engine state such as the enabled flag and
        // the routine list out of copies.
        for (Type? level = type; level is not null && level != typeof(Behaviour) && level != typeof(Component); level = level.BaseType)
        {
            foreach (FieldInfo field in level.GetFields(Declared))
            {
                yield return field;
            }
        }
    }
}
