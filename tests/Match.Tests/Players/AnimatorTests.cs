/*
 * Plays the states of the footballer and menu animators on a bare model and compares the events
 * raised and the state reached with what game code relies on. Walk does the playing: it adds a
 * Listener, starts one state and runs it for a fixed time, after which Release fires the exit
 * trigger and runs it again. Expected is the table for the match states, while the menu test
 * derives the awaited event from the clip's name. No match is played, so the sandbox's game
 * argument goes unused.
 */
using Fieldora.Playtest;
using Fieldora.Scenes;
using static Fieldora.AnimStates;

namespace Fieldora.Tests;

/// <summary>Walks the authored animators for the events and exits that play and the menus wait on.</summary>
public sealed class AnimatorTests
{
    [Fact]
    public void EveryMatchStateRaisesAndLeavesAsPlayExpects() => Sandbox.Play(_ =>
    {
        AnimatorGraph graph = Resources.Load<SceneObject>(FootballerModel.TemplateName)!.GetComponent<Animator>()!.Graph!;
        Assert.Equal(
            PlayerAnimatorStates.All.Select(record => record.Id).Order(), graph.States.Select(state => state.FullPathHash).Order());
        // The access class has a static field for each state, found here by name, and its value
        // must be the same id as in the record.
        Assert.All(PlayerAnimatorStates.All, record =>
            Assert.Equal(record.Id, typeof(PlayerAnimatorAccess).GetField("stateId" + record.Name)!.GetValue(null)));

        // Enum values come sorted, so this leaves out the lowest one.
        foreach (AnimStates animation in Enum.GetValues<AnimStates>().Skip(1))
        {
            (int contacts, int ends, AnimStates restsIn, AnimStates releasedTo) = Expected(animation);
            var walk = new Walk(graph, "State" + animation);
            Assert.Equal(
                (animation, contacts, ends, restsIn), (animation, walk.Count("Contact"), walk.Count("End"), walk.Animation));
            // The counts above are read before the release, so events raised by the exit do not
            // enter into them.
            walk.Release();
            Assert.Equal((animation, releasedTo), (animation, walk.Animation));
        }
    });

    [Fact]
    public void EveryMenuClipReportsItsEnd() => Sandbox.Play(_ =>
    {
        AnimatorGraph graph = FootballerModel.ForMenu(null).GetComponent<Animator>()!.Graph!;
        Assert.Equal(21, graph.States.Count);
        foreach (string name in graph.States.Select(state => state.Name).Where(name => name != "Select_Dangle"))
        {
            // The first match wins, so a name holding both Reveal and Level counts as a reveal.
            string end = name.Contains("Reveal") ? "Revealed" : name.Contains("Level") ? "Levelled" : name.Contains("Drop")
                ? "Dropped" : "End";
            // Single fails on no event as well as on two different ones, while Distinct lets a
            // looping clip raise the same one repeatedly.
            Assert.Equal((name, end), (name, new Walk(graph, name).Events.Distinct().Single()));
        }
    });

    /// <summary>
    /// Gives the contacts and ends raised when a state is left to itself, the state it rests in,
    /// and the one it reaches after the trigger. The ranges follow the numeric order of AnimStates,
    /// so a value inserted inside one takes on that arm's expectation. A state that no arm names
    /// must raise nothing and stay where it is through both runs.
    /// </summary>
    private static (int Contacts, int Ends, AnimStates RestsIn, AnimStates ReleasedTo) Expected(AnimStates state) => state switch
    {
        KickShootLeft or KickShootRight or KickPassLeft or KickPassRight or KickOverheadLeft or KickOverheadRight
            or OwnGoalGroundReact or OwnGoalTantrum or GoalDisappointed1 or GoalDisappointed2 => (0, 0, Move, Move),
        HeaderGeneric or HeaderDiving => (1, 0, Move, Move),
        ThrowLong or GoalieThrow => (1, 1, state, state),
        FoulGeneric => (0, 0, state, Move),
        GoalieSlide or (>= GoalieDiveLeft and <= GoalieDiveUp) => (1, 1, state, GoalieMove),
        GoalieMove or (>= GoalieDistractDanceEnter and <= GoalieDistractWaveEnter) => (0, Walk.Repeatedly, state, GoalieMove),
        >= WarmUpAnkleStretch and <= WarmUpStretching => (0, Walk.Repeatedly, state, state),
        WarmUpGenericHeader => (0, 1, state, state),
        CelebrateDance1Enter => (0, 0, CelebrateDance1Loop, CelebrateDance1Loop),
        (>= CelebrateVand and <= CelebrateSlidePose) or (>= CelebrateAirPunch and <= CelebrateSlide2) =>
            (0, 0, CelebrateCheer, CelebrateCheer),
        _ => (0, 0, state, state),
    };

    /// <summary>Plays a state on a bare model for long enough to see all that it does by itself.</summary>
    private sealed class Walk
    {
        /// <summary>
        /// Counts are capped here, so that loops of different lengths compare equal: a clip of one
        /// second ends about eight times in a run and is reported as 3.
        /// </summary>
        public const int Repeatedly = 3;

        private readonly Animator animator;
        private readonly Listener listener;

        public Walk(AnimatorGraph graph, string state)
        {
            SceneObject model = FootballerModel.ForMenu(null);
            // The listener has to be on the model before the state is played, or events from the
            // first frames would be lost.
            listener = model.AddComponent<Listener>();
            animator = model.GetComponent<Animator>()!;
            animator.Graph = graph;
            animator.Play(state, 0);
            Run();
        }

        public List<string> Events => listener.Events;

        public AnimStates Animation => Player.AnimStateFromStateId(animator.CurrentState.FullPathHash)!.Value;

        public int Count(string name) => Math.Min(Events.Count(raised => raised == name), Repeatedly);

        public void Release()
        {
            animator.SetFlag(PlayerAnimatorAccess.paramIdTrigger0);
            Run();
        }

        /// <summary>
        /// Advances the animator directly by 480 steps of a sixtieth, which is 8 seconds of
        /// animation without any game running.
        /// </summary>
        private void Run()
        {
            for (int frame = 0; frame < 8 * 60; frame++)
            {
                animator.Advance(Drill.Step);
            }
        }
    }

    private sealed class Listener : Behaviour
    {
        public List<string> Events { get; } = [];

        public void OnAnimEvent(AnimationEvent _) => Events.Add("Contact");

        public void OnAnimEnd(AnimationEvent _) => Events.Add("End");

        public void OnDangleDropEnd(AnimationEvent _) => Events.Add("Dropped");

        public void OnStickerRevealEnd(AnimationEvent _) => Events.Add("Revealed");

        public void OnStickerLevelUpEnd(AnimationEvent _) => Events.Add("Levelled");
    }
}
