/*
 * Lists the animator's states and transitions and finds a state's record from the hash of its full
 * path. PlayerAnimatorAccess keys its own dictionaries by the ids of both lists, while LayerStatus
 * calls Find to print a name beside a hash. Ids have to be unique within each list, because
 * ToDictionary throws on a repeat; in All that means no two records may have the same state name.
 * The static import lets the table write the AnimStates values bare.
 */
using static Fieldora.AnimStates;

namespace Fieldora;

/// <summary>Every state and transition of the footballer's animator; the authored clips take their lengths from here.</summary>
public static class PlayerAnimatorStates
{
    /// <summary>
    /// The short form builds the name from the enum value: Move becomes StateMove, and its Id is
    /// the hash of Base Layer.StateMove. The form that starts with a string is for further stages
    /// of one animation; StateFoulHurtEnter, StateFoulHurtLoop and StateFoulHurtExit carry
    /// FoulGeneric, so they read as that animation too. Names are hashed exactly as spelled, so
    /// changing one letter, or renaming an enum value, gives a different Id. Motions may repeat, as
    /// Header_Generic does for WarmUpGenericHeader and HeaderGeneric, since records are keyed by
    /// state name.
    /// </summary>
    public static readonly IReadOnlyList<AnimatorStateRecord> All =
    [
        new(Move, "BlendTreeMove", 0.8666667f),
        new(WarmUpAnkleStretch, "WarmUp_Ankle_Stretch", 2),
        new(WarmUpButtKicks, "WarmUp_Butt_Kicks", 2),
        new(WarmUpHighKneeRun, "WarmUp_High_Knee_Run", 2),
        new(WarmUpOpenChest, "WarmUp_Open_Chest", 2),
        new(WarmUpStretching, "WarmUp_Stretching", 2),
        new(WarmUpGenericHeader, "Header_Generic", 0.6333334f),
        new(ThrowIdle, "Throw_Idle", 1.6f),
        new(ThrowLong, "Throw_Long", 0.6f),
        new(KickShootLeft, "Kick_ShootLeft", 0.6f),
        new(KickShootRight, "Kick_ShootRight", 0.6f),
        new(TackleSlideLeft, "Tackle_SlideLeft", 0.8f),
        new(TackleSlideRight, "Tackle_SlideRight", 0.8f),
        new(HeaderDiving, "Header_Diving", 1),
        new(HeaderGeneric, "Header_Generic", 0.6333334f),
        new(FoulGeneric, "Foul_Generic", 0.8f),
        new("StateFoulHurtEnter", FoulGeneric, "Blend Tree", 0.6666667f),
        new("StateFoulHurtLoop", FoulGeneric, "Blend Tree", 2.716667f),
        new("StateFoulHurtExit", FoulGeneric, "Blend Tree", 1.183334f),
        new(FreeKickWall, "Blend Tree", 6.666667f),
        new(GoalieDistractDanceEnter, "Goalie_Distract_Dance_Enter", 0.2666667f),
        new("StateGoalieDistracDancetLoop", GoalieDistractDanceEnter, "Goalie_Distract_Dance_Loop", 0.8f),
        new("StateGoalieDistractDanceExit", GoalieDistractDanceEnter, "Goalie_Distract_Dance_Exit", 0.4f),
        new(GoalieMove, "Blend Tree", 0.8666667f),
        new(GoalieDistractQorrEnter, "Goalie_Distract_Quorrel_Enter", 0.4f),
        new("StateGoalieDistractQorrLoop", GoalieDistractQorrEnter, "Goalie_Distract_Quorrel_Loop", 1.066667f),
        new("StateGoalieDistractQorrExit", GoalieDistractQorrEnter, "Goalie_Distract_Quorrel_Exit", 0.5333333f),
        new(GoalieDistractWaveEnter, "Goalie_Distract_Wave_Enter", 0.2666667f),
        new("StateGoalieDistractWaveLoop", GoalieDistractWaveEnter, "Goalie_Distract_Wave_Loop", 1.6f),
        new("StateGoalieDistractWaveExit", GoalieDistractWaveEnter, "Goalie_Distract_Wave_Exit", 0.4666668f),
        new(GoalieStep, "Blend Tree", 0.8666667f),
        new(CelebrateAirplane, "Celebrate_AirPlane", 1.6f),
        new(CelebrateVand, "Celebrate_Vandrel_Dive", 2.666667f),
        new(CelebratePemberth, "Celebrate_Pemberth_Flip", 1.666667f),
        new(CelebrateSlide, "Celebrate_Slide", 2.666667f),
        new(CelebrateSlidePose, "Celebrate_Slide_Pose", 2.666667f),
        new(CelebrateWave, "Celebrate_Wave", 0.5333334f),
        new(GoalieMoveBall, "Blend Tree", 0.8666667f),
        new(GoalieDiveLeft, "Goalie_DiveLeft", 1.3f),
        new(GoalieDiveLeftCatch, "Goalie_DiveLeftCatch", 1.3f),
        new(GoalieDiveRight, "Goalie_DiveRight", 1.3f),
        new(GoalieDiveRightCatch, "Goalie_DiveRightCatch", 1.3f),
        new(GoalieDiveUp, "Goalie_DiveUp", 1.3f),
        new(GoalieSlide, "Goalie_Slide", 1.3f),
        new(KickOverheadLeft, "Kick_OverheadLeft", 0.6f),
        new(KickOverheadRight, "Kick_OverheadRight", 0.6f),
        new(KickPassLeft, "Kick_PassLeft", 0.35f),
        new(KickPassRight, "Kick_PassRight", 0.35f),
        new(OwnGoalGroundReact, "OwnGoal_GroundReact", 3),
        new(MoveBack, "BlendTreeMoveBack", 0.8666667f),
        new(CelebrateCheer, "Celebrate_Cheer", 0.5333334f),
        new(GoalDisappointed1, "Goal_Disappointed_01", 4),
        new(GoalDisappointed2, "Goal_Disappointed_02", 1.6f),
        new(OwnGoalTantrum, "Goal_OwnGoal", 3),
        new(GoalieThrow, "Goalie_Throw", 0.9f),
        new(CelebrateAirPunch, "Celebrate_AirPunch", 3.333333f),
        new(CelebrateTasquero, "Celebrate_Tasquero", 6),
        new(CelebrateBrennock, "Celebrate_Brennock", 3.966667f),
        new(CelebrateLumora, "Celebrate_Lumora", 3),
        new(CelebrateSlide2, "Celebrate_Slide_02", 2.666667f),
        new(CelebrateDance1Enter, "Dance_01_Enter", 3.2f),
        new(CelebrateDance1Loop, "Dance_01_Loop", 2),
        new(Jostled, "Goalie_Idle", 1.666667f),
    ];

    /// <summary>
    /// Each entry gives an id and a duration only; the name and state ids keep their defaults of
    /// empty and 0, so a record does not tell which states it joins. A duration of 0.25 on a clip
    /// 1.6 long comes to 0.4.
    /// </summary>
    public static readonly IReadOnlyList<AnimatorTransitionRecord> Transitions =
    [
        new(54150, 0.4166667f), new(54152, 0.4166667f), new(54154, 0.4166667f), new(54156, 0.4166667f), new(54158, 0.4411764f),
        new(54160, 0.4411764f), new(54162, 0.1470588f), new(54164, 0.1470588f), new(54166, 0.3947368f), new(54168, 0.3947368f),
        new(54170, 0.375f), new(54172, 0.3125f), new(54176, 0.09374999f), new(54180, 0.25f), new(54182, 0.2112676f),
        new(54188, 0.25f), new(54190, 0.25f), new(54192, 0.5357143f), new(54196, 0.1f), new(54198, 0.1f),
        new(54200, 0.1f), new(54202, 0.1f), new(54204, 0.1f), new(54206, 0.1f), new(54210, 0.125f),
        new(54212, 0.125f), new(54214, 0.125f), new(54216, 0.125f), new(54218, 0.6249999f), new(54220, 0.6249999f),
        new(54222, 0.6249999f), new(54224, 0.6249999f), new(54226, 0.125f), new(54228, 0.125f), new(54232, 0.0625f),
        new(54234, 0.15625f), new(54236, 0.08333333f), new(54238, 0.25f),
    ];

    /// <summary>
    /// Static fields are initialised in the order they are written, so this must stay below All;
    /// above it, All would still be null and the type would fail to initialise on first use.
    /// </summary>
    private static readonly Dictionary<int, AnimatorStateRecord> ById = All.ToDictionary(state => state.Id);

    /// <summary>
    /// Gives null for a hash that no record has, which LayerStatus prints as an empty name.
    /// </summary>
    public static AnimatorStateRecord? Find(int stateId) => ById.GetValueOrDefault(stateId);
}
