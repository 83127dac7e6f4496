/*
 * Copies a tree in two passes. CopyStructure first builds each object, transform and component
 * twin and enters every pair of source and copy in the copies table. Copy then fills the component
 * fields, where CopyValue swaps a reference for its counterpart, so a field may point to an object
 * further down the tree. The table and the component list last as long as the copier, so each copy
 * needs a new one. Template runs it while the dormant template scene is receiving, so no twin
 * wakes before its fields are filled.
 */
using System.Collections;
using System.Reflection;

namespace Engine;

/// <summary>
/// Makes one deep copy of an object tree. A component that has not woken holds only authored values and is copied whole;
/// of one that has woken only the authored fields are. References into the tree are pointed at the copies.
/// </summary>
internal sealed class TreeCopier
{
    private static readonly Func<object, object> ShallowCopy = typeof(object)
        .GetMethod(nameof(MemberwiseClone), BindingFlags.Instance | BindingFlags.NonPublic)!
        .CreateDelegate<Func<object, object>>();

    /// <summary>
    /// Keyed by identity, since two data objects that compare equal must still get separate copies.
    /// An object reached by two paths is copied once.
    /// </summary>
    private readonly Dictionary<object, object> copies = new(ReferenceEqualityComparer.Instance);
    private readonly List<Component> components = [];

    public SceneObject Copy(SceneObject source)
    {
        SceneObject copy = CopyStructure(source, null);
        foreach (Component component in components)
        {
            CopyPlan plan = CopyPlan.Of(component.GetType());
            // A twin of an unwoken component already holds every field value, so only fields that
            // may refer into the tree need redoing. A woken one gave a newly constructed twin,
            // which takes the authored fields.
            CopyFields(component, copies[component], component.HasWoken ? plan.Authored : plan.Links);
        }

        return copy;
    }

    private SceneObject CopyStructure(SceneObject source, Transform? parent)
    {
        var copy = new SceneObject(source.Name, parent) { Tag = source.Tag, Layer = source.Layer, IsStatic = source.IsStatic };
        copy.SetActive(source.ActiveSelf);
        copy.Transform.CopyLocalPoseFrom(source.Transform);
        copies[source] = copy;
        copies[source.Transform] = copy.Transform;

        // Starts at 1 because slot 0 is the transform, which the new object made for itself.
        for (int i = 1; i < source.Components.Count; i++)
        {
            Component component = source.Components[i];
            Component twin = component.HasWoken ? copy.AddComponent(component.GetType()) : copy.Attach((Component)component.Twin());
            twin.Enabled = component.Enabled;
            (twin as Behaviour)?.ForgetRoutines();
            copies[component] = twin;
            components.Add(component);
        }

        foreach (Transform child in source.Transform.Children)
        {
            CopyStructure(child.SceneObject, copy.Transform);
        }

        return copy;
    }

    private void CopyFields(object source, object copy, FieldInfo[] fields)
    {
        foreach (FieldInfo field in fields)
        {
            object? value = field.GetValue(source);
            field.SetValue(copy, CopyPlan.CanHoldLinks(field.FieldType) ? CopyValue(value) : value);
        }
    }

    private object? CopyValue(object? value)
    {
        if (value is null)
        {
            return null;
        }

        if (copies.TryGetValue(value, out object? known))
        {
            return known;
        }

        // Objects of the tree were found in the table above, so an EngineObject that gets here
        // lies outside the tree and stays shared.
        return value switch
        {
            EngineObject => value,
            Array array => CopyArray(array),
            Delegate callback => Rebind(callback),
            IDictionary table => CopyTable(table),
            _ => CopyData(value),
        };
    }

    private object CopyData(object source)
    {
        CopyPlan plan = CopyPlan.Of(source.GetType());
        if (plan.IsShared || source.GetType().IsPrimitive)
        {
            return source;
        }

        if (plan.SetAdd is not null)
        {
            return CopySet((IEnumerable)source, plan.SetAdd);
        }

        // Entered in the table before its fields are copied, so data that refers back to itself
        // finds this copy instead of recursing forever.
        object copy = copies[source] = ShallowCopy(source);
        CopyFields(source, copy, plan.Links);
        return copy;
    }

    private Array CopyArray(Array source)
    {
        if (source.Length == 0)
        {
            return source;
        }

        var copy = (Array)source.Clone();
        copies[source] = copy;
        if (source.Rank == 1 && CopyPlan.CanHoldLinks(source.GetType().GetElementType()!))
        {
            for (int i = 0; i < source.Length; i++)
            {
                copy.SetValue(CopyValue(source.GetValue(i)), i);
            }
        }

        return copy;
    }

    // Hashed collections are refilled, because a re-targeted key has another hash.
    private IDictionary CopyTable(IDictionary source)
    {
        var copy = (IDictionary)EmptyLike(source);
        foreach (DictionaryEntry entry in source)
        {
            copy[CopyValue(entry.Key)!] = CopyValue(entry.Value);
        }

        return copy;
    }

    private object CopySet(IEnumerable source, MethodInfo add)
    {
        object copy = EmptyLike(source);
        foreach (object item in source)
        {
            Methods.Call(add, copy, CopyValue(item));
        }

        return copy;
    }

    /// <summary>
    /// Keeps the collection's own comparer, so keys match by the same rule as in the source. The
    /// empty copy is entered in the table before the caller refills it, which lets the contents
    /// refer to their collection.
    /// </summary>
    private object EmptyLike(object collection)
    {
        Type type = collection.GetType();
        object? comparer = type.GetProperty("Comparer")?.GetValue(collection);
        return copies[collection] = Activator.CreateInstance(type, comparer is null ? [] : [comparer])!;
    }

    /// <summary>
    /// Splits a multicast delegate and maps each target by itself, keeping the call order. With
    /// handlers on A, inside the tree, and B, outside it, the result calls the copy of A and then B
    /// itself.
    /// </summary>
    private Delegate? Rebind(Delegate source)
    {
        Delegate? copy = null;
        foreach (Delegate single in source.GetInvocationList())
        {
            // Compiled expressions have no declaring type, and nothing in them to re-target.
            object? target = single.Method.DeclaringType is null || single.Method.IsStatic ? single.Target : CopyValue(single.Target);
            bool unchanged = ReferenceEquals(target, single.Target);
            copy = Delegate.Combine(copy, unchanged ? single : Delegate.CreateDelegate(source.GetType(), target, single.Method));
        }

        return copy;
    }
}
