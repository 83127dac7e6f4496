/*
 * Holds what a lesson works with while it runs: the current sub-step and its instruction, the
 * HUD's tutorial texts, and facts about the ball and footballers. StartSubStep and NextSubStep
 * walk through the step's instructText keys. StepUpdate refreshes the footballers and off-screen
 * flags, which keep their values between calls, and ResetStepUpdate clears them before each
 * lesson.
 */
namespace Fieldora;

// What a step's script works with: its sub-steps, the HUD's texts, and what is seen each frame.
public sealed partial class TutorialManager
{
    private const string ScoreAGoal = "TXT_TutorialManager_[Score a goal to win!]";
    private const string ScoreSeveralGoals = "TXT_TutorialManager_[Score X goals to win!]";

    private static readonly char[] GoldSigns = ['@', '*'];

    private float ballUnattachedAndAsleepTimer;

    public int currSubStep { get; private set; } = -1;

    internal Player? humanPlr { get; private set; }

    /// <summary>The receiver of the travelling pass, kept once found.</summary>
    internal Player? interceptPlr { get; set; }

    internal bool ballOffScr { get; private set; }

    internal bool humanPlrOffScr { get; private set; }

    internal bool interceptPlrOffScr { get; private set; }

    /// <summary>False when the step has no such sub-step, which completes it.</summary>
    public bool StartSubStep(int subStep)
    {
        // A missing key is null and ends the step, while an empty key is a real sub-step without
        // text. With three keys, sub-steps 0 to 2 return true, and 3 sets currSubStep to -1 and
        // returns false.
        string? key = CurrStep!.instructText.ElementAtOrDefault(subStep);
        currSubStep = key == null ? -1 : subStep;
        // The goal target is read only now, so changing it later does not alter the text on show.
        setInstructText(key switch
        {
            null or "" => "",
            ScoreAGoal when practiceTargetGoals != 0 => _Global.TextMsg(ScoreSeveralGoals, practiceTargetGoals),
            _ => _Global.TextMsg(key),
        });
        Anal.Post(Anal.Event.Session_Location, "TutorialSubStep", subStep.Digits());
        return currSubStep >= 0;
    }

    public int NextSubStep(int incr)
    {
        // Once the keys have run out currSubStep is -1, and a further call with 1 would begin
        // again at sub-step 0.
        StartSubStep(currSubStep + incr);
        // The filter belongs to the sub-step just left, so one for the new sub-step must be set
        // after this call.
        tapPosFilter = null;
        return currSubStep;
    }

    public void setInstructText(string text)
    {
        Hud hud = Hud.Instance;
        hud.textBlockTutorialInstruct.ForceText = hud.textBlockTutorialInstructShadow.ForceText = text;
        hud.textBlockTutorialInstruct.SetVisible(true);
        hud.textBlockTutorialInstructShadow.SetVisible(true);
        hud.textBlockTutorialInstructBorder.SetVisible(text.Length > 0);
    }

    public void setTopText(string? text)
    {
        Hud hud = Hud.Instance;
        if (!string.IsNullOrEmpty(text))
        {
            UIHelp.SetTextAndColour(hud.textBlockTutorialTop, text, UIHelp.TextColour.White, GoldSigns, UIHelp.TextColour.Gold);
        }

        hud.textBlockTutorialTop.SetVisible(!string.IsNullOrEmpty(text));
        hud.textBlockTutorialTopAlt.SetVisible(!string.IsNullOrEmpty(text));
    }

    public void StepUpdate()
    {
        humanPlr = Globals.userTeam.HumanPlayer();
        // Once found, the receiver stays until the property is set to null, even if the team's own
        // value changes.
        interceptPlr ??= Globals.userTeam.InterceptPassPlr;
        ballOffScr = IsOffScreen(Globals.ball.Position);
        // With no footballer the flag is false, so false alone does not prove that one is in view.
        humanPlrOffScr = humanPlr != null && IsOffScreen(humanPlr.Position);
        interceptPlrOffScr = interceptPlr != null && IsOffScreen(interceptPlr.Position);
    }

    public void ResetStepUpdate()
    {
        ResetUpdateBallUnattachedAndAsleep();
        humanPlr = interceptPlr = null;
        ballOffScr = humanPlrOffScr = interceptPlrOffScr = false;
    }

    /// <summary>True once the ball has lain loose and still for long enough.</summary>
    public bool UpdateBallUnattachedAndAsleep()
    {
        bool lying = Globals.ball is { AttachedPlayer: null, rb.sleeping: true };
        // Adds one frame's time per call, so it should be called once a frame. A single frame with
        // the ball held or moving starts the count again from 0.
        ballUnattachedAndAsleepTimer = lying ? ballUnattachedAndAsleepTimer + Clock.DeltaTime : 0;
        return ballUnattachedAndAsleepTimer > ballAsleepTimeout;
    }

    public void ResetUpdateBallUnattachedAndAsleep() => ballUnattachedAndAsleepTimer = 0;

    internal static bool IsOffScreen(Vector3 point) => !GameCameraManager.IsPointVisible(point, ignoreZ: true);
}
