/*
 * Keeps the card's colour and pose in line with the bookings of the footballer it hangs under.
 * Each late frame reads his cards, hides the object if he has neither a yellow nor a red, and
 * otherwise swaps the material if needed and sets the pose again. The late frame never shows the
 * card: that is left to callers of Show.
 */
namespace Fieldora;

/// <summary>The card that floats above a booked footballer.</summary>
public sealed class CardIndicator : Behaviour
{
    private static readonly Vector3 AboveHead = new(0, 2.35f, 0);
    private static readonly Quaternion FacingCamera = Quaternion.Euler(45, 2, 0);

    private Player plr = null!;
    /// <summary>
    /// Remembers which material is on, so that the late frame sets it only on a change.
    /// </summary>
    private bool isRed;

    public void Show(bool visible) => SceneObject.SetActive(visible);

    public void Reset()
    {
        setRed(false);
        Show(false);
    }

    public void setRed(bool red)
    {
        GetComponent<Renderer>()!.SharedMaterial =
            red ? GameManager.Instance.cardIndicatorRedMat : GameManager.Instance.cardIndicatorYellowMat;
        isRed = red;
    }

    protected override void OnStart() => plr = GetComponentInParent<Player>()!;

    protected override void OnLateFrame()
    {
        bool red = plr.stats.cards is PlayerStats.Cards.Yellows_x_2 or PlayerStats.Cards.StraightRed;
        if (!red && plr.stats.cards != PlayerStats.Cards.Yellow)
        {
            Show(false);
            return;
        }

        if (red != isRed)
        {
            setRed(red);
        }

        (Transform.LocalPosition, Transform.Rotation) = (AboveHead, FacingCamera);
    }
}
