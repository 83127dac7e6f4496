using System.Reflection;

namespace Kivo;

/// <summary>
/// Stands in for a template: when created, it builds a copy under its own object and applies recorded changes to it.
/// </summary>
[NonSerialized]
public sealed partial class PrefabLink : Component, IPoolRecycleable
{
    public const int serializedVersionConst = 10;

    public int prefabLinkVersion = serializedVersionConst;
    public SceneObject? prefabLink;

    /// <summary>Without a direct template: the key under which the asset manager already holds one.</summary>
    public string? prefabLinkAssetGuid;

    public SceneObject? prefabGameObjectContainer;
    public string[] stringPool = [];
    public byte[] dataStream = [];
    public PrefabComponentInfo[] prefabComponentInfo = [];
    public ComponentFieldInfo[] componentFieldInfo = [];
    public ComponentPropertyInfo[] componentPropertyInfo = [];
    public ComponentPropertyModificationInfo[] componentPropertyModificationInfo = [];
    public ComponentGameObjectInfo[] componentGameObjectInfo = [];
    public PrefabGameObjectInfo[] prefabGameObjectInfo = [];
    public EngineObject?[] objectReferenceInfo = [];

    private PrefabRoot? prefabRoot;
    private PrefabLink? parentPrefabLink;

    public PrefabLink() => InitialiseGlobalStringPool();

    // A copy of a built link comes with a copy of its instance, and must not build a second one.
    [Authored]
    public SceneObject? PrefabInstance { get; private set; }

    public string? PrefabLinkAssetGuid => prefabLinkAssetGuid;

    public SceneObject? PrefabLinkObject => prefabLink != null || string.IsNullOrEmpty(prefabLinkAssetGuid)
        ? prefabLink
        : AssetManager.FindAsset(prefabLinkAssetGuid)?.GetAsset<SceneObject>();

    private PrefabLink[] LinksInInstance => PrefabInstance?.GetComponentsInChildren<PrefabLink>(includeInactive: true) ?? [];

    /// <summary>Nested links are completed first, so that this link's changes win over theirs.</summary>
    public void CreatePrefab(PrefabLink? parentLink, bool skipExtraObjects)
    {
        if (PrefabInstance != null || PrefabLinkObject is not { IsDestroyed: false } template)
        {
            return;
        }

        PrefabInstance = Helper.InstantiateDisabled(template);
        if (PrefabInstance == null)
        {
            InitialisePrefabLinkObject();
            return;
        }

        parentPrefabLink = parentLink;
        PrefabInstance.Name = template.Name;
        PrefabInstance.SetParentLocal(Transform);
        CacheParentPrefabRoot();
        Array.ForEach(LinksInInstance, nested => nested.CreatePrefab(this, skipExtraObjects));
        BuildPrefabLinkDictionary();
        ApplyModifications();
        PrefabInstance.SetActive(template.ActiveSelf);
        if (!skipExtraObjects)
        {
            RepositionGameObjects();
        }
    }

    /// <summary>Forgets the template.</summary>
    public void InitialisePrefabLinkObject() => (prefabLink, prefabLinkAssetGuid) = (null, null);

    public void CacheParentPrefabRoot() =>
        prefabRoot = prefabRoot != null ? prefabRoot : GetComponentInParent<PrefabRoot>(includeInactive: true);

    /// <summary>Drops everything that only a build needs.</summary>
    public void ReleaseObjectReferences()
    {
        PrefabInstance?.GetComponent<PrefabRoot>()?.ReleaseObjectReferences();
        (prefabLinkDictionary, prefabRoot, parentPrefabLink) = (null, null, null);
        (stringPool, dataStream, objectReferenceInfo) = ([], [], []);
        (prefabComponentInfo, componentGameObjectInfo, prefabGameObjectInfo) = ([], [], []);
        (componentFieldInfo, componentPropertyInfo, componentPropertyModificationInfo) = ([], [], []);
    }

    void IPoolRecycleable.PoolObject_Warmup() => BuildOnItsOwn();

    void IPoolRecycleable.PoolObject_Start()
    {
    }

    void IPoolRecycleable.PoolObject_OnDestroy()
    {
    }

    /// <summary>Builds a link that no outer link has built, which then has no more use for its records.</summary>
    internal void BuildOnItsOwn()
    {
        if (PrefabInstance == null)
        {
            CreatePrefab(null, skipExtraObjects: false);
            ReleaseObjectReferences();
            InitialisePrefabLinkObject();
        }
    }

    protected override void OnCreate() => BuildOnItsOwn();

    protected override void OnDestroy()
    {
        PrefabInstance?.Destroy();
        prefabGameObjectContainer?.Destroy();
        (PrefabInstance, prefabGameObjectContainer) = (null, null);
        ReleaseObjectReferences();
        InitialisePrefabLinkObject();
    }

    /// <summary>Marks a class or member whose state an authoring tool must not record as a change.</summary>
    [AttributeUsage(AttributeTargets.Class | AttributeTargets.Field | AttributeTargets.Property)]
    public sealed class NonSerializedAttribute : Attribute
    {
        public static bool DontSerialize(MemberInfo member) => member.IsDefined(typeof(NonSerializedAttribute));
    }
}
