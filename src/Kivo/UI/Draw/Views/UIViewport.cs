namespace Kivo;

/// <summary>Shows the views of several cameras. Past a screen edge the part still visible stays where it would be.</summary>
public class UIViewport : UICameraView
{
    public List<Camera?> ViewCameras { get; set; } = [];

    protected override string DefaultShaderName => UIMaterialManager.TransparentShaderName;

    protected override IEnumerable<Camera?> Cameras => ViewCameras;

    public static void SetProjectionMatrix(Camera cam, float left, float right, float bottom, float top)
    {
        if (right > left && top > bottom)
        {
            cam.ProjectionMatrix = Projection.Frustum(left, right, bottom, top, cam.NearClip, cam.FarClip);
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (ClaimSubscribers(PropertyChangedSubscriberFlags.UIViewport))
        {
            SubscribeToRenderSettings<UIViewport>();
        }
    }

    protected override void OnLateFrame()
    {
        var onScreen = UIUtility.CalculateRenderRect(this, false);
        var viewport = ToViewport(onScreen);
        var (left, right) = VisibleSpan(viewport.X, viewport.Width);
        var (bottom, top) = VisibleSpan(viewport.Y, viewport.Height);
        foreach (var camera in ViewCameras)
        {
            if (camera == null)
            {
                continue;
            }

            float height = MathF.Tan(camera.FieldOfView * Maths.Deg2Rad) * camera.NearClip;
            float width = height * onScreen.Width / -onScreen.Height;
            camera.Viewport = viewport;
            SetProjectionMatrix(camera, left * width, right * width, bottom * height, top * height);
            Present(camera);
        }
    }

    /// <summary>The part of one axis of the view that is drawn, where the whole runs from -0.5 to 0.5.</summary>
    private (float From, float To) VisibleSpan(float start, float length) => UsesTexture
        ? (-0.5f, 0.5f)
        : (Maths.Clamp01(-start / length) - 0.5f, Maths.Clamp01((1 - start) / length) - 0.5f);
}
