/*
 * Fills the panel's texts, colours, flags and ratings from a challenge. Fill chooses between the
 * training grid and the normal one; for a normal match it runs FillMatch, FillRatings and AdviseOn
 * in turn. FillRatings leaves its verdict in teamRating, teamRatingTooLow and playBtnLocked, which
 * the advice and the play button read later. Text keys are built by Message, so the wording comes
 * from the language tables.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using static Fieldora.UIHelp;

namespace Fieldora;

// What the panel says about a challenge.
public sealed partial class Dlg_Challenge
{
    private const string FallbackFlag = "USR";
    /// <summary>
    /// Matches the empty spot between a small letter and a capital, so a replacement inserts a
    /// space and loses no letter: ClassicMatch becomes Classic Match.
    /// </summary>
    private const string WordStart = "(?<=[a-z])(?=[A-Z])";

    public UIGrid gridNormal = null!;
    public UITextBlock matchTypeTxtBl = null!;
    public UITextBlock nameTxtBl = null!;
    public UITextBlock dateTxtBl = null!;
    public UITextBlock playingFromTxtBl = null!;
    public UITextBlock[] teamTxtBls = [];
    /// <summary>
    /// The length of this array decides how many objectives FillMatch asks the challenge for.
    /// </summary>
    public UITextBlock[] objectiveTxtBls = [];

    /// <summary>The rating that the challenge asks for, then the player's own.</summary>
    public UITextBlock[] stickersTextBls = [];

    public UIElement ratingsGrid = null!;
    public UIImage[] flagRenderers = [];
    public UIAtlas flagsAtlas = null!;
    public UIGrid gridTrainingCamp = null!;
    public UITextBlock trainingNameTxtBl = null!;
    public UITextBlock trainingObjectiveTxtBl = null!;

    private bool playBtnLocked;
    private int teamRating;
    private bool teamRatingTooLow;

    /// <summary>A date written day-month-year in the language's own short form; any other text as it is.</summary>
    public static string FormatDate(string date) =>
        DateOnly.TryParseExact(date, "d-M-yyyy", CultureInfo.InvariantCulture, DateTimeStyles.None, out DateOnly day)
            ? day.ToString("d", LanguageManager.Instance.GameCulture)
            : date;

    private static string Message(string key, params object?[] args) => _Global.TextMsg($"TXT_Menu_Challenges_[{key}]", args);

    /// <summary>
    /// The result becomes part of a text key, as in TITLE CLASSIC MATCH, so a renamed match type
    /// needs a new key too. Only a required rating makes a promotion match; a recommended one,
    /// being negative, keeps the type's name.
    /// </summary>
    private static string TitleOf(Challenge chal) =>
        chal.RecommendedRating > 0 ? "PROMOTION MATCH" : Regex.Replace(chal.MatchType.ToString(), WordStart, " ").ToUpperInvariant();

    private static void ShowObjective(UITextBlock block, string text, Challenge chal, int index)
    {
        SetText(block, text);
        SetTextColour(block, ChallengeManager.IsSavedObjectiveCompleted(chal.Hash, index) ? TextColour.Gold : TextColour.Grey);
    }

    private void Fill(Challenge chal)
    {
        bool training = chal.MatchType == Challenge.eMatchType.TrainingCamp;
        // Training skips FillRatings, so without this reset the verdict on the previous challenge
        // would still lock or warn on play.
        playBtnLocked = teamRatingTooLow = false;
        gridTrainingCamp.SetIncluded(training);
        gridNormal.SetIncluded(!training);
        if (training)
        {
            SetText(trainingNameTxtBl, chal.Name_Str);
            ShowObjective(trainingObjectiveTxtBl, chal.TrainingObjective_Str, chal, 0);
        }
        else
        {
            FillMatch(chal);
            FillRatings(chal.RecommendedRating);
            // Has to follow FillRatings, whose flags choose the speech.
            AdviseOn(chal);
        }

        myTeamBtn.Enable(chal.MatchType is not (Challenge.eMatchType.ClassicMatch or Challenge.eMatchType.ChangeHistory));
        backBtn.SetVisible(!GameManager.ValidInstance());
    }

    private void FillMatch(Challenge chal)
    {
        SetText(matchTypeTxtBl, Message($"TITLE {TitleOf(chal)}"));
        SetText(nameTxtBl, chal.Name_Str);
        SetText(dateTxtBl, FormatDate(chal.Date));
        SetText(playingFromTxtBl, Message("PLAYING FROM", chal.PlayingFrom_Str).Replace(" :", ":", StringComparison.Ordinal));
        FillSide(chal.UserTeamSide_index, ChallengeManager.CalcUserTeam(chal), TextColour.Green);
        // Sides are 0 and 1, so the CPU team takes whichever one the user does not.
        FillSide(1 - chal.UserTeamSide_index, ChallengeManager.CalcCpuTeam(chal), TextColour.White);
        foreach ((int index, UITextBlock block) in objectiveTxtBls.Index())
        {
            ShowObjective(block, "* " + chal.GetObjective(index).ObjectiveType_Str, chal, index);
        }
    }

    private void FillSide(int side, Team team, TextColour colour)
    {
        string flag = Countries.GetData(team.countryIndex).FlagName;
        SetText(teamTxtBls[side], team.DisplayTeamName);
        SetTextColour(teamTxtBls[side], colour);
        // A negative index means that the atlas lacks the flag.
        flagRenderers[side].AtlasSprite = flagsAtlas.GetSpriteIndex(flag) >= 0 ? flag : FallbackFlag;
    }

    /// <summary>A negative rating is advice, a positive one a condition, and 0 neither.</summary>
    private void FillRatings(int rating)
    {
        // Looking at a card outside the club leaves the boosts worked out for that card's national team.
        Stickers.CalcTeamBoostedStatsEligibilty(Countries.customTeamIndex, -1, null, -1, null, false);
        // No ratings at all count as 0, which falls short of any rating asked for.
        teamRating = TeamRatingBar.CalcRatings(Countries.customTeamIndex, -1, null)?.AverageTotal ?? 0;
        // The sign only tells advice from condition, so the size is compared. With a team of 65,
        // both -70 and 70 are too low, but only 70 locks the button; 0 can never be missed by a
        // rating of 0 or more.
        teamRatingTooLow = teamRating < Math.Abs(rating);
        playBtnLocked = rating > 0 && teamRatingTooLow;
        UpdateLockBtnState(playBtn, playBtnLocked, true);
        ratingsGrid.SetIncluded(rating != 0);

        string wanted = Math.Abs(rating).Digits();
        TextColour verdict = teamRatingTooLow ? TextColour.Red : TextColour.Green;
        SetText(stickersTextBls[1], Message("PLAYER TEAM RATING", teamRating));
        if (rating < 0)
        {
            // Here only the number takes the verdict's colour and the sentence stays white; a
            // condition is coloured as a whole.
            SetTextAndColour(stickersTextBls[0], Message("RECOMMENDED RATING", wanted), TextColour.White, [wanted], verdict, true);
        }
        else
        {
            string text = teamRatingTooLow ? Message("RATING OF X REQUIRED", wanted) : Message("REQUIRED RATING MET");
            SetTextAndColour(stickersTextBls[0], text, verdict, null, verdict, true);
        }
    }
}
