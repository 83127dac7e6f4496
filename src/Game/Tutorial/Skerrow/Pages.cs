/*
 * Supplies the words of a speech, page by page. speechStr turns a speech and a step into a page
 * and answers null when the speech is over; PageText turns that page into the text to display.
 * Built-in pages are keys that go through the text lookup with arguments, while remote pages carry
 * their own text and skip it. Missing speeches and empty texts are logged and replaced by
 * something visible or blank, so that the caller still has a page to show.
 */
namespace Fieldora;

// What he says.
public sealed partial class Skerrow
{
    /// <summary>
    /// Any negative limit leaves the page count alone.
    /// </summary>
    private const int NoPageLimit = -1;
    private const string TextPrefix = "TXT_Onboarding_";
    private const string RequiredRatingPage = "[REQUIRED RATING]";
    private const string TeamPlaceholder = "<SELECTEDTEAM>";
    private const string Unknown = "?";

    /// <summary>
    /// These are keys, not words: PageText looks up "[INTRO 1]" as "TXT_Onboarding_[INTRO 1]". The
    /// length of an array is the number of pages. Remote speeches have no entry, because theirs
    /// come from fuseStrs.
    /// </summary>
    private static readonly Dictionary<Speeches, string[]> speechStrs = new()
    {
        [Speeches.new_Introduction] = ["[INTRO 1]"],
        [Speeches.new_VictoryRoadIntro] = ["[VICTORY ROAD 1]"],
        [Speeches.new_SquadAssignment] = ["[PACK 1]"],
        [Speeches.new_AssigningPlayers] = ["[ASSIGN PLAYER 1]"],
        [Speeches.new_AssigningPlayers2] = ["[ASSIGN PLAYER 2]"],
        [Speeches.new_Stars] = ["[STARS 1]"],
        [Speeches.new_YellowAndRedCards] = ["[CARDS 1]"],
        [Speeches.new_PlayerAssignReminder] = ["[ASSIGN REMINDER]"],
        [Speeches.new_GachaPackPurcase] = ["[GET CARDS 1]"],
        [Speeches.new_GachaPackPurcase2] = ["[GET CARDS 2]"],
        [Speeches.new_QuickMatch] = ["[QUICK MATCH 1]"],
        [Speeches.cond_RecommendedRatingAdvice] = ["[RECOMMENDED RATING]"],
        [Speeches.cond_RequiredRatingTutorial] = [RequiredRatingPage],
        [Speeches.cond_ClassicMatchTeamSelection] = ["[CLASSIC MATCH 1]", "[CLASSIC MATCH 2]"],
        [Speeches.cond_UpgradePlayer] = ["[UPGRADING 1]"],
        [Speeches.cond_WorldTrophyUnlocked] = ["[WORLD TROPHY 1]"],
        [Speeches.cond_WorldLeagueUnlocked] = ["[WORLD LEAGUE 1]", "[WORLD LEAGUE 2]"],
        [Speeches.cond_FreeCardPackReminder] = ["[FREE CARD PACK]"],
        [Speeches.cond_FacebookLogin] = ["[FACEBOOK 1]"],
        [Speeches.cond_LearnToPlayAdvisory] = ["[QUICK MATCH ADVISORY]"],
        [Speeches.cond_SquadBoosts] = ["[SQUAD BOOSTS]"],
        [Speeches.cond_DisableAds] = ["[DISABLE ADS]"],
        [Speeches.new_AssigningPlayers_3DTouch] = ["[ASSIGN PLAYER 3D TOUCH]"],
        [Speeches.new_AfterTouch] = ["[AFTER TOUCH 1]", "[AFTER TOUCH 2]"],
        [Speeches.new_CustomiseTeam] = ["[CUSTOMISE YOUR TEAM]"],
        [Speeches.RemoveAds] = ["[REMOVE ADS]"],
        [Speeches.RemoveAds_Yes] = ["[REMOVE ADS YES]"],
        [Speeches.RemoveAds_No] = ["[REMOVE ADS NO]"],
    };

    /// <summary>Cuts the current speech short at this many pages.</summary>
    public static int OverrideStepsCount { get; set; } = NoPageLimit;

    /// <summary>A built-in page's key or a remote page's text; null past the last page.</summary>
    private static string? speechStr(Speeches speech, int step)
    {
        // For a remote speech the distance from Fuse_0 is the slot. Unloaded strings, an empty
        // slot and a speech missing from the table all end in the placeholder.
        if ((isFuseSpeech(speech) ? fuseStrs?[speech - Speeches.Fuse_0] : speechStrs.GetValueOrDefault(speech)) is not { } pages)
        {
            return Placeholder($"strings for Speeches.{speech}", $"{speech}");
        }

        if (pages.Length == 0)
        {
            return Placeholder($"string for Speeches.{speech}[{step}]", $"Speeches.{speech}[{step}]");
        }

        // With two pages and a limit of 1, step 0 gives the first page and step 1 gives null. A
        // limit of 0 gives no page at all, and a limit above the page count changes nothing.
        return step < (OverrideStepsCount >= 0 ? Math.Min(OverrideStepsCount, pages.Length) : pages.Length) ? pages[step] : null;

        // Only as a first page: he would otherwise never stop talking.
        string? Placeholder(string missing, string shown)
        {
            if (step > 0)
            {
                return null;
            }

            Log.Error($"Skerrow:speechStr : Can't find {missing}");
            return $"? {shown} ?";
        }
    }

    private static string PageText(Speeches speech, string page)
    {
        // Remote text may spell a line break as a backslash and an n, which becomes a real one
        // here.
        string text = isFuseSpeech(speech) ? page.Replace("\\n", "\n") : _Global.TextMsg(TextPrefix + page, Arguments(speech, page));
        text = OrBlank(text, "");
        if (text.Contains(TeamPlaceholder))
        {
            // If the team is not found the replacement is null, which removes the placeholder from
            // the text.
            text = text.Replace(TeamPlaceholder, TeamsStore.GetTeamByTeamName("User Team")?.setup.countryData.DisplayName);
        }

        // Checked again because a text made only of the team placeholder can become empty through
        // the replacement.
        return OrBlank(text, " 2");
    }

    /// <summary>
    /// Gives three values in either case. Only the required-rating page asks for the selected
    /// challenge; without one, its rating shows as "?".
    /// </summary>
    private static object?[] Arguments(Speeches speech, string page)
    {
        if (speech is Speeches.RemoveAds or Speeches.RemoveAds_Yes or Speeches.RemoveAds_No)
        {
            return [AdManager.RemoveAdsDuration, AdManager.RemoveAdsCoinCost, Currency.Balance(Currency.Denom.Coin)];
        }

        Challenge? selected = page == RequiredRatingPage
            ? ChallengeManager.GetChallenge(GameMenuChallenge.CurrentSelectedLevel)
            : null;
        return [selected == null ? Unknown : selected.RecommendedRating, Unknown, Unknown];
    }

    /// <summary>
    /// A single space stands in for an empty text, and the stage suffix in the log tells which of
    /// PageText's two checks met it.
    /// </summary>
    private static string OrBlank(string text, string stage)
    {
        if (text.Length > 0)
        {
            return text;
        }

        Log.Error($"{LogTag}handleSpeech: str is null or empty{stage}");
        return " ";
    }
}
