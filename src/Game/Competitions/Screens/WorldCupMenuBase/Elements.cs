/*
 * Finds the screen's elements by name, wires its buttons and switches its panels. OnStartMenu has
 * to run FindElements before BindButtons, which checks elTournyCompleted to learn whether the end
 * panel has buttons to bind. Buttons that replace one another go through BindOnceSettled, which
 * drops a tap when StrayClicks rejects it for the time in buttonsSettledAt. ShowButtons and each
 * late update of a transition move that time on through AwaitGlance.
 */
namespace Fieldora;

// Pairs of elements are indexed by the side of the match that they show.
public abstract partial class WorldCupMenuBase
{
    private UIElement elSimDlg = null!;
    private SceneObject simDlgBusyGo = null!;
    private UIElement elUserMatch = null!;
    private UIElement elNonUserMatch = null!;
    private UIElement elShowingResults = null!;
    /// <summary>
    /// Null where the screen has no end panel; OfferNextStep then never counts the tournament as
    /// over.
    /// </summary>
    private UIElement? elTournyCompleted;
    private UIElement currBorder = null!;

    /// <summary>The match panel's heading, which also reports goals and results.</summary>
    private UITextBlock currMatchTxt = null!;

    private UITextBlock currMatchLine2Txt = null!;
    private UITextBlock matchTimeTxt = null!;
    private UITextBlock nextMatchTxt = null!;
    private UITextBlock[] currTeamTxts = [];
    private UITextBlock[] currScoreTxts = [];
    private UITextBlock[] currRankTxts = [];
    private UIImage[] currFlags = [];
    private UIGrid?[] currFormGrids = [];
    private UIGrid[] betGrids = [];
    private XUIButton buttonBack = null!;
    private XUIButton buttonWatch = null!;

    /// <summary>The panels of buttons take each other's place, so until then a click may be meant for the one before.</summary>
    private float buttonsSettledAt;

    protected UIScrollViewer groupScroller { get; private set; } = null!;

    protected XUIButton buttonFastForward { get; private set; } = null!;

    protected T? OptionalPart<T>(string name)
        where T : Component => Helper.FindInChildren<T>(SceneObject, name);

    /// <summary>
    /// Names count from 1 and indexes from 0, so index 0 holds the element whose name ends in 1.
    /// </summary>
    private T[] Pair<T>(string name)
        where T : Component => [Part<T>(name + "1"), Part<T>(name + "2")];

    private void FindElements()
    {
        elSimDlg = Part<UIElement>("SimDialog");
        simDlgBusyGo = elSimDlg.Part<UIElement>("Timeline:DlgBusy").SceneObject;
        elUserMatch = Part<UIElement>("Grid:UserMatch");
        elNonUserMatch = Part<UIElement>("Grid:NonUserMatch");
        elShowingResults = Part<UIElement>("Grid:ShowingResults");
        elTournyCompleted = OptionalPart<UIElement>("PlayMatch_TournamentEnd");
        currBorder = Part<UIElement>("Border:Curr");
        currMatchTxt = Part<UITextBlock>("TextBlock:CurrMatch");
        currMatchLine2Txt = Part<UITextBlock>("TextBlock:CurrMatchLine2");
        matchTimeTxt = Part<UITextBlock>("TextBlock:MatchTime");
        nextMatchTxt = Part<UITextBlock>("TextBlock:NextMatch");
        currTeamTxts = Pair<UITextBlock>("TextBlock:CurrTeam");
        currScoreTxts = Pair<UITextBlock>("TextBlock:CurrScore");
        currRankTxts = Pair<UITextBlock>("TextBlock:CurrRank");
        currFlags = Pair<UIImage>("Image:CurrFlag");
        // These names end in 0 and 1, so Pair would look for the wrong ones, and either grid may
        // be missing.
        currFormGrids = [OptionalPart<UIGrid>("Grid:CurrForm0"), OptionalPart<UIGrid>("Grid:CurrForm1")];
        // Indexes 0 and 1 are the two sides; the winnings follow at 2.
        betGrids = [.. Pair<UIGrid>("Grid:BetTeam"), Part<UIGrid>("Grid:BetWinnings")];
        groupScroller = Part<UIScrollViewer>("ScrollViewer:Groups");
    }

    private void BindButtons()
    {
        BindOnceSettled("Button:Play", OnTapUserMatchPlay);
        BindOnceSettled("Button:MyTeam", OnTapUserMatchMyTeam);
        BindOnceSettled("Button:Sim", OnTapUserNonMatchSim);
        BindOnceSettled("Button:Next", OnTapShowingResultsNext);
        Bind("Button:BetTeam0", OnTapBetTeam0);
        Bind("Button:BetTeam1", OnTapBetTeam1);
        buttonBack = Bind("Button:Back", OnTapBack);
        buttonFastForward = Bind("Button:FastForward", OnTapFastForward);
        buttonWatch = Part<XUIButton>("Button:Watch");
        buttonWatch.SceneObject.SetActive(false);
        if (elTournyCompleted != null)
        {
            BindOnceSettled("Button:TERestart", _ => restartTournament());
            BindOnceSettled("Button:TEExit", _ => AskWhetherToKeepProgress());
        }
    }

    private XUIButton Bind(string name, Action<UIControl> onTap)
    {
        XUIButton button = Part<XUIButton>(name);
        button.SetTapHandler(onTap);
        return button;
    }

    private void BindOnceSettled(string name, Action<UIControl> onTap) => Bind(name, control =>
    {
        // The time is read at the tap, not at binding, so the latest AwaitGlance counts.
        if (!StrayClicks.Ignore(buttonsSettledAt))
        {
            onTap(control);
        }
    });

    /// <summary>
    /// Counts afresh from now, so repeated calls postpone the moment without adding up. During a
    /// transition this makes the wait start from the last update.
    /// </summary>
    private void AwaitGlance() => buttonsSettledAt = Clock.RealTime + StrayClicks.QuietSeconds;

    /// <summary>Shows one of the three button panels, or none.</summary>
    private void ShowButtons(UIElement? panel)
    {
        // At most one panel matches, and null matches none once FindElements has filled the
        // fields. The wait restarts even if the same panel stays.
        elUserMatch.SetVisible(panel == elUserMatch);
        elNonUserMatch.SetVisible(panel == elNonUserMatch);
        elShowingResults.SetVisible(panel == elShowingResults);
        AwaitGlance();
    }

    /// <summary>
    /// The border goes the opposite way to the rest, so a simulation has to end with false to bring
    /// it back.
    /// </summary>
    private void ShowSimDialog(bool visible)
    {
        elSimDlg.SetVisible(visible);
        simDlgBusyGo.SetActive(visible);
        matchTimeTxt.SetVisible(visible);
        currBorder.SetVisible(!visible);
    }

    /// <summary>
    /// Invariant casing gives the same capitals whatever the device's language; Turkish rules, for
    /// one, would turn i into a dotted capital.
    /// </summary>
    private void ShowHeading(string text, Colour colour) => SetTextAndColor(currMatchTxt, text.ToUpperInvariant(), colour);
}
