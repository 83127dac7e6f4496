namespace Fieldora;

public sealed partial class CloudPrefs
{
    public const string StickersSlot = "stickersData";
    public const string BestowSlot = "bestowData";
    public const string OptionsSlot = "optionsData";
    public const string WorldCupSlot = "worldCupData";
    public const string CurrencySlot = "currencyData";
    public const string WorldLeagueSlot = "worldLeagueData";
    public const string ChallengesSlot = "challengesData";

    private static readonly Slot[] Slots =
    [
        new(StickersSlot, ReloadStickers, Stickers.OnNewCloudValues, Stickers.Save),
        new(BestowSlot, () => Bestow.Load(), Bestow.OnNewCloudValues, Bestow.Save),
        new(OptionsSlot, _Global.InitOptions, GameOptions.OnNewCloudValues, _Global.StoreOptions),
        new(WorldCupSlot, WorldCup.OnNewCloudValues, WorldCup.OnNewCloudValues, WorldCup.Save),
        new(CurrencySlot, () => Currency.Reset(save: false, load: true), () => Currency.Load(), Currency.Save),
        new(WorldLeagueSlot, WorldLeague.OnNewCloudValues, WorldLeague.OnNewCloudValues, WorldLeague.Save),
        new(ChallengesSlot, ChallengeManager.OnNewCloudValues, ChallengeManager.OnNewCloudValues, ChallengeManager.Save),
    ];

    /// <summary>The device's own texts, which "keep local" puts back once cloud values have replaced them.</summary>
    private static Dictionary<string, string>? backup;

    public static string StickersData { get => Read(StickersSlot); set => Write(StickersSlot, value); }
    public static string BestowData { get => Read(BestowSlot); set => Write(BestowSlot, value); }
    public static string OptionsData { get => Read(OptionsSlot); set => Write(OptionsSlot, value); }
    public static string WorldCupData { get => Read(WorldCupSlot); set => Write(WorldCupSlot, value); }
    public static string CurrencyData { get => Read(CurrencySlot); set => Write(CurrencySlot, value); }
    public static string WorldLeagueData { get => Read(WorldLeagueSlot); set => Write(WorldLeagueSlot, value); }
    public static string ChallengesData { get => Read(ChallengesSlot); set => Write(ChallengesSlot, value); }

    /// <summary>For an owner that cannot read its slot: copies the text to a file before the next save replaces it.</summary>
    public static void KeepDamaged(string slot)
    {
        if (Read(slot) is { Length: > 0 } text)
        {
            DataFiles.KeepDamaged(slot + ".txt", text);
        }
    }

    public static void saveBackup() => backup = Slots.ToDictionary(slot => slot.Name, slot => Read(slot.Name));

    public static void deleteBackup() => backup = null;

    public static void restoreFromBackup()
    {
        if (backup == null)
        {
            return;
        }

        // All slots go back before anything saves, so that a mix of cloud and device records is never written.
        foreach ((string slot, string text) in backup)
        {
            Service.SetString(slot, text);
        }

        deleteBackup();
        Array.ForEach(Slots, slot => slot.ReloadFromBackup());
        SaveAllOwners();
    }

    private static string Read(string slot) => instance != null ? Service.GetString(slot) : "";

    private static void Write(string slot, string text)
    {
        if (instance == null || text == Read(slot))
        {
            return;
        }

        Service.SetString(slot, text);
        if (!PendingRestoredFromCloud)
        {
            backup?[slot] = text;
        }

        Save();
    }

    private static void SaveAllOwners() => Array.ForEach(Slots, slot => slot.Save());

    private static void ReloadStickers()
    {
        Stickers.Reset();
        Stickers.Load();
    }

    /// <summary>A slot's name and what its owner does to read and write it.</summary>
    private sealed record Slot(string Name, Action ReloadFromCloud, Action ReloadFromBackup, Action Save);
}
