using System.Globalization;
using static Fieldora.GameManager;

namespace Fieldora;

// The pause menu's Quit and Restart.
public sealed partial class TutorialManager
{
    private const int CountryCodeLength = 3;

    /// <summary>Refused when there is no front end to go back to.</summary>
    public bool ExitFromPause()
    {
        if (!fromFrontend)
        {
            return false;
        }

        if (!GameOptions.tutorialShown)
        {
            Array.ForEach(skipStickers, GrantCard);
            MarkShown();
        }

        Match.isPaused = false;
        Match.exitAwardSticker = Stickers.Rarity.None;
        Match.PreQuitMatch(ExitReason.Quit);
        Match.QuitMatch(ExitReason.Quit);
        Match.ScheduleQuit(ExitReason.Quit);
        Match.StopRoutine(nameof(GameManager.PlayGame));
        Match.CancelCoroutineExts();
        StopAllRoutines();
        return true;
    }

    public bool RestartFromPause()
    {
        // The referee looks once more before the lesson ends, and a stoppage begun then would run on into the new attempt.
        Match.tutorialDisableBits |= DisableBits.OutOfPlay;
        return restartStep = true;
    }

    private static void MarkShown()
    {
        GameOptions.tutorialShown = true;
        _Global.StoreOptions();
    }

    private static void GrantCard(string entry)
    {
        if (entry.Length > CountryCodeLength
            && Countries.GetDataByCodeName(entry[..CountryCodeLength]) is { } country
            && int.TryParse(entry[(CountryCodeLength + 1)..], CultureInfo.InvariantCulture, out int card)
            && Stickers.Rank(country.index, card, false, false) == 0)
        {
            Stickers.IncrementRank(country.index, card, 1, false);
        }
    }
}
