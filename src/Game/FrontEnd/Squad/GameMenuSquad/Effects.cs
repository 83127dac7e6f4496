/*
 * Plays impact effects and shakes the camera. Two wrappers each step a counter through their own
 * array of scene objects and pass showFX the next one, with the name prefix of its children.
 * Taking objects in turn lets a new impact start while earlier ones still show.
 */
namespace Fieldora;

public sealed partial class GameMenuSquad
{
    /// <summary>An effect has a child for each rarity, named by its pool's prefix and the rarity.</summary>
    public const string PitchEffectPrefix = "PitchSwapDst_Impact_";

    public const string StripEffectPrefix = "ScrollSwapSrc_Impact_";

    public SceneObject[] fxPitchSwapDstGos = [];
    public SceneObject[] fxScrollSwapSrcGos = [];

    private int nextPitchSwapDstInd;
    private int nextScrollSwapSrcInd;

    private static void showFX(Stickers.Rarity rarity, Vector3 pos, SceneObject fxGo, string childNamePrefix)
    {
        fxGo.Transform.Position = pos;
        // Children go dark before their parent wakes, so the rarity of an earlier use does not
        // reappear. A rarity without a matching child shows nothing.
        Helper.SetChildrenActive(fxGo.Transform, false);
        fxGo.SetActive(true);
        fxGo.Transform.Find(childNamePrefix + rarity)?.SceneObject.SetActive(true);
    }

    /// <summary>
    /// With three objects, successive calls use 0, 1, 2 and then 0 again; the array must not be
    /// empty, as the remainder would divide by zero.
    /// </summary>
    private void showPitchSwapDstFX(Stickers.Rarity rarity, Vector3 pos) =>
        showFX(rarity, pos, fxPitchSwapDstGos[nextPitchSwapDstInd++ % fxPitchSwapDstGos.Length], PitchEffectPrefix);

    private void showScrollSwapSrcFX(Stickers.Rarity rarity, Vector3 pos) =>
        showFX(rarity, pos, fxScrollSwapSrcGos[nextScrollSwapSrcInd++ % fxScrollSwapSrcGos.Length], StripEffectPrefix);

    private void WarmEffects()
    {
        // One call per element takes the counter once round the array, so no object is left out.
        Array.ForEach(fxPitchSwapDstGos, _ => showPitchSwapDstFX(Stickers.Rarity.None, Vector3.Zero));
        Array.ForEach(fxScrollSwapSrcGos, _ => showScrollSwapSrcFX(Stickers.Rarity.None, Vector3.Zero));
    }

    private void hideAllFX()
    {
        Array.ForEach(fxPitchSwapDstGos, static effect => effect.SetActive(false));
        Array.ForEach(fxScrollSwapSrcGos, static effect => effect.SetActive(false));
    }

    private void ShakeCamera() => cam3D.GetComponentInParent<Shake>()?.Play();
}
