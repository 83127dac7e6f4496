/*
 * Registers the shop's pictures, materials and models under the names by which other code asks for
 * them. Register passes on functions only, so it reads no picture and builds no mesh itself; that
 * happens when a function is run. Slot is the counterpart in the scenes: an image element that
 * waits for such a material.
 */
namespace Fieldora.Scenes;

/// <summary>The pictures and models that the catalogue and the offers ask for by name.</summary>
public sealed class ShopArt : IContentModule
{
    private static readonly string[] PackPictures =
        ["Gacha01", "Gacha02", "Gacha03", "Gacha04", "Gacha05", "Money5", "Money6", "Doubler"];

    public void Register()
    {
        Resources.Register(OfferManager.PictureName, () => Picture(OfferManager.PictureName));
        foreach (string name in PackPictures)
        {
            // Gacha01 is registered as Gacha01Mat and draws baked/pictures/Gacha01.png, so each
            // name in the list needs a picture file of that name.
            Resources.Register(name + "Mat", () =>
                new Material(UIMaterialManager.TransparentShaderName) { Name = name + "Mat", MainTexture = Picture(name) });
        }

        Model(OfferManager.DoublerModelName, () => Props.Doubler, size: 0.85f);
        Model(OfferManager.ChestModelName, () => Props.Chest);
        Model(OfferManager.SafeModelName, () => Props.Safe);
        Model("PF_SHOP_CoinPack1", () => Props.CoinPile(1));
        Model("PF_SHOP_CoinPack2", () => Props.CoinPile(2));
        Model("PF_SHOP_CoinPack3", () => Props.CoinPile(4));
        Model("PF_SHOP_CoinPack4", () => Props.CoinPile(Props.LargestCoinPile));
        // The two largest coin packs reuse the chest and the safe instead of a pile.
        Model("PF_SHOP_CoinPack5", () => Props.Chest);
        Model("PF_SHOP_CoinPack6", () => Props.Safe);
    }

    /// <summary>A picture whose material game code supplies.</summary>
    internal static UIImage Slot(string name) =>
        Kit.Element<UIImage>(name).Raised(1).Set(image => (image.Type, image.BatchingGroup) = (UIImage.ImageType.Material, -1));

    private static Texture Picture(string name) =>
        Texture.FromFile(AssetFiles.FullPath($"baked/pictures/{name}.png"), BakedArt.PageScale);

    /// <summary>
    /// Size and sway are applied to the child and not to the root, so whoever places the root can
    /// scale and turn it without disturbing either.
    /// </summary>
    private static void Model(string name, Func<Mesh> mesh, float size = 1) => Resources.RegisterTemplate(name, root =>
    {
        Transform model = Shapes.Show("Model", root.Transform, mesh()).Transform;
        model.LocalScale = new Vector3(size);
        Timeline.Loop(root, 5, sway => sway.Wave(Track.Angles(model), Vector3.Up * -22, Vector3.Up * 22));
    });
}
