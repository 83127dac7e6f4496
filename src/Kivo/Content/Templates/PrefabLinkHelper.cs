using System.Reflection;

namespace Kivo;

/// <summary>References from one link's records into the instance of another link.</summary>
public static class PrefabLinkHelper
{
    /// <summary>The number by which stored data names a class; unlike the runtime's own hash it is the same in every run.</summary>
    public static int ClassHash(Type type) => (type.FullName ?? type.Name).GetHashCodeMonoMethod();

    /// <summary>An address within the instance of <see cref="objectLink"/>.</summary>
    public sealed class ObjectReference : PrefabReferenceInfo
    {
        /// <summary>The hash of the wanted component's class, or 0 for the link itself.</summary>
        public int objectType;

        public EngineObject? objectLink;

        private static readonly Dictionary<int, Type> typeHashToType = [];

        public Component? GetComponent() => GetObject(typeof(Component)) as Component;

        public EngineObject? GetObject(Type memberType)
        {
            if (objectType == 0)
            {
                return objectLink as Component;
            }

            if (objectLink is not PrefabLink link)
            {
                return null;
            }

            link.BuildOnItsOwn();
            if (link.GetComponentFromPrefabInfo(this, []) is not { } addressed)
            {
                return null;
            }

            return memberType == typeof(SceneObject) ? addressed.SceneObject : WantedComponentBeside(addressed);
        }

        private Component? WantedComponentBeside(Component addressed)
        {
            if (typeHashToType.TryGetValue(objectType, out Type? known))
            {
                return addressed.SceneObject.GetComponent(known);
            }

            if (addressed.SceneObject.Components.FirstOrDefault(each => ClassHash(each.GetType()) == objectType) is not { } match)
            {
                return addressed;
            }

            typeHashToType[objectType] = match.GetType();
            return match;
        }
    }

    /// <summary>Names the component class that a member holding an <see cref="ObjectReference"/> is meant to reach.</summary>
    [AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
    public sealed class ObjectReferenceTypeAttribute(Type type) : Attribute
    {
        public Type type { get; } = type;

        public static Type GetObjectReferenceType(MemberInfo member) =>
            member.GetCustomAttribute<ObjectReferenceTypeAttribute>()?.type ?? typeof(Component);
    }
}
