namespace Engine;

/// <summary>A view along its object's +z. Screen and viewport points start at the bottom left.</summary>
public sealed class Camera : Component
{
    public const string MainTag = "MainCamera";

    private static readonly LiveList<Camera> Live = new();

    [Authored] private float? forcedAspect;
    [Authored] private Matrix4x4? customProjection;

    /// <summary>Raised for each camera once it has drawn its renderers; debug lines added now show in that camera alone.</summary>
    public static event Action<Camera>? Drawn;

    /// <summary>The first enabled camera tagged <see cref="MainTag"/>.</summary>
    public static Camera? Main
    {
        get
        {
            foreach (Camera camera in Live)
            {
                if (camera.SceneObject.Tag == MainTag)
                {
                    return camera;
                }
            }

            return null;
        }
    }

    public bool Orthographic { get; set; }

    /// <summary>Half the height of an orthographic view.</summary>
    public float OrthographicSize { get; set; } = 5;

    /// <summary>The vertical angle of a perspective view, in degrees.</summary>
    public float FieldOfView { get; set; } = 60;

    public float NearClip { get; set; } = 0.3f;

    public float FarClip { get; set; } = 1000;

    /// <summary>Cameras draw in rising order of this.</summary>
    public float Depth { get; set; }

    public int CullingMask { get; set; } = ~0;

    /// <summary>When set, only what hangs under this is drawn, so that views sharing a layer do not see each other.</summary>
    public Transform? Scope { get; set; }

    public CameraClear Clear { get; set; }

    public Colour Background { get; set; } = Colour.Black;

    /// <summary>The part of the target drawn to, from 0 to 1; what passes the edge is cut off before projecting.</summary>
    public Rect Viewport { get; set; } = new(0, 0, 1, 1);

    public RenderTexture? TargetTexture { get; set; }

    public TransparencySort SortMode { get; set; }

    public Vector3 SortAxis { get; set; } = Vector3.UnitZ;

    public bool HasAudioListener { get; set; }

    /// <summary>The part of <see cref="Viewport"/> that lies on the target.</summary>
    public Rect VisibleViewport
    {
        get
        {
            (float left, float bottom) = (Maths.Clamp01(Viewport.X), Maths.Clamp01(Viewport.Y));
            (float right, float top) = (Maths.Clamp01(Viewport.X + Viewport.Width), Maths.Clamp01(Viewport.Y + Viewport.Height));
            return new Rect(left, bottom, MathF.Max(0, right - left), MathF.Max(0, top - bottom));
        }
    }

    public Rect PixelRect
    {
        get
        {
            (int width, int height) =
                TargetTexture == null ? (Screen.Width, Screen.Height) : (TargetTexture.Width, TargetTexture.Height);
            Rect visible = VisibleViewport;
            return new Rect(visible.X * width, visible.Y * height, visible.Width * width, visible.Height * height);
        }
    }

    /// <summary>Width over height; once set it sticks until <see cref="ResetAspect"/>.</summary>
    public float Aspect
    {
        get => forcedAspect ?? (PixelRect is { Width: > 0, Height: > 0 } area ? area.Width / area.Height : 1);
        set => forcedAspect = value;
    }

    /// <summary>See <see cref="Projection"/>; once set it sticks until <see cref="ResetProjectionMatrix"/>.</summary>
    public Matrix4x4 ProjectionMatrix { get => customProjection ?? OwnProjection(); set => customProjection = value; }

    /// <summary>From the world to an eye that looks along -z: the one mirroring between our axes and OpenGL's.</summary>
    public Matrix4x4 ViewMatrix =>
        Matrix4x4.CreateTranslation(-Transform.Position)
        * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Transform.Rotation))
        * Matrix4x4.CreateScale(1, 1, -1);

    public Matrix4x4 WorldToClip => ViewMatrix * ProjectionMatrix;

    /// <summary>Fills a list with the enabled cameras in drawing order.</summary>
    public static void GetAll(List<Camera> cameras)
    {
        cameras.Clear();
        foreach (Camera camera in Live)
        {
            int place = cameras.Count;
            while (place > 0 && cameras[place - 1].Depth > camera.Depth)
            {
                place--;
            }

            cameras.Insert(place, camera);
        }
    }

    public void ResetAspect() => forcedAspect = null;

    public void ResetProjectionMatrix() => customProjection = null;

    public bool Draws(int layer) => (CullingMask & (1 << layer)) != 0;

    public bool Draws(SceneObject subject) => Draws(subject.Layer) && (Scope is null || subject.Transform.IsChildOf(Scope));

    public bool Sees(Bounds box) => new ViewVolume(WorldToClip).Touches(box);

    /// <summary>Draws now, whether or not the camera is enabled.</summary>
    public void Render() => Graphics.Device?.Render(this);

    /// <summary>Called by the host when this camera's renderers are drawn.</summary>
    public void NotifyDrawn() => Drawn.RaiseGuarded(this);

    /// <summary>x and y from 0 to 1 across the view; z is the distance in front of the camera.</summary>
    public Vector3 WorldToViewportPoint(Vector3 point)
    {
        Vector3 seen = Vector3.Transform(point, ViewMatrix);
        Vector4 clip = Vector4.Transform(seen, ProjectionMatrix);
        float half = clip.W == 0 ? 0 : 0.5f / clip.W;
        return new Vector3((clip.X * half) + 0.5f, (clip.Y * half) + 0.5f, -seen.Z);
    }

    public Vector3 WorldToScreenPoint(Vector3 point) => ViewportToScreenPoint(WorldToViewportPoint(point));

    public Vector3 ViewportToScreenPoint(Vector3 point)
    {
        Rect area = PixelRect;
        return new Vector3(area.X + (point.X * area.Width), area.Y + (point.Y * area.Height), point.Z);
    }

    public Vector3 ScreenToViewportPoint(Vector3 point)
    {
        Rect area = PixelRect;
        return new Vector3((point.X - area.X) / MathF.Max(area.Width, 1), (point.Y - area.Y) / MathF.Max(area.Height, 1), point.Z);
    }

    public Vector3 ViewportToWorldPoint(Vector3 point)
    {
        (Vector3 near, Vector3 direction) = LocalRay(point);
        return Transform.Position + (Transform.Rotation * (near + (direction * ((point.Z - near.Z) / direction.Z))));
    }

    public Vector3 ScreenToWorldPoint(Vector3 point) => ViewportToWorldPoint(ScreenToViewportPoint(point));

    /// <summary>The ray through a point of the view, starting on the near plane.</summary>
    public Ray ViewportPointToRay(Vector3 point)
    {
        (Vector3 near, Vector3 direction) = LocalRay(point);
        return new Ray(Transform.Position + (Transform.Rotation * near), Transform.Rotation * direction);
    }

    public Ray ScreenPointToRay(Vector3 point) => ViewportPointToRay(ScreenToViewportPoint(point));

    public Ray ScreenPointToRay(Vector2 point) => ScreenPointToRay(new Vector3(point, 0));

    protected override void OnEnable() => Live.Add(this);

    protected override void OnDisable() => Live.Remove(this);

    private static Vector3 Unproject(Vector3 viewportPoint, float clipDepth, in Matrix4x4 clipToEye)
    {
        Vector4 eye = Vector4.Transform(new Vector3((viewportPoint.X * 2) - 1, (viewportPoint.Y * 2) - 1, clipDepth), clipToEye);
        return new Vector3(eye.X, eye.Y, -eye.Z) / eye.W;
    }

    private (Vector3 Near, Vector3 Direction) LocalRay(Vector3 viewportPoint)
    {
        if (!Matrix4x4.Invert(ProjectionMatrix, out Matrix4x4 clipToEye))
        {
            return (Vector3.Zero, Vector3.UnitZ);
        }

        Vector3 near = Unproject(viewportPoint, -1, clipToEye);
        return (near, (Unproject(viewportPoint, 0, clipToEye) - near).Normalised);
    }

    private Matrix4x4 OwnProjection()
    {
        float halfWidth = OrthographicSize * Aspect;
        return Orthographic
            ? Projection.Orthographic(-halfWidth, halfWidth, -OrthographicSize, OrthographicSize, NearClip, FarClip)
            : Projection.Perspective(FieldOfView, Aspect, NearClip, FarClip);
    }
}
