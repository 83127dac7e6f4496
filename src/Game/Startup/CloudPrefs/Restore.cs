/*
 * Lets the player choose between newer cloud values and the device's own. serviceNewCloudValues
 * notes the changed slots and sets PendingRestoredFromCloud, and OnFrame then calls StartRestore
 * until a quiet moment comes. handleCloudRestore asks, then either has the owners adopt the
 * cloud's texts or keeps the local ones, and EndRestore resets the shared state for both. While
 * the decision is pending nothing saves, and Read gives device texts unless adopting is set.
 */
using System.Collections;

namespace Fieldora;

public sealed partial class CloudPrefs
{
    private const string DetectedTitle = "TXT_[CLOUD RESTORE\u00A0DATA DETECTED]";
    private const string DetectedText = "TXT_[CLOUD RESTORE\u00A0DATA DETECTED DESCR]";
    private const float RestoringSeconds = 1f;

    /// <summary>
    /// Lets Read return the cloud's texts while the pending flag still blocks saving.
    /// </summary>
    private static bool adopting;

    private readonly List<string> pendingRestoreCloudKeys = [];
    private bool restoring;
    /// <summary>
    /// Null while the question is open, false for the left button and true for the right.
    /// </summary>
    private bool? choseRight;

    private static Dlg Box => _Global.GetDlg(Dlg.ID.None);

    private static bool IsQuietMoment =>
        FEManager.CurrentMenu != null
        && FEManager.CurrentSceneName != FEManager.OfferMenuName
        && !FEManager.IsSwitching
        && !_Global.IsAnyDlgActive
        && !Gacha2ChestOpen.Active
        && IsClaimPrizeQuiet(Dialog_ClaimPrize.Instance);

    /// <summary>
    /// A missing or inactive dialog counts as quiet; an active one does so only in these three
    /// states.
    /// </summary>
    private static bool IsClaimPrizeQuiet(Dialog_ClaimPrize? dialog) =>
        dialog == null
        || !dialog.SceneObject.ActiveSelf
        || dialog.state is Dialog_ClaimPrize.State.Hidden or Dialog_ClaimPrize.State.PreTapWatchVideo
            or Dialog_ClaimPrize.State.TapWatchVideo;

    private static void KeepLocalValues()
    {
        // Cleared first, because Save returns early while it is set and Read would not look at the
        // service's texts.
        PendingRestoredFromCloud = false;
        if (backup)
        {
            // Puts the noted texts back and has the owners reload them. Without a backup, the
            // owners write out what they hold in memory instead.
            restoreFromBackup();
        }
        else
        {
            SaveAllOwners();
        }
    }

    private static IEnumerator ReturnToMainMenu()
    {
        FEManager.GotoMenu(FEManager.MainMenuName, false, true);
        while (FEManager.IsSwitching)
        {
            yield return null;
        }
    }

    private void serviceNewCloudValues(IReadOnlyList<string> keys)
    {
        // Every device makes a prize seed of its own at first start, which alone is no progress worth asking about.
        if (keys is not [BestowSlot])
        {
            // Keys already noted are left out: with A waiting, a batch of A and B adds only B.
            pendingRestoreCloudKeys.AddRange([.. keys.Except(pendingRestoreCloudKeys)]);
            PendingRestoredFromCloud = true;
        }
    }

    private void StartRestore()
    {
        // OnFrame calls this each frame, so a busy moment only delays the question.
        if (!restoring && IsQuietMoment)
        {
            restoring = true;
            StartRoutine(handleCloudRestore());
        }
    }

    private IEnumerator handleCloudRestore()
    {
        bool load;
        do
        {
            yield return Ask(Dlg.ID.Cloud_DataDetected, Dlg.Type.Cancel_Load, DetectedTitle, DetectedText);
            // Kept now, because the confirmation below resets choseRight. Cancelling that
            // confirmation repeats the first question, while cancelling the first question means
            // keeping the local values.
            load = choseRight == true;
            yield return load
                ? Ask(Dlg.ID.Cloud_Restore, Dlg.Type.Cancel_Okay, "", "TXT_[CLOUD RESTORE LOAD]")
                : Ask(Dlg.ID.Cloud_KeepLocal, Dlg.Type.Cancel_Okay, "", "TXT_[CLOUD RESTORE KEEP LOCAL]");
        }
        while (choseRight == false);

        if (load)
        {
            yield return LoadCloudValues();
        }
        else
        {
            KeepLocalValues();
        }

        EndRestore();
        if (!load)
        {
            // No menu opens now, which would have given the advice that had to wait for the answer.
            (FEManager.CurrentMenu as GameMenuMain)?.GiveAdvice();
        }
    }

    private IEnumerator Ask(Dlg.ID id, Dlg.Type buttons, string title, string text)
    {
        // Reset before the box is queued, or the previous answer would end the wait at once.
        choseRight = null;
        Box.Enqueue(id, buttons, title, text, () => choseRight = false, null, () => choseRight = true);
        while (choseRight == null)
        {
            yield return null;
        }
    }

    private IEnumerator LoadCloudValues()
    {
        Box.Enqueue(Dlg.ID.Cloud_Restoring, Dlg.Type.Info, "", "TXT_[CLOUD RESTORE RESTORING]", busy: true);
        // The main menu is reached before the owners take in new records, so they are not replaced
        // under another open menu.
        yield return ReturnToMainMenu();
        adopting = true;

        // Further values may arrive during the wait, and would be saved over if they were not read as well.
        bool whole = true;
        while (pendingRestoreCloudKeys.Count > 0)
        {
            // A key that matches no slot is passed over.
            foreach (Slot slot in pendingRestoreCloudKeys.SelectMany(key => Slots.Where(slot => slot.Name == key)))
            {
                // This operator does not short-circuit, so the remaining slots are still read
                // after one has failed.
                whole &= TryAdoptCloudText(slot);
            }

            // Emptied before the wait, so that keys arriving during it bring on another pass.
            pendingRestoreCloudKeys.Clear();
            TeamsStore.RefreshTeamRanks();
            (FEManager.GetMenu(ChallengeManager.MenuName) as GameMenuChallenge)?.NoteOpenModes();
            yield return Wait.Seconds(RestoringSeconds);
        }

        // Both flags go before the owners save, as Save would otherwise return without writing.
        PendingRestoredFromCloud = adopting = false;
        SaveAllOwners();
        yield return ReturnToMainMenu();
        Box.Hide();
        // At least one slot could not be read and went back to the device's text.
        if (!whole)
        {
            Box.Enqueue(Dlg.ID.Cloud_PartlyRestored, Dlg.Type.Okay, "", "TXT_[CLOUD RESTORE PARTLY]");
        }
    }

    private void EndRestore()
    {
        // Must be false before Save and NoteDeviceTexts below: the first would do nothing, and the
        // second would only read the old device texts back.
        PendingRestoredFromCloud = false;
        pendingRestoreCloudKeys.Clear();
        Service.CloudSaveEnabled = true;
        Service.MarkLocalValuesChanged();
        Save();
        RestoredFromCloud = false;
        restoring = false;
        deleteBackup();
        // The chosen records now become the device's own texts, which Read falls back on when
        // cloud values next arrive.
        NoteDeviceTexts();
    }
}
