namespace Kivo;

public partial class UIBorder
{
    private const string OpaqueShaderName = "Kivo/GUI/DiffuseSolid";
    private const string TransparentShaderName = "Kivo/GUI/TransparentSolid";

    /// <summary>Values that were set while the frame had no material.</summary>
    private Dictionary<string, float>? materialFloatValues;

    /// <summary>Chooses the material for the frame as it now is, keeping the present one if it still fits.</summary>
    public void Initialise()
    {
        if (!Surface.Attach(BatchingGroup, CastShadows, ReceiveShadows))
        {
            return;
        }

        if (ChooseMaterial() is not { } material)
        {
            Surface.CleanUp();
            return;
        }

        material.UseVertexColours(true);
        SetMaterialColour();
        SetMaterialValues();
    }

    public void SetMaterialColour() => Surface.Material?.SetTint(Colour);

    public void SetMaterialValues()
    {
        if (Surface.Material == null || materialFloatValues == null)
        {
            return;
        }

        foreach (var (property, value) in materialFloatValues)
        {
            Surface.Material.SetFloat(property, value);
        }

        materialFloatValues = null;
    }

    public bool SetMaterialPressed(bool pressed) => SetMaterialValue("_Pressed", pressed ? 1 : 0);

    /// <summary>False means that there is no material yet, and the value waits for it.</summary>
    public bool SetMaterialValue(string name, float value)
    {
        if (Surface.Material == null)
        {
            (materialFloatValues ??= [])[name] = value;
            return false;
        }

        Surface.Material.SetFloat(name, value);
        return true;
    }

    /// <summary>False means that there is no material, and the scale is lost.</summary>
    public bool SetMaterialScale(Vector2 scale)
    {
        Surface.Material?.MainTextureScale = scale;
        return Surface.Material != null;
    }

    /// <summary>False means that there is no material, and the colour is lost.</summary>
    public bool SetMaterialColour(string name, Colour colour)
    {
        Surface.Material?.SetColour(name, colour);
        return Surface.Material != null;
    }

    private Material? ChooseMaterial() => Type switch
    {
        BorderType.Solid => ChooseSolidMaterial(),
        BorderType.Material when ImageMaterial != null => Use(ImageMaterial, ImageMaterial.MainTexture),
        BorderType.NineSlice when ResolvedStyle is { } style =>
            Use(UIMaterialManager.KivoGUITransparentMaterial(false), style.Texture),
        BorderType.NineSlice when ResolvedAtlas?.GetActiveMaterial() is { } atlasMaterial =>
            Use(AtlasOverrideMaterial != null ? AtlasOverrideMaterial : atlasMaterial, atlasMaterial.MainTexture),
        _ => null,
    };

    private Material? ChooseSolidMaterial()
    {
        bool isOpaque = Colour.A == 1 && VertexColour.A == 1;
        return Shader.Find(isOpaque ? OpaqueShaderName : TransparentShaderName) is { } shader
            ? Surface.Use(shader, BatchingGroup, Colour)
            : null;
    }

    private Material Use(Material source, Texture? texture) => Surface.Use(source, texture, BatchingGroup, Colour);
}
