/*
 * Builds one object that holds an inactive template for each hairstyle, face and glove, and an
 * AppendageManager with the painted kit patterns. AddTemplates turns each figure into a child
 * whose name joins the prefix, the type and the piece's name. The component is added after the
 * templates, so they are already in place when it arrives.
 */
namespace Fieldora.Scenes;

/// <summary>The global object's wardrobe: hair, faces, keepers' gloves and kit patterns.</summary>
public static class Appendages
{
    public static SceneObject Build(Transform parent)
    {
        var wardrobe = new SceneObject("AppendageManager", parent);
        AddTemplates(wardrobe, AppendageManager.Type.Hair, Hairstyles.All());
        AddTemplates(wardrobe, AppendageManager.Type.Face, Faces.All());
        AddTemplates(wardrobe, AppendageManager.Type.Glove, [("L", Glove()), ("R", Glove())]);
        // The textures follow the order in which the enum's values are listed, so a pattern's
        // place there is its index here.
        wardrobe.AddComponent<AppendageManager>().stripPatternTextures =
            [.. Enum.GetValues<TeamSetup.StripPattern>().Select(KitPatterns.Paint)];
        return wardrobe;
    }

    private static void AddTemplates(
        SceneObject wardrobe, AppendageManager.Type type, IEnumerable<(string Name, Figure Figure)> pieces)
    {
        foreach ((string name, Figure figure) in pieces)
        {
            var template = new SceneObject($"{AppendageManager.TemplatePrefix}{type}_{name}", wardrobe.Transform);
            // The template itself serves as the only bone, with an identity matrix, so the whole
            // piece moves rigidly with it.
            figure.Show(template.Transform, [template.Transform], [Matrix4x4.Identity]);
            template.SetActive(false);
        }
    }

    /// <summary>In the wrist's frame, where y runs along the fingers and -x points ahead.</summary>
    private static Figure Glove() => new Figure()
        .Box(Paint.Shirt, (0, 0.11, 0), (0.28, 0.29, 0.22), 0.045f)
        .Box(Paint.Shirt, (-0.16, 0.07, 0), (0.1, 0.14, 0.12), 0.025f, (0, 0, 25))
        .Box(Paint.Shirt.Darkened(0.3f), (0, -0.045, 0), (0.21, 0.07, 0.2));
}
