/*
 * Swaps a decorator's child for a UIImage that holds a picture of it. The first RenderOverride
 * with a usable size renders the child without clipping, captures it with a temporary camera, then
 * parks it, switched off, in unsimplifiedChild and puts the picture in its place. Later renders
 * find the picture as Child and go straight to the base. Revert runs the swap backwards.
 */
namespace Kivo;

/// <summary>Draws its subtree into a texture once and from then on shows that picture in its place.</summary>
public class UISimplify : UIDecorator
{
    /// <summary>
    /// Doubles as the marker of the flattened state, because IsFlattened compares the child's name
    /// with it; the picture must keep this name.
    /// </summary>
    private const string ElementName = "Image:Simplified";
    private const float CaptureDistance = 100;

    [Authored]
    private UIElement? unsimplifiedChild;

    /// <summary>
    /// Turning this off only prevents a new capture; a picture already in place stays until Revert.
    /// </summary>
    [field: Authored]
    public bool Simplify { get; set => Set(ref field, value); } = true;

    [field: Authored]
    public bool RevertOnDisable { get; set => Set(ref field, value); } = true;

    private bool IsFlattened => Child?.Name == ElementName;

    /// <summary>Brings the subtree back, and says whether it is flattened again when next rendered.</summary>
    public void Revert(bool nextSimplifyState)
    {
        Simplify = nextSimplifyState;
        if (!IsFlattened || Child is not UIImage picture)
        {
            return;
        }

        // The texture goes first because it is reached through the material, and the material
        // through the picture.
        picture.ImageMaterial?.MainTexture?.Destroy();
        picture.ImageMaterial?.Destroy();
        picture.SceneObject.SetActive(false);
        picture.SceneObject.Destroy();
        Child = unsimplifiedChild;
        Child?.SceneObject.SetActive(true);
        unsimplifiedChild = null;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (RevertOnDisable)
        {
            // True leaves Simplify on, so the next render after enabling captures the subtree
            // afresh.
            Revert(true);
        }
    }

    protected override void RenderOverride()
    {
        // The lower limit of 1 keeps the truncated texture size in Capture above zero: 0.8 would
        // become 0.
        if (Simplify && !IsFlattened && Child is { } subtree && RenderSize is { Width: >= 1, Height: >= 1 })
        {
            RenderUnclipped(subtree);
            ReplaceByPicture(subtree, Capture(subtree));
        }

        base.RenderOverride();
    }

    private static void RenderUnclipped(UIElement subtree)
    {
        // Areas still in force, say of a scrolled parent, would cut pieces out of the lasting
        // picture. The stack reverses their order: with A around B, B and then A come off, and A
        // and then B go back.
        var areas = new Stack<UIClipper.ClippingStackInfo>();
        while (UIClipper.NeedsClipping())
        {
            // Copied, because the subtree's own areas reuse the clipper's buffers.
            var popped = UIClipper.PopClippingInfo();
            areas.Push(popped with { clipRect = [.. popped.clipRect] });
        }

        subtree.Invalidate(InvalidateFlags.RenderRecursive);
        subtree.Render();

        while (areas.TryPop(out var area))
        {
            UIClipper.PushClippingInfo(area);
        }
    }

    private Texture Capture(UIElement subtree)
    {
        var texture = new Texture((int)RenderSize.Width, (int)RenderSize.Height);
        var target = RenderTexture.GetTemporary(texture.Width, texture.Height);
        var camera = MakeCaptureCamera(target);

        // The camera's culling mask holds only this layer, which keeps other elements out of the
        // picture.
        Helper.SetLayer(subtree.SceneObject, Layers.UICapture, true);
        RenderTexture.Active = target;
        camera.Render();
        texture.ReadPixels(new Rect(0, 0, texture.Width, texture.Height));
        RenderTexture.Active = null;
        Helper.SetLayer(subtree.SceneObject, Layers.KivoUI, true);

        RenderTexture.ReleaseTemporary(target);
        camera.SceneObject.DestroyNow();
        return texture;
    }

    private Camera MakeCaptureCamera(RenderTexture target)
    {
        var camera = new SceneObject("CaptureCamera", Transform).AddComponent<Camera>();
        camera.Transform.LocalPosition = Quad.ToMeshSpace(Quad.Around(this).At(new Vector2(0.5f))).WithZ(-CaptureDistance);
        camera.Orthographic = true;
        camera.OrthographicSize = RenderSize.Height / 2;
        camera.Aspect = RenderSize.Width / RenderSize.Height;
        camera.CullingMask = Layers.Mask(Layers.UICapture);
        camera.Background = new Colour(0, 0, 0, 0);
        camera.TargetTexture = target;
        return camera;
    }

    private void ReplaceByPicture(UIElement subtree, Texture texture)
    {
        var picture = new SceneObject(ElementName) { Layer = Layers.KivoUI }.AddComponent<UIImage>();
        var material = UIMaterialManager.KivoGUITransparentMaterial(true);
        material.MainTexture = texture;
        // RenderSize is in scaled units, Width in layout units: 400 at a scalar of 2 gives 200.
        picture.Width = RenderSize.Width / UIManager.DefinitionScalar;
        picture.Height = RenderSize.Height / UIManager.DefinitionScalar;
        picture.Type = UIImage.ImageType.Material;
        picture.Stretch = UIContent.Stretch.None;
        picture.ImageMaterial = material;

        // Saved before Child is cleared, since Revert restores the subtree from here.
        unsimplifiedChild = subtree;
        subtree.SceneObject.SetActive(false);
        Child = null;
        AddChild(picture);

        // This pass is past its layout, and would otherwise leave the panel blank.
        picture.Measure(RenderSize);
        picture.Arrange(new Rect(0, 0, RenderSize.Width, RenderSize.Height));
        Root?.RequestAnotherPass();
    }
}
