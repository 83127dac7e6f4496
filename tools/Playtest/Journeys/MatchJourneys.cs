namespace Fieldora.Playtest;

/// <summary>Getting into a match, and through it.</summary>
public static class MatchJourneys
{
    private const float LongestMatchSeconds = 1200f;
    private const float PromptPatienceSeconds = 0.5f;

    extension(Driver)
    {
        public static bool InMatch => GameManager.ValidInstance() && GameManager.Instance.Enabled;

        public static bool InPlay =>
            Driver.InMatch && GameManager.Instance is { matchState: MatchState.InPlay, inCoroutineExt: false };

        /// <summary>Where a place on the pitch is drawn.</summary>
        public static Vector2 PointOnPitch(Vector3 place) =>
            GameCameraManager.Instance.activeCam.WorldToScreenPoint(place.Y0()).AsVector2();
    }

    /// <summary>Launches the custom club against a country as the friendly screen would, and waits for the walk-on.</summary>
    public static void LaunchFriendly(this Driver game, int opponentIndex = 0, int pitch = 0)
    {
        game.WaitUntil(
            () => FEManager.CurrentSceneName.StartsWith("Menus", StringComparison.Ordinal) && !FEManager.IsSwitching, 60, "a menu");
        if (Dlg_Offer.IsVisible)
        {
            game.CloseOffer();
        }

        game.WaitForMenu(FEManager.CurrentSceneName);
        GameManager.tournament = null;
        GameManager.fromFrontend = true;
        GameManager.launchOpts = new Tournament.LaunchOpts
        {
            type = Tournament.Type.Friendly,
            pitchInd = pitch,
            teams = [Side(Countries.customTeamIndex), Side(opponentIndex)],
        };
        FEManager.GotoMenu(FEManager.MatchSceneName, false, false);
        game.WaitUntil(() => Driver.InMatch && GameManager.Instance.gameHalf == (int)MatchHalf.FirstHalf, what: "the walk-on");

        static Tournament.TournyTeam Side(int index) => new(Countries.GetData(index, Countries.DataList.Normal)!);
    }

    /// <summary>Lets whatever holds the match up run its course.</summary>
    public static void WaitForPlay(this Driver game) => game.WaitUntil(() => Driver.InPlay, 60);

    /// <summary>Lets the match run on, clicks its closing panels away and waits for the menu it leads to.</summary>
    public static void FinishMatch(this Driver game)
    {
        float deadline = Clock.RealTime + LongestMatchSeconds;
        while (!game.TryWaitUntil(() => !GameManager.ValidInstance(), PromptPatienceSeconds))
        {
            if (Clock.RealTime > deadline)
            {
                throw game.Failure($"The match does not end; it stands at {GameManager.Instance.matchState}");
            }

            game.DismissClosingPanel();
        }

        game.WaitUntil(() => FEManager.CurrentMenu != null && !FEManager.IsSwitching, what: "the menu after the match");
    }

    /// <summary>After the final whistle, clicks away what comes before the award panel.</summary>
    public static void WaitForAward(this Driver game)
    {
        for (int prompt = 0; !game.TryWaitUntil(() => Dlg_AwardBase.ActiveInstance != null, PromptPatienceSeconds); prompt++)
        {
            if (prompt > LongestMatchSeconds)
            {
                throw game.Failure("No award panel shows");
            }

            game.DismissClosingPanel();
        }
    }

    private static void DismissClosingPanel(this Driver game)
    {
        Dlg box = _Global.GetDlg(Dlg.ID.None);
        if (box.IsActive)
        {
            game.TapIfShown(box.btnRight.Name);
        }
        else if (Hud.FinalScoreActive || Hud.CongratsWCActive)
        {
            game.TapIfShown("Button:Skip");
        }
        else if (Dlg_CoinAward.IsActive || Dlg_ChallengeAward.IsActive)
        {
            game.TapIfShown("Button:Continue");
        }
    }

    public static void TapIfShown(this Driver game, string name)
    {
        if (Driver.TryFind(name) is { } button)
        {
            game.TapAt(Driver.PointOf(button));
        }
    }
}
