/*
 * Replays a link's recorded changes on the instance it has just built. ApplyModifications needs
 * the dictionary from BuildPrefabLinkDictionary, because records address their targets through it,
 * and it must run before ReleaseObjectReferences empties the records. Object records go first;
 * then each component is found or added and receives its fields, then its properties. Attempt
 * confines a failure, so the helpers below it simply throw on bad data. Setters learned on the way
 * are kept in a static dictionary that all links share.
 */
using System.Globalization;
using System.Reflection;

namespace Kivo;

public sealed partial class PrefabLink
{
    /// <summary>
    /// Data from version 8 or lower has its property names matched without regard to case; field
    /// names are matched exactly in every version.
    /// </summary>
    private const int FirstVersionWithExactNames = 9;

    /// <summary>
    /// Keyed by the path's string hash XOR the hash of the component's actual class, so equal paths
    /// on different classes get separate entries.
    /// </summary>
    private static readonly Dictionary<int, FastInvokeFunc> fastInvokeFuncDictionary = [];

    /// <summary>
    /// Gives the segment at <paramref name="start"/> and moves on; it was the last when the split equals the length.
    /// </summary>
    public static string SplitPropertyPath(string path, int length, ref int start, out int split)
    {
        // For "size.x" with length 6, the first call gives "size", split 4 and start 5; the second
        // gives "x", split 6 and start 7, which is past the end and stops the loop in PathOf.
        split = path.IndexOf('.', start) is >= 0 and int dot ? dot : length;
        string segment = path[start..split];
        start = split + 1;
        return segment;
    }

    /// <summary>A record that cannot be applied is passed over with a warning, and the build goes on.</summary>
    public void ApplyModifications()
    {
        NameCache names = [];
        // Clears components kept from an earlier pass; otherwise GetComponentFromPrefabInfo would
        // return them without looking in the present instance.
        Array.ForEach(prefabComponentInfo, info => info.component = null);
        Array.ForEach(componentGameObjectInfo, change => Attempt(() => ApplyObjectChange(change, names)));
        ILookup<int, ComponentFieldInfo> fields = componentFieldInfo.ToLookup(change => change.componentIndex);
        ILookup<int, ComponentPropertyInfo> properties = componentPropertyInfo.ToLookup(change => change.componentIndex);
        foreach ((int index, PrefabComponentInfo info) in prefabComponentInfo.Index())
        {
            // Runs even for a component without changes, since a record with its create flag set
            // adds the component here.
            Attempt(() => GetComponentFromPrefabInfo(info, names));
            if (info.component is { IsDestroyed: false } component)
            {
                // A faulty field record takes the component's remaining field records with it; a property record fails alone.
                Attempt(() => fields[index].ToList().ForEach(change => ApplyFieldChange(component, info.typeReference, change)));
                properties[index].ToList().ForEach(change => Attempt(() => ApplyPropertyChange(component, change)));
            }
        }
    }

    internal bool TryDecode(Type type, int valueData, out object? value) =>
        ConvertToValueObject(type, valueData, CultureInfo.InvariantCulture, out value);

    private void Attempt(Action change)
    {
        try
        {
            change();
        }
        catch (Exception error)
        {
            // Reports the innermost error, because reflection wraps what an invoked member throws.
            Log.Warning($"The link {Name} passed over a recorded change: {error.GetBaseException().Message}");
        }
    }

    private string RequireString(int reference) =>
        GetStringFromStringPool(reference) ?? throw new InvalidDataException($"No string has the hash {reference}.");

    private List<string> PathOf(ComponentMemberInfo change)
    {
        string path = RequireString(change.propertyPathReference);
        List<string> segments = [];
        // The bound is inclusive, so an empty path still gives one empty segment; ApplyFieldChange
        // relies on getting at least one.
        for (int start = 0; start <= path.Length;)
        {
            segments.Add(SplitPropertyPath(path, path.Length, ref start, out _));
        }

        return segments;
    }

    private void ApplyObjectChange(ComponentGameObjectInfo change, NameCache names)
    {
        bool Has(ComponentGameObjectFlags flag) => change.componentGameObjectFlags.HasFlag(flag);

        if (GetGameObjectFromPrefabInfo(change, names) is not { } target)
        {
            return;
        }

        // An unknown tag hash throws here, before the layer and active state are touched, so the
        // whole record is skipped.
        target.Tag = Has(ComponentGameObjectFlags.hasTag) ? RequireString(change.tagStringReference) : target.Tag;
        target.Layer = Has(ComponentGameObjectFlags.hasLayer) ? change.layer : target.Layer;
        // Enabled wins if both flags are set; with neither, the object keeps its own state.
        target.SetActive(Has(ComponentGameObjectFlags.hasActiveEnabled)
            || (target.ActiveSelf && !Has(ComponentGameObjectFlags.hasActiveDisabled)));
    }

    /// <summary>Starts from the recorded class, and writes nothing back: a path through a struct changes only a copy.</summary>
    private void ApplyFieldChange(Component component, int typeReference, ComponentFieldInfo change)
    {
        Type type =
            GetAssemblyType(typeReference)?.assemblyType ?? throw new InvalidDataException("The recorded class is unknown.");
        (object? owner, FieldInfo? field) = (component, null);
        foreach (string segment in PathOf(change))
        {
            // The owner trails the field by one step. For "a.b", the first pass finds a on the
            // component; the second reads a's value as owner and finds b in a's declared type. A
            // null value along the way makes the next instance field access throw.
            owner = field is null ? owner : field.GetValue(owner);
            field = RecordedMembers.FindField(field?.FieldType ?? type, segment, StringComparison.Ordinal);
            if (field is null)
            {
                // A missing field ends only this record, without a warning.
                return;
            }
        }

        if (TryDecode(field!.FieldType, change.valueData, out object? value))
        {
            field.SetValue(owner, value);
        }
    }

    private void ApplyPropertyChange(Component component, ComponentPropertyInfo change)
    {
        int setterKey = change.propertyPathReference ^ PrefabLinkHelper.ClassHash(component.GetType());
        // An array member fails to decode here and falls through to the walk below.
        if (fastInvokeFuncDictionary.TryGetValue(setterKey, out FastInvokeFunc setter)
            && TryDecode(setter.valueType, change.valueData, out object? value))
        {
            setter.func(component, [value]);
            return;
        }

        bool exactNames = prefabLinkVersion >= FirstVersionWithExactNames;
        var walk = new PropertyWalk(this, component, exactNames ? StringComparison.Ordinal : StringComparison.OrdinalIgnoreCase);
        walk.Set(PathOf(change), change.valueData);
        if (walk.DirectSetter is { } direct)
        {
            fastInvokeFuncDictionary[setterKey] = direct;
        }
    }

    /// <summary>A setter that later records with the same path and class call without looking the member up.</summary>
    public readonly record struct FastInvokeFunc(DelegateSupport.Invoker func, Type valueType);
}
