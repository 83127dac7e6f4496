/*
 * Exposes the tutorial and its speeches as state that the match and menus query. TutorialManager
 * keeps the step order, pass filter and running flag in static members, shared by all instances,
 * while the current step and pause state are asked of an instance. Play ends at once, any tap
 * position is valid and each speech counts as shown, so callers that wait or filter on these carry
 * straight on.
 */
using System.Collections;

namespace Fieldora;

public partial class TutorialManager : Behaviour
{
    public enum StepID { None = -1, Basics, Passing, Shooting, Jostling, SlideTackling, Practice, Challenge1_1, Challenge1_2, Challenge2 }

    /// <summary>
    /// Null until assigned, so check it before indexing.
    /// </summary>
    public static StepID[]? StepOrder;
    public static SceneObject? activePlayerPointerTargetGo;
    public static Player? PassPlrFilter { get; set; }
    public static bool StepCoroutRunning { get; set; }
    public TutorialStep? CurrStep => null;
    public bool Paused => false;
    public string TitleText => "";
    public static bool CheckTapPosValid(Vector3 pos) => true;
    public IEnumerator Play() { yield break; }
    /// <summary>
    /// The null! hides a null result from the compiler, so callers get no warning and must test the
    /// action before applying it.
    /// </summary>
    public PlayerAction AIPlayerAct(AIPlayerController aiCtrl) => null!;
    /// <summary>
    /// Values 2 and 3 need two goals and any other needs none: 3 gives 2, 4 gives 0.
    /// </summary>
    public static int ChallengePracticeGoalsRequired(int chalHash) => chalHash is 2 or 3 ? 2 : 0;
    public bool IsPractice() => false;
    public int IsPracticeComplete() => -1;
    public int NumParticipatingTeamPlrs(int teamInd) => 0;
    public bool ExitFromPause() => false;
    public bool RestartFromPause() => true;
}

public partial class TutorialStep : Behaviour
{
    /// <summary>
    /// Set explicitly because the enum's zero value is Basics, a real step.
    /// </summary>
    public TutorialManager.StepID stepID = TutorialManager.StepID.None;
}

public partial class Skerrow : Behaviour
{
    /// <summary>
    /// A name without a number takes one more than the name written before it, so
    /// cond_LearnToPlayAdvisory is 19 and new_AfterTouch 22. The last entries fill the gaps at 3,
    /// 4, 14 and 20. Give a new name its own number, or the unnumbered ones after it shift.
    /// </summary>
    public enum Speeches { None = -1, new_Introduction, new_VictoryRoadIntro, new_SquadAssignment, new_YellowAndRedCards = 6, new_PlayerAssignReminder, new_GachaPackPurcase, new_QuickMatch = 10, cond_RecommendedRatingAdvice, cond_RequiredRatingTutorial, cond_ClassicMatchTeamSelection, cond_WorldTrophyUnlocked = 15, cond_WorldLeagueUnlocked, cond_FreeCardPackReminder, cond_FacebookLogin, cond_LearnToPlayAdvisory, cond_DisableAds = 21, new_AfterTouch, new_CustomiseTeam, RemoveAds = 41, RemoveAds_Yes, RemoveAds_No, new_AssigningPlayers = 3, new_AssigningPlayers2 = 4, cond_UpgradePlayer = 14, cond_SquadBoosts = 20 }
    public enum ExitMethods { None, Skip, Yes, No }

    public static ExitMethods ExitMethod => ExitMethods.None;
    public static bool Show(bool visible, Speeches speech, Action<Speeches>? speechShownAct, UIElement? fingerTarget, UIElement? fingerTarget2, bool queue) => false;
    public static void ClrSpeechShown(Speeches speech) { }
    public static bool IsInputAllowed(UIControl? control) => true;
    public static void HideFinger(bool showSecondary) { }
    public static bool Queue(Speeches speech, Action<Speeches>? speechShownAct, UIElement? fingerTarget, UIElement? fingerTarget2) => false;
    /// <summary>
    /// True for any speech, so a check meant to show something once treats it as already seen.
    /// </summary>
    public static bool SpeechShown(Speeches speech) => true;
    public void CheckHideFacebookFinger() { }
    public static void DequeueAndShow() { }
    public static Speeches CurrSpeech => Speeches.None;
    public static Speeches PrevSpeech => Speeches.None;
    public static bool IsFingerObjectActive => false;
    public static void SetFingerTime(float time) { }
    public static void SetFingerTimeModifierInherit(TimeModifier.InheritMethods method) { }
    public static void SetFingerAlpha(float alpha) { }
    public static void OnFocus() { }
    public static void OnFuseConfig(string key, string val, bool resetConfig) { }
    public static void CheckDeferredFuseConfig() { }
    public static void CheckFuseShowIfs() { }
    public static bool IsActive => false;
}
