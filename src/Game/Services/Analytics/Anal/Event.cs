/*
 * Lists the events that Anal.Post accepts. Post writes the member's name into the event and not
 * its number, so Coin_Spend goes out as "Coin_Spend.5", and renaming a member changes what the
 * analytics service receives. Each value is written out, so a new member can go in anywhere
 * without shifting the others, but it needs an unused number, since two names for one number make
 * the resulting text ambiguous.
 */
namespace Fieldora;

public static partial class Anal
{
    /// <summary>The analytics events, numbered by hundreds per area.</summary>
    public enum Event
    {
        Session_Init = 0,
        Session_Location = 1,
        Match_Started = 100,
        Match_Completed = 101,
        Match_Restarted = 102,
        Match_Paused = 103,
        Match_WinRatingAward = 104,
        Tournament_MatchStarted = 200,
        Tournament_MatchCompleted = 201,
        Tournament_SimSkipped = 202,
        Dlg_Shown = 400,
        Dlg_Clicked = 401,
        Application_Focus = 500,
        Application_Pause = 501,
        Application_Quit = 502,
        Sticker_Obtained = 600,
        Sticker_PreObtained = 601,
        Match_Completed_Bonus_Dlg = 700,
        Match_Completed_Bonus_DlgResult = 701,
        Match_Completed_Bonus_Dlg_AdShown = 702,
        Language_Change = 800,
        Currency_Credit = 900,
        Currency_Debit = 901,
        Coin_Spend = 930,
        CoinAward_Show = 940,
        CoinAward_Tap = 941,
        TEST = 1000,
        Facebook_LogIn = 2000,
        Facebook_LogInFail = 2001,
        Facebook_UserProfile = 2002,
        Challenge_HighestCompleted = 2100,
        Challenge_Match_Completed = 2101,
        Challenge_WinRatingIncrease = 2102,
        Gacha2_Purchase = 2200,
        Gacha2_PlayerPull = 2201,
    }
}
