/*
 * Leaves the rounded shape to a shader and keeps that shader's material in step with the
 * properties. A change to a shape property, or enabling, runs Initialise, which attaches the
 * surface, sets up the material, derives the border through UpdateShape and invalidates the mesh.
 * BuildMesh then writes size, radii and line weight into the material and shows one quad.
 */
namespace Kivo;

/// <summary>An outlined or filled box with rounded corners round one child. Its shader draws the shape on a single quad.</summary>
public class UIShapedBorder : UIFrame
{
    private const string ShaderName = "Kivo/GUI/ShapedBorder";
    /// <summary>
    /// Negative, so the frame has a material to itself; BuildMesh writes its own size and radii
    /// there, which would disturb frames sharing it.
    /// </summary>
    private const int Unbatched = -1;

    [Authored]
    private Vector4 radius;

    public enum BorderType
    {
        Outline,
        Filled,
    }

    public enum ShapeType
    {
        Freeform,
        RoundedRectangle,
    }

    [field: Authored]
    public BorderType Type { get; set => Set(ref field, value); }

    [field: Authored]
    public ShapeType Shape { get; set => Set(ref field, value); }

    [field: Authored]
    public Colour Colour { get; set => Set(ref field, value); } = Colour.White;

    /// <summary>The thickness of the outline, which also insets the child.</summary>
    [field: Authored]
    public float LineWeight { get; set => Set(ref field, value); } = 5;

    /// <summary>The four corner radii. A rounded rectangle uses the first for all.</summary>
    public Vector4 Radius { get => radius; set => Set(ref radius, value); }

    public override bool HasMesh => true;

    public void Initialise()
    {
        if (Surface.Attach(Unbatched, CastShadows, ReceiveShadows) && Shader.Find(ShaderName) is { } shader)
        {
            Surface.Use(shader, Unbatched, Colour);
            UpdateShape();
            Invalidate(InvalidateFlags.Render | InvalidateFlags.Mesh);
        }
    }

    public void UpdateShape()
    {
        if (Shape == ShapeType.RoundedRectangle)
        {
            // Writing the field rather than Radius raises no change, which would call Initialise
            // again from inside itself.
            radius = new Vector4(radius.X);
        }

        // Layout gets a whole number, so a weight of 2.4 insets by 2, while the shader receives
        // the weight unrounded.
        Border = new Inset(Maths.RoundToInt(LineWeight));
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (ClaimSubscribers(PropertyChangedSubscriberFlags.UIProceduralBorder))
        {
            Subscribe<UIShapedBorder>(
                shape => shape.Initialise(), nameof(Type), nameof(Shape), nameof(Colour), nameof(LineWeight), nameof(Radius));
            SubscribeToShadows<UIShapedBorder>();
        }
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        // Disabling releases the surface's components, so they must be attached again here.
        Initialise();
    }

    protected override void BuildMesh(UIClipper.ClipStatus clipStatus)
    {
        if (Surface.Material is not { } material)
        {
            return;
        }

        float scalar = UIManager.DefinitionScalar;
        material.SetFloat("_UseClipRect", 0);
        material.SetFloat("_Width", RenderSize.Width * scalar);
        material.SetFloat("_Height", RenderSize.Height * scalar);
        material.SetVector("_Radius", radius * scalar);
        material.SetFloat("_LineWeight", Type == BorderType.Filled ? 0 : LineWeight * scalar);

        var data = UIMeshData.Shared.Begin(this, clipStatus);
        // A totally clipped frame still shows its data, now without a quad, which replaces the
        // earlier mesh.
        if (clipStatus != UIClipper.ClipStatus.Total)
        {
            data.AddQuad(Quad.Around(this), Quad.Unit, Colour);
        }

        Surface.Show(data);
    }
}
