/*
 * Keeps a marker for the side under its steered player. AdoptPlayerMarker takes the object held by
 * GameManager, or a copy of it, and until then the other methods have nothing to draw with.
 * UpdatePlayerMarker then places, shows and colours it on each call, while PlaceMarker turns the
 * pointer. The code depends on the order of the object's children: 0 and 1 are the ring and the
 * star, 2 is the pointer.
 */
namespace Fieldora;

// The marker under the controlled player: a ring or a star, and a pointer towards the goal.
public partial class Team
{
    private const int MarkerVariants = 2;
    private const int PointerChild = 2;
    private const float MarkerScale = 3f;
    private const float MarkerHeight = 0.03f;
    private const float PointerTurnPerFrame = 0.5f;

    private static readonly Vector3 BelowThePitch = new(0f, -10f, 0f);
    private static readonly Colour MarkerColourAtStart = new(1f, 1f, 1f, 0.5f);
    private static readonly Colour MarkerColourInPlay = new(1f, 1f, 1f, 0.125f);

    public SceneObject? activePlayerMarker;
    public Colour playerMarkerColor = Colour.White;

    /// <summary>The pointer jumps to its direction at its next update instead of turning.</summary>
    public bool noTargetPointerLerp;

    /// <summary>Shows or hides the marker; <paramref name="star"/> is 0 for the ring and 1 for the star.</summary>
    public void ActivatePlayerMarker(bool active, int star = 0)
    {
        if (activePlayerMarker == null)
        {
            return;
        }

        activePlayerMarker.SetActive(active);
        // Hiding skips the loop, so the children keep their own state. When showing, child 1 of
        // the chosen variant appears only while the steered player has the ball.
        for (int i = 0; active && i < MarkerVariants; i++)
        {
            Transform variant = activePlayerMarker.Transform.GetChild(i);
            variant.SceneObject.SetActive(i == star);
            variant.GetChild(1).SceneObject.SetActive(i == star && HumanPlayer() is { iHaveBall: true });
        }
    }

    public void SetPlayerMarkerColour(Colour colr)
    {
        playerMarkerColor = colr;
        if (activePlayerMarker == null)
        {
            return;
        }

        Transform marker = activePlayerMarker.Transform;
        for (int i = 0; i < MarkerVariants; i++)
        {
            marker.GetChild(i).GetChild(0).GetComponent<HUD_UseZAlpha>()!.MainColor = colr;
        }

        Material pointer = marker.GetChild(PointerChild).GetChild(0).GetComponent<Renderer>()!.Material!;
        // The pointer takes the colour but not the alpha: in play the ring is set to 0.125 while
        // the pointer stays at 1.
        pointer.SetColour("_TintColor", new Colour(colr.R, colr.G, colr.B, 1f));
    }

    private void AdoptPlayerMarker()
    {
        SceneObject? shared = GameManager.Instance.currentPlayerMarkerPrefab;
        if (activePlayerMarker != null || shared == null)
        {
            return;
        }

        activePlayerMarker = shared;
        // Side 1 works on its own copy, so that the two sides do not move and colour the same
        // object.
        if (playIndex == 1)
        {
            activePlayerMarker = shared.Instantiate(shared.Transform.Parent);
            activePlayerMarker.Name = $"activePlayerMarker{playIndex}";
        }

        activePlayerMarker.Transform.LocalScale = new Vector3(MarkerScale);
        SetPlayerMarkerColour(MarkerColourAtStart);
        ActivatePlayerMarker(false);
    }

    private void UpdatePlayerMarker(Player? controlled)
    {
        if (activePlayerMarker == null)
        {
            return;
        }

        if (controlled != null && controlled.IsControllable(false, false))
        {
            controlled.useOldMoveToTarget = false;
            // Has to come before ActivatePlayerMarker below, because PlaceMarker reads ActiveSelf
            // to tell whether the marker was hidden until now.
            PlaceMarker(activePlayerMarker, controlled.Position.WithY(MarkerHeight));
        }
        else
        {
            activePlayerMarker.Transform.Position = BelowThePitch;
        }

        bool hasCard = controlled != null && controlled.setup.InGameStickerRank2 != Stickers.unsetUserRank2;
        ActivatePlayerMarker(true, hasCard ? 1 : 0);
        SetPlayerMarkerColour(MarkerColourInPlay);
    }

    private void PlaceMarker(SceneObject marker, Vector3 position)
    {
        SceneObject? lessonTarget = GameManager.Instance.IsTutorial ? TutorialManager.activePlayerPointerTargetGo : null;
        Vector3 target = lessonTarget != null ? lessonTarget.Transform.Position : OtherGoalPos();
        Transform pointer = marker.Transform.GetChild(PointerChild);

        float yaw = AIHelp.Bearing(target - position);
        if (!noTargetPointerLerp && marker.ActiveSelf)
        {
            // Halves the remaining angle on each call: 80 degrees off becomes 40, then 20. The
            // turning speed therefore follows the frame rate.
            yaw = Maths.LerpAngle(pointer.LocalEulerAngles.Y, yaw, PointerTurnPerFrame);
        }

        pointer.LocalRotation = Quaternion.Euler(0f, yaw, 0f);
        // The jump is used up here; a change of steered player asks for it again.
        noTargetPointerLerp = false;
        marker.Transform.Position = position;
    }
}
