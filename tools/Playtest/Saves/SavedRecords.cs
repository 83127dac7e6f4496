namespace Fieldora.Playtest;

/// <summary>The player's records as the running game has understood them.</summary>
internal static class SavedRecords
{
    public static readonly string[] Slots =
    [
        CloudPrefs.StickersSlot, CloudPrefs.BestowSlot, CloudPrefs.OptionsSlot, CloudPrefs.WorldCupSlot,
        CloudPrefs.CurrencySlot, CloudPrefs.WorldLeagueSlot, CloudPrefs.ChallengesSlot,
    ];

    /// <summary>Has every owner write what it holds, so that a record which it failed to load shows as changed.</summary>
    public static Dictionary<string, string> Held()
    {
        Stickers.Save();
        Bestow.Save();
        Currency.Save();
        ChallengeManager.Save();
        _Global.StoreOptions();
        WorldCup.StartOrContinue(Countries.customTeamIndex).SaveNS();
        WorldLeague.StartOrContinue(Countries.customTeamIndex).SaveNS();
        GameManager.tournament = null;
        return Slots.ToDictionary(slot => slot, PlatformServices.Cloud.GetString);
    }

    /// <summary>Waits for the main menu, or an offer in its place, without clicking, which would change the options.</summary>
    public static void AwaitMainMenu(this Driver game) => game.WaitUntil(
        () => FEManager.CurrentSceneName is FEManager.MainMenuName or FEManager.OfferMenuName && !FEManager.IsSwitching,
        what: "the main menu");
}
