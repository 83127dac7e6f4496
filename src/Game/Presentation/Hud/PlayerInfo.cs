/*
 * Shows one footballer's shirt number, name and flag, with a star if he can still meet a challenge
 * objective. ShowPlayerInfo sets the mode, and UpdatePlayerInfo uses it each frame to choose the
 * player and calls ShowPlayerInfo again to draw him. The name is rewritten just when player or
 * star differ from namedPlayer.
 */
using System.Globalization;
using Objective = Fieldora.Challenge.eObjectiveType;

namespace Fieldora;

// The line that names a footballer.
public sealed partial class Hud
{
    private UITextBlock playerInfoText = null!;
    private UITextBlock playerInfoTextAlt = null!;
    private UIImage playerInfoFlag = null!;
    private PlayerInfoMode playerInfoMode;
    /// <summary>
    /// The player the mode chose, kept even while the line is hidden.
    /// </summary>
    private Player? playerInfoPlr;
    private (Player? Player, bool Starred) namedPlayer;

    public enum PlayerInfoMode
    {
        _NoChange = -1,
        None,
        ActiveUserPlayer,
        PlayerWithBall,
        /// <summary>
        /// Stays with the player last passed to ShowPlayerInfo.
        /// </summary>
        Manual,
        SetPiecePlayer,
    }

    public void InitPlayerInfo() => ShowPlayerInfo(null, PlayerInfoMode.PlayerWithBall);

    public void ShowPlayerInfo(Player? plr, PlayerInfoMode mode = PlayerInfoMode._NoChange)
    {
        if (plr != null)
        {
            // The challenge test comes first because CanMeetAnOpenObjective needs an active
            // challenge.
            WriteName(plr, starred: Match.IsChallenge && plr.teamThis == Match.UserTeam() && CanMeetAnOpenObjective(plr));
        }

        // With no player the old text is kept but hidden, so the same player comes back without a
        // rewrite.
        playerInfoText.SceneObject.SetActive(plr != null);
        playerInfoFlag.SceneObject.SetActive(plr != null);
        playerInfoPlr = plr;
        playerInfoMode = mode == PlayerInfoMode._NoChange ? playerInfoMode : mode;
    }

    private static bool CanMeetAnOpenObjective(Player player)
    {
        for (int index = 0; index < StarCount; index++)
        {
            bool open =
                !ChallengeManager.ActiveObjectiveCompleted(index) && !ChallengeManager.WasActiveObjectiveAlreadyCompleted(index);
            if (open && Fits(player, ChallengeManager.ActiveChallenge!.GetObjective(index)))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>
    /// The same-player objective needs a tracked count of at least 1, so nobody is starred for it
    /// before that. Objectives tied to no kind of player give false.
    /// </summary>
    private static bool Fits(Player player, Challenge.Objective objective) => objective.ObjectiveType switch
    {
        Objective.ScoreXGoalsWithTheSamePlayer => ChallengeManager.ObjectiveTracker(objective.ObjectiveType, player.id) >= 1,
        Objective.ScoreXGoalsWithShirtNumberY => player.setup.shirtNumber == objective.Y,
        Objective.ScoreAGoalWithADefender => player.formationPlrType == PlayerSetup.PlayerTypes.Defender,
        Objective.ScoreAGoalWithAMidfielder => player.formationPlrType == PlayerSetup.PlayerTypes.Midfielder,
        Objective.ScoreAGoalWithAStriker => player.formationPlrType == PlayerSetup.PlayerTypes.Forward,
        _ => false,
    };

    private void FindPlayerInfo()
    {
        (playerInfoText, playerInfoTextAlt) = (Part<UITextBlock>("PlayerInfo:Text"), Part<UITextBlock>("PlayerInfo:Text.Alt"));
        playerInfoFlag = Part<UIImage>("PlayerInfo:Flag");
        playerInfoTextAlt.SceneObject.SetActive(false);
    }

    private void WriteName(Player player, bool starred)
    {
        // A change of star alone also counts. Number 9 with a star reads "* 9 NAME".
        if (namedPlayer != (player, starred))
        {
            namedPlayer = (player, starred);
            string line = string.Create(CultureInfo.InvariantCulture, $"{player.setup.shirtNumber} {player.setup.plrName}");
            playerInfoText.ForceText = (starred ? "* " : "") + line.ToUpperInvariant();
            playerInfoFlag.AtlasSprite = FlagOf(player.teamThis);
        }
    }

    private void UpdatePlayerInfo()
    {
        Player? chosen = playerInfoMode switch
        {
            PlayerInfoMode.ActiveUserPlayer => Match.UserTeam()?.HumanControllablePlayer(),
            PlayerInfoMode.PlayerWithBall => Globals.ball?.AttachedPlayer,
            PlayerInfoMode.SetPiecePlayer => Match.spPlr,
            PlayerInfoMode.Manual => playerInfoPlr,
            _ => null,
        };
        ShowPlayerInfo(ReplayManager.isPlaying || ScreenWiper.IsWipeInProgress(true) ? null : chosen);
        // ShowPlayerInfo has just stored null if a replay or wipe hides the line; without this,
        // Manual mode would lose its player for good.
        playerInfoPlr = chosen;
    }
}
