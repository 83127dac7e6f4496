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

    /// <summary>The device's own texts, for putting back once cloud values have replaced them.</summary>
    private static readonly Dictionary<string, string> deviceTexts = [];

    /// <summary>The slots whose owners have found their texts damaged.</summary>
    private static readonly HashSet<string> unreadable = [];

    /// <summary>Whether "keep local" may put <see cref="deviceTexts"/> back.</summary>
    private static bool backup;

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
            unreadable.Add(slot);
            DataFiles.KeepDamaged(slot + ".txt", text);
        }
    }

    public static void saveBackup()
    {
        NoteDeviceTexts();
        backup = true;
    }

    public static void deleteBackup() => backup = false;

    public static void restoreFromBackup()
    {
        if (!backup)
        {
            return;
        }

        // All slots go back before anything saves, so that a mix of cloud and device records is never written.
        foreach ((string slot, string text) in deviceTexts)
        {
            Service.SetString(slot, text);
        }

        deleteBackup();
        Array.ForEach(Slots, slot => slot.ReloadFromBackup());
        SaveAllOwners();
    }

    /// <summary>Until the player has chosen the cloud's values, the device's own stay in force.</summary>
    private static string Read(string slot) =>
        instance == null ? ""
        : firstLoaded && PendingRestoredFromCloud && !adopting ? deviceTexts.GetValueOrDefault(slot, "")
        : Service.GetString(slot);

    private static void Write(string slot, string text)
    {
        if (instance == null || text == Read(slot))
        {
            return;
        }

        Service.SetString(slot, text);
        if (!PendingRestoredFromCloud)
        {
            deviceTexts[slot] = text;
        }

        Save();
    }

    private static void NoteDeviceTexts() => Array.ForEach(Slots, slot => deviceTexts[slot.Name] = Read(slot.Name));

    /// <summary>Has the owner read the cloud's text; false when it could not, and has gone back to the device's.</summary>
    private static bool TryAdoptCloudText(Slot slot)
    {
        unreadable.Remove(slot.Name);
        slot.ReloadFromCloud();
        if (!unreadable.Contains(slot.Name))
        {
            return true;
        }

        Service.SetString(slot.Name, deviceTexts.GetValueOrDefault(slot.Name, ""));
        slot.ReloadFromCloud();
        return false;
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
