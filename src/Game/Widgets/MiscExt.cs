namespace Fieldora;

/// <summary>Small extensions on scene objects and UI elements.</summary>
public static class MiscExt
{
    public static SceneObject[] GetChildObjectsNamed(this SceneObject go, string name) =>
        [.. Helper.FetchChildList(go.Transform).Where(child => child.Name == name)];

    /// <summary>Flips the active state and straight back, so that the handlers run.</summary>
    public static void ToggleActive(this SceneObject go)
    {
        bool active = go.ActiveSelf;
        go.SetActive(!active);
        go.SetActive(active);
    }

    /// <summary>Restarts an object: it ends up active, having run its enable handlers.</summary>
    public static void ToggleActive_FalseTrue(this SceneObject go)
    {
        go.SetActive(false);
        go.SetActive(true);
    }

    public static void SetLayerRecursively(SceneObject obj, int layer) => obj.SetLayerRecursively(layer);

    /// <summary>A hidden element keeps its place in the layout.</summary>
    public static void SetVisible(this UIElement uiEl, bool visible) =>
        uiEl.Visibility = visible ? UIElement.VisibilityType.Visible : UIElement.VisibilityType.Hidden;

    /// <summary>An element that is left out takes no room.</summary>
    public static void SetIncluded(this UIElement uiEl, bool included) =>
        uiEl.Visibility = included ? UIElement.VisibilityType.Visible : UIElement.VisibilityType.Collapsed;

    public static void SetVisible(this XUIButton btn, bool visible) => btn.GetComponent<UIButton>()!.SetVisible(visible);
}
