namespace Kivo;

/// <summary>An element in whose rectangle cameras show their view, straight on the screen or through a texture.</summary>
public abstract class UICameraView : UIDecorator
{
    private const int Unbatched = -1;

    private RenderTexture? renderTexture;

    public enum RenderModeType
    {
        /// <summary>The cameras draw to the screen themselves, so the view is neither clipped nor hidden with the element.</summary>
        Camera,
        RenderTexture,
    }

    [field: Authored]
    public RenderModeType RenderMode { get; set => Set(ref field, value); }

    /// <summary>The side of the square render texture, in layout units.</summary>
    [field: Authored]
    public int TextureSize { get; set => Set(ref field, value); } = 1024;

    /// <summary>Applies to the render texture when that is next made.</summary>
    [field: Authored]
    public bool Antialiased { get; set; } = true;

    /// <summary>The shader that shows the render texture; none means the element's default.</summary>
    [field: Authored]
    public Shader? RenderShader { get; set => Set(ref field, value); }

    public override bool HasMesh => UsesTexture;

    protected bool UsesTexture => RenderMode == RenderModeType.RenderTexture;

    protected abstract string DefaultShaderName { get; }

    protected abstract IEnumerable<Camera?> Cameras { get; }

    private UIMeshSurface Surface => field ??= new UIMeshSurface(this);

    public virtual void CreateRenderObjects()
    {
        if (UsesTexture && renderTexture == null)
        {
            int side = int.Max(1, UIUtility.AdjustForDefinition(TextureSize));
            renderTexture = new RenderTexture(side, side) { Antialiased = Antialiased };
            InvalidateMesh();
        }
    }

    public virtual void DestroyRenderObjects()
    {
        Surface.CleanUp();
        DestroyTexture();
    }

    protected static void SubscribeToRenderSettings<T>()
        where T : UICameraView
    {
        Subscribe<T>(view => view.OnRenderMode(), nameof(RenderMode));
        Subscribe<T>(view => view.OnRenderRecreate(), nameof(TextureSize), nameof(RenderShader));
    }

    /// <summary>A screen rectangle of an element, whose height is negative, as a camera's viewport.</summary>
    protected static Rect ToViewport(Rect onScreen)
    {
        var screen = UIManager.AspectCorrecUIReferenceSize;
        return new Rect(
            onScreen.X / screen.Width,
            (screen.Height - onScreen.Y + onScreen.Height) / screen.Height,
            onScreen.Width / screen.Width,
            -onScreen.Height / screen.Height);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        UIMeshSurface.ForgetCopiedMesh(this);
    }

    protected override void OnStart() => OnRenderMode();

    protected override void OnDisable()
    {
        Surface.CleanUp(releaseComponents: true);
        base.OnDisable();
    }

    protected override void OnDestroy()
    {
        DestroyTexture();
        base.OnDestroy();
    }

    /// <summary>Lets the cameras draw by themselves, or takes that over.</summary>
    protected virtual void OnRenderMode()
    {
        foreach (var camera in Cameras)
        {
            camera?.Enabled = !UsesTexture;
        }

        OnRenderRecreate();
    }

    protected override void BuildMesh(UIClipper.ClipStatus clipStatus)
    {
        CreateRenderObjects();
        var shader = RenderShader != null ? RenderShader : Shader.Find(DefaultShaderName);
        bool isShown = UsesTexture && clipStatus != UIClipper.ClipStatus.Total && GetIsVisibleInHierarchy();
        if (!isShown || shader == null || !Surface.Attach(Unbatched, false, false))
        {
            Surface.CleanUp();
            return;
        }

        var material = Surface.Use(shader, Unbatched, Colour.White);
        material.MainTexture = renderTexture;
        material.UseVertexColours(false);

        var data = UIMeshData.Shared.Begin(this, clipStatus);
        data.AddQuad(Quad.Around(this), Quad.Unit, Colour.White.Halved());
        Surface.Show(data);
    }

    /// <summary>Sends a camera's view to the screen, or draws it into the texture if anybody could see that.</summary>
    protected void Present(Camera camera)
    {
        if (!UsesTexture)
        {
            camera.TargetTexture = null;
            return;
        }

        if (Graphics.IsCatchingUp || Surface.Material == null || RenderSize.Height <= 0 || !GetIsVisibleInHierarchy())
        {
            return;
        }

        var (viewport, activeTarget) = (camera.Viewport, RenderTexture.Active);
        camera.Viewport = new Rect(0, 0, 1, 1);
        camera.Aspect = RenderSize.Width / RenderSize.Height;
        camera.TargetTexture = RenderTexture.Active = renderTexture;
        camera.Render();
        camera.ResetAspect();
        (camera.Viewport, RenderTexture.Active) = (viewport, activeTarget);
    }

    private void OnRenderRecreate()
    {
        DestroyRenderObjects();
        CreateRenderObjects();
    }

    private void DestroyTexture()
    {
        foreach (var camera in Cameras)
        {
            camera?.TargetTexture = null;
        }

        renderTexture?.Destroy();
        renderTexture = null;
    }
}
