using static Kivo.EasingFunctions;

namespace Fieldora.Scenes;

/// <summary>
/// A menu scene in the shape that the front end expects: root, transition timeline, then the screen and its 3D part.
/// </summary>
public sealed class MenuScene
{
    private const float SlideDistance = 640;

    private readonly SceneObject timeline;

    public MenuScene(string name)
    {
        Root = new SceneObject(FEScene.RootPrefix + name);
        Root.AddComponent<FEScene>();
        timeline = new SceneObject("Timeline Controller:FE", Root.Transform);
    }

    public SceneObject Root { get; }

    public UIRoot UI { get; private set; } = null!;

    /// <summary>The back button of the screen's header.</summary>
    public XUIButton BackButton => UI.Part<XUIButton>("Button:Back");

    /// <summary>The parent "UI-3D", for models that have a camera of their own.</summary>
    public Transform World => field ??= new SceneObject("UI-3D", timeline.Transform) { Layer = Layers.UI3D }.Transform;

    /// <summary>Builds the screen from layered elements and puts the menu's behaviour on its root.</summary>
    public TMenu Screen<TMenu>(params IEnumerable<UIElement?> layers) where TMenu : FEMenu, new()
    {
        UI = Kit.Screen(timeline.Transform, "UIRoot:Menu", DrawOrder.Menu, Layers.KivoUI, layers);
        return UI.SceneObject.AddComponent<TMenu>();
    }

    /// <summary>
    /// A perspective camera under <see cref="World"/> that sees nothing else, drawn behind the screen or in front of
    /// it.
    /// </summary>
    public Camera WorldCamera(Vector3 position, float fieldOfView, float pitch = 0, bool inFront = false)
    {
        Camera camera = new SceneObject("Camera", World).AddComponent<Camera>();
        (camera.Transform.LocalPosition, camera.Transform.LocalEulerAngles) = (position, new Vector3(pitch, 0, 0));
        (camera.FieldOfView, camera.Clear, camera.Scope) = (fieldOfView, CameraClear.Depth, World);
        camera.Depth = DrawOrder.Menu + (inFront ? 1 : -1);
        return camera;
    }

    /// <summary>
    /// Call this last. Headers drop in, and the other parts of a page, or else the whole screen, slide in from the right;
    /// the scripts add moves of the screen's own.
    /// </summary>
    public TimelineController Animate(Action<Stretch>? enter = null, Action<Stretch>? exit = null, Action<Stretch>? idle = null)
    {
        UIElement[] parts = Helper.FindInChildren<UIGrid>(UI.SceneObject, "Grid:Page") is { } page
            ? [.. page.Transform.Children.Select(child => child.GetComponent<UIElement>()!)]
            : [UI.Content()];
        return Timeline.Menu(timeline, Enter, Exit, idle);

        void Enter(Stretch stretch)
        {
            foreach ((int index, UIElement part) in parts.Index())
            {
                stretch.SlideIn(part, Away(part, SlideDistance), at: index * 0.03f, ease: EaseType.CubicEaseOut);
            }

            enter?.Invoke(stretch);
        }

        void Exit(Stretch stretch)
        {
            Array.ForEach(parts, part => stretch.SlideOut(part, Away(part, -SlideDistance)));
            exit?.Invoke(stretch);
        }
    }

    private static Vector2 Away(UIElement part, float sideways) =>
        part.Name == "Grid:Header" ? new Vector2(0, -Kit.HeaderHeight - Kit.Gap) : new Vector2(sideways, 0);
}
