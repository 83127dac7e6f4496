/*
 * Copies the first renderer's material, shares the copy among all renderers found in the tree, and
 * writes its tint in each frame. If there is no renderer, or the first has no material, no copy is
 * made and tinting does nothing.
 */
namespace Fieldora;

/// <summary>Gives a whole tree one material, and scales that material's tint by four curves over the object's clock.</summary>
public sealed class SharedMaterialAnimator : Behaviour
{
    public KeyCurve red = KeyCurve.Constant(1);
    public KeyCurve green = KeyCurve.Constant(1);
    public KeyCurve blue = KeyCurve.Constant(1);
    public KeyCurve alpha = KeyCurve.Constant(1);

    private Material? tempMaterial;
    private Colour initialTintColor = Colour.White;
    private TimeModifier timeMod = null!;

    public void tintColor()
    {
        float time = timeMod.LocalTime;
        var factor = new Colour(red.Evaluate(time), green.Evaluate(time), blue.Evaluate(time), alpha.Evaluate(time));
        // Multiplies the tint stored at the start, not the current one, so the factors of
        // successive frames do not pile up.
        tempMaterial?.SetColour(ShaderProperty.Tint, initialTintColor * factor);
    }

    protected override void OnStart()
    {
        // Must be set before tintColor, which reads its time even when there is no material.
        timeMod = this.GetOrAddComponent<TimeModifier>();
        Renderer[] renderers = [.. GetComponentsInChildren<Renderer>(true)];
        if (renderers is [{ SharedMaterial: { } original }, ..])
        {
            tempMaterial = new Material(original);
            initialTintColor = tempMaterial.GetColour(ShaderProperty.Tint);
            Array.ForEach(renderers, renderer => renderer.SharedMaterial = tempMaterial);
        }

        tintColor();
    }

    protected override void OnFrame() => tintColor();

    /// <summary>
    /// The copy was made here, so it is destroyed here; the original is left as it was.
    /// </summary>
    protected override void OnDestroy() => tempMaterial?.Destroy();
}
