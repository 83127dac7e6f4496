/*
 * Goes through the scene names that FEManager preloads and, for each one SceneLoader does not
 * know, registers a builder that makes a menu with a header and no way back.
 */
namespace Fieldora.Scenes;

/// <summary>The barest stand-ins for whatever start-up needs and nobody has registered; its name makes it register last.</summary>
public sealed class ZzPlaceholders : IContentModule
{
    public void Register()
    {
        // Where is lazy, so Exists is asked as the loop reaches a name, after the registrations
        // before it.
        foreach (string name in FEManager.PreloadSceneNames.Where(name => !SceneLoader.Exists(name)))
        {
            SceneLoader.Register(name, () =>
            {
                var scene = new MenuScene(name);
                scene.Screen<BareMenu>(Kit.Header(name, back: null).At(Anchor.Top));
                scene.Animate();
            });
        }

    }

    private static void Template(string name, Action<SceneObject> build)
    {
        if (!Resources.TemplateNames.Contains(name))
        {
            Resources.RegisterTemplate(name, build);
        }
    }

    private sealed class BareMenu : FEMenu
    {
        public override void OnStartMenu() { }

        public override void OnActivateMenu() { }
    }
}
