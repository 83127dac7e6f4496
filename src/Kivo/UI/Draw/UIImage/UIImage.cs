namespace Kivo;

/// <summary>Draws one picture: a sprite of an atlas, the texture of a material, or a style of the skin.</summary>
public partial class UIImage : UIElement
{
    [Authored]
    private UIAtlas? atlas;

    [Authored]
    private string atlasSprite = "";

    public enum ImageType
    {
        Atlas,
        Material,
        Sprite,
        Style,
    }

    [field: Authored]
    public ImageType Type { get; set => Set(ref field, value); }

    public UIAtlas? Atlas { get => atlas; set => Set(ref atlas, value); }

    /// <summary>The name of the sprite in <see cref="Atlas"/>, or of the style.</summary>
    public string AtlasSprite { get => atlasSprite; set => Set(ref atlasSprite, value); }

    [field: Authored]
    public UIAtlasSprite? Sprite { get; set => Set(ref field, value); }

    /// <summary>The material of a material picture. For a sprite it replaces the atlas's material but not its texture.</summary>
    [field: Authored]
    public Material? ImageMaterial { get; set => Set(ref field, value); }

    [field: Authored]
    public UIContent.Stretch Stretch { get; set => Set(ref field, value); } = UIContent.Stretch.Uniform;

    [field: Authored]
    public UIContent.StretchDirection StretchDirection { get; set => Set(ref field, value); } = UIContent.StretchDirection.Both;

    [field: Authored]
    public Colour TintColour { get; set => Set(ref field, value); } = Colour.White;

    [field: Authored]
    public Colour VertexColour { get; set => Set(ref field, value); } = Colour.White;

    [field: Authored]
    public FillDirectionType FillType { get; set => Set(ref field, value); }

    /// <summary>The fraction that a fill shows, rounded so that changes too small to see rebuild nothing.</summary>
    [field: Authored]
    public float FillAmount { get; set => Set(ref field, Math.Round(value, 3)); } = 1;

    /// <summary>Where the shown part of the source starts, as a fraction of the source.</summary>
    [field: Authored]
    public Vector2 UVOffset { get; set => Set(ref field, value); }

    [field: Authored]
    public Vector2 UVScale { get; set => Set(ref field, value); } = Vector2.One;

    [field: Authored]
    public bool CastShadows { get; set => Set(ref field, value); }

    [field: Authored]
    public bool ReceiveShadows { get; set => Set(ref field, value); }

    /// <summary>Pictures of one group share materials; a negative group gives each its own.</summary>
    [field: Authored]
    public int BatchingGroup { get; set => Set(ref field, value); }

    public override bool HasMesh => true;

    private UIMeshSurface Surface => field ??= new UIMeshSurface(this);

    /// <summary>Chooses the material for the picture as it now is. Without a source the picture stops drawing.</summary>
    public void Initialise()
    {
        if (!Surface.Attach(BatchingGroup, CastShadows, ReceiveShadows))
        {
            return;
        }

        if (ResolveSource() is not { } source)
        {
            Surface.CleanUp();
            return;
        }

        var material = Surface.Use(source.Material, source.Texture, BatchingGroup, TintColour);
        material.UseVertexColours(true);
        material.SetTint(TintColour);
    }

    public void CleanUp(bool releaseComponents, bool immediate) => Surface.CleanUp(releaseComponents, immediate);

    public virtual void ReleaseAtlasReferences()
    {
        if (Type == ImageType.Atlas)
        {
            Surface.CleanUp();
        }
    }

    public void SetMaterialColour(Colour colour, string propertyName)
    {
        ImageMaterial?.SetColour(propertyName, colour);
        Surface.Material?.SetColour(propertyName, colour);
    }

    public void SetMaterialTexture(Texture? texture, string propertyName)
    {
        ImageMaterial?.SetTexture(propertyName, texture);
        Surface.Material?.SetTexture(propertyName, texture);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        UIMeshSurface.ForgetCopiedMesh(this);
        if (ClaimSubscribers(PropertyChangedSubscriberFlags.UIImage))
        {
            RegisterPropertyChangedSubscribers();
        }
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        UIManager.CancelMeshComponentDestruction(this);
        Invalidate(InvalidateFlags.Render | InvalidateFlags.Mesh);
    }

    protected override void OnDisable()
    {
        CleanUp(true, false);
        base.OnDisable();
    }

    protected override Size MeasureOverride(Size constraint) => MeasureArrangeHelper(constraint);

    protected override Size ArrangeOverride(Size arrangeSize) => MeasureArrangeHelper(arrangeSize);

    private static void RegisterPropertyChangedSubscribers()
    {
        Subscribe<UIImage>(
            image => image.OnSourceChanged(),
            nameof(Type), nameof(Atlas), nameof(AtlasSprite), nameof(Sprite), nameof(ImageMaterial), nameof(BatchingGroup));
        Subscribe<UIImage>(image => image.OnColorChanged(), nameof(TintColour));
        Subscribe<UIImage>(image => image.OnCastShadowsChanged(image.CastShadows), nameof(CastShadows));
        Subscribe<UIImage>(image => image.OnReceiveShadowsChanged(image.ReceiveShadows), nameof(ReceiveShadows));
        InvalidateOn<UIImage>(InvalidateFlags.Measure | InvalidateFlags.Mesh, nameof(Stretch), nameof(StretchDirection));
        InvalidateOn<UIImage>(
            InvalidateFlags.Render | InvalidateFlags.Mesh,
            nameof(VertexColour), nameof(FillType), nameof(FillAmount), nameof(UVOffset), nameof(UVScale));
    }

    private void OnSourceChanged()
    {
        Initialise();
        Invalidate(InvalidateFlags.Measure | InvalidateFlags.Render | InvalidateFlags.Mesh);
    }

    private void OnColorChanged()
    {
        if (Surface.Material == null)
        {
            return;
        }

        Initialise();
        if (!UIMaterialManager.ShouldBatch(BatchingGroup))
        {
            // A material made for models knows no tint, only its main colour.
            Surface.Material?.Colour = TintColour;
        }
    }

    private Size MeasureArrangeHelper(Size inputSize)
    {
        if (ResolveSource()?.NaturalSize is not { X: > 0, Y: > 0 } natural)
        {
            return Size.Zero;
        }

        var scale = UIContent.ComputeScaleFactor(inputSize, new Size(natural.X, natural.Y), Stretch, StretchDirection);
        return new Size(natural.X * scale.Width, natural.Y * scale.Height);
    }
}
