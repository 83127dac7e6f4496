/*
 * Supplies the shared strings and registers typed delegates with DelegateSupport. The first
 * PrefabLink constructed fills the string pool from these arrays, and that first access runs the
 * static constructor, so the registrations exist before any link applies its records. The array
 * initialisers run before the constructor's body.
 */
namespace Kivo;

/// <summary>
/// The strings that every link may use without storing them, and fast setters for the members that links set most.
/// </summary>
public static class PrefabLinkGlobals
{
    /// <summary>
    /// Nothing here assigns it, so it is false and the guarded call does not run. As a const it
    /// would let the compiler drop the branch, and with it the only call that mentions those
    /// members.
    /// </summary>
    public static readonly bool forceLinkMethods;

    /// <summary>
    /// Component records refer to a class by the hash of exactly this text, full name, comma and
    /// assembly name, so a change of format would break the lookup of stored hashes.
    /// </summary>
    public static readonly string[] PrefabLinkGlobalAssemblies = Array.ConvertAll(
        [
            typeof(Animator), typeof(Camera), typeof(Light), typeof(ContactProbe), typeof(Transform), typeof(MeshRenderer),
            typeof(MeshHolder), typeof(MeshCollider), typeof(BoxCollider), typeof(CapsuleCollider), typeof(SkinnedRenderer),
        ],
        type => $"{type.FullName}, {type.Assembly.GetName().Name}");

    /// <summary>
    /// These are pooled with Add, so a repeated text, or one whose hash is already pooled, raises
    /// an error when the pool is filled.
    /// </summary>
    public static readonly string[] PrefabLinkGlobalStrings =
    [
        "enabled", "EditorOnly", "localPosition", "localRotation", "localScale", "castShadows", "shadowCastingMode",
        "lightmapIndex", "lightmapTilingOffset", "lightmapScaleOffset", "receiveShadows", "useLightProbes", "scaleInLightmap",
        "sharedMaterials[0]", "convex", "isTrigger", "material", "mesh", "smoothSphereCollisions", "size", "centre", "radius",
        "height", "axis",
    ];

    /// <summary>
    /// Capitalised spellings hash differently from the ones above and so need their own entries.
    /// They are pooled by assignment, so a repeat does no harm.
    /// </summary>
    public static readonly string[] PrefabLinkGlobalStrings_Legacy =
    [
        "Enabled", "LocalPosition", "LocalRotation", "LocalScale", "CastShadows", "LightmapIndex", "LightmapTilingOffset",
        "ReceiveShadows", "UseLightProbes", "Convex", "IsTrigger", "Material", "Mesh", "SmoothSphereCollisions",
    ];

    static PrefabLinkGlobals()
    {
        RegisterSignatures();
        RegisterDirectSetters();
        if (forceLinkMethods)
        {
            MentionMembersSetByName();
        }
    }

    /// <summary>
    /// Returns its argument unchanged; wrapping a member's value in it while assigning back to that
    /// member uses both getter and setter.
    /// </summary>
    public static T IncludeGetMethod<T>(T value) => value;

    /// <summary>
    /// Registers by owner and value type, not by member: the delegate arrives with each call, so
    /// one entry can serve several members of the same shape.
    /// </summary>
    private static void RegisterSignatures()
    {
        SettersOf<Transform, Vector3>();
        SettersOf<Transform, Quaternion>();
        SettersOf<Renderer, bool>();
        SettersOf<ParticleEmitter, bool>();
        SettersOf<Collider, bool>();
        SettersOf<Collider, float>();
        SettersOf<MeshCollider, bool>();
        SettersOf<MeshCollider, Mesh>();
        GettersOf<UIElement, Vector2>();
        GettersOf<UIElement, Vector3>();
    }

    private static void RegisterDirectSetters()
    {
        // The text is the name as records spell it; the lambda maps it to the actual property.
        Direct<Transform, Vector3>("localPosition", (target, value) => target.LocalPosition = value);
        Direct<Transform, Quaternion>("localRotation", (target, value) => target.LocalRotation = value);
        Direct<Transform, Vector3>("localScale", (target, value) => target.LocalScale = value);
        Direct<MeshRenderer, bool>("receiveShadows", (target, value) => target.ReceiveShadows = value);
        Direct<MeshRenderer, ShadowMode>("shadowCastingMode", (target, value) => target.ShadowCastingMode = value);
        // Takes object because the value may be a bool or a ShadowMode, and unboxing to one would
        // reject the other. Only false and ShadowMode.None turn shadows off; null counts as on.
        Direct<MeshRenderer, object>("castShadows", (target, value) => target.CastShadows = value is not (false or ShadowMode.None));
        ColliderSwitches<BoxCollider>();
        ColliderSwitches<MeshCollider>();
        Direct<BoxCollider, Vector3>("size", (target, value) => target.Size = value);
        Direct<BoxCollider, Vector3>("centre", (target, value) => target.Centre = value);
    }

    /// <summary>
    /// Registers under the concrete class T, so another collider class needs its own call.
    /// </summary>
    private static void ColliderSwitches<T>()
        where T : Collider
    {
        Direct<T, bool>("enabled", (target, value) => target.Enabled = value);
        Direct<T, bool>("isTrigger", (target, value) => target.IsTrigger = value);
    }

    private static void SettersOf<T, TValue>() => DelegateSupport.RegisterActionType<T, TValue>(
        (target, arguments, setter) => Call((Action<T, TValue>)setter, target, arguments));

    private static void GettersOf<T, TValue>() =>
        DelegateSupport.RegisterFunctionType<T, TValue>((target, _, getter) => ((Func<T, TValue>)getter)((T)target));

    private static void Direct<T, TValue>(string member, Action<T, TValue> setter) =>
        DelegateSupport.RegisterSetMethod<T>(member, (target, arguments) => Call(setter, target, arguments));

    /// <summary>
    /// Uses only the first argument, which must be present. A boxed value has to match TValue
    /// exactly: an int 1 is not accepted as a bool, and null fails for a value type but passes for
    /// a class. The null result only satisfies the invoker's signature.
    /// </summary>
    private static object? Call<T, TValue>(Action<T, TValue> setter, object target, object?[]? arguments)
    {
        setter((T)target, (TValue)arguments![0]!);
        return null;
    }

    // Keeps a build that strips unused members from losing those that only records reach.
    private static void MentionMembersSetByName() => Template.Build(nameof(PrefabLinkGlobals), holder =>
    {
        // Each assignment writes back what it has just read, so the values stay as they are.
        holder.AddComponent<Light>(light => (light.Intensity, light.Range) = IncludeGetMethod((light.Intensity, light.Range)));
        holder.AddComponent<Camera>(camera => camera.FieldOfView = IncludeGetMethod(camera.FieldOfView));
        holder.AddComponent<BoxCollider>(box => box.Size = IncludeGetMethod(box.Size));
        holder.AddComponent<ParticleEmitter>(emitter =>
            (emitter.EmissionRate, emitter.EmissionEnabled) = IncludeGetMethod((emitter.EmissionRate, emitter.EmissionEnabled)));
    });
}
