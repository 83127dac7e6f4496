/*
 * Fits one camera to the element's rectangle every frame and hands it to Present, which lets it
 * draw to the screen or renders it into the texture. OnFrame or OnLateFrame calls DoUpdate, as
 * NotLateUpdate decides. In texture mode, under a scale other than one, a descaler node goes
 * between the element and its children; OnFrame keeps its scale the inverse of the element's, and
 * DestroyRenderObjects takes it out again.
 */
namespace Kivo;

/// <summary>Shows one camera's view of 3D content placed under the element, which it keeps free of the UI's scaling.</summary>
public class UIViewport3D : UICameraView
{
    private const string DescalerName = "Descaler";

    [Authored]
    private Transform? descaler;

    /// <summary>
    /// The active state of the camera's scene object, read at start and on each new camera;
    /// OnRenderMode puts it back when the camera draws to the screen.
    /// </summary>
    private bool viewCameraEnabled = true;

    public enum CameraLockType
    {
        Free,

        /// <summary>Centres the camera and fits its field of view to the element's height.</summary>
        LockToElement,

        /// <summary>Centres the camera and fits its distance to the element's height.</summary>
        LockToElementKeepFOV,
    }

    [field: Authored]
    public Camera? ViewCamera { get; set => Set(ref field, value); }

    [field: Authored]
    public CameraLockType CameraLock { get; set => Set(ref field, value); }

    [field: Authored]
    public TransparencySort SortMode { get; set => Set(ref field, value); }

    /// <summary>Place and render the camera in the ordinary update instead of the late one.</summary>
    public bool NotLateUpdate { get; set; }

    protected override string DefaultShaderName => "Kivo/GUI/Diffuse";

    protected override IEnumerable<Camera?> Cameras => [ViewCamera];

    public override void CreateRenderObjects()
    {
        base.CreateRenderObjects();
        // BuildMesh comes through here repeatedly, so the null check keeps it to one node. The
        // children move in later, in OnFrame.
        if (UsesTexture && descaler == null && !Transform.WorldScale.Approximately(Vector3.One))
        {
            descaler = new SceneObject(DescalerName, Transform).Transform;
        }
    }

    public override void DestroyRenderObjects()
    {
        base.DestroyRenderObjects();
        if (descaler != null)
        {
            // The children leave before the node is destroyed, or they would go with it.
            MoveChildren(descaler, Transform);
            descaler.SceneObject.Destroy();
            descaler = null;
        }
    }

    public void DoUpdate()
    {
        if (ViewCamera == null || Root == null)
        {
            return;
        }

        var onScreen = UIUtility.CalculateRenderRect(this, false);
        // Fitting to a height of zero would give a zero field of view, size or distance.
        if (onScreen.Height == 0)
        {
            return;
        }

        if (CameraLock != CameraLockType.Free)
        {
            // The height on screen is negative, hence Abs. The fit comes before Present, which may
            // render at once.
            LockCamera(ViewCamera, MathF.Abs(onScreen.Height) / 2);
        }

        ViewCamera.Viewport = ToViewport(onScreen);
        ViewCamera.SortMode = SortMode;
        Present(ViewCamera);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (ClaimSubscribers(PropertyChangedSubscriberFlags.UIViewport3D))
        {
            SubscribeToRenderSettings<UIViewport3D>();
            Subscribe<UIViewport3D>(view => view.OnViewCamera(), nameof(ViewCamera));
        }
    }

    protected override void OnStart()
    {
        // Must precede base.OnStart, which runs OnRenderMode and so reads viewCameraEnabled.
        OnViewCamera();
        base.OnStart();
        if (!UsesTexture && ViewCamera != null)
        {
            ViewCamera.SceneObject.SetActive(true);
        }
    }

    protected override void OnRenderMode()
    {
        base.OnRenderMode();
        if (!UsesTexture && ViewCamera != null)
        {
            ViewCamera.SceneObject.SetActive(viewCameraEnabled);
        }
    }

    protected override void OnFrame()
    {
        // An element scaled to nothing has no scale that could be undone.
        if (descaler != null && Vector3.One / Transform.WorldScale is { AllFinite: true } inverseScale)
        {
            // A world scale of 0.5 gives 2 here, so the children end up at 1.
            descaler.LocalScale = inverseScale;
            MoveChildren(Transform, descaler);
        }

        if (NotLateUpdate)
        {
            DoUpdate();
        }
    }

    protected override void OnLateFrame()
    {
        if (!NotLateUpdate)
        {
            DoUpdate();
        }
    }

    private void OnViewCamera()
    {
        if (ViewCamera == null)
        {
            return;
        }

        viewCameraEnabled = ViewCamera.SceneObject.ActiveSelf;
        if (UsesTexture)
        {
            // The camera then draws only when Present calls Render.
            ViewCamera.Enabled = false;
        }
    }

    private void MoveChildren(Transform from, Transform to)
    {
        int index = 0;
        // A moved child leaves the list, so the index stays put and only steps over the descaler.
        // With A, descaler, B: A goes, index 0 then meets the descaler, and index 1 finds B.
        while (index < from.ChildCount)
        {
            var child = from.GetChild(index);
            if (child == descaler)
            {
                index++;
            }
            else
            {
                child.SetParent(to, keepWorld: false);
            }
        }
    }

    private void LockCamera(Camera camera, float halfHeight)
    {
        var node = camera.Transform;
        node.LocalPosition = new Vector3(0, 0, node.LocalPosition.Z);
        if (camera.Orthographic)
        {
            camera.OrthographicSize = halfHeight;
        }
        else if (CameraLock == CameraLockType.LockToElementKeepFOV)
        {
            // Half a height of 100 and a 90 degree view give 100 / tan 45° = 100, so the camera
            // stands 100 before the element's plane.
            node.Position = node.Position.WithZ(Transform.Position.Z - halfHeight / MathF.Tan(camera.FieldOfView * Maths.Deg2Rad / 2));
        }
        else
        {
            // The same triangle solved for the angle: 100 seen from 100 away gives 2 * 45 = 90
            // degrees.
            camera.FieldOfView = 2 * MathF.Atan2(halfHeight, MathF.Abs(node.Position.Z - Transform.Position.Z)) * Maths.Rad2Deg;
        }
    }
}
