namespace Fieldora;

public sealed partial class Challenge
{
    /// <summary>The kind of match, which decides the challenge panel's title and layout.</summary>
    public enum eMatchType
    {
        None = -1,
        TrainingCamp,
        ChallengeMatch,
        ClassicMatch,
        ChangeHistory,
        ProChallenge,
    }

    /// <summary>Forces a side into one of its strips.</summary>
    public enum eKitOverride
    {
        Off,
        Home,
        Away,
    }

    /// <summary>The end that the side in slot 0 attacks first.</summary>
    public enum eInitialKickDirection
    {
        Up,
        Down,
        Random,
    }

    /// <summary>The slot that the player's side takes.</summary>
    public enum eUserSide
    {
        Home,
        Away,
        Random,
    }

    /// <summary>Where in the match play starts.</summary>
    public enum ePlayingFrom
    {
        MatchStart,
        XMinutes,
        HalfTime,
        SuddenDeath,
        ExtraTime,
    }

    /// <summary>The opening restart and who takes it.</summary>
    public enum eStartState
    {
        _None = -1,
        KickOffUser,
        KickOffCPU,
        KickOffRandom,
        GoalKick,
        CornerLeft,
        CornerRight,
        Throwin,
        FreeKick,
    }

    /// <summary>What follows a draw at full time.</summary>
    public enum eDrawHandling
    {
        Normal,
        ExtraTime,
        SuddenDeath,
        ExtraTimeAndSuddenDeath,
    }

    /// <summary>Whether a reward chest belongs to the challenge.</summary>
    public enum eReward
    {
        None,
        Gacha,
    }

    /// <summary>The kinds of objective; X and Y are the objective's two numbers.</summary>
    public enum eObjectiveType
    {
        _None = -1,
        WinTheMatch,
        WinTheMatchWithScoreOfXY,
        GetXShotsOnTarget,
        ShootXTimes,
        ScoreXGoals,
        ScoreInUnderXSeconds,
        ScoreXGoalsWithTheSamePlayer,
        ScoreXGoalsWithShirtNumberY,
        ScoreWithXDifferentPlayers,
        ScoreAGoalWithADefender,
        ScoreAGoalWithAMidfielder,
        ScoreAGoalWithAStriker,
        DoNotConcedeAGoal,
        ConcedeLessThanXGoals,
        CompleteXPasses,
        UseXPassesOrLess,
        CompleteXThroughBalls,
        UseXThroughBallsOrLess,
        CompleteXTackles,
        DoNotSlideTackle,
        DoNotFoulAnyPlayer,
        ReceiveXCardsOrLess,
        DoNotReceiveACard,
        UseXOrMoreStickers,
        UseXOrLessStickers,
        _Max,
    }
}
