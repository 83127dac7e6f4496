/*
 * Fills an object's marked fields by reflection. BindGroupElements first maps element names to the
 * fields marked with the group key, then walks the elements under the root and assigns each match.
 */
using System.Reflection;

namespace Kivo;

/// <summary>Marks a non-public field to be filled with the UI element of a given name (by default the field's own).</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class UIFieldAttribute(string groupKey, string bindingElement = "") : Attribute
{
    public string GroupKey { get; } = groupKey;

    public string BindingElement { get; } = bindingElement;

    public static void BindGroupElements(string groupKey, SceneObject groupRoot, object bindingObject)
    {
        var fields = new Dictionary<string, FieldInfo>();
        // Reflection on the run-time type leaves out private fields declared in its base classes;
        // protected ones are found.
        foreach (var candidate in bindingObject.GetType().GetFields(BindingFlags.Instance | BindingFlags.NonPublic))
        {
            if (candidate.GetCustomAttribute<UIFieldAttribute>() is { } mark && mark.GroupKey == groupKey)
            {
                fields[mark.BindingElement.Length > 0 ? mark.BindingElement : candidate.Name] = candidate;
            }
        }

        foreach (var element in groupRoot.GetComponentsInChildren<UIElement>(includeInactive: true))
        {
            // An element of the wrong type is passed over; among several that fit, the last one
            // visited wins.
            if (fields.TryGetValue(element.SceneObject.Name, out var target) && target.FieldType.IsInstanceOfType(element))
            {
                target.SetValue(bindingObject, element);
            }
        }
    }
}
