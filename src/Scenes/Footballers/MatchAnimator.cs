/*
 * Builds the one animator graph that match footballers share. The constructor runs a method for
 * each group of moves, and these go through Add, AddSnappy, AddVariants or AddGait down to Blend,
 * which finds the state's record and makes its clips. The calls chained after them add the events
 * a clip raises, at a share of its length, and the ways out of the state. States are linked by
 * name, so an exit may point to one that is added later.
 */
using static Fieldora.AnimStates;

namespace Fieldora.Scenes;

/// <summary>The match footballer's animator. Play waits on its events and exits, so a missing one stalls a match.</summary>
internal sealed class MatchAnimator
{
    /// <summary>Early in a celebration, so that the followers join in and the scorer's script can time its end.</summary>
    public const float CelebrationEventTime = 0.2f;

    /// <summary>
    /// Events reach the footballer's components by method name, and nameof keeps these names in
    /// step when the methods of Player are renamed.
    /// </summary>
    private const string EndEvent = nameof(Player.OnAnimEnd);
    private const string ContactEvent = nameof(Player.OnAnimEvent);
    /// <summary>
    /// The trigger that lets a player out of a state that otherwise goes on: lying hurt, a finished
    /// save or a distraction.
    /// </summary>
    private const string Release = nameof(AnimVars.Trigger0);
    /// <summary>
    /// A share of the clip, not seconds. The keeper's saves are keyed to be back in KeeperReady at
    /// this same share.
    /// </summary>
    private const float EndTime = 0.95f;
    private const float SnappySettle = 0.04f;
    private const float UsualSettle = 0.16f;
    private const float KickFollowThrough = 0.34f;
    private const float ChainFade = 0.08f;

    private readonly AnimatorGraph graph = new() { Name = "Footballer" };

    private MatchAnimator()
    {
        AddRunning();
        AddBallSkills();
        AddFouls();
        AddKeeping();
        AddWaiting();
        AddCelebrations();
    }

    /// <summary>
    /// Built on first use and then kept, so all footballers get the same graph and a change to it
    /// would show on every one of them.
    /// </summary>
    public static AnimatorGraph Graph => field ??= new MatchAnimator().graph;

    public static float LengthOf(AnimStates state) => RecordOf(NameOf(state)).MotionLength;

    /// <summary>
    /// Joins the enum member's own name to the prefix, so Move becomes "StateMove". Renaming a
    /// member therefore changes which record is looked up.
    /// </summary>
    private static string NameOf(AnimStates state) => "State" + state;

    /// <summary>
    /// First throws when no record has the name, so a misspelt state fails as soon as the graph is
    /// built, not when the move is played.
    /// </summary>
    private static AnimatorStateRecord RecordOf(string name) => PlayerAnimatorStates.All.First(record => record.Name == name);

    /// <summary>
    /// Makes one clip for each motion, all with the record's name and length, so the motions
    /// blended in a state last equally long and stay in step. The parameter's value is compared
    /// with the thresholds.
    /// </summary>
    private AnimatorState Blend(string name, AnimVars? parameter, params (float Threshold, Motion Motion)[] motions)
    {
        AnimatorStateRecord record = RecordOf(name);
        AnimatorState state = graph.AddBlend(
            name, $"{parameter}",
            [.. motions.Select(entry => (entry.Threshold, entry.Motion.ToClip(record.MotionName, record.MotionLength)))]);
        // The usual value, which AddSnappy overwrites after the state has been returned.
        state.SettleSeconds = UsualSettle;
        return state;
    }

    private AnimatorState Add(string name, Motion motion) => Blend(name, null, (0, motion));

    private AnimatorState Add(AnimStates state, Motion motion) => Add(NameOf(state), motion);

    /// <summary>A move that must be in its first pose almost at once, because the ball will not wait.</summary>
    private AnimatorState AddSnappy(AnimStates state, Motion motion)
    {
        AnimatorState added = Add(state, motion);
        added.SettleSeconds = SnappySettle;
        return added;
    }

    /// <summary>
    /// The thresholds are the indexes, so two variants sit at 0 and 1 and a whole number in Blend0
    /// picks one of them outright.
    /// </summary>
    private AnimatorState AddVariants(string name, IEnumerable<Motion> variants) =>
        Blend(name, AnimVars.Blend0, [.. variants.Select((motion, index) => ((float)index, motion))]);

    /// <summary>
    /// Standing is at 0, the slow gait at a third of full running speed and the fast one at full
    /// speed; speeds in between mix the two neighbours.
    /// </summary>
    private AnimatorState AddGait(AnimStates state, Motion standing, Motion slow, Motion fast) =>
        Blend(NameOf(state), AnimVars.Speed, (0, standing), (Player.FullRunAnimSpeed / 3, slow), (Player.FullRunAnimSpeed, fast));

    private void AddRunning()
    {
        AddGait(Move, Running.Idle, Running.Jog, Running.Sprint);
        // Backpedal fills both running places, so above a third of full speed the motion stays the
        // same.
        AddGait(MoveBack, Keeping.Ready, Running.Backpedal, Running.Backpedal);
        AddSnappy(Jostled, Running.Stagger);
    }

    private void AddBallSkills()
    {
        // Each kick is written for the right foot, and the left state gets its mirror image, so
        // the two cannot drift apart.
        foreach ((AnimStates right, AnimStates left, Motion kick) in new[]
        {
            (KickShootRight, KickShootLeft, BallSkills.Shoot),
            (KickPassRight, KickPassLeft, BallSkills.Pass),
            (KickOverheadRight, KickOverheadLeft, BallSkills.OverheadKick),
        })
        {
            AddKick(right, kick);
            AddKick(left, kick.Mirrored);
        }

        AddSnappy(TackleSlideRight, BallSkills.Slide);
        AddSnappy(TackleSlideLeft, BallSkills.Slide.Mirrored);
        AddSnappy(HeaderGeneric, BallSkills.Header).Raise(0.46f, ContactEvent).ExitTo(NameOf(Move));
        AddSnappy(HeaderDiving, BallSkills.DivingHeader).Raise(0.15f, ContactEvent).ExitTo(NameOf(Move));
        Add(ThrowIdle, BallSkills.ThrowReady);
        // The release is given in seconds and AddThrow divides it by the clip's length, because
        // events are placed by share: in a clip of two seconds, 0.375 would become 0.1875.
        AddThrow(ThrowLong, BallSkills.Throw, releaseSeconds: 0.1f);
    }

    // The computer asks for a run again as soon as the ball has left, which would leave nothing of the kick to see.
    private void AddKick(AnimStates state, Motion kick) =>
        AddSnappy(state, kick).ExitTo(NameOf(Move)).FollowThroughSeconds = KickFollowThrough;

    // A throw holds its last pose: leaving the state would clear the end flag that the restart waits for.
    private void AddThrow(AnimStates state, Motion motion, float releaseSeconds) =>
        AddSnappy(state, motion).Raise(releaseSeconds / LengthOf(state), ContactEvent).Raise(EndTime, EndEvent);

    private void AddFouls()
    {
        // These states are named directly, not through AnimStates, so each name must match a
        // record exactly.
        const string enter = "StateFoulHurtEnter";
        const string loop = "StateFoulHurtLoop";
        const string exit = "StateFoulHurtExit";
        // A fall runs on into the writhing and then the loop by itself. The loop waits for the
        // release trigger, and getting up leads back to Move. The three variant states list Hurt
        // in the same order, so an unchanged Blend0 keeps the player in one kind of injury from
        // start to finish.
        AddSnappy(FoulGeneric, Suffering.Fall).ExitTo(enter, ChainFade);
        AddVariants(enter, Suffering.Hurt.Select(Suffering.Writhe)).ExitTo(loop, ChainFade);
        AddVariants(loop, Suffering.Hurt).ExitOn(Release, exit);
        AddVariants(exit, Suffering.Hurt.Select(Suffering.GetUp)).ExitTo(NameOf(Move));
    }

    private void AddKeeping()
    {
        // Unlike Move, this state raises the end event too, so a keeper who is simply on the move
        // also reports an end.
        AddGait(GoalieMove, Keeping.Ready, Running.Jog, Running.Sprint).Raise(EndTime, EndEvent);
        AddGait(GoalieMoveBall, Running.Idle.With(Keeping.HoldingBall), Running.Jog.With(Keeping.HoldingBall),
            Running.Sprint.With(Keeping.HoldingBall));
        // Speed has a sign here: -1 is the mirrored step to his left. To the right the steps widen
        // with speed: the feet go between 14.4 and 19.8 at a share of 0.2, and between 4 and 31 at
        // a share of 1.
        Blend(NameOf(GoalieStep), AnimVars.Speed, (-1, Keeping.Shuffle(0.2f).Mirrored), (0, Keeping.Ready),
            (1, Keeping.Shuffle(0.2f)), (4, Keeping.Shuffle(1)));
        AddThrow(GoalieThrow, Keeping.Throw, releaseSeconds: 0.375f);
        // The catching dives use the same motions as the plain ones; only the state, and with it
        // the record, differs.
        foreach ((AnimStates state, Motion dive) in new[]
        {
            (GoalieDiveRight, Keeping.Dive), (GoalieDiveRightCatch, Keeping.Dive),
            (GoalieDiveLeft, Keeping.Dive.Mirrored), (GoalieDiveLeftCatch, Keeping.Dive.Mirrored),
            (GoalieDiveUp, Keeping.Leap), (GoalieSlide, Keeping.Block),
        })
        {
            // Contact comes at 0.2, the key of full stretch. After the end event the keeper stays
            // in the state until the release trigger sends him back to GoalieMove.
            AddSnappy(state, dive).Raise(0.2f, ContactEvent).Raise(EndTime, EndEvent).ExitOn(Release, NameOf(GoalieMove));
        }

        // The loop and exit names are used for the lookup exactly as spelt here, so tidying one
        // would need the same change in its record.
        AddDistraction(GoalieDistractDanceEnter, "StateGoalieDistracDancetLoop", "StateGoalieDistractDanceExit", Keeping.Dance);
        AddDistraction(GoalieDistractQorrEnter, "StateGoalieDistractQorrLoop", "StateGoalieDistractQorrExit", Keeping.WobblyKnees);
        AddDistraction(GoalieDistractWaveEnter, "StateGoalieDistractWaveLoop", "StateGoalieDistractWaveExit", Keeping.Wave);
    }

    /// <summary>
    /// The entry leads into the loop by itself. The end event comes from the loop, not from the
    /// entry, so it is raised only once the antics are under way, and the trigger then starts the
    /// exit.
    /// </summary>
    private void AddDistraction(AnimStates enter, string loop, string exit, (Motion Enter, Motion Loop, Motion Exit) motions)
    {
        Add(enter, motions.Enter).ExitTo(loop, ChainFade);
        Add(loop, motions.Loop).Raise(EndTime, EndEvent).ExitOn(Release, exit, ChainFade);
        Add(exit, motions.Exit).ExitTo(NameOf(GoalieMove));
    }

    private void AddWaiting()
    {
        // Repeats are squeezed into the record's length, so four rounds of ButtKicks take no
        // longer than one would, only faster.
        foreach ((AnimStates state, Motion exercise) in new[]
        {
            (WarmUpAnkleStretch, WarmUps.AnkleStretch), (WarmUpButtKicks, WarmUps.ButtKicks.Times(4)),
            (WarmUpHighKneeRun, WarmUps.HighKnees.Times(4)), (WarmUpOpenChest, WarmUps.OpenChest.Times(2)),
            (WarmUpStretching, WarmUps.Stretching), (WarmUpGenericHeader, BallSkills.Header),
        })
        {
            Add(state, exercise).Raise(EndTime, EndEvent);
        }

        // The wall has no exit or event of its own, while the reactions to goals below return to
        // Move when they have played.
        AddVariants(NameOf(FreeKickWall), Suffering.Wall);
        Add(OwnGoalGroundReact, Suffering.SinkToGround).ExitTo(NameOf(Move));
        Add(OwnGoalTantrum, Suffering.Tantrum).ExitTo(NameOf(Move));
        Add(GoalDisappointed1, Suffering.HeadInHands).ExitTo(NameOf(Move));
        Add(GoalDisappointed2, Suffering.SwipeAtAir).ExitTo(NameOf(Move));
    }

    private void AddCelebrations()
    {
        // The airplane is the run-up to other moves, so an event of its own would conclude them early.
        Add(CelebrateAirplane, Celebrating.Airplane);
        AddCelebration(CelebrateCheer, Celebrating.Cheer);
        AddCelebration(CelebrateWave, Celebrating.Wave);
        AddCelebration(CelebrateDance1Loop, Celebrating.Disco);
        // The intro passes straight into the dance, while the dance, like Cheer and Wave, is given
        // no exit.
        AddCelebration(CelebrateDance1Enter, Celebrating.DanceIntro).ExitTo(NameOf(CelebrateDance1Loop), ChainFade);
        // These moves play once and then settle into cheering, so a scorer does not freeze in the
        // last pose while the celebration goes on.
        foreach ((AnimStates state, Motion move) in new[]
        {
            (CelebrateVand, Celebrating.BellyDive), (CelebratePemberth, Celebrating.Somersault),
            (CelebrateSlide, Celebrating.KneeSlideArmsWide), (CelebrateSlide2, Celebrating.KneeSlideFists),
            (CelebrateSlidePose, Celebrating.LoungeSlide), (CelebrateAirPunch, Celebrating.AirPunch),
            (CelebrateLumora, Celebrating.SpinAndFlex), (CelebrateBrennock, Celebrating.Robot),
            (CelebrateTasquero, Celebrating.AirGuitar),
        })
        {
            AddCelebration(state, move).ExitTo(NameOf(CelebrateCheer), UsualSettle);
        }
    }

    /// <summary>
    /// Raises the event with an argument that tells the receiver to conclude the followers. It
    /// returns the state so that callers can add an exit.
    /// </summary>
    private AnimatorState AddCelebration(AnimStates state, Motion motion) =>
        Add(state, motion).Raise(
            CelebrationEventTime, nameof(Player.OnCelebrationAnimEvent), PlayerCelebration.ConcludeFollowersEvent);
}
