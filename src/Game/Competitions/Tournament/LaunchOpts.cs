namespace Fieldora;

public partial class Tournament
{
    /// <summary>Everything the front end tells the match scene about the match it is to play.</summary>
    [Shared]
    public sealed class LaunchOpts
    {
        public Match? match;
        public TournyTeam[] teams = new TournyTeam[2];
        public ControllerTypes[] controllerTypes = [ControllerTypes.CPU, ControllerTypes.CPU];
        public InputSources[] inputSources = [InputSources.FloatingVirtualStick, InputSources.FloatingVirtualStick];
        public float gameMinutes = 1f;
        public bool allowExtraTime = true;
        public bool allowPenalties = true;
        public bool allowFoulPunishment = true;
        public Tournament? tournament;
        public Type type = Type.None;
        public bool tutorial;

        /// <summary>The ladder challenge to play; below 1 for an ordinary match.</summary>
        public int challengeHash = -1;

        /// <summary>A chest that the match has won: already credited, and waiting for the screen that the match came from.</summary>
        public ChestOpening? wonChest;

        public TutorialManager.StepID[]? tutorialStepIDs;
        public int pitchInd;

        /// <summary>Hands one side to the user, with the controller and input source chosen in the options.</summary>
        public void SetUserSide(int side, GameOptions options)
        {
            controllerTypes[side] = GameManager.RemapOptionsPlayerType(options.player1);
            inputSources[side] = GameManager.RemapInputSource(options.player1Controller);
        }

        public void RevealWonChest(bool enqueue)
        {
            if (wonChest is { } chest)
            {
                wonChest = null;
                Gacha2ChestOpen.Reveal(chest, enqueue);
            }
        }
    }
}
