/*
 * Rebuilds a stored object tree on live scene objects. Fill copies the plain values onto its
 * target, finds or adds each component and sets its members by reflection through Set, then makes
 * a new SceneObject for each child and fills that in turn. The same resolve function goes down the
 * whole tree to ArchiveFormats.ReadValue, and an unknown component or member stops the build with
 * an InvalidDataException.
 */
using System.Reflection;
using System.Text.Json;

namespace Engine;

/// <summary>An object tree as an archive holds it.</summary>
internal sealed class StoredObject
{
    /// <summary>
    /// Only public instance members match, with case ignored, so "speed" finds Speed.
    /// </summary>
    private const BindingFlags Settable = BindingFlags.Instance | BindingFlags.Public | BindingFlags.IgnoreCase;

    public string Name { get; init; } = "Object";

    public bool Active { get; init; } = true;

    public string Tag { get; init; } = SceneObject.Untagged;

    public int Layer { get; init; }

    /// <summary>Member values by member name, for each component by its class's full name.</summary>
    public Dictionary<string, Dictionary<string, JsonElement>> Components { get; init; } = [];

    public StoredObject[] Children { get; init; } = [];

    public void Fill(SceneObject target, Func<string, EngineObject?> resolve)
    {
        (target.Name, target.Tag, target.Layer) = (Name, Tag, Layer);
        target.SetActive(Active);
        foreach ((string className, Dictionary<string, JsonElement> values) in Components)
        {
            Type type = ComponentClasses.Find(className) ?? throw new InvalidDataException($"There is no component '{className}'.");
            // A component that the object already has is reused and keeps the members that the
            // archive does not name.
            Component component = target.GetComponent(type) ?? target.AddComponent(type);
            foreach ((string member, JsonElement value) in values)
            {
                // The value is decoded only once Set has found the member, whose declared type
                // ReadValue needs.
                Set(component, member, memberType => ArchiveFormats.ReadValue(value, memberType, resolve));
            }
        }

        Array.ForEach(Children, child => child.Fill(new SceneObject(parent: target.Transform), resolve));
    }

    private static void Set(Component component, string member, Func<Type, object?> read)
    {
        Type type = component.GetType();
        if (type.GetField(member, Settable) is { } field)
        {
            field.SetValue(component, read(field.FieldType));
        }
        else if (type.GetProperty(member, Settable) is { SetMethod.IsPublic: true } property)
        {
            property.SetValue(component, read(property.PropertyType));
        }
        else
        {
            throw new InvalidDataException($"{type.Name} has no member '{member}'.");
        }
    }
}
