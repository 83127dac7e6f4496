using static Fieldora.Scenes.Kit;

namespace Fieldora.Scenes;

/// <summary>The screen behind the offer dialog, and two screens that are preloaded although no button leads to them.</summary>
public sealed class MinorScenes : IContentModule
{
    public void Register()
    {
        // It has no transitions, as the offer dialog does not open during one.
        SceneLoader.Register(FEManager.OfferMenuName, () => new MenuScene(FEManager.OfferMenuName).Screen<GameMenuOffer>());
        SceneLoader.Register(FEManager.CountryMenuName, () => _ = new MenuScene(FEManager.CountryMenuName));
        SceneLoader.Register(GameMenu_ReplayKit.SceneName, BuildRecording);
    }

    private static void BuildRecording()
    {
        var scene = new MenuScene(GameMenu_ReplayKit.SceneName);
        UIBorder actions = Panel("Border:Recording", Stack("Stack:Recording", Gap,
            Button("Button:Broadcast", "TXT_Menus_Recording_[BROADCAST]", icon: "Globe").KeepGame(out XUIButton broadcast),
            Button("Button:Record", "TXT_Menus_Recording_[RECORD]", icon: "Video").KeepGame(out XUIButton record),
            Button("Button:Share", "TXT_Menus_Recording_[SHARE]", icon: "Link").KeepGame(out XUIButton share),
            Button("Button:Discard", "TXT_Menus_Recording_[DISCARD]", Palette.Red, "Close").KeepGame(out XUIButton discard)));
        var menu = scene.Screen<GameMenu_ReplayKit>(Page(Header("TXT_Menus_Recording_[RECORDING]"), actions.At(Anchor.CentreY)));
        (menu.backBtn, menu.startBroadcastBtn, menu.StartRecordingBtn) = (scene.BackButton, broadcast, record);
        (menu.shareBtn, menu.discardBtn) = (share, discard);
        scene.Animate();
    }
}
