/*
 * Fits the tree to the camera that films it, through scale, world size, camera position and
 * viewport. UpdateUI calls SetUpCamera before it measures, while ScaleUI runs on enable and when
 * the display mode or a world dimension changes. OnLateFrame corrects a viewport that sticks out
 * of the screen. Without a CameraUI the camera steps do nothing, so the main camera is left as it
 * is.
 */
namespace Kivo;

public partial class UIRoot
{
    private const float OrthographicCameraZ = -400;
    private const float PerspectiveCameraZ = -40;
    private const float LayoutUnitsPerWorldUnit = 40;

    [Authored]
    private float worldWidth;

    [Authored]
    private float worldHeight;

    private UICamera? uiCamera;

    /// <summary>The tree's width in world units when it is seen in perspective.</summary>
    public float WorldWidth { get => worldWidth; set => Set(ref worldWidth, value); }

    public float WorldHeight { get => worldHeight; set => Set(ref worldHeight, value); }

    /// <summary>The node that the root moves to place its camera.</summary>
    public Transform? CameraTransform =>
        uiCamera != null && uiCamera.TransformProxy != null ? uiCamera.TransformProxy : CameraUI?.Transform;

    public Camera? ActiveCamera() => CameraUI != null ? CameraUI : Camera.Main;

    /// <summary>The size of a full-screen root, whatever size is asked for.</summary>
    public Size LimitSize(float width, float height) => UIManager.AspectCorrecUIReferenceSize;

    /// <summary>
    /// Writes the field and not the property: a change of WorldHeight leads here, and setting
    /// WorldWidth would call CalculateWorldHeight in turn.
    /// </summary>
    public void CalculateWorldWidth() => worldWidth = worldHeight * Width / Height;

    public void CalculateWorldHeight() => worldHeight = worldWidth * Height / Width;

    public void ScaleUI()
    {
        if (DisplayMode == DisplayModeType.Perspective)
        {
            FitWorldSize();
            Scale = new Vector2(worldWidth / Width);
        }
        else
        {
            // A tree that stands in the world keeps its size there when high definition doubles its pixels.
            Scale = new Vector2(Is3DUI && UIManager.Definition == UIDefinition.HD ? 0.5f : 1);
        }
    }

    protected override void OnLateFrame()
    {
        if (Passthrough || !ViewportClipAdjust || CameraUI == null)
        {
            return;
        }

        var viewport = CameraUI.Viewport;
        var shift = new Vector2(ShiftOntoScreen(viewport.XMin, viewport.XMax), ShiftOntoScreen(viewport.YMin, viewport.YMax));
        if (shift != Vector2.Zero)
        {
            var size = new Vector2(viewport.Width, viewport.Height);
            CameraUI.Viewport = new Rect(viewport.X + shift.X, viewport.Y + shift.Y, size.X, size.Y);
            // Moves the camera along with its viewport, so the tree keeps its place on the screen
            // and is cut by the edge. With a viewport 0.5 wide and a reference width of 1280, a
            // shift of 0.1 becomes 0.1 * 1280 / 0.5 = 256 units.
            CameraTransform?.LocalPosition += new Vector3(shift * UIManager.AspectCorrecUIReferenceSize.ToVector() / size, 0);
        }
    }

    /// <summary>
    /// A span from -0.1 to 0.9 gives 0.1, and one from 0.2 to 1.1 gives -0.1. If both ends stick
    /// out, the lower one wins.
    /// </summary>
    private static float ShiftOntoScreen(float min, float max) => min < 0 ? -min : MathF.Min(0, 1 - max);

    private void FindUICamera() => uiCamera = CameraUI != null ? CameraUI.GetComponent<UICamera>() : null;

    /// <summary>
    /// If either side is zero, both are replaced: 1280 by 720 becomes 32 by 18, which ScaleUI turns
    /// into a scale of 32 / 1280 = 0.025. After that a landscape tree keeps its width, any other
    /// its height, and the remaining side follows the layout's aspect.
    /// </summary>
    private void FitWorldSize()
    {
        if (worldWidth == 0 || worldHeight == 0)
        {
            (worldWidth, worldHeight) = (Width / LayoutUnitsPerWorldUnit, Height / LayoutUnitsPerWorldUnit);
        }

        if (Width > Height)
        {
            CalculateWorldHeight();
        }
        else
        {
            CalculateWorldWidth();
        }
    }

    private void SetUpCamera()
    {
        if (CameraUI == null)
        {
            return;
        }

        var size = UIManager.AspectCorrecUIReferenceSize;
        bool orthographic = DisplayMode == DisplayModeType.Orthographic;
        CameraUI.Orthographic = orthographic;
        CameraUI.SortMode = orthographic ? TransparencySort.Orthographic : TransparencySort.CustomAxis;
        CameraUI.SortAxis = Transform.Forward;
        if (orthographic)
        {
            CameraUI.OrthographicSize = size.Height * 0.5f;
            CameraUI.Aspect = size.Width / size.Height;
        }

        float fixedZ = orthographic ? OrthographicCameraZ : PerspectiveCameraZ;
        float z = PreserveCameraZ ? CameraUI.Transform.LocalPosition.Z : fixedZ;
        CameraTransform?.LocalPosition = new Vector3(size.Width * Pivot.X, -size.Height * Pivot.Y, z);
    }
}
