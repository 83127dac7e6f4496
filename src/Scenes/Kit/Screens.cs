namespace Fieldora.Scenes;

public static partial class Kit
{
    public const int HeaderHeight = 104;

    /// <summary>
    /// A full-screen UI tree and its camera, side by side under a parent that must stay at the origin.
    /// The root's only child is "Grid:Screen", in which the given elements are layered. The camera sees this tree alone.
    /// </summary>
    public static UIRoot Screen(Transform parent, string name, float drawOrder, int layer, params IEnumerable<UIElement?> layers)
    {
        UIRoot root = Element<UIRoot>(name).Holding(Layered("Grid:Screen", layers));
        root.Transform.SetParent(parent, keepWorld: false);
        foreach (SceneObject node in root.SceneObject.Tree().Where(node => node.Layer == Layers.Default))
        {
            node.Layer = layer;
        }

        Camera camera = new SceneObject("Camera:UI", parent).AddComponent<Camera>();
        (camera.Orthographic, camera.NearClip, camera.FarClip, camera.Clear) = (true, 1, 1000, CameraClear.Depth);
        (camera.Depth, camera.CullingMask, camera.Scope) = (drawOrder, Layers.Mask(layer), root.Transform);
        (root.Layer, root.CameraUI) = (layer, camera);
        return root;
    }

    /// <summary>A screen that takes every touch while it is active.</summary>
    public static UIRoot ModalScreen(Transform parent, string name, float drawOrder, params IEnumerable<UIElement?> layers) =>
        Screen(parent, name, drawOrder, Layers.Dialog, layers).Set(root => root.Modal = true);

    /// <summary>The grid that holds all of a screen: the thing to slide, scale or hide.</summary>
    public static UIGrid Content(this UIRoot root) => root.Transform.GetChild(0).GetComponent<UIGrid>()!;

    /// <summary>A header, a body within the margins, and perhaps a footer of buttons.</summary>
    public static UIGrid Page(UIElement header, UIElement body, UIElement? footer = null) => Rows("Grid:Page", "auto * auto",
        header,
        body.Spaced(Margin, Gap, Margin, footer is null ? Margin : Gap),
        footer?.Spaced(Margin, 0, Margin, Margin));

    /// <summary>The bar at the top of a menu: back button, "TextBlock:Title", and room for a counter or button on the right.</summary>
    public static UIGrid Header(string title, string? back = "Button:Back", UIElement? trailing = null,
        string titleName = "TextBlock:Title") =>
        Layered("Grid:Header",
            Stretched("Image:HeaderShadow", "Fade", Palette.Ink.WithAlpha(0.5f)).High(Gap).At(Anchor.Bottom).Shifted(0, Gap),
            Solid("Border:Header", Palette.Slate, Solid("Border:HeaderFace", Palette.Navy).Spaced(bottom: 4)),
            Columns("Grid:HeaderRow", $"{SmallButtonSize} * {(trailing is null ? SmallButtonSize : "auto")}",
                back is null ? null : IconButton(back, "Back"),
                Title(titleName, title, 1.34f).Spaced(Gap, 0, Gap, 0),
                trailing?.At(Anchor.CentreY)).Spaced(Margin, 0, Margin, 4)).High(HeaderHeight);

    /// <summary>A centred panel as high as its content, with a title ribbon across its top edge.</summary>
    public static UIGrid Dialog(string name, UIElement title, UIElement content, Colour? ribbon = null, float width = 576) =>
        Layered(name,
        Panel("Border:Panel", content.Spaced(top: 32)).Spaced(top: 40),
        Face("Border:Ribbon", title.Spaced(SmallGap, 0, SmallGap, 0), ribbon).High(ButtonHeight).At(Anchor.Top).Spaced(40, 0, 40, 0))
        .Wide(width).At(Anchor.Centre);

    /// <summary>
    /// A picture of 3D content that is clipped, scaled and hidden like any element. The content goes under
    /// <paramref name="stage"/>, in world units, where <paramref name="height"/> of them round <paramref name="focus"/> fill the view.
    /// </summary>
    public static UIViewport3D View3D(string name, out Transform stage, Vector3 focus, float height,
        int textureSize = 384, float pitch = 8)
    {
        const float fieldOfView = 24;
        UIViewport3D view = Element<UIViewport3D>(name).Raised(1);
        stage = new SceneObject("Stage", view.Transform) { Layer = Layers.UI3D }.Transform;

        Camera camera = new SceneObject("Camera:View", view.Transform).AddComponent<Camera>();
        float distance = height / 2 / MathF.Tan(fieldOfView / 2 * Maths.Deg2Rad);
        camera.Transform.LocalEulerAngles = new Vector3(pitch, 0, 0);
        camera.Transform.LocalPosition = focus + camera.Transform.LocalRotation * Vector3.Back * distance;
        (camera.FieldOfView, camera.NearClip, camera.FarClip) = (fieldOfView, distance / 8, distance * 4);
        (camera.Clear, camera.Background, camera.Scope, camera.Enabled) = (CameraClear.Colour, Palette.Ink.WithAlpha(0), stage, false);

        (view.ViewCamera, view.RenderMode, view.TextureSize) = (camera, UICameraView.RenderModeType.RenderTexture, textureSize);
        view.RenderShader = Shader.Find(UIMaterialManager.TransparentShaderName);
        return view;
    }
}
