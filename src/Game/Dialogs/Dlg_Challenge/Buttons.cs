/*
 * Wires the panel's buttons and decides what a tap on play leads to. Each action is bound to a
 * normal and a training button, and Bind lets it run only while the panel is fully in its Shown
 * state. OnTapPlay either resumes a match in progress or passes through RemindToPickTeam and
 * PlayOrWarn to Launch. Actions that leave the panel also set ShowChallengeHashOnActivate, which
 * holds the challenge to show again, or -1 for none.
 */
namespace Fieldora;

public sealed partial class Dlg_Challenge
{
    public XUIButton backBtn = null!;
    public XUIButton playBtn = null!;
    public XUIButton myTeamBtn = null!;
    public XUIButton getCardsBtn = null!;
    public XUIButton trainingBackBtn = null!;
    public XUIButton trainingPlayBtn = null!;
    public XUIButton trainingMyTeamBtn = null!;
    public XUIButton trainingGetCardsBtn = null!;

    private static void GotoSquad()
    {
        // Read before GotoMenu, so that the squad menu's exit leads back to the scene being left.
        GameMenuSquad.exitMenuName = FEManager.CurrentSceneName;
        FEMenu.GotoMenu(GameMenuSquad.SceneName);
    }

    private static void Ask(Dlg.ID id, Dlg.Type buttons, string title, string text, Action first, Action second) =>
        _Global.GetDlg(id).Enqueue(id, buttons, title, text, first, second, replaceGroupRoot: true);

    private void BindButtons()
    {
        Bind(backBtn, trainingBackBtn, Close);
        Bind(playBtn, trainingPlayBtn, OnTapPlay);
        Bind(myTeamBtn, trainingMyTeamBtn, () => Visit(GotoSquad, reopen: true));
        Bind(getCardsBtn, trainingGetCardsBtn, () => Visit(GameMenuSquad.GotoCardPacks, reopen: true));
    }

    /// <summary>The second click of a double click finds the panel on its way out, and does nothing.</summary>
    private void Bind(XUIButton normal, XUIButton training, Action action)
    {
        normal.SetTapHandler(OnTap);
        training.SetTapHandler(OnTap);

        void OnTap(UIControl control)
        {
            if (showing == Showing.Shown)
            {
                action();
            }
        }
    }

    private void Close()
    {
        Hide();
        GameMenuChallenge.ShowChallengeHashOnActivate = -1;
    }

    private void Visit(Action gotoScreen, bool reopen)
    {
        gotoScreen();
        Hide();
        // Hide leaves the challenge field set, so its hash can still be read here.
        GameMenuChallenge.ShowChallengeHashOnActivate = reopen ? challenge!.Hash : -1;
    }

    private void OnTapPlay()
    {
        Skerrow.HideFinger(true);
        GameMenuChallenge.ShowChallengeHashOnActivate = -1;
        // With a valid game instance the panel lies over a match already under way, so play only
        // hides it, brings the HUD back and lifts the pause.
        if (GameManager.ValidInstance())
        {
            Hide();
            Globals.hud.ShowStatusHuds(true, false);
            ChallengeManager.Paused = false;
        }
        else if (challenge != null && !RemindToPickTeam(challenge))
        {
            PlayOrWarn(challenge);
        }
    }

    private void PlayOrWarn(Challenge chal)
    {
        // Tested first because a locked button also means a rating that is too low. A required 70
        // against a team of 60 ends here with no way to launch, while a recommended 70 falls to
        // the next branch, which offers CONTINUE.
        if (playBtnLocked)
        {
            // The two handlers belong to MY TEAM and GET CARDS in that order; the x caption gets
            // none.
            Ask(Dlg.ID.Challenge_RequiredRatingNotMet, Dlg.Type.MyTeam_GetCards_Cancel,
                "TXT_Dlg_[REQUIREMENT NOT MET TITLE]", "TXT_Dlg_[REQUIREMENT NOT MET]",
                () => Visit(GotoSquad, reopen: false), () => Visit(GameMenuSquad.GotoCardPacks, reopen: false));
        }
        else if (teamRatingTooLow)
        {
            Ask(Dlg.ID.Challenge_RecommendedRatingNotMet, Dlg.Type.Continue_MyTeam_Cancel,
                "TXT_Dlg_[RATING WARNING TITLE]", "TXT_Dlg_[RATING WARNING]",
                () => Launch(chal), () => Visit(GotoSquad, reopen: false));
        }
        else
        {
            Launch(chal);
        }
    }
}
