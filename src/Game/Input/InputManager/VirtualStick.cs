namespace Fieldora;

// The floating stick and button, anchored where a finger lands in the lower left and lower right of the screen.
public partial class InputManager
{
    /// <summary>Keeps an anchor far enough from the edges for the stick to be pushed towards them.</summary>
    private const float AnchorLimit = 0.75f;

    private static readonly Vector2 NoAnchor = new(float.MaxValue);

    // Per side. Anchors run from -1 to 1 across the screen; a state is 1 while the finger is down.
    public readonly Vector2[] vjoyOrgStick = new Vector2[Sides];
    public readonly Vector2[] vjoyOrgButton = new Vector2[Sides];
    public readonly int[] vjoyStateStick = new int[Sides];
    public readonly int[] vjoyStateButton = new int[Sides];

    public void VStick(InputData inputData, int teamId)
    {
        Vector2? stickTouch = null;
        Vector2? buttonTouch = null;
        for (int i = 0; i < RawInput.Touches.Count; i++)
        {
            Touch touch = RawInput.Touches[i];
            if (touch.IsDown)
            {
                Vector2 point = touch.Position / new Vector2(Screen.Width, Screen.Height) * 2f - Vector2.One;
                (point.X < 0f ? ref stickTouch : ref buttonTouch) = point;
            }
        }

        Anchor(stickTouch, ref vjoyOrgStick[teamId], ref vjoyStateStick[teamId]);
        Anchor(buttonTouch, ref vjoyOrgButton[teamId], ref vjoyStateButton[teamId]);
        inputData.button0 = vjoyStateButton[teamId] == 1;
        if (stickTouch == null)
        {
            inputData.stickVec = Vector2.Zero;
        }
        else if (vjoyStateStick[teamId] == 1)
        {
            Vector2 stick = ClampToUnit((stickTouch.Value - vjoyOrgStick[teamId]) * 2f * virtualStickMoveScale);
            bool resting = MathF.Abs(stick.X) < virtualStickDeadZone && MathF.Abs(stick.Y) < virtualStickDeadZone;
            inputData.stickVec = resting ? Vector2.Zero : stick;
        }
    }

    private static Vector2 ClampToUnit(Vector2 vector) => vector.LengthSquared() > 1f ? vector.Normalised : vector;

    private static void Anchor(Vector2? touch, ref Vector2 anchor, ref int state)
    {
        if (touch == null)
        {
            (anchor, state) = (NoAnchor, 0);
        }
        else if (state == 0 && touch.Value.Y < 0f)
        {
            (anchor, state) = (Vector2.Clamp(touch.Value, new Vector2(-AnchorLimit), new Vector2(AnchorLimit)), 1);
        }
    }

    private void ResetVirtualStick()
    {
        Array.Fill(vjoyOrgStick, NoAnchor);
        Array.Fill(vjoyOrgButton, NoAnchor);
        Array.Clear(vjoyStateStick);
        Array.Clear(vjoyStateButton);
    }

    private void ShowVirtualStick(Team team, InputData record, bool hideStick, bool hideButton)
    {
        int side = team.playIndex;
        Hud.Instance.UpdateVirtualStick(side, record, vjoyOrgStick[side], vjoyOrgButton[side], hideStick, hideButton);
    }
}
