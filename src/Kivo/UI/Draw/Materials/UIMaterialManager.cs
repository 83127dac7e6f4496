namespace Kivo;

/// <summary>Lets elements with the same material name, texture, tint and batching group draw with one material.</summary>
public sealed class UIMaterialManager : MonoSingletonAuto<UIMaterialManager>
{
    public const string TransparentShaderName = "Kivo/GUI/Transparent";

    private const int MinimumBatchingGroup = 0;
    private const uint KeySeed = 0x561CCD1B;

    private static readonly Dictionary<int, MaterialReference> sharedMaterials = [];
    private static readonly Dictionary<int, MaterialReference> referencesByMaterial = [];
    private static readonly uint[] keyWords = new uint[4];
    private static Material? kivoGUITransparentMaterial;

    /// <summary>The toolkit's default material, or a copy of it.</summary>
    public static Material KivoGUITransparentMaterial(bool clone)
    {
        if (kivoGUITransparentMaterial == null)
        {
            kivoGUITransparentMaterial = new Material(TransparentShaderName);
        }

        return clone ? new Material(kivoGUITransparentMaterial) : kivoGUITransparentMaterial;
    }

    /// <summary>Whether a group shares materials; the elements of the others each own a copy.</summary>
    public static bool ShouldBatch(int batchingGroup) => batchingGroup >= MinimumBatchingGroup;

    /// <summary>The key of a shared material. A copy keeps its original's name, so it leads to the same key.</summary>
    public static int GetCachedMaterialID(Material baseMaterial, int batchingGroup, Colour colour, int extraID) =>
        MakeKey(baseMaterial.Name.GetHashCodeMonoMethod(), batchingGroup, colour, extraID);

    public static int GetCachedMaterialID(Shader baseShader, int batchingGroup, Colour colour, int extraID) =>
        MakeKey(baseShader.InstanceId, batchingGroup, colour, extraID);

    /// <summary>Gives an element a share in a material, counted once however often it asks. The caller writes the colour.</summary>
    public static Material RetainSharedMaterial(
        Material baseMaterial, int batchingGroup, Colour colour, UIElement? element, int extraID)
    {
        int key = GetCachedMaterialID(baseMaterial, batchingGroup, colour, extraID);
        return (sharedMaterials.GetValueOrDefault(key) ?? Share(key, new Material(baseMaterial))).Retain(element);
    }

    public static Material RetainSharedMaterial(Shader baseShader, int batchingGroup, Colour colour, UIElement? element, int extraID)
    {
        int key = GetCachedMaterialID(baseShader, batchingGroup, colour, extraID);
        return (sharedMaterials.GetValueOrDefault(key) ?? Share(key, new Material(baseShader))).Retain(element);
    }

    /// <summary>Moves an element from one shared material to its sibling with another colour.</summary>
    public static Material? ModifySharedMaterial(
        Material? existingMaterial, int batchingGroup, Colour colour, UIElement? element, int extraID)
    {
        if (existingMaterial == null)
        {
            return null;
        }

        var material = RetainSharedMaterial(existingMaterial, batchingGroup, colour, element, extraID);
        if (material != existingMaterial)
        {
            ReleaseSharedMaterial(existingMaterial, element);
        }

        return material;
    }

    /// <summary>Gives up a material obtained under a batching group: a share is dropped, a private copy destroyed.</summary>
    public static void ReleaseSharedMaterial(ref Material? sharedMaterial, UIElement? element, int batchingGroup)
    {
        if (ShouldBatch(batchingGroup))
        {
            ReleaseSharedMaterial(sharedMaterial, element);
        }
        else
        {
            sharedMaterial?.Destroy();
        }

        sharedMaterial = null;
    }

    /// <summary>Drops one holder of a shared material, and destroys the material with its last.</summary>
    public static void ReleaseSharedMaterial(Material? sharedMaterial, UIElement? element)
    {
        if (sharedMaterial is not null
            && referencesByMaterial.TryGetValue(sharedMaterial.InstanceId, out var reference)
            && reference.Release(element))
        {
            sharedMaterials.Remove(reference.Key);
            referencesByMaterial.Remove(sharedMaterial.InstanceId);
            sharedMaterial.Destroy();
        }
    }

    public static void ReleaseAllMaterials()
    {
        foreach (var reference in sharedMaterials.Values)
        {
            reference.Material.Destroy();
        }

        sharedMaterials.Clear();
        referencesByMaterial.Clear();
    }

    public static string ColourToString(Colour colour) =>
        $"0x{(int)(colour.R * 255):X2}{(int)(colour.G * 255):X2}{(int)(colour.B * 255):X2}{(int)(colour.A * 255):X2}";

    /// <summary>One byte for each channel. A channel above 1 spills over, so bright tints do not pass for white.</summary>
    internal static int PackColour(Colour colour) =>
        (Level(colour.R) << 24) + (Level(colour.G) << 16) + (Level(colour.B) << 8) + Level(colour.A);

    private static int Level(float channel) => Maths.RoundToInt(channel * byte.MaxValue);

    private static int MakeKey(int source, int batchingGroup, Colour colour, int extraID)
    {
        keyWords[0] = (uint)source;
        keyWords[1] = (uint)extraID;
        keyWords[2] = (uint)batchingGroup;
        keyWords[3] = (uint)PackColour(colour);
        return (int)Helper.GenerateHash32(keyWords, keyWords.Length, KeySeed);
    }

    private static MaterialReference Share(int key, Material material) =>
        sharedMaterials[key] = referencesByMaterial[material.InstanceId] = new MaterialReference(key, material);

    private sealed record MaterialReference(int Key, Material Material)
    {
        private readonly HashSet<int> elements = [];
        private int refCount;

        public Material Retain(UIElement? element)
        {
            if (element is null || elements.Add(element.InstanceId))
            {
                refCount++;
            }

            return Material;
        }

        /// <summary>True when that was the last holder.</summary>
        public bool Release(UIElement? element) => (element is null || elements.Remove(element.InstanceId)) && --refCount == 0;
    }
}
