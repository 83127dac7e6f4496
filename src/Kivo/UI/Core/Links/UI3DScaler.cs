namespace Kivo;

/// <summary>
/// Fits a 3D object inside a UI tree to the definition or to the element above it, and shows and hides it with that
/// element.
/// </summary>
public sealed class UI3DScaler : Behaviour
{
    /// <summary>Scale in every frame, not only at the start.</summary>
    public bool constantUpdate;

    /// <summary>Scale by the width of the element above, not by the definition.</summary>
    public bool useParentRenderSize;

    /// <summary>The element width, in device pixels, at which the object has its authored size.</summary>
    private const float FullSizeWidth = 1000;

    private static Camera? cameraUI3D;
    private static int activeCount;

    private UIElement? element;
    private UIElement? parentElement;
    private bool? previousVisibility;
    private Vector3 orgScale = Vector3.One;
    private Vector3 orgPosition;
    private int orgZIndex;

    /// <summary>Starts or stops keeping a named camera switched on exactly while any scaler is enabled.</summary>
    public static void ManageCamera(bool manage, string cameraName)
    {
        var cameras = SceneObject.FindComponents<Camera>(includeInactive: true);
        if (manage && Array.Find(cameras, each => each.Name == cameraName) is { } found)
        {
            (cameraUI3D, activeCount) = (found, 0);
        }

        EnableCamera(false);
        if (!manage)
        {
            (cameraUI3D, activeCount) = (null, 0);
        }
    }

    public static void EnableCamera(bool enabled)
    {
        if (cameraUI3D != null)
        {
            cameraUI3D.Enabled = enabled;
        }
    }

    public void DoScale()
    {
        float factor = !useParentRenderSize ? UIManager.DefinitionScalar
            : UIUtility.FindParentElement(SceneObject) is { } sized ? sized.RenderSize.Width / FullSizeWidth
            : 1;
        if (element != null)
        {
            element.ZIndex = (int)(factor * orgZIndex);
            return;
        }

        Transform.LocalScale = orgScale * factor;
        Transform.LocalPosition = orgPosition * new Vector3(factor, factor, 1);
    }

    public void SetRenderers(bool state)
    {
        foreach (var renderer in parentElement?.GetComponentsInChildren<MeshRenderer>() ?? [])
        {
            renderer.Enabled = state;
        }
    }

    protected override void OnStart()
    {
        element = useParentRenderSize ? null : GetComponent<UIElement>();
        parentElement = element ?? UIUtility.FindParentElement(Transform.Parent?.SceneObject);
        (orgScale, orgPosition, orgZIndex) = (Transform.LocalScale, Transform.LocalPosition, element?.ZIndex ?? 0);
        DoScale();
    }

    protected override void OnFrame()
    {
        if (constantUpdate)
        {
            DoScale();
        }

        if (parentElement != null && parentElement.GetIsVisibleInHierarchy() is var visible && visible != previousVisibility)
        {
            previousVisibility = visible;
            SetRenderers(visible);
        }
    }

    protected override void OnEnable() => CountScalers(1);

    protected override void OnDisable() => CountScalers(-1);

    private static void CountScalers(int change)
    {
        activeCount = int.Max(0, activeCount + change);
        EnableCamera(activeCount > 0);
    }
}
