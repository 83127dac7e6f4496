/*
 * Reads the game's static state afresh on each call and keeps none of its own. Screen names what
 * is in front, a cover if one is up and the scene beneath otherwise, while Progress is built on
 * the scene alone. The monkey and its sweep steer by these names and compare them as text, so a
 * renamed cover or scene must be renamed there too.
 */
namespace Fieldora.Playtest;

/// <summary>Where in the game the player is.</summary>
public static class Whereabouts
{
    /// <summary>Whatever can lie over a menu or a match, the frontmost first.</summary>
    private static readonly (string Name, Func<bool> IsUp)[] Covers =
    [
        ("Advert", () => SystemDialogs.Current?.SecondsLeft != null),
        ("SystemDialog", () => SystemDialogs.Current != null),
        ("Typing", () => InputFeed.WantsText),
        ("MessageBox", () => _Global.GetDlg(Dlg.ID.None).IsActive),
        ("Guide", () => Skerrow.IsActive),
        ("Chest", () => Gacha2ChestOpen.Active),
        ("PlayerCard", () => BigPlayerView.Active),
        ("Offer", () => Dlg_Offer.IsVisible),
        ("ChallengeDetails", () => Dlg_Challenge.IsVisible),
        ("Pause", GameManager.IsPaused),
        ("Eliminated", () => Dlg_Eliminated.IsActive),
        ("ChallengeAward", () => Dlg_ChallengeAward.IsActive),
        ("MatchAward", () => Dlg_CoinAward.IsActive),
        ("FinalScore", () => Hud.FinalScoreActive),
        ("TrophyWon", () => Hud.CongratsWCActive),
        ("Slide", Dlg_TutorialSlide.IsActive),
        ("StartBanner", Dlg_StartMatch.IsActive),
        ("Replay", () => Driver.InMatch && ReplayManager.isPlaying),
    ];

    public static string Screen => Cover ?? Scene;

    /// <summary>The pitch is in front, with the players on it.</summary>
    public static bool OnPitch => Driver.InMatch && Cover == null && GameManager.Instance.gameHalf != (int)MatchHalf.None;

    /// <summary>
    /// A tutorial without a current step does not count, and the match is then played as an
    /// ordinary one.
    /// </summary>
    public static bool InLesson => Driver.InMatch && Pupil.Tutorial != null && Pupil.Tutorial.CurrStep != null;

    /// <summary>Changes when the player gets somewhere. Opening and closing things on the spot leaves it as it is.</summary>
    public static string Progress => Driver.InMatch && GameManager.Instance is var match
        ? $"{Scene} {match.InstanceId}, half {match.gameHalf}, {match.matchState}, clock {match.gameTime:0}{LessonProgress}"
        : Scene;

    /// <summary>
    /// Lets a new step or substep count as progress even while the match clock stands still.
    /// </summary>
    private static string LessonProgress => InLesson ? $", {Pupil.Tutorial.CurrStep!.stepID} {Pupil.Tutorial.currSubStep}" : "";

    /// <summary>
    /// When no cover is up, Find answers the default tuple, whose name is null. With neither a menu
    /// nor a match the covers are not asked at all, and Screen is "Loading".
    /// </summary>
    private static string? Cover => FEManager.CurrentMenu == null && !Driver.InMatch
        ? null
        : Array.Find(Covers, cover => cover.IsUp()).Name;

    /// <summary>
    /// The lesson is tested first because it also runs in a match, and would otherwise be named as
    /// one.
    /// </summary>
    private static string Scene => InLesson ? "Lesson"
        : Driver.InMatch ? $"Match_{MatchKind}"
        : FEManager.CurrentMenu != null && FEManager.CurrentScene != null ? FEManager.CurrentSceneName
        : "Loading";

    /// <summary>
    /// A match with no launch options, or with the type None, is named "Match_Challenge".
    /// </summary>
    private static string MatchKind =>
        GameManager.launchOpts?.type is { } type and not Tournament.Type.None ? $"{type}" : "Challenge";

    /// <summary>The name and middle of each shown button that no modal root covers.</summary>
    public static (string Name, Vector2 Point)[] Buttons()
    {
        // A system dialog hides the rest, so its buttons alone are answered, named by their
        // captions.
        if (SystemDialogs.Current is { } dialog)
        {
            return [.. dialog.Buttons.Select((caption, index) => (caption, dialog.ButtonArea(index).Centre))];
        }

        UIButton[] shown = [.. Driver.Shown<UIButton>()];
        // Buttons are kept up to the last one of the first modal root. With A in a plain root, M1
        // and M2 in a modal one and B after them, A, M1 and M2 stay and B is dropped. Without a
        // modal root all stay.
        int lastInModal = Array.Find(shown, button => button.Root!.Modal)?.Root is { } modal
            ? Array.FindLastIndex(shown, button => button.Root == modal)
            : shown.Length - 1;
        return [.. shown.Take(lastInModal + 1).Select(button => (button.Name, Driver.PointOf(button)))];
    }
}
