/*
 * Lets the user stake coins on a match between other teams. A tap raises the stake through bet and
 * RaiseStake, and ShowStake redraws it; PayStake debits the coins, and SettleBet pays out and
 * clears the bet. Side and amount are static, so the tournament screens share one bet, and the two
 * change together.
 */
namespace Fieldora;

// A stake is only a promise until its match kicks off, and is never saved.
public abstract partial class WorldCupMenuBase
{
    public const int betIncrement = 1;
    public const int betMaximum = 3;

    protected const string NoScore = "-";

    private const int NoSide = -1;
    private const int WinningsGrid = 2;

    public static int BetTeamIndex { get; private set; } = NoSide;

    public static int BetAmount { get; private set; }

    private static bool HasBet => BetTeamIndex != NoSide;

    private static void ClearBet() => (BetTeamIndex, BetAmount) = (NoSide, 0);

    /// <summary>
    /// Leaves the bet standing, because SettleBet still needs its side and amount.
    /// </summary>
    private static void PayStake()
    {
        if (HasBet)
        {
            Currency.Debit(Currency.Denom.Coin, (uint)BetAmount, "WC Sim Bet", save: true);
        }
    }

    private static void OfferCoins()
    {
        const Dlg.ID id = Dlg.ID.Purchase_Sticker_NotEnoughCoins;
        _Global.GetDlg(id).Enqueue(
            id,
            Dlg.Type.Null_Null_NotNow,
            "TXT_Dlg_[NOT ENOUGH COINS]",
            "TXT_Dlg_[NOT ENOUGH COINS DETAIL]",
            GameMenuGacha.Visit,
            static () => Dialog_ClaimPrize.Instance?.WatchVideoForCoins());
    }

    private void OnTapBetTeam0(UIControl control) => bet(0, betIncrement);

    private void OnTapBetTeam1(UIControl control) => bet(1, betIncrement);

    private void bet(int teamIndex, int betIncr)
    {
        // Only an unplayed match without the user's team can be bet on, and not while a result is
        // shown. StrayClicks.Swallow comes last, so it is asked only about a tap that would
        // otherwise count.
        if (tourny.CurrentMatch() is not { played: false } || currMatchUser || showingResult || roundCompleted || betIncr == 0
            || StrayClicks.Swallow())
        {
            XUIButton.nextTapSound = "";
            return;
        }

        if (!RaiseStake(teamIndex, betIncr))
        {
            XUIButton.nextTapSound = "UI/Invalid";
        }

        ShowStake();
    }

    /// <summary>Backing the other side starts the stake afresh.</summary>
    private bool RaiseStake(int side, int increment)
    {
        // A tap on the backed side adds to the stake, so 2 becomes 3 and a further tap is refused
        // at 4; a tap on the other side gives 0 + 1.
        int wanted = (side == BetTeamIndex ? BetAmount : 0) + increment;
        if (wanted <= betMaximum && Currency.CanAfford(Currency.Denom.Coin, (uint)wanted))
        {
            (BetTeamIndex, BetAmount) = (side, wanted);
            return true;
        }

        // With no bet yet the stake wanted is 1, so only a lack of coins can have refused it.
        if (!HasBet)
        {
            OfferCoins();
        }

        return false;
    }

    private void ShowStake()
    {
        hideBetGrids();
        for (int side = 0; side < 2; side++)
        {
            currTeamTxts[side].FontColour = side == BetTeamIndex ? TournamentInk.Gold : TournamentInk.Plain;
            // The backed side's score is blanked, as its bet grid shows the stake.
            UIHelp.SetText(currScoreTxts[side], side == BetTeamIndex ? "" : NoScore);
        }

        if (HasBet)
        {
            showBetGrid(BetTeamIndex, BetAmount.Digits(), UIHelp.TextColour.White);
        }

        UIHelp.SetText(currMatchLine2Txt, _Global.TextMsg(HasBet ? "TXT_[YOU CAN BET 3 COINS]" : "TXT_[TAP ON A TEAM TO BET]"));
    }

    private void SettleBet(Tournament.Match match)
    {
        if (!HasBet)
        {
            return;
        }

        bool won = match.winner == BetTeamIndex;
        Anal.Post(Anal.Event.Coin_Spend, new Dictionary<string, string>
        {
            ["Bet"] = BetAmount.Digits(),
            ["For"] = match.TeamCodeName(BetTeamIndex),
            ["Against"] = match.TeamCodeName(1 - BetTeamIndex),
            ["Win"] = won ? "YES" : "NO",
        });
        if (won)
        {
            // The stake was debited earlier, so it is returned along with the winnings: 3 coins
            // bring 6, or 9 with the doubler.
            int payout = BetAmount + BetAmount * (Currency.HasCoinDoubler ? 2 : 1);
            Currency.Credit(Currency.Denom.Coin, (uint)payout, "WC Sim Win", save: true);
            showBetGrid(WinningsGrid, TournamentInk.Signed(payout), UIHelp.TextColour.White);
            ShowHeading(_Global.TextMsg("TXT_[CORRECT PREDICTION]"), TournamentInk.Gold);
        }
        else
        {
            // Only shown: PayStake takes the coins of a lost bet.
            showBetGrid(WinningsGrid, TournamentInk.Signed(-BetAmount), UIHelp.TextColour.Red);
            ShowHeading(_Global.TextMsg("TXT_[WRONG PREDICTION]"), TournamentInk.Loss);
        }

        // Last, since the steps above read the side and amount.
        ClearBet();
    }

    private void showBetGrid(int index, string amount, UIHelp.TextColour textColr)
    {
        UITextBlock text = betGrids[index].Part<UITextBlock>("TextBlock:BetAmount");
        UIHelp.SetText(text, amount);
        UIHelp.SetTextColour(text, textColr);
        betGrids[index].SetVisible(true);
    }

    private void hideBetGrids() => Array.ForEach(betGrids, grid => grid.SetVisible(false));
}
