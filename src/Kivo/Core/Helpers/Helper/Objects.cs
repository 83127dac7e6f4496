/*
 * Helpers for scene objects: walking children, finding or adding components, setting layers and
 * parents, and copying templates. The child operations go through FetchChildList. Copies come in
 * two forms, InstantiateDisabled for one that must stay inactive and InstanceObject for one placed
 * at a parent's origin.
 */
namespace Kivo;

public static partial class Helper
{
    public delegate void InstantiateDelegate(SceneObject copy);

    /// <summary>
    /// The list is a snapshot, so callers can destroy or switch children while they go through it.
    /// </summary>
    public static List<SceneObject> FetchChildList(Transform t) => [.. t.Children.ToArray().Select(child => child.SceneObject)];

    public static void DestroyAllChildren(SceneObject? parent)
    {
        if (parent != null)
        {
            DestroyAllChildren(parent.Transform);
        }
    }

    public static void DestroyAllChildren(Transform parent) => FetchChildList(parent).ForEach(child => child.Destroy());

    public static void SetChildrenActive(Transform t, bool makeActive) =>
        FetchChildList(t).ForEach(child => child.SetActive(makeActive));

    public static T GetOrAddComponent<T>(this SceneObject go)
        where T : Component, new() => go.GetComponent<T>() ?? go.AddComponent<T>();

    public static T GetOrAddComponent<T>(this Component component)
        where T : Component, new() => component.SceneObject.GetOrAddComponent<T>();

    public static Component GetOrAddComponent(this SceneObject go, Type type) => go.GetComponent(type) ?? go.AddComponent(type);

    /// <summary>
    /// Passing the layer as its own preserved layer means that nothing is held back: an object
    /// already there has the wanted layer.
    /// </summary>
    public static void SetLayer(this SceneObject go, int layer, bool recursive = true) =>
        go.SetLayerWithPreserve(layer, layer, recursive);

    /// <summary>Objects on <paramref name="preserveLayer"/> stay there, though their children may move.</summary>
    public static void SetLayerWithPreserve(this SceneObject go, int layer, int preserveLayer, bool recursive = true)
    {
        // With layer 5 and preserveLayer 8, an object on 8 keeps it while its child on 0 moves to
        // 5.
        if (go.Layer != preserveLayer)
        {
            go.Layer = layer;
        }

        // The flag is tested in the loop's condition, so false skips the children. The nested call
        // leaves it at its default of true and so covers the whole subtree.
        for (int i = 0; recursive && i < go.Transform.ChildCount; i++)
        {
            go.Transform.GetChild(i).SceneObject.SetLayerWithPreserve(layer, preserveLayer);
        }
    }

    public static void SetParentLocal(this SceneObject go, Transform? parentTransform) =>
        go.Transform.SetParentLocal(parentTransform);

    public static void SetParentLocal(this Transform t, Transform? parentTransform) =>
        t.SetParent(parentTransform, keepWorld: false);

    /// <summary>
    /// Replaces every occurrence, so "Door(Clone)(Clone)" becomes "Door".
    /// </summary>
    public static string WithoutCloneSuffix(string name) => name.Replace("(Clone)", "");

    /// <summary>An inactive copy of a template, none of whose callbacks has run. Failures are logged.</summary>
    public static SceneObject? InstantiateDisabled(SceneObject template, InstantiateDelegate? callback = null)
    {
        // True for a parentless template whose own flag is on although it is not active in the
        // hierarchy. Such a template is switched off while it is copied and switched on again
        // below; any other keeps its flag, and its copy is switched off instead.
        bool lullTemplate = template is { ActiveSelf: true, ActiveInHierarchy: false, Transform.Parent: null };
        template.SetActive(template.ActiveSelf && !lullTemplate);
        SceneObject? copy = null;
        try
        {
            copy = template.Instantiate();
            callback?.Invoke(copy);
        }
        catch (Exception error)
        {
            // Catching here lets the template get its flag back after a failure. If Instantiate
            // threw, the result is null; if only the callback threw, the copy is still returned.
            Log.Exception(error, template);
        }

        if (lullTemplate)
        {
            template.SetActive(true);
        }
        else
        {
            copy?.SetActive(false);
        }

        return copy;
    }

    /// <summary>
    /// The copy is attached in the callback, which runs before the step that switches the copy off.
    /// </summary>
    public static SceneObject? InstantiateDisabled(SceneObject template, Transform parent) =>
        InstantiateDisabled(template, copy => copy.SetParentLocal(parent));

    /// <summary>A copy of the template at the parent's origin, with the template's world scale.</summary>
    public static SceneObject? InstanceObject(Transform? parent, SceneObject? template)
    {
        if (parent == null || template == null)
        {
            return null;
        }

        SceneObject copy = template.Instantiate();
        // The copy takes the parent's pose before it is attached and the local origin afterwards.
        // Only position and rotation are set, so the scale is left to SetParent.
        copy.Transform.SetLocalPose(parent.Position, parent.Rotation);
        copy.Transform.SetParent(parent);
        copy.Transform.SetLocalPose(Vector3.Zero, Quaternion.Identity);
        return copy;
    }

    public static SceneObject? InstanceObject(SceneObject? template, Transform? parent) => InstanceObject(parent, template);

    /// <summary>
    /// An asset that is missing or is not a SceneObject becomes null in the cast, and the result is
    /// then null instead of an exception.
    /// </summary>
    public static SceneObject? InstanceAsset(Transform? parent, AssetRef? assetRef) =>
        InstanceObject(parent, assetRef?.Asset as SceneObject);
}
