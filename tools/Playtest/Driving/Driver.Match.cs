/*
 * Takes the game into a friendly match and back out to a menu. Launching fills the statics that
 * describe the match, switches scene and steps frames until the first half is set. Finishing steps
 * frames until the match's manager is gone, tapping away one closing panel at a time. The static
 * properties tell scripts whether there is a match and whether the ball can be played.
 */
namespace Fieldora.Playtest;

public sealed partial class Driver
{
    private const float LongestMatchSeconds = 1200f;
    private const float PromptPatienceSeconds = 0.5f;

    public static bool InMatch => GameManager.ValidInstance() && GameManager.Instance.Enabled;

    /// <summary>
    /// InMatch comes first, so the manager's state is read only when there is a valid instance.
    /// </summary>
    public static bool InPlay => InMatch && GameManager.Instance is { matchState: MatchState.InPlay, inCoroutineExt: false };

    /// <summary>Where a place on the pitch is drawn.</summary>
    public static Vector2 PointOnPitch(Vector3 place) => GameCameraManager.Instance.activeCam.WorldToScreenPoint(place.Y0()).AsVector2();

    /// <summary>Launches the custom club against a country as the friendly screen would, and waits for the walk-on.</summary>
    public void LaunchFriendly(int opponentIndex = 0, int pitch = 0)
    {
        // Waits out any switch under way, so that the one below starts from a settled menu.
        WaitUntil(() => FEManager.CurrentSceneName.StartsWith("Menus", StringComparison.Ordinal) && !FEManager.IsSwitching, 60, "a menu");
        GameManager.tournament = null;
        GameManager.fromFrontend = true;
        // GotoMenu is given only the scene's name and two flags, so the teams and the pitch have
        // to be in place before it is called.
        GameManager.launchOpts = new Tournament.LaunchOpts
        {
            type = Tournament.Type.Friendly,
            pitchInd = pitch,
            teams = [Side(Countries.customTeamIndex), Side(opponentIndex)],
        };
        FEManager.GotoMenu(FEManager.MatchSceneName, false, false);
        WaitUntil(() => InMatch && GameManager.Instance.gameHalf == (int)MatchHalf.FirstHalf, what: "the walk-on");

        static Tournament.TournyTeam Side(int index) => new(Countries.GetData(index, Countries.DataList.Normal)!);
    }

    /// <summary>Lets whatever holds the match up run its course.</summary>
    public void WaitForPlay() => WaitUntil(() => InPlay, 60);

    /// <summary>Lets the match run on, clicks its closing panels away and waits for the menu it leads to.</summary>
    public void FinishMatch()
    {
        float deadline = Clock.RealTime + LongestMatchSeconds;
        // Checks at every frame for half a second, then looks for a panel once and tries again.
        // Panels that come one after another are cleared on successive passes, and the time limit
        // ends a match that never closes.
        while (!TryWaitUntil(() => !GameManager.ValidInstance(), PromptPatienceSeconds))
        {
            if (Clock.RealTime > deadline)
            {
                throw Failure($"The match does not end; it stands at {GameManager.Instance.matchState}");
            }

            DismissClosingPanel();
        }

        WaitUntil(() => FEManager.CurrentMenu != null && !FEManager.IsSwitching, what: "the menu after the match");
    }

    /// <summary>
    /// Taps at most one button per call, and the general dialog goes first when it is active along
    /// with another panel.
    /// </summary>
    private void DismissClosingPanel()
    {
        Dlg box = _Global.GetDlg(Dlg.ID.None);
        if (box.IsActive)
        {
            TapIfShown(box.btnRight.Name);
        }
        else if (Hud.FinalScoreActive || Hud.CongratsWCActive)
        {
            TapIfShown("Button:Skip");
        }
        else if (Dlg_CoinAward.IsActive || Dlg_ChallengeAward.IsActive)
        {
            TapIfShown("Button:Continue");
        }
    }

    private void TapIfShown(string name)
    {
        // Looks once and does nothing if the button is not shown; Find would wait for it and
        // throw. The next pass of FinishMatch tries again.
        if (TryFind(name) is { } button)
        {
            TapAt(PointOf(button));
        }
    }
}
