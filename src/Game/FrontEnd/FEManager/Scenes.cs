/*
 * Keeps the register of loaded menu scenes and decides which of them outlive a switch.
 * PreloadFEMenuScenes starts loading the fixed list, and each scene reports to OnFESceneLoaded,
 * which links it to its menu, prepares and hides it if it is on the list, and registers it. The
 * switching code then finds scenes here by name.
 */
namespace Fieldora;

public sealed partial class FEManager
{
    private static readonly string[] scenesToPreload =
    [
        MainMenuName, GameMenuPlayFriendly.SceneName, WorldCup.GroupMenuName, WorldCup.KnockoutMenuName,
        CountryMenuName, GameMenuCustomiseClub.SceneName, GameMenuGacha.SceneName, GameMenuOptions_New.SceneName,
        ChallengeManager.MenuName, GameMenuLinks.SceneName, GameMenuMatchTypes.SceneName, WorldLeague.MenuName,
        OfferMenuName, CardPackMenuName, GameMenuSquad.SceneName, GameMenu_ReplayKit.SceneName,
    ];

    private static readonly List<FEScene> scenes = [];

    /// <summary>The menu scenes that are loaded once, during the intro, and kept for the whole run.</summary>
    public static IReadOnlyList<string> PreloadSceneNames => scenesToPreload;

    public static int NumPreloadScenes => scenesToPreload.Length;

    public static bool ScenesPreloading { get; private set; }

    public static bool AreAllScenesPreLoaded => scenes.Count >= NumPreloadScenes;

    public static void PreloadFEMenuScenes()
    {
        // Must be set before the loads start: IsPreloadScene answers false without it, and
        // arriving scenes would be neither kept nor hidden. It stays set until Init.
        ScenesPreloading = true;
        foreach (string name in scenesToPreload)
        {
            LoadMenuScene(name);
        }
    }

    /// <summary>
    /// A scene without a menu counts as ready. ScenesNotReady agrees, as its pattern matches only a
    /// missing scene or a menu that has not started.
    /// </summary>
    public static bool AreAllMenusPreLoadedAndReady() =>
        AreAllScenesPreLoaded && scenes.TrueForAll(static scene => scene.menu == null || scene.menu.OnStarted);

    public static IEnumerable<string> ScenesNotReady() =>
        scenesToPreload.Where(name => FindScene(name) is null or { menu.OnStarted: false });

    public static void PreWarmMenus()
    {
    }

    public static FEMenu? GetMenu(string name) => FindScene(name)?.menu;

    public static bool IsPreloadMenu(FEMenu menu) => IsPreloadScene(menu.Scene);

    public static bool IsPreloadScene(FEScene scene) => IsPreloadScene(scene.SceneObject.Name);

    /// <summary>
    /// Compares the root object's name, prefix included, so the same scene is treated as preloaded
    /// only while preloading is on.
    /// </summary>
    public static bool IsPreloadScene(string rootName) =>
        ScenesPreloading && scenesToPreload.Any(name => FEScene.RootPrefix + name == rootName);

    public static void OnFESceneLoaded(FEScene scene)
    {
        scene.menu = scene.GetComponentInChildren<FEMenu>(true);
        // The link back must exist before OnPreloaded, because the menu's start code may read
        // MenuName, which goes through Scene.
        scene.menu?.Scene = scene;
        if (IsPreloadScene(scene))
        {
            scene.SceneObject.MakePersistent();
            scene.menu?.OnPreloaded();
            // Hidden only after OnPreloaded has run the menu's start code, and shown again when a
            // switch enters it.
            scene.Activate(false);
        }

        if (!scenes.Contains(scene))
        {
            scenes.Add(scene);
        }
    }

    public static void OnFESceneDestroyed(FEScene scene) => scenes.Remove(scene);

    public static void UnloadMenuScenes() => scenes.ForEach(scene => scene.DestroyRoot());

    private static SceneLoad LoadMenuScene(string name) => SceneLoader.LoadAsync(name, additive: true);

    private static FEScene? FindScene(string name) => scenes.Find(scene => scene.MenuName == name);
}
