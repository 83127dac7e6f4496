/*
 * Scripts the build-up for GuidedAttack: sub-step 0 selects, 1 fetches, 2 to 4 dribble and 5 to 7
 * pass, before the shot at 8. Each entry opens the controls that its task needs and closes others,
 * so the user can hardly do anything but what is asked.
 */
using static Fieldora.GameManager;

namespace Fieldora;

/// <summary>The very first lesson: select a footballer, fetch the ball, three dribbles, three passes and a shot.</summary>
internal sealed class PassingAttack(TutorialManager tutorial) : GuidedAttack(tutorial, Shot)
{
    private const int Select = 0;
    private const int Fetch = 1;
    private const int FirstDribble = 2;
    private const int FirstPass = 5;
    private const int Shot = 8;
    private const float AreaLeeway = 3;

    /// <summary>A mate farther to the side of a man in the middle of the picture could not be clicked.</summary>
    private const float SideOfPicture = 7;

    /// <summary>
    /// Remembers the click across frames, since the man reaches the ball some time after it.
    /// </summary>
    private bool ballClicked;
    private Player? receiver;

    protected override void Begin()
    {
        Forbid(AllSwipes | DisableBits.LongPress);
        CameraRig.Enabled = false;
        Match.SetBallInPlay(true);
        Hints.ShowTap(FirstPlayer.Position);
        Hints.LinkPictures();
    }

    /// <summary>
    /// The arms are tried in order, so the third covers 2 to 4 and the last the passes.
    /// </summary>
    protected override Verdict JudgeBuildUp(int subStep) => subStep switch
    {
        Select => JudgeSelection(),
        Fetch => JudgeFetch(),
        < FirstPass => JudgeDribble(Areas[subStep], AreaLeeway),
        _ => PlayIsOffScreen ? Verdict.Restart : AdvanceIf(Human == receiver && HumanHasBall),
    };

    protected override void EnterBuildUp(int subStep)
    {
        switch (subStep)
        {
            case Fetch:
                Forbid(DisableBits.TapMove);
                FirstPlayer.lookAtMode = Player.LookAtModes.Ball;
                Hints.ShowTap(Ball.Position);
                break;
            case >= FirstDribble and < FirstPass:
                // Undoes the locks that fetching the ball put on taps.
                Allow(DisableBits.Tap | DisableBits.TapMove);
                BeginDribble(Areas[subStep]);
                break;
            default:
                // Sub-steps 5, 6 and 7 ask for passes to participants 1, 2 and 3; the third is
                // also the shooter of GuidedAttack.
                AskForPassTo(Tutorial.ParticipatingPlr(subStep - FirstPass + 1)!);
                break;
        }
    }

    private Verdict JudgeFetch()
    {
        if (!ballClicked && InputManager.Instance.touchInterceptGo == Globals.ballGo)
        {
            ballClicked = true;
            // Locked once the ball is clicked, so that a further tap cannot call the man off.
            Forbid(DisableBits.Tap | DisableBits.TapSelect);
            Hints.HideTap();
        }

        // Having the ball is not enough: the click must have been seen as well.
        if (ballClicked && Ball.AttachedPlayer != null)
        {
            DropPendingCommands();
            return Verdict.Advance;
        }

        return RestartIf(LostSightOfPlay);
    }

    private void AskForPassTo(Player mate)
    {
        Forbid(DisableBits.TapMove);
        Allow(DisableBits.TapSelect);
        DropPendingCommands();
        // Limits passes to this mate until LeaveSubStep clears the filter; the judge compares
        // against the same man.
        TutorialManager.PassPlrFilter = receiver = mate;
        CameraRig.SetTrackGo(Human?.SceneObject);
        // Aiming at the midpoint halves the distance to the side: mates 10 apart are each 5 from
        // the middle, within the limit of 7.
        if (Human != null && MathF.Abs(mate.Position.X - Human.Position.X) > SideOfPicture)
        {
            CameraRig.SetTrackPos((Human.Position + mate.Position) / 2);
        }

        Hints.ShowTap(mate.Position);
        PointAt(mate.SceneObject);
    }
}
