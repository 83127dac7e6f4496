namespace Fieldora;

// What can be seen and touched, and shaking it.
public sealed partial class GameCameraManager
{
    private const float ShakeReferenceSize = 17;
    private const float PenaltyViewShake = 0.3f;

    /// <summary>Without a camera, the one on show is asked.</summary>
    public static bool IsPointVisible(Vector3 pos, Camera? cam = null, bool ignoreZ = false)
    {
        cam ??= ValidInstance() ? Instance.activeCam : null;
        return cam != null
            && cam.WorldToViewportPoint(pos) is { X: >= 0 and <= 1, Y: >= 0 and <= 1 } point && (ignoreZ || point.Z >= 0);
    }

    public static Bounds OrthographicBounds(Camera camera)
    {
        float height = 2 * camera.OrthographicSize;
        return new Bounds(camera.Transform.Position, new Vector3(height * Screen.Width / Screen.Height, height, 0));
    }

    /// <summary>The width of the visible ground, the camera's height, and the depth of the visible ground.</summary>
    public static Vector3 OrthoWorldExtents(Camera camera)
    {
        Bounds view = OrthographicBounds(camera);
        float sine = TiltSine(camera);
        return new Vector3(view.Size.X, view.Centre.Y, view.Size.Y / (sine == 0 ? float.Epsilon : sine));
    }

    public bool IsTopDownForTouch() => activeCam != goalPenaltyBotCam && activeCam != goalPenaltyTopCam;

    /// <summary>The ground, or in a penalty view the goal mouth.</summary>
    public Plane TouchPlane()
    {
        if (IsTopDownForTouch())
        {
            return new Plane(Vector3.UnitY, 0);
        }

        float bottomGoalLine = (Globals.pitchDatumPost0.Z + Globals.pitchDatumPost1.Z) / 2;
        return new Plane(activeCam == goalPenaltyBotCam ? Vector3.UnitZ : -Vector3.UnitZ, -bottomGoalLine);
    }

    public void PlayShake(ShakeParams sp, bool scaleForHud = false) => PlayShake(sp.shakeId, scaleForHud, sp.scale);

    public void PlayShake(string id, bool scaleForHud = false, float scale = 1) => PlayShake(Shake.GetDefine(id), scaleForHud, scale);

    /// <summary>A shake that is scaled for the HUD looks the same on screen at every zoom.</summary>
    public void PlayShake(ShakeDefine? sd, bool scaleForHud = false, float scale = 1)
    {
        if (GameManager.IsPaused())
        {
            return;
        }

        bool topDown = IsTopDownForTouch();
        float zoomScale = topDown ? (activeCam?.OrthographicSize ?? ShakeReferenceSize) / ShakeReferenceSize : PenaltyViewShake;
        GetComponent<Shake>()?.Play(sd, topDown, scaleForHud ? scale * zoomScale : scale);
    }

    private static float TiltSine(Camera camera) => MathF.Sin(camera.Transform.EulerAngles.X * Maths.Deg2Rad);
}
