/*
 * Names the animations that AnimatorStateRecord turns into animator states, by hashing the layer
 * name together with "State" and the value's name. Renaming a value therefore changes the hash
 * that has to match the animator's own.
 */
namespace Fieldora;

/// <summary>The animations play can ask of a footballer; the animator names each state "State" plus the value's name.</summary>
public enum AnimStates
{
    /// <summary>
    /// None is 0, the default of an unset field, and has no record in PlayerAnimatorStates.All.
    /// </summary>
    None, Move,
    WarmUpAnkleStretch, WarmUpButtKicks, WarmUpHighKneeRun, WarmUpOpenChest, WarmUpStretching, WarmUpGenericHeader,
    ThrowIdle, ThrowLong,
    KickShootLeft, KickShootRight, KickOverheadLeft, KickOverheadRight,
    TackleSlideLeft, TackleSlideRight, HeaderDiving, HeaderGeneric, FoulGeneric, FreeKickWall,
    GoalieMove, GoalieMoveBall, GoalieDistractDanceEnter, GoalieDistractQorrEnter, GoalieDistractWaveEnter, GoalieSlide, GoalieStep,
    GoalieDiveLeft, GoalieDiveLeftCatch, GoalieDiveRight, GoalieDiveRightCatch, GoalieDiveUp,
    CelebrateAirplane, CelebrateVand, CelebratePemberth, CelebrateSlide, CelebrateSlidePose, CelebrateWave,
    KickPassLeft, KickPassRight, OwnGoalGroundReact, MoveBack, CelebrateCheer,
    GoalDisappointed1, GoalDisappointed2, OwnGoalTantrum, GoalieThrow,
    CelebrateAirPunch, CelebrateLumora, CelebrateBrennock, CelebrateTasquero, CelebrateSlide2,
    CelebrateDance1Enter, CelebrateDance1Loop,
    Jostled,
}
