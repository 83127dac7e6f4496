/*
 * Keeps attached roots in front of this camera by moving the top of each root's tree under the
 * camera's transform. Attaching records the old parent, detaching hands it back, and the late
 * frame step repeats the placement so that it follows changes in a root's size or pivot.
 */
namespace Kivo;

/// <summary>Sits on a UI camera: offers the root another node to move in the camera's stead, and can carry roots along.</summary>
public sealed class UICamera : Behaviour
{
    private const float AttachedRootDistance = 35;

    private readonly Dictionary<UIRoot, RootInfo> attachedUIRoots = [];

    public Transform? TransformProxy { get; set; }

    /// <summary>How the camera cleared when this component woke.</summary>
    public CameraClear DefaultClearFlags { get; private set; }

    public void AttachUIRoot(UIRoot root)
    {
        var top = root.Transform.Root;
        // A second attach must change nothing: the topmost node is by then that of the camera's
        // own tree, and its parent would replace the one to restore.
        if (attachedUIRoots.TryAdd(root, new RootInfo(top, top.Parent)))
        {
            top.SetParent(Transform);
            top.LocalPosition = Vector3.Zero;
            top.LocalRotation = Quaternion.Identity;
            PlaceInFront(root);
        }
    }

    public void DetatchUIRoot(UIRoot root)
    {
        if (attachedUIRoots.Remove(root, out var info))
        {
            info.RelocatedTransform.SetParent(info.OldParent);
        }
    }

    protected override void OnCreate() => DefaultClearFlags = GetComponent<Camera>()?.Clear ?? default;

    protected override void OnLateFrame()
    {
        foreach (var root in attachedUIRoots.Keys)
        {
            if (root != null)
            {
                PlaceInFront(root);
            }
        }
    }

    private static void PlaceInFront(UIRoot root)
    {
        // A root of 200 by 100 with its pivot at (50, 50) is shifted by (50, 0).
        root.Transform.LocalPosition = new Vector3((root.RenderSize.ToVector() * 0.5f) - root.PivotPoint, AttachedRootDistance);
        root.Transform.LocalRotation = Quaternion.Identity;
    }

    private readonly record struct RootInfo(Transform RelocatedTransform, Transform? OldParent);
}
