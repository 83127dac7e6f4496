/*
 * Lists the speeches, the ways to close a page, the animator clips and the character's states. The
 * numbers count as much as the names: a speech's number picks its saved bit, and a clip's number
 * indexes the arrays of clip names and hashes. Inserting a speech before others would therefore
 * shift the meaning of sets already saved.
 */
namespace Fieldora;

public sealed partial class Skerrow
{
    /// <summary>A speech's number is its bit in the saved set of shown speeches.</summary>
    public enum Speeches
    {
        None = -1,
        new_Introduction,
        new_VictoryRoadIntro,
        new_SquadAssignment,
        new_AssigningPlayers,
        new_AssigningPlayers2,
        new_Stars,
        new_YellowAndRedCards,
        new_PlayerAssignReminder,
        new_GachaPackPurcase,
        new_GachaPackPurcase2,
        new_QuickMatch,
        cond_RecommendedRatingAdvice,
        cond_RequiredRatingTutorial,
        cond_ClassicMatchTeamSelection,
        cond_UpgradePlayer,
        cond_WorldTrophyUnlocked,
        cond_WorldLeagueUnlocked,
        cond_FreeCardPackReminder,
        cond_FacebookLogin,
        cond_LearnToPlayAdvisory,
        cond_SquadBoosts,
        cond_DisableAds,
        new_AssigningPlayers_3DTouch,
        new_AfterTouch,
        new_CustomiseTeam,
        /// <summary>
        /// The sixteen Fuse values must stay consecutive, since a remote slot is added to Fuse_0:
        /// slot 3 gives 25 + 3 = 28.
        /// </summary>
        Fuse_0,
        Fuse_1,
        Fuse_2,
        Fuse_3,
        Fuse_4,
        Fuse_5,
        Fuse_6,
        Fuse_7,
        Fuse_8,
        Fuse_9,
        Fuse_10,
        Fuse_11,
        Fuse_12,
        Fuse_13,
        Fuse_14,
        Fuse_15,
        RemoveAds,
        RemoveAds_Yes,
        RemoveAds_No,
        _Max_,
    }

    /// <summary>How a page was closed.</summary>
    public enum ExitMethods
    {
        None,
        Skip,
        Yes,
        No,
    }

    /// <summary>The character's clips.</summary>
    public enum animStates
    {
        None,
        Enter,
        Loop,
        Exit,
    }

    private enum States
    {
        /// <summary>
        /// Differs from Hidden so that the first switch to Hidden counts as a change and plays a
        /// clip.
        /// </summary>
        None = -1,
        Hidden,
        Entering,
        Looping,
        Exiting,

        /// <summary>He has left, but his finger still points.</summary>
        CharHidden,
    }
}
