/*
 * Declares the camera, replay, HUD and indicator types that show a match, with the enums and
 * records passed between them. The void methods of the camera, replay and HUD classes leave
 * nothing changed, and their queries give constants, such as visible for any point or -1 for an
 * event's time. State lives in plain fields and settable properties, which callers write directly.
 * A CameraChange uses the camera manager's own style and tracking enums, so a replay can describe
 * a camera switch in the same terms as live play.
 */
namespace Fieldora;

public partial class GameCameraManager : MonoSingleton<GameCameraManager>
{
    public enum CameraStyle { Style0, Style1 }

    public enum TrackMode { TrackOff, TrackPosition, TrackGameObject }

    /// <summary>
    /// Compared by content: two infos are equal when mode, go and pos all agree. An omitted pos is
    /// the zero vector, which is also a real place, so go by mode before reading it.
    /// </summary>
    public readonly record struct TrackInfo(TrackMode mode, SceneObject? go, Vector3 pos = default);

    public float orthographicSize;
    /// <summary>
    /// The limits for orthographicSize, which is a plain field starting at 0, so whoever writes it
    /// has to do the clamping.
    /// </summary>
    public float orthographicSizeMin = 10;
    public float orthographicSizeMax = 25;
    public float goalWingNormZ = 0.7f;
    public float shortScreenSideLength = 640;
    public float longScreenSideLength = 960;
    public bool pinchZooming;
    public Vector3 trackPos;
    public Vector3 velocity;
    public Vector3 lastCamWorldExtents;
    /// <summary>
    /// The null! only quiets the compiler: both cameras are null until assigned, and using one
    /// earlier throws.
    /// </summary>
    public Camera cam = null!;
    public Camera activeCam = null!;

    public CameraStyle style { get; set; }
    public TrackMode trackMode { get; set; }
    public SceneObject? trackGo { get; set; }
    public float adjustCameraZ { get; set; }

    public static bool IsPointVisible(Vector3 pos, Camera? cam = null, bool ignoreZ = false) => true;
    public static void MenuScreenOrientation() { }
    public static void GameScreenOrientation() { }
    public static void OnExitMatch() { }

    public void SetTrackOff() { }
    public void SetTrackPos(Vector3 pos) { }
    public void SetTrackGo(SceneObject? go) { }
    public void SetNow() { }
    public void SetOrthoSizeImmed(float size) { }
    public void BlendFromGoalCam(float dur) { }
    public void CancelGoalCam() { }
    public void CancelPenaltyCam() { }
    /// <summary>
    /// The ground plane: its normal points straight up and it passes through the origin, so a touch
    /// ray meets it where Y is 0.
    /// </summary>
    public Plane TouchPlane() => new(Vector3.UnitY, 0);
    public bool IsTopDownForTouch() => true;
    public void PlayShake(string id, bool scaleForHud = false, float scale = 1) { }
}

public partial class ReplayManager : Behaviour
{
    public enum PlayMode { Once, Loop, OnceDelete }

    /// <summary>
    /// Counting from 0, _Max_ equals 6, the number of real events, and can size an array indexed by
    /// event. Keep it last when adding one.
    /// </summary>
    public enum EventType { Foul, NearMiss, Goal, BallAttach, BallKick, OffsideKick, _Max_ }

    public class CameraChange
    {
        /// <summary>
        /// Starts at -1, the value the event time methods also return, which leaves 0 free to be a
        /// real time.
        /// </summary>
        public float ttime = -1;
        public GameCameraManager.CameraStyle style;
        public GameCameraManager.TrackMode trackMode;
        public SceneObject? trackGo;
        public Vector3 trackPos;
        public Camera? cam;
    }

    /// <summary>
    /// Null until assigned. Of the members here only CurrentPlayTime needs it; the others are
    /// static and work without an instance.
    /// </summary>
    public static ReplayManager Instance { get; set; } = null!;
    public static bool isPlaying => false;
    public static bool isPlaying_Paused => false;
    /// <summary>
    /// Static and written from outside, so a true stays until a caller writes false.
    /// </summary>
    public static bool Skipped { get; set; }
    public static bool PlayBallAttached => false;
    public static bool PlayBallFlamingTrail => false;

    public static void Reset() { }
    public static bool Record() => false;
    public static bool Stop(string reason) => false;
    public static bool PlayFromTime(float startTime, float duration, PlayMode mode, bool callOnStop, bool doPlayUpdate) => false;
    public static float RecordEvent(EventType type) => -1;
    public static float RecorddEventIfNotSet(EventType type) => -1;
    public static float RecordedEventTime(EventType type) => -1;
    public static void ResetEvent(EventType type) { }
    public static void AddCameraChange(CameraChange change) { }
    public static void DontRecorderOverNow() { }
    public static void AddNetSnapshot(int netIndex, Vector3 pos, Vector3 dir, float impulse) { }
    public static void CallOnStopPlaying() { }

    public float CurrentPlayTime() => 0;
}

public partial class Hud : Behaviour
{
    /// <summary>
    /// Countdown_5 to Countdown_0 run from 23 to 28 without a gap, so the event for n seconds left
    /// is Countdown_5 + (5 - n): for n = 3 that is 25, Countdown_3. An insertion among them would
    /// break such arithmetic.
    /// </summary>
    public enum MatchEvent
    {
        Debug = -1, None, KickOff, Corner, GoalKick, Goal, OwnGoal, Foul, FirstYellowCard, SecondYellowCard, RedCard, Offside,
        DirectFreeKick, IndirectFreeKick, Penalty, Forfeit, FirstHalf, SecondHalf, ExtraTimeFirstHalf, ExtraTimeSecondHalf,
        FullTime, Penalties, Throwin, HalfTime, Countdown_5, Countdown_4, Countdown_3, Countdown_2, Countdown_1, Countdown_0,
        Countdown_54321, KickOff_PostGoal, FinalScore, Replay, TutorialTitle, CongratsWC, SuddenDeath, _Max_,
    }

    /// <summary>
    /// _NoChange is the default mode of ShowPlayerInfo, which lets a caller name a player without
    /// choosing a mode.
    /// </summary>
    public enum PlayerInfoMode { _NoChange = -1, None, ActiveUserPlayer, PlayerWithBall, Manual, SetPiecePlayer }

    public enum HudCardStates { Off, FirstYellow, SecondYellow, Red }

    public MatchEvent lastShownEvent;
    public SceneObject? alert54321;

    /// <summary>
    /// Looks up Globals.hud on each access, so a replaced HUD is seen at once, whereas a stored
    /// copy would go stale.
    /// </summary>
    public static Hud Instance => Globals.hud;
    public static bool FinalScoreActive => false;
    public static bool CongratsWCActive => false;
    public static bool Is54321AlertActive => false;
    public static string GoalScorerName { get; set; } = "";
    public MatchEvent ActiveMatchEvent { get; set; }
    public bool IsBigTextActive => false;
    public bool cardOn => false;

    public static void OnRestartMatch() { }
    public static void OnGameTimeScaleChange(float timeScale) { }
    public static void OnSceenWiperObscured() { }

    public void ShowMatchEvent(int teamIndex, MatchEvent evt, float time = 0.5f, string? textParam = null) { }
    /// <summary>
    /// Calls with no arguments or with only bools bind here, because the other overload requires a
    /// team index and an event.
    /// </summary>
    public void ShowMatchEvent(bool show = true, bool hideActiveBigText = false) { }
    public void InitMatchEvent() { }
    public void HideMatchEvent(MatchEvent evt) { }
    public void HideAnyMatchEvent() { }
    public void ShowAlert(SceneObject? alertGo, bool visible = true) { }
    public void ShowReplay(bool visible = true) { }
    public void ShowStatusHuds(bool visible = true, bool immed = false) { }
    public void DisplayAll() { }
    public void ShowPlayerInfo(Player? plr, PlayerInfoMode mode = PlayerInfoMode._NoChange) { }
    public void InitPlayerInfo() { }
    public void UpdateVirtualStick(
        int teamId, InputManager.InputData inp, Vector2 orgStick, Vector2 orgButton, bool hideStick = false, bool hideButton = false)
    { }
    public void ShowStick(bool visible = true) { }
    public void ShowButton(bool visible = true) { }
    public void ShowCardBorder(bool visible = true, Colour? colour = null) { }
    public void SetCardState(HudCardStates state) { }
    public void Reset() { }
    public void ShowFinalScore() { }
    public void ShowCongratsWC() { }
}

public partial class Radar : Behaviour
{
    public void ResetColours() { }
}

public partial class HUD_UseZAlpha : Behaviour
{
    public Colour MainColor;
}

public partial class ShadowPlane : Behaviour
{
    public float size = 1;
    public Transform? casterTransform;
}

public partial class CardIndicator : Behaviour
{
    public void Show(bool visible) => SceneObject.SetActive(visible);
    /// <summary>
    /// Goes through Show, so a reset switches the whole scene object off until the next Show(true).
    /// </summary>
    public void Reset() => Show(false);
}

public partial class TackleIndicator : Behaviour
{
    public enum ShowType { None, Slide, Fetch, Boost }

    public enum ShowState { None, Fading_Up, Faded_Up, Fading_Down }

    public enum TacklyStateCheck { CheckShow_Slide, CheckShow_Fetch, Update, Event }

    /// <summary>
    /// Stays None, while CurrShowState and OnTimer keep whatever callers assign; nothing here ties
    /// the three together, so a faded-up state does not imply a type.
    /// </summary>
    public ShowType CurrShowType => ShowType.None;
    public ShowState CurrShowState { get; set; }
    public float OnTimer { get; set; }

    public static void StaticInit() { }
    public static void StaticUpdate() { }

    public bool CheckShow(TacklyStateCheck check) => false;
    public void Show(bool visible) { }
    public void Reset() { }
}

public partial class ShakeDefine
{
    public static void Play(string id) { }
}
