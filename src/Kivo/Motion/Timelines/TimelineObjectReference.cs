/*
 * Keeps one copy of a referenced object under this component's transform.
 * OnEnableReferencePlayMode picks the source, either an asset load that calls back or a scene
 * object, and both paths end in InstantiateReference, which makes the copy and ties a timeline on
 * it to the thread's clock. OnDisableReference destroys the copy, so the next enabling makes a new
 * one. The loaded asset stays held across that and is given back in OnDestroy.
 */
namespace Kivo;

/// <summary>Gives a thread a copy of another object, made when it first switches on. A copied timeline follows the thread.</summary>
public sealed class TimelineObjectReference : Component
{
    /// <summary>The asset to load when <see cref="pathReference"/> is set, else the name of a scene object to find.</summary>
    public string objectReferencePath = "";

    public SceneObject? objectReference;
    public SceneObject? objectReferenceProxy;
    public bool pathReference;
    public bool inheritLayer;

    private AssetRef? objectAssetRef;

    public string ObjectReferencePath { get => objectReferencePath; set => objectReferencePath = value; }

    public SceneObject? ObjectReference { get => objectReference; set => objectReference = value; }

    public SceneObject? ObjectReferenceProxy { get => objectReferenceProxy; set => objectReferenceProxy = value; }

    public SceneObject? ObjectInstance { get; private set; }

    public void OnEnableReference() => OnEnableReferencePlayMode();

    public void OnEnableReferencePlayMode()
    {
        if (pathReference)
        {
            // The earlier load is given back last, so that the asset stays loaded in between.
            AssetRef? earlier = objectAssetRef;
            objectAssetRef =
                AssetManager.LoadAsset(objectReferencePath, true, loaded => InstantiateReference(loaded.Asset as SceneObject));
            earlier?.UnloadAsset();
            return;
        }

        // The scene is searched only while no object is assigned, and the result stays in the
        // field for later enablings.
        objectReference = objectReference != null ? objectReference : SceneObject.Find(objectReferencePath);
        InstantiateReference(objectReference);
    }

    public void InstantiateReference(SceneObject? objRef)
    {
        // A load callback that comes when a copy exists, or after this component is destroyed,
        // must not add another one. A null source, as from a failed search or an asset that is no
        // SceneObject, ends here too.
        if (objRef == null || ObjectInstance != null || IsDestroyed || Helper.InstantiateDisabled(objRef) is not { } copy)
        {
            return;
        }

        ObjectInstance = copy;
        copy.Name = objRef.Name;
        copy.SetParentLocal(Transform);
        copy.Transform.SetLocalPose(Vector3.Zero, Quaternion.Identity);
        if (inheritLayer)
        {
            copy.SetLayer(SceneObject.Layer);
        }

        // The copy is made disabled and switched on only now, so that it starts with its parent,
        // pose and layer already set.
        copy.SetActive(true);
        AttachNestedTimeline(copy.GetComponent<TimelineController>());
    }

    public void OnDisableReference()
    {
        ObjectInstance?.Destroy();
        ObjectInstance = null;
    }

    public void RefreshObjectInstance()
    {
        OnDisableReference();
        OnEnableReferencePlayMode();
    }

    protected override void OnEnable() => GetComponent<TimelineThread>()?.timelineObjectReference = this;

    protected override void OnDestroy()
    {
        objectAssetRef?.UnloadAsset();
        (objectReference, ObjectInstance, objectAssetRef) = (null, null, null);
    }

    private void AttachNestedTimeline(TimelineController? nested)
    {
        if (nested != null && GetComponent<TimelineThread>() is { } thread && thread.GetTimelineController() is { } outer)
        {
            nested.CopyDelegates(outer);
            nested.GetTimeModifierComponent().parentTimeModifier = thread;
        }
    }
}
