/*
 * Holds the settings of a framed child and turns them into a mesh when one is asked for. Changing
 * a source property runs OnSourceChanged, which initialises the surface again and invalidates
 * measuring and drawing, while purely visual ones such as Fill invalidate drawing alone. BuildMesh
 * copies the settings into a static description, has the static drawer fill the static output, and
 * shows that output on the frame's own surface. Because those three objects serve the frames in
 * turn, DescribeFrame must write each field, and the output must be shown before another frame
 * builds.
 */
namespace Kivo;

/// <summary>A frame round one child: plain colour, textured by a material, or a nine-slice sprite.</summary>
public partial class UIBorder : UIFrame
{
    private static readonly UIBorderDrawer.DataIN dataIN = new();
    private static readonly UIBorderDrawer borderDrawer = new();
    private static UIBorderDrawer.DataOUT dataOUT = new();

    public enum BorderType
    {
        None,
        Solid,
        Material,
        NineSlice,
    }

    public enum BorderSpriteType
    {
        Atlas,
        Sprite,
        Style,
    }

    [field: Authored]
    public BorderType Type { get; set => Set(ref field, value); } = BorderType.Solid;

    [field: Authored]
    public BorderSpriteType SpriteType { get; set => Set(ref field, value); }

    /// <summary>Draw the centre as well as the border.</summary>
    [field: Authored]
    public bool Fill { get; set => Set(ref field, value); }

    [field: Authored]
    public Colour Colour { get; set => Set(ref field, value); } = Colour.White;

    [field: Authored]
    public Colour VertexColour
    {
        get;
        set
        {
            // Compared before Set overwrites the old value. Going from opaque to 0.5 crosses the
            // line and is announced as a change of Colour too, so OnColourChanged runs Initialise
            // again; going from 0.5 to 0.3 does not cross it.
            bool changesOpacity = field.A < 1 != value.A < 1;
            if (Set(ref field, value) && changesOpacity)
            {
                NotifyPropertyChanged(nameof(Colour));
            }
        }
    } = Colour.White;

    [field: Authored]
    public Material? ImageMaterial { get; set => Set(ref field, value); }

    [field: Authored]
    public UIAtlas? Atlas { get; set => Set(ref field, value); }

    /// <summary>The name of the sprite in <see cref="Atlas"/>, or of the style.</summary>
    [field: Authored]
    public string AtlasSprite { get; set => Set(ref field, value); } = "";

    [field: Authored]
    public UIAtlasSprite? Sprite { get; set => Set(ref field, value); }

    /// <summary>Draws the atlas's texture in place of the atlas's own material.</summary>
    [field: Authored]
    public Material? AtlasOverrideMaterial { get; set => Set(ref field, value); }

    [field: Authored]
    public bool SetBorderFromSprite { get; set => Set(ref field, value); }

    [field: Authored]
    public bool SetInnerMarginFromSprite { get; set => Set(ref field, value); }

    [field: Authored]
    public bool GenerateUV2 { get; set => Set(ref field, value); }

    /// <summary>Frames of one group share materials; a negative group gives each its own.</summary>
    [field: Authored]
    public int BatchingGroup { get; set => Set(ref field, value); }

    public override bool HasMesh => Type != BorderType.None;

    public override void AddChild(UIElement? child)
    {
        // The base call comes first, since the margin is written to Child, which must be set by
        // then.
        base.AddChild(child);
        SetInnerMarginFromAtlasSprite();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        // The handlers receive the frame they act on, so one registration serves the type's
        // instances.
        if (ClaimSubscribers(PropertyChangedSubscriberFlags.UIBorder))
        {
            RegisterPropertyChangedSubscribers();
        }

        if (SetBorderFromSprite)
        {
            SetBorderFromAtlasSprite();
        }
    }

    protected override void OnStart()
    {
        base.OnStart();
        SetInnerMarginFromAtlasSprite();
    }

    protected override void BuildMesh(UIClipper.ClipStatus clipStatus)
    {
        if (clipStatus == UIClipper.ClipStatus.Total || !HasMesh || !GetIsVisibleInHierarchy())
        {
            Surface.CleanUp();
            return;
        }

        // Initialise must precede DescribeFrame, which reads Surface.Material for the drawer.
        Initialise();
        DescribeFrame();
        borderDrawer.BuildMesh(this, clipStatus, dataIN, ref dataOUT);
        Surface.Show(dataOUT);
    }

    private static void RegisterPropertyChangedSubscribers()
    {
        Subscribe<UIBorder>(
            frame => frame.OnSourceChanged(),
            nameof(Type), nameof(SpriteType), nameof(Atlas), nameof(AtlasSprite), nameof(Sprite),
            nameof(AtlasOverrideMaterial), nameof(ImageMaterial), nameof(BatchingGroup));
        Subscribe<UIBorder>(frame => frame.OnColourChanged(), nameof(Colour));
        Subscribe<UIBorder>(frame => frame.SetBorderFromAtlasSprite(), nameof(SetBorderFromSprite));
        Subscribe<UIBorder>(frame => frame.SetInnerMarginFromAtlasSprite(), nameof(SetInnerMarginFromSprite));
        // These leave the frame's thickness alone, so no measuring is asked for.
        InvalidateOn<UIBorder>(
            InvalidateFlags.Render | InvalidateFlags.Mesh, nameof(Fill), nameof(VertexColour), nameof(GenerateUV2));
        SubscribeToShadows<UIBorder>();
    }

    private void OnSourceChanged()
    {
        Initialise();
        Invalidate(InvalidateFlags.Measure | InvalidateFlags.Render | InvalidateFlags.Mesh);
    }

    private void OnColourChanged()
    {
        // Before the surface has a material there is nothing to recolour. The material is read
        // again after Initialise rather than kept from this test.
        if (Surface.Material != null)
        {
            Initialise();

            // A material made for models knows no tint, only its main colour.
            Surface.Material?.Colour = Colour;
        }
    }

    private void DescribeFrame()
    {
        dataIN.type = Type;
        // Placing the corner at minus the pivot puts the pivot at the origin: with a pivot of (50,
        // 20), a 100 by 40 frame runs from (-50, -20) to (50, 20).
        dataIN.outer = new Rect(-PivotPoint.X, -PivotPoint.Y, RenderSize.Width, RenderSize.Height);
        dataIN.border.Set(
            UIUtility.AdjustForDefinition(Border.Left),
            UIUtility.AdjustForDefinition(Border.Right),
            UIUtility.AdjustForDefinition(Border.Top),
            UIUtility.AdjustForDefinition(Border.Bottom));
        dataIN.fill = Fill;
        dataIN.colour = VertexColour.Halved();
        dataIN.atlas = ResolvedAtlas;
        dataIN.atlasSprite = ResolvedAtlasSprite;
        dataIN.material = Surface.Material;
        dataIN.style = ResolvedStyle;
        dataIN.generateUV2 = GenerateUV2;
    }
}
