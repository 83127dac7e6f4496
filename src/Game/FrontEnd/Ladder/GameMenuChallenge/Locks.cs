/*
 * Binds and draws the gate at the end of each pitch. BindLocks finds the gates and gives them tap
 * handlers that explain what is missing, and RefreshLocks sets each gate's look from the star
 * balance and saved progress. A gate shows one of three faces: stars missing, last challenge not
 * done, or open. It needs pitchGrids to be filled already.
 */
namespace Fieldora;

// The gates between one pitch and the next.
public sealed partial class GameMenuChallenge
{
    private const string StarLockName = "Button:Locked";
    private const string ChallengeLockName = "Button:Locked_NoStar";
    private const string NeedsChallengeTitle = "TXT_[CHALLENGE LOCKED]";
    private const string NeedsChallengeText = "TXT_Dlg_[UNLOCK CHALLENGE REQUIREMENT]";

    private UIButton[] lockBtns = [];

    /// <summary>
    /// Read at the moment of the tap. With 15 icons a pitch and progress at index 20, this is (20 /
    /// 15 + 1) * 15 = 30.
    /// </summary>
    private int LastHashOfPitchReached => (getChallengePitchIndex(UnlockedToLevelIncl) + 1) * iconsPerPitch;

    private static void ExplainLock(Dlg.ID id, string title, string textKey, int hash) =>
        _Global.GetDlg(id).Enqueue(id, Dlg.Type.Okay, title, _Global.TextMsg(textKey, hash), replaceGroupRoot: true);

    private void BindLocks()
    {
        lockBtns = [.. pitchGrids.Select((_, pitch) => scrollViewer.Part<UIButton>($"Lock:{pitch}"))];

        // Nothing opens the gate behind the last challenge, so it has nothing to explain.
        foreach (UIButton gate in lockBtns.Take(getChallengePitchIndex(ChallengeManager.NumChallenges - 1)))
        {
            gate.Part<XUIButton>(StarLockName).SetTapHandler(_ => ExplainLock(
                Dlg.ID.Challenge_PitchLocked, "TXT_Dlg_[UNLOCK REQUIREMENT TITLE]", "TXT_Dlg_[UNLOCK REQUIREMENT]",
                    LastHashOfPitchReached));
            gate.Part<XUIButton>(ChallengeLockName).SetTapHandler(_ => ExplainLock(
                Dlg.ID.Challenge_Locked, NeedsChallengeTitle, NeedsChallengeText, LastHashOfPitchReached));
        }
    }

    private void RefreshLocks()
    {
        for (int index = 0; index < lockBtns.Length; index++)
        {
            setLockBtnState(index);
        }
    }

    private void setLockBtnState(int index)
    {
        UIButton gate = lockBtns[index];
        UIElement starLock = gate.Part<UIElement>(StarLockName);
        // Gate 0 with 15 icons a pitch has last hash 15, and hash 16 is the first challenge beyond
        // it.
        int lastHash = (index + 1) * iconsPerPitch;
        Challenge? beyond = ChallengeManager.GetChallengeFromHash(lastHash + 1);
        // A gate with nothing beyond it counts as short of stars, so it keeps the star lock, which
        // then carries the coming-soon text.
        bool needsStars = beyond == null || Stars < beyond.StarsRequired;
        bool pitchDone = ChallengeManager.IsSavedAnyObjectiveCompleted(lastHash);
        starLock.SetVisible(needsStars);
        gate.Part<UIElement>(ChallengeLockName).SetVisible(!needsStars && !pitchDone);
        gate.Part<UIElement>("Border:Unlocked").SetVisible(!needsStars && pitchDone);

        UITextBlock price = starLock.Part<UITextBlock>("TextBlock");
        if (beyond != null)
        {
            UIHelp.SetText(price, beyond.StarsRequired.Digits());
        }
        else
        {
            UIHelp.SetTextMgrMsg(price, "TXT_Menu_Challenges_[COMING SOON]");
            UIHelp.SetText(starLock.Part<UITextBlock>("TextBlock:Star"), "");
        }
    }
}
