/*
 * Places, tints and shows or hides the touch controls for the user's team. UpdateVirtualStick
 * ignores calls for another team, moves the controls that are to be seen, and leaves their
 * visibility to ShowButton and ShowStick. Each object is null-checked on its own, so a missing one
 * does not stop the others.
 */
namespace Fieldora;

// The on-screen stick and kick button. A scene may leave any of their objects out.
public sealed partial class Hud
{
    private const float KnobTravelPixels = 64;
    private const float HeldButtonAlpha = 192 / 255f;
    private const float IdleButtonAlpha = 64 / 255f;

    public SceneObject? vJoy0Top;
    public SceneObject? vJoy0Bot;
    public SceneObject? vJoy0But;
    public Vector3 vJoy0OrgStick;
    public Vector3 vJoy0OrgButton;

    private Vector3 stickScale;

    /// <summary>An origin whose x is the largest float stands for the control's resting place.</summary>
    public void UpdateVirtualStick(
        int teamId, InputManager.InputData inp, Vector2 orgStick, Vector2 orgButton, bool hideStick = false, bool hideButton = false)
    {
        Team user = Match.UserTeam();
        // With no user team the call goes on, and both controls end up hidden.
        if (user != null && user.playIndex != teamId)
        {
            return;
        }

        bool showsButton = user != null && !hideButton;
        if (showsButton && vJoy0But != null)
        {
            vJoy0But.Transform.Position = ControlPosition(orgButton, vJoy0OrgButton);
            Material? look = vJoy0But.GetComponent<Renderer>()?.SharedMaterial;
            look?.SetColour(
                ShaderProperty.Tint, look.GetColour(ShaderProperty.Tint).WithAlpha(inp.button0 ? HeldButtonAlpha : IdleButtonAlpha));
        }

        bool showsStick = user != null && !hideStick;
        if (showsStick)
        {
            Vector3 centre = ControlPosition(orgStick, vJoy0OrgStick);
            // Dividing by the screen height turns pixels into a share of it: on a screen 640 high,
            // a full push moves the knob by 64 / 640 = 0.1.
            Vector2 push = inp.stickVec * KnobTravelPixels / Screen.Height;
            vJoy0Bot?.Transform.Position = centre;
            vJoy0Top?.Transform.Position = centre + new Vector3(push.X, 0, push.Y);
        }

        ShowButton(showsButton);
        ShowStick(showsStick);
    }

    public void ShowStick(bool visible = true)
    {
        vJoy0Bot?.Transform.LocalScale = visible ? stickScale : Vector3.Zero;
        vJoy0Top?.Transform.LocalScale = visible ? stickScale : Vector3.Zero;
    }

    public void ShowButton(bool visible = true) => vJoy0But?.Transform.LocalScale = visible ? stickScale : Vector3.Zero;

    /// <summary>
    /// The origin's x is stretched by the camera's aspect and its y becomes z, with the height kept
    /// from rest: (0.5, 0.2) at aspect 1.6 gives x 0.8 and z 0.2.
    /// </summary>
    private static Vector3 ControlPosition(Vector2 origin, Vector3 rest) =>
        origin.X == float.MaxValue ? rest : new Vector3(origin.X * GameCameraManager.Instance.cam.Aspect, rest.Y, origin.Y);
}
