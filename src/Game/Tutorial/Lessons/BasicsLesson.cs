/*
 * Runs the lesson as sub-step 0 (select), 1 (fetch) and one more for each area found. Judge checks
 * the current goal once a frame, and Enter prepares the next one with the helpers of HintedLesson.
 */
using static Fieldora.GameManager;

namespace Fieldora;

/// <summary>Select a footballer, fetch the ball and dribble through a row of areas.</summary>
internal sealed class BasicsLesson(TutorialManager tutorial) : HintedLesson(tutorial)
{
    private const int Select = 0;
    private const int Fetch = 1;
    private const int FirstDribble = 2;
    private const int MostAreas = 999;

    /// <summary>
    /// The query is lazy, so areas are prepared from sub-step 2 upwards until the first number that
    /// has none. A gap in the numbering therefore ends the row.
    /// </summary>
    private readonly SceneObject[] areas =
        [.. Enumerable.Range(FirstDribble, MostAreas).Select(tutorial.PrepareArea)
            .TakeWhile(area => area != null).OfType<SceneObject>()];

    protected override void Begin()
    {
        Forbid(AllSwipes | DisableBits.LongPress);
        CameraRig.Enabled = false;
        Match.SetBallInPlay(true);
    }

    protected override Verdict Judge(int subStep) => subStep switch
    {
        Select => JudgeSelection(),
        Fetch => Ball.AttachedPlayer != null ? Verdict.Advance : RestartIf(LostSightOfPlay),
        _ when LostDribble => Verdict.Restart,
        _ => FollowDribble(areas[subStep - FirstDribble], DribbledInto(areas[subStep - FirstDribble])),
    };

    protected override void Enter(int subStep)
    {
        if (subStep == Fetch)
        {
            Forbid(DisableBits.TapSelect);
            FirstPlayer.lookAtMode = Player.LookAtModes.Ball;
            return;
        }

        if (subStep == FirstDribble)
        {
            // An order given while fetching the ball must not carry over into the first dribble.
            // Later dribbles keep the order under way.
            DropPendingCommands();
        }

        // With three areas, sub-steps 2, 3 and 4 use indexes 0, 1 and 2.
        BeginDribble(areas[subStep - FirstDribble]);
    }
}
