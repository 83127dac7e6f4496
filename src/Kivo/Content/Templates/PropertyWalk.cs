/*
 * Applies one recorded value to a component by reflection. Set parses the path into segments and
 * moves a cursor made of current, type and writeBack: Enter and EnterElement step into an
 * intermediate member, and SetProperty or SetField stores the value at the last segment. Values
 * are decoded by the link according to the type of the member, and Change handles segments that
 * address the size or an element of a sequence. The cursor starts at the component and is not
 * rewound, so an instance serves a single path.
 */
using System.Collections;
using System.Reflection;

namespace Kivo;

/// <summary>Follows the path of one property record from its component, and sets the member that it ends at.</summary>
internal sealed class PropertyWalk(PrefabLink link, Component component, StringComparison comparison)
{
    private object? current = component;
    private Type type = component.GetType();

    // Stores the current object where it was read from, without which a change to a struct would be lost.
    private Action<object?>? writeBack;

    /// <summary>The fast setter that was used, when it was one of the component itself.</summary>
    public PrefabLink.FastInvokeFunc? DirectSetter { get; private set; }

    /// <summary>A segment that names no member is passed over.</summary>
    public void Set(List<string> path, int valueData)
    {
        foreach ((int index, PathSegment segment) in path.Select(PathSegment.Parse).Index())
        {
            bool isLast = index == path.Count - 1;
            // A property that can be written wins over a field of the same recorded name; the
            // field search runs only when no property was found.
            MemberInfo? member = (MemberInfo?)RecordedMembers.FindWritableProperty(type, segment.Name, comparison)
                ?? RecordedMembers.FindField(type, segment.Name, comparison);
            switch (member)
            {
                case PropertyInfo property when isLast:
                    SetProperty(property, segment, valueData);
                    break;
                case PropertyInfo property:
                    Enter(property.GetValue(current), property.PropertyType, property.SetValue);
                    break;
                case FieldInfo field when isLast:
                    SetField(field, segment, valueData);
                    break;
                // This case must stand before the general field case, which would step into the
                // collection itself instead of the element.
                case FieldInfo field when segment.Element is { } element:
                    EnterElement(field, element);
                    break;
                case FieldInfo field:
                    Enter(field.GetValue(current), field.FieldType, field.SetValue);
                    break;
            }
        }
    }

    private void Enter(object? value, Type declaredType, Action<object?, object?> store)
    {
        // The owner is copied to a local because the next line overwrites current; a lambda that
        // read the field would store the value into itself.
        object? owner = current;
        (current, type, writeBack) = (value, declaredType, changed => store(owner, changed));
    }

    private void EnterElement(FieldInfo field, int index)
    {
        // An index past the end throws here, whereas Change ignores one.
        current = ((IEnumerable)field.GetValue(current)!).Cast<object?>().ElementAt(index)
            ?? Activator.CreateInstance(field.FieldType.GetElementType()!)!;
        (type, writeBack) = (current.GetType(), null);
    }

    private void SetProperty(PropertyInfo property, PathSegment segment, int valueData)
    {
        if (!segment.IsPlain)
        {
            // Only arrays are edited through a property. The result is assigned back even when one
            // element was changed in place, so the setter runs and a getter that returns a copy
            // does no harm.
            if (property.GetValue(current) is Array array && Change(array, segment, valueData) is { } changed)
            {
                property.SetValue(current, changed);
            }
        }
        else if (link.TryDecode(property.PropertyType, valueData, out object? value))
        {
            property.SetMethod!.FastInvoke(current!, [value]);
            // A setter is published only when the component itself owns the property; one met
            // deeper in the path would need the walk to find its target again.
            if (ReferenceEquals(current, component) && property.SetMethod!.FastInvokeFunc() is { } setter)
            {
                DirectSetter = new PrefabLink.FastInvokeFunc(setter, property.PropertyType);
            }
        }
    }

    private void SetField(FieldInfo field, PathSegment segment, int valueData)
    {
        if (!segment.IsPlain)
        {
            if (field.GetValue(current) is IList sequence && Change(sequence, segment, valueData) is { } changed)
            {
                field.SetValue(current, changed);
            }
        }
        else if (link.TryDecode(field.FieldType, valueData, out object? value))
        {
            field.SetValue(current, value);
            // For a struct, current is a boxed copy: with a path of a struct field and then its x,
            // the line above changes x in the box, and this call puts the box back into the owner.
            // There is nothing to call when the field belongs to the component itself.
            writeBack?.Invoke(current);
        }
    }

    /// <summary>The array or list with its size or one element changed; null when nothing changes.</summary>
    private IList? Change(IList sequence, PathSegment segment, int valueData)
    {
        if (Sequences.ElementType(sequence) is not { } elementType)
        {
            return null;
        }

        if (segment.Element is not { } index)
        {
            // Without an element index the segment means the size, and valueData is the size
            // itself, not something to decode. Going from 2 to 3 keeps both elements and adds a
            // new one; a negative size throws.
            return Sequences.Resize(sequence, elementType, valueData);
        }

        // The index is tested first, so nothing is decoded for an element that does not exist.
        if (index >= sequence.Count || !link.TryDecode(elementType, valueData, out object? value))
        {
            return null;
        }

        sequence[index] = value;
        return sequence;
    }
}
