/*
 * Registers builders for the first scene, the plugin settings and the default sticker by name,
 * handing over functions instead of finished objects. Build then sets up one object with the
 * start-up components and a separate one for CloudPrefs.
 */
namespace Fieldora.Scenes;

/// <summary>The first scene, and the settings and default picture that start-up loads.</summary>
public sealed class BootScene : IContentModule
{
    public void Register()
    {
        SceneLoader.Register(GameContent.FirstScene, Build);
        Resources.Register(KivoPluginSettings.PluginSettingsAssetName, () => new KivoPluginSettings
        {
            [nameof(KivoPluginSettings.VantorAdsAndroidGameID)] = "offline",
        });
        Resources.Register("sticker", () => Portrait.Paint("0"));
    }

    private static void Build()
    {
        var boot = new SceneObject("Boot");
        boot.AddComponent<Boot>();
        boot.AddComponent<NativePluginEventListener>();
        boot.AddComponent<KivoFlurry>();
        new SceneObject("CloudPrefs").AddComponent<CloudPrefs>();
    }
}
