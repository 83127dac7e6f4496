/*
 * Registers a template that fills one root object with the game's long-lived managers, panels and
 * shared effects. Build adds _Global first, then has each builder hang its part under the root and
 * stores some of the results in _Global's fields. Parts whose result is dropped are still children
 * of the root, so they share its life.
 */
namespace Fieldora.Scenes;

/// <summary>The object that lives for the whole run, with one builder for each area's share of it.</summary>
public sealed class GlobalObject : IContentModule
{
    public void Register() => Resources.RegisterTemplate(Boot.GlobalResource, Build);

    private static void Build(SceneObject root)
    {
        _Global global = root.AddComponent<_Global>();
        Transform parent = root.Transform;

        global.screenWiperGo = Wipes.Build(parent);
        global.feManagerGo = Child<FEManager>(parent);
        global.hudFpsGo = Child<HUDFps>(parent);
        global.shopManagerGo = Child<ShopManager>(parent);
        global.DialogCam = BannerCamera(parent);
        global.appendageManagerGo = Appendages.Build(parent);
        // BakedShader puts the part into a fixed pattern, so "Skin" asks for
        // Kivo/Character/CharacterSkinBaked. Renaming a shader breaks this without a compile
        // error.
        global.characterSkinBaked = BakedShader("Skin");
        global.characterHairBaked = BakedShader("Hair");
        global.characterEyesBaked = BakedShader("Eyes");
        global.cardImpactGo = CardImpact(parent);
        global.dlgChallengeGo = ChallengePanel.Build(parent);
        ChallengeTable.Build(parent);
        OfferPanel.Build(parent);
        TeamServices.Build(parent);
        GuideRig.Build(parent);
        LeagueSeason.Build(parent);
        AddServices(parent);
    }

    private static void AddServices(Transform parent)
    {
        Child<AdManager>(parent);
        Child<FBManager>(parent);
        Child<KivoNotificationManager>(parent);
        Child<KivoVantorSocialHelper>(parent);
        Child<RemoteConfig>(parent);
    }

    /// <summary>
    /// The object is named after its component's type, so renaming a class renames the object too.
    /// </summary>
    private static SceneObject Child<T>(Transform parent) where T : Component, new() =>
        new SceneObject(typeof(T).Name, parent).AddComponent<T>().SceneObject;

    /// <summary>A burst of gold that plays when it is switched on.</summary>
    private static SceneObject CardImpact(Transform parent)
    {
        var impact = new SceneObject("CardImpact", parent) { Layer = Layers.UI3D };
        Sparkle.Cubes(impact.Transform, Palette.Gold, burst: 24, perSecond: 0, spread: 180);
        // It is left switched off because switching it on is what plays the burst.
        impact.SetActive(false);
        return impact;
    }

    private static Shader BakedShader(string part) => Shader.Find($"Kivo/Character/Character{part}Baked")!;

    /// <summary>Start-up gives it to the watch-video banner, and limits it to that.</summary>
    private static Camera BannerCamera(Transform parent)
    {
        // It clears depth alone, so what earlier cameras drew stays visible behind the banner, and
        // its mask limits it to the Dialog layer.
        Camera camera = new SceneObject("DialogCam", parent).AddComponent<Camera>();
        (camera.Orthographic, camera.NearClip, camera.FarClip, camera.Clear) = (true, 1, 1000, CameraClear.Depth);
        (camera.Depth, camera.CullingMask) = (DrawOrder.Banner, Layers.Mask(Layers.Dialog));
        return camera;
    }
}
