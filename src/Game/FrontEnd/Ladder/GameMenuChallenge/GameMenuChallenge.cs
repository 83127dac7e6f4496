/*
 * Runs the ladder screen from entry to exit. OnStartMenu binds the map and its locks once, and
 * OnActivateMenu recomputes progress on each visit, then redraws trail, locks and scroll position
 * from it. When the transition completes, OnArrived opens a requested panel, gives rewards,
 * celebrates newly opened modes and queues the guide's speeches. Progress and selection are
 * static, so they outlive the screen object, whereas the two unlocked flags belong to it.
 */
namespace Fieldora;

/// <summary>The ladder screen: a path of challenges that winds up a column of pitches.</summary>
public sealed partial class GameMenuChallenge : FEMenu
{
    /// <summary>
    /// The selected icon swings between 1.0 and 1.2 times its size, nearly twice a second.
    /// </summary>
    private const float PulseMeanScale = 1.1f;
    private const float PulseSwing = 0.1f;
    private const float PulseRadiansPerSecond = 12f;

    public XUIButton backBtn = null!;
    public UITextBlock starAmountTxtBl = null!;

    /// <summary>
    /// These hold what was open at the last check, so that CelebrateUnlock can tell a mode that has
    /// just opened from one that was open before.
    /// </summary>
    private bool trophyUnlocked;
    private bool leagueUnlocked;

    /// <summary>The ladder index of the highest challenge that can be played; -1 until the screen has been entered.</summary>
    public static int UnlockedToLevelIncl { get; private set; } = -1;

    public static int CurrentSelectedLevel { get; private set; }

    public static int NextLevel { get; private set; }

    /// <summary>A challenge whose panel opens when the player next arrives here; -1 for none.</summary>
    public static int ShowChallengeHashOnActivate { get; set; } = -1;

    private static uint Stars => Currency.Balance(Currency.Denom.Star);

    public override void OnStartMenu()
    {
        backBtn.SetTapHandler(OnTapBack);
        fbBtn.SetTapHandler(_ => OnTapLogIn());
        // No challenge has index -1, so the next UnlockTo sees a change and posts the score again.
        UnlockedToLevelIncl = -1;
        // BindLocks makes one lock for each pitch that BindMap finds, so the map comes first.
        BindMap();
        BindLocks();
        NoteOpenModes();
    }

    public override void OnActivateMenu()
    {
        starAmountTxtBl.ForceText = Stars.Digits();
        // No redraw is asked for here, because the forced selection below refreshes all icons.
        UpdateFacebookIcons(false);
        // Comes before the trail, locks and scroll limit, which all read UnlockedToLevelIncl.
        UnlockTo(ChallengeManager.CalcHighestUnlockedChallenge());
        NextLevel = ChallengeManager.CalcLowestUncompletedChallenge()?.HashIndex ?? 0;
        // The static selection may already equal NextLevel from an earlier visit; without the
        // force, the icons would then be neither marked nor refreshed.
        SetCurrentSelectedLevel(NextLevel, forceSet: true);
        refreshTrail();
        RefreshLocks();
        setScrollMax();
        // Replaces the gradual scroll that the selection began with a jump.
        scrollToIcon(CurrentSelectedLevel, immed: true);
        scrollViewer.ResetScrollOnEnable = false;

        AudioEvents.Post("Music", AudioAction.FadeOut);
        AudioEvents.Post("Music_WorldCup");
        AudioEvents.Post("Crowd/Loop_Neutral");
    }

    public override void OnTransitionLateUpdate(FEManager.Status status)
    {
        if (status == FEManager.Status.Transitioning_In)
        {
            // On the first visit the map is measured only now.
            setScrollMax();
            scrollToIcon(CurrentSelectedLevel, immed: true);
        }
        else if (status == FEManager.Status.Transition_Complete && IsCurrentMenu)
        {
            OnArrived();
        }
    }

    public override void OnTapBack(UIControl? uiControl)
    {
        Dlg_Challenge.Show(false, null);
        ChallengeManager.ActiveChallenge = null;
        AudioEvents.Post("Music", AudioAction.FadeIn);
        AudioEvents.Post("Music_WorldCup", AudioAction.Stop);
        GotoMenu(GameMenuMatchTypes.SceneName);
    }

    public void OnChallengeTapped(Challenge? chal)
    {
        if (chal == null || _Global.IsAnyDlgActive)
        {
            return;
        }

        if (chal.HashIndex > UnlockedToLevelIncl)
        {
            // Names the challenge just before the tapped one. Hashes run one ahead of indexes in
            // the lock arithmetic, so a tap on index 7 has hash 8 and asks for challenge 7.
            ExplainLock(Dlg.ID.Challenge_Locked, NeedsChallengeTitle, NeedsChallengeText, chal.Hash - 1);
            return;
        }

        setScrollMax();
        SetCurrentSelectedLevel(chal.HashIndex, forceSet: false);
        Dlg_Challenge.Show(true, chal);
    }

    /// <summary>Modes that are open already, as in a saved game just loaded, are not celebrated on the next visit.</summary>
    public void NoteOpenModes() =>
        (trophyUnlocked, leagueUnlocked) = (HasStarsFor(Currency.StarsCost.WorldTrophy), HasStarsFor(Currency.StarsCost.WorldLeague));

    protected override void OnFrame()
    {
        float pulse = PulseMeanScale + PulseSwing * MathF.Cos(PulseRadiansPerSecond * Clock.Time);
        GetIcon(CurrentSelectedLevel)?.SetScale(pulse);
        RefreshSocialButton();
    }

    protected override void OnLateFrame()
    {
        bool covered = Dlg_Challenge.IsVisible || Dlg_ChallengePrizeGiving.IsVisible;
        EnableIfChanged(backBtn, !covered);
        scrollViewer.VerticalScrollBarVisibility =
            covered ? UIScrollViewer.ScrollBarVisibilityType.Disabled : UIScrollViewer.ScrollBarVisibilityType.Hidden;
    }

    /// <summary>
    /// The enum's numeric value is itself the price in stars.
    /// </summary>
    private static bool HasStarsFor(Currency.StarsCost mode) => Stars >= (uint)mode;

    private static void EnableIfChanged(XUIButton button, bool enable)
    {
        // Callers run every frame, so the button is touched only when its state differs.
        if (button.IsHandlerEnabled != enable)
        {
            button.Enable(enable);
        }
    }

    private static void UnlockTo(Challenge? highest)
    {
        // A null result leaves progress as it was, and an unchanged one posts no score.
        if (highest != null && highest.HashIndex != UnlockedToLevelIncl)
        {
            UnlockedToLevelIncl = highest.HashIndex;
            FBManager.PostScore(UnlockedToLevelIncl);
        }
    }

    private static void CelebrateUnlock(Currency.StarsCost mode, string chestName, ref bool unlocked)
    {
        if (HasStarsFor(mode) && !unlocked
            && ShopStore.FindGacha2(chestName, Gacha2.ObtainedFroms.ChallengeMode, Gacha2.Types.Unlock) is { } chest)
        {
            Gacha2ChestOpen.Show(chest, true);
        }

        // Written even when no chest was found, so the celebration is not tried again on each
        // visit. If the balance drops below the price the flag clears, and reaching it again
        // celebrates anew.
        unlocked = HasStarsFor(mode);
    }

    private void OnArrived()
    {
        // Must hold the hash of an existing challenge. It is cleared after use, so the panel opens
        // once per request.
        if (ShowChallengeHashOnActivate > 0)
        {
            OnReturnTo(ChallengeManager.GetChallengeFromHash(ShowChallengeHashOnActivate)!);
            ShowChallengeHashOnActivate = -1;
        }

        ChallengeManager.CheckGiveReward();
        CelebrateUnlock(Currency.StarsCost.WorldTrophy, "Unlock:Trophy", ref trophyUnlocked);
        CelebrateUnlock(Currency.StarsCost.WorldLeague, "Unlock:League", ref leagueUnlocked);
        // Runs after both celebrations, because it reads the flags they have just updated.
        CallTheGuide();
    }

    private void OnReturnTo(Challenge chal)
    {
        SetCurrentSelectedLevel(chal.HashIndex, forceSet: false);
        Dlg_Challenge.Show(true, chal);
    }

    private void CallTheGuide()
    {
        UIElement? play = Dlg_Challenge.Instance?.UIElementForFinger_Play(0);
        Skerrow.Queue(Skerrow.Speeches.new_VictoryRoadIntro, null, GetIcon(0)?.UIElementForFinger, play);
        if (trophyUnlocked)
        {
            Skerrow.Queue(Skerrow.Speeches.cond_WorldTrophyUnlocked, null, null, null);
        }

        if (leagueUnlocked)
        {
            Skerrow.Queue(Skerrow.Speeches.cond_WorldLeagueUnlocked, null, null, null);
        }
    }
}
