/*
 * Runs the panel that follows a match, from showing the result to reporting how it was closed.
 * Showing it writes the result, chooses an offer and calls OnVisible; while it is up, each frame
 * refreshes the buttons. A tap leaves its choice in pendingChosen, and exit moves that to Chosen,
 * calls OnExit and hides the panel. These choices and the pending awards are static, so they are
 * shared by all panels and can be read after one has closed.
 */
namespace Fieldora;

/// <summary>What the panels after a match share: the result, one offer from the shop, and the choice that closes them.</summary>
public abstract partial class Dlg_AwardBase : TimelinePanel
{
    public XUIButton continueBtn = null!;
    public XUIButton? continueBtnCR;
    public XUIButton? retryBtn;
    public UIGrid ContinueGrid = null!;
    public UIGrid? ContinueRetryGrid;
    public UITextBlock[] teamTxtBls = [];
    public UITextBlock[] wonMatchTxtBls = [];

    protected static uint pendingCoinsAward;
    protected static uint pendingStarsAward;

    /// <summary>
    /// Set by a tap, but not visible outside until exit copies it to Chosen.
    /// </summary>
    private static Choice pendingChosen = Choice.None;

    /// <summary>The choice that closed the last panel.</summary>
    public static Choice Chosen { get; private set; } = Choice.None;

    /// <summary>
    /// The coin award is asked first, so it wins if both panels are active.
    /// </summary>
    public static Dlg_AwardBase? ActiveInstance =>
        Dlg_CoinAward.IsActive ? Dlg_CoinAward.Instance : Dlg_ChallengeAward.IsActive ? Dlg_ChallengeAward.Instance : null;

    /// <summary>
    /// False once the timeline has reached its end, even if the content is still active.
    /// </summary>
    public bool isActive => IsContentActive && timelineController.Time < timelineController.endTime;

    /// <summary>
    /// Taps count only while the panel is held, not while its buttons are being switched, and not
    /// while leftover clicks from the match are expected.
    /// </summary>
    public bool isInputAllowed => IsHeld && !btnsEnablingOrDisabling && !StrayClicks.AreExpected;

    /// <summary>The match coins for the score as it stands.</summary>
    protected static Currency.CoinsEarned coinsEarned => (Globals.userTeam.score - Globals.cpuTeam.score) switch
    {
        > 0 => Currency.CoinsEarned.MatchWin,
        < 0 => Currency.CoinsEarned.MatchLoss,
        _ => Currency.CoinsEarned.MatchDraw,
    };

    public static void ResetChosen() => Chosen = Choice.None;

    /// <summary>
    /// Only showing does any work here; hiding goes straight to the base, which is why exit can set
    /// Chosen and then call this without losing it.
    /// </summary>
    public override void show(bool visible)
    {
        if (visible)
        {
            PresentResult();
            enableConfig(Config.Auto);
            UIHelp.SetTextWithCurrency(
                earnBtn.Part<UITextBlock>("TextBlock:Earn"),
                _Global.TextMsg("TXT_CoinReward_[EARN]", (int)Currency.CoinsEarned.WatchAdvert));
            OnVisible();
            ResetChosen();
        }

        base.show(visible);
    }

    /// <summary>
    /// Chosen is set first, so that OnExit can already read it. Clearing pendingChosen keeps this
    /// choice from being reported by the next panel.
    /// </summary>
    public void exit()
    {
        (Chosen, pendingChosen) = (pendingChosen, Choice.None);
        OnExit();
        show(false);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Chosen = pendingChosen = Choice.None;
    }

    protected override void OnStart()
    {
        BindButtons();
        // Starts with the plain Continue button; PresentResult offers a retry later if a challenge
        // allows it.
        OfferRetry(false);
    }

    protected override void OnFrame()
    {
        if (IsContentActive)
        {
            // Repeated each frame because what is on offer can change while the panel is up, such
            // as a video becoming available.
            updateConfig();
            if (!IsHeld)
            {
                // The player may still be clicking the final score away, and has yet to see what he has won.
                StrayClicks.Expect();
            }
        }
    }

    /// <summary>Runs when the panel is asked to show, once the result is known.</summary>
    protected virtual void OnVisible()
    {
    }

    protected virtual void OnExit()
    {
    }

    /// <summary>
    /// With mgrMsg the string is a text key for UIHelp.SetTextMgrMsg; without it, the string is
    /// written as it stands.
    /// </summary>
    private static void setText(UITextBlock[] textBls, string str, bool mgrMsg)
    {
        Action<UITextBlock, string> write = mgrMsg ? UIHelp.SetTextMgrMsg : UIHelp.SetText;
        Array.ForEach(textBls, block => write(block, str));
    }

    private void PresentResult()
    {
        Challenge? challenge = ChallengeManager.ActiveChallenge;
        bool training = challenge is { IsTutorial: true };
        // Without such a challenge the retry button is left as it was. A tutorial never offers
        // one.
        if (challenge is { Hash: not -1 })
        {
            OfferRetry(!training);
        }

        // Training is tested first, so it hides whatever the score says.
        string result = coinsEarned switch
        {
            _ when training => "TXT_TutorialManager_[TRAINING COMPLETE]",
            Currency.CoinsEarned.MatchWin => "TXT_CoinReward_[WIN THE MATCH]",
            Currency.CoinsEarned.MatchLoss => "TXT_CoinReward_[LOSE THE MATCH]",
            _ => "TXT_CoinReward_[DRAW THE MATCH]",
        };
        setText(teamTxtBls, training ? _Global.TextMsg("TXT_TutorialManager_[Good job!]") : Globals.userTeam.DisplayTeamName, false);
        setText(wonMatchTxtBls, result, true);
    }

    private void OfferRetry(bool offer)
    {
        // The plain grid gives way only if there is another to take its place, so a panel without
        // ContinueRetryGrid still has its Continue button.
        ContinueGrid.SetVisible(!offer || ContinueRetryGrid == null);
        ContinueRetryGrid?.SetVisible(offer);
    }
}
