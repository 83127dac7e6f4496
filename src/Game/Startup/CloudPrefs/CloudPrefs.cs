/*
 * Decides when the slots may be loaded and saved. OnCreate registers them and listens to the cloud
 * service, and the first load starts from LoadComplete or OnFrame, whichever comes first. Until
 * firstLoaded is set, Save does nothing; it also holds back while a cloud decision is pending or
 * SaveTogether is running. OnFrame retries a deferred save, or starts the restore when cloud
 * values await an answer.
 */
using System.Collections;

namespace Fieldora;

/// <summary>Holds the player's saved records, one text to a slot, and decides when they may be saved.</summary>
public sealed partial class CloudPrefs : Behaviour
{
    private static CloudPrefs? instance;
    /// <summary>
    /// True until the first load is started, whereas firstLoaded turns true only when that load has
    /// finished.
    /// </summary>
    private static bool firstLoad = true;
    private static bool firstLoaded;
    private static bool deferSave;
    private static int savesHeld;

    /// <summary>Newer cloud values await the player's decision; until then nothing may save.</summary>
    public static bool PendingRestoredFromCloud { get; private set; }

    /// <summary>The first load found cloud values already merged, so there was nothing to ask.</summary>
    public static bool RestoredFromCloud { get; private set; }

    private static ICloudSave Service => PlatformServices.Cloud;

    public static void CloudInitialize()
    {
        // The device's texts are noted before the service starts, because its automatic load may
        // replace them.
        saveBackup();
        Service.Initialize(cloudSave: true, autoSignIn: true, autoCloudLoad: true);
    }

    public static void Save()
    {
        if (PendingRestoredFromCloud || !firstLoaded || savesHeld > 0)
        {
            return;
        }

        // A save that meets one still running is only remembered. OnFrame calls again each frame,
        // and the flag clears itself once the service is free.
        deferSave = Service.IsSaving;
        if (!deferSave)
        {
            Service.Save();
        }
    }

    /// <summary>Whatever the changes save reaches the disk in one write, so that a kill leaves all of them or none.</summary>
    public static void SaveTogether(Action changes)
    {
        // A count, not a flag, so that calls can nest: the inner one goes from 2 back to 1 and its
        // Save returns, and the outer one reaches 0 and writes once.
        savesHeld++;
        try
        {
            changes();
        }
        finally
        {
            // Released even when the changes throw, or no later save would get through. The Save
            // below is then skipped, as the exception passes on.
            savesHeld--;
        }

        Save();
    }

    /// <summary>Reports the lifetime counters to their leaderboards again.</summary>
    public static void UpdateLeaderboards()
    {
        if (Service.IsSignedIn)
        {
            Report(GameOptions.Totalgoalsscored, GameOptions.leaderboardID_totalgoalsscored);
            Report(GameOptions.Totalmatcheswon, GameOptions.leaderboardID_totalmatcheswon);
            Report(GameOptions.Totalworldtrophieswon, GameOptions.leaderboardID_totalworldtrophieswon);
            Report(Stickers.TotalRank, GameOptions.leaderboardID_totalstickerscollected);
        }
    }

    protected override void OnCreate()
    {
        if (instance != null)
        {
            Destroy();
            return;
        }

        instance = this;
        SceneObject.MakePersistent();
        // The slots are registered before the events are hooked up, so that a handler finds them
        // there.
        foreach (Slot slot in Slots)
        {
            Service.CreateString(slot.Name, "");
        }

        Service.InitializeComplete += serviceInitializeComplete;
        Service.LoadComplete += _ => StartFirstLoad();
        Service.NewCloudValues += serviceNewCloudValues;
        Service.SignedInChanged += _ => UpdateLeaderboards();
        Service.SignInFailed += deleteBackup;
    }

    protected override void OnFrame()
    {
        if (!ShopManager.ValidInstance() || ShopManager.Store == null)
        {
            return;
        }

        StartFirstLoad();
        if (firstLoaded && PendingRestoredFromCloud)
        {
            StartRestore();
        }
        else if (deferSave)
        {
            Save();
        }
    }

    protected override void OnAppQuit()
    {
        // Goes straight to the service, since a deferred save would get no further frame. An
        // undecided restore still forbids it.
        if (!PendingRestoredFromCloud)
        {
            Service.Save();
        }
    }

    private static void Report(int score, string leaderboardID) => GameOptions.ReportLeaderboardScore((ulong)score, leaderboardID);

    private static void serviceInitializeComplete()
    {
        Service.InitializeComplete -= serviceInitializeComplete;
        UpdateLeaderboards();
    }

    private void StartFirstLoad()
    {
        if (firstLoad)
        {
            // Cleared before the routine starts, because both LoadComplete and OnFrame call this
            // method.
            firstLoad = false;
            StartRoutine(onFirstLoad());
        }
    }

    private IEnumerator onFirstLoad()
    {
        // Noted before the waits: values already there are what the owners read during this load,
        // since Read goes to the service until firstLoaded is set. Values arriving during the
        // waits leave this false, so the player is still asked.
        bool mergedBeforehand = PendingRestoredFromCloud;
        while (Countries.NumTeams < 2 || TeamsStore.teamsCount < Countries.GetCount() || ShopManager.Store == null)
        {
            yield return null;
        }

        Stickers.Init(Countries.NumTeams, true);
        Bestow.Init();
        Currency.Init(true);
        do
        {
            yield return null;
        }
        while (!TeamsStore.isInit);

        // From here Save may write, and Read gives the device's texts while a decision is pending.
        firstLoaded = true;
        if (mergedBeforehand && PendingRestoredFromCloud)
        {
            RestoredFromCloud = true;
            PendingRestoredFromCloud = false;
            pendingRestoreCloudKeys.Clear();
        }
    }
}
