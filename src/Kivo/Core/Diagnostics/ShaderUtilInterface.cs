/*
 * Reads and writes material properties by index, using reflection to ask a type named ShaderUtil
 * for their count, kind and name. FindMethods collects that type's static methods once, and Call
 * invokes them by name. GetProperty and SetProperty then choose the Material accessor that fits
 * the kind, so only the queries go through reflection.
 */
using System.Reflection;

namespace Kivo;

/// <summary>Lists a material's properties through an authoring tool's shader utility. Without one, every query fails.</summary>
public static class ShaderUtilInterface
{
    private const int ColourKind = 0;
    private const int VectorKind = 1;
    private const int FloatKind = 2;
    private const int RangeKind = 3;
    private const int TextureKind = 4;

    /// <summary>
    /// Filled once, when the type is initialised, so a utility whose assembly loads later is not
    /// found.
    /// </summary>
    private static readonly Dictionary<string, MethodInfo> methods = FindMethods();

    /// <summary>
    /// An unknown name throws KeyNotFoundException, and an exception inside the invoked method
    /// arrives wrapped in TargetInvocationException. The cast unboxes without converting, so a
    /// boxed long cannot be read as an int.
    /// </summary>
    public static T Call<T>(string name, params object?[] parameters) => (T)methods[name].Invoke(null, parameters)!;

    /// <summary>
    /// The method's own name is the key looked up in the utility, here and in the two queries
    /// below, so renaming one of them breaks its lookup.
    /// </summary>
    public static int GetPropertyCount(Material material) => Call<int>(nameof(GetPropertyCount), material.Shader);

    public static int GetPropertyType(Material material, int index) => Call<int>(nameof(GetPropertyType), material.Shader, index);

    public static string GetPropertyName(Material material, int index) =>
        Call<string>(nameof(GetPropertyName), material.Shader, index);

    public static object? GetProperty(Material material, int index)
    {
        string name = GetPropertyName(material, index);
        return GetPropertyType(material, index) switch
        {
            ColourKind => material.GetColour(name),
            VectorKind => material.GetVector(name),
            FloatKind or RangeKind => material.GetFloat(name),
            TextureKind => material.GetTexture(name),
            _ => (object?)null,
        };
    }

    /// <summary>
    /// The value must have the type that GetProperty returns for the same index: a boxed int for a
    /// float property throws InvalidCastException. Only a texture may be null, and a property of an
    /// unlisted kind is left unchanged.
    /// </summary>
    public static void SetProperty(Material material, int index, object? value)
    {
        string name = GetPropertyName(material, index);
        switch (GetPropertyType(material, index))
        {
            case ColourKind:
                material.SetColour(name, (Colour)value!);
                break;
            case VectorKind:
                material.SetVector(name, (Vector4)value!);
                break;
            case FloatKind or RangeKind:
                material.SetFloat(name, (float)value!);
                break;
            case TextureKind:
                material.SetTexture(name, (Texture?)value);
                break;
        }
    }

    /// <summary>
    /// The textures come in property order, and a null returned for a property keeps its place in
    /// the list.
    /// </summary>
    public static List<Texture?> GetTextures(Material material) =>
    [
        .. Enumerable.Range(0, GetPropertyCount(material))
            .Where(index => GetPropertyType(material, index) == TextureKind)
            .Select(index => material.GetTexture(GetPropertyName(material, index))),
    ];

    private static Dictionary<string, MethodInfo> FindMethods()
    {
        Type? utility = AppDomain.CurrentDomain.GetAssemblies().SelectMany(Helper.GetLoadableTypes)
            .FirstOrDefault(type => type.Name == "ShaderUtil");
        MethodInfo[] found = utility?.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic) ?? [];
        // Overloads share a name, which ToDictionary would reject as a duplicate key, so they are
        // grouped first and only the last one found is kept.
        return found.GroupBy(method => method.Name).ToDictionary(overloads => overloads.Key, overloads => overloads.Last());
    }
}
