namespace Fieldora.Playtest;

/// <summary>Entering the cup or the league, and getting through their days by the screens.</summary>
public static class TournamentJourneys
{
    public static Tournament Running => GameManager.tournament!;

    public static WorldCupMenuBase DayScreen => (WorldCupMenuBase)FEManager.CurrentMenu!;

    public static bool IsOver => Driver.Shows("PlayMatch_TournamentEnd");

    public static bool IsUsersTurn => Driver.Shows("Grid:UserMatch");

    public static bool ShowsResult => Driver.Shows("Grid:ShowingResults");

    /// <summary>Tops the stars up to what opens both competitions.</summary>
    public static void GiveStars()
    {
        const uint needed = (uint)Currency.StarsCost.WorldLeague;
        Currency.Credit(Currency.Denom.Star, needed - Math.Min(needed, Currency.Balance(Currency.Denom.Star)), "Playtest", save: true);
    }

    extension(Driver game)
    {
        /// <summary>From the main menu or the match types into the cup, new or saved.</summary>
        public void EnterCup() => game.EnterTournament("Button:WorldTrophy");

        public void EnterLeague() => game.EnterTournament("Button:WorldLeague");

        /// <summary>Back to the match types, keeping or erasing the progress.</summary>
        public void LeaveTournament(bool keep = true)
        {
            game.Tap("Button:Back");
            game.AnswerBox(left: keep);
            game.WaitForMenu(GameMenuMatchTypes.SceneName);
        }

        /// <summary>Clicks a button of the day once the click can be no stray one.</summary>
        public void Order(string button)
        {
            game.Wait(StrayClicks.QuietSeconds);
            game.Tap(button);
        }

        public void Bet(int side, int clicks)
        {
            game.Wait(StrayClicks.QuietSeconds);
            for (int click = 0; click < clicks; click++)
            {
                game.Tap($"Button:BetTeam{side}");
            }
        }

        /// <summary>Watches the match on show being simulated, whoever's it is.</summary>
        public void SimulateMatch()
        {
            if (!IsUsersTurn || Running.userTeam.eliminated)
            {
                game.Order(IsUsersTurn ? "Button:Play" : "Button:Sim");
            }
            else
            {
                DayScreen.OnTapUserMatchSim((UIControl)game.Find("Button:Play"));
            }

            game.WaitUntil(() => !WorldCupMenuBase.SimulateInProgress, 60);
            game.Step(2);
        }

        /// <summary>Fast-forwards, sitting through the advert if there is one.</summary>
        public void SkipToOwnMatch()
        {
            int from = Running.matchIndex;
            game.Tap("Button:FastForward");
            game.HearGuideOut();
            game.WaitUntil(() => Running.matchIndex > from, 60);
            game.Step(2);
        }

        /// <summary>Clicks Next, which may lead to another screen. A user who has been knocked out chooses to simulate on.</summary>
        public void NextMatch()
        {
            game.Order("Button:Next");
            if (_Global.GetDlg(Dlg.ID.None).IsActiveID(Dlg.ID.Tournament_Eliminated))
            {
                game.AnswerBox(left: false);
                game.Order("Button:Next");
            }

            game.WaitForTournamentScreen();
        }

        /// <summary>Plays the user's match in the stadium, with the score fixed and the clock cut short, and comes back.</summary>
        public void PlayOwnMatch(int scored, int conceded, Dlg_Eliminated.Choice ifOut = Dlg_Eliminated.Choice.ContinueSim)
        {
            game.Order("Button:Play");
            game.PlayOutAs(scored, conceded);
            if (Dlg_Eliminated.IsActive)
            {
                game.ChooseWayOn(ifOut);
            }

            game.FinishMatch();
            game.DeclineAnyOffer();
        }

        /// <summary>Cuts both halves of the coming match short and clicks its final score away.</summary>
        public void PlayOutAs(int scored, int conceded)
        {
            game.WaitUntil(() => Driver.InMatch, 60);
            game.RunOutClock();
            game.WaitForPlay();
            (Stage.User.score, Stage.Cpu.score) = (scored, conceded);
            game.RunOutClock();
            game.SkipFinalScore();
        }

        public void ChooseWayOn(Dlg_Eliminated.Choice choice)
        {
            game.Wait(1);
            Dlg_Eliminated panel = Dlg_Eliminated.Instance!;
            XUIButton button = choice switch
            {
                Dlg_Eliminated.Choice.ReplayMatch => panel.replayBtn,
                Dlg_Eliminated.Choice.RestartTournament => panel.restartBtn,
                Dlg_Eliminated.Choice.ExitTournament => panel.exitBtn,
                _ => Driver.Shows(panel.prizeBtn.Name) ? panel.prizeBtn : panel.continueBtn,
            };
            game.Tap(button.GetComponent<UIButton>()!);
            game.AnswerBox(left: true);
        }

        /// <summary>Takes the one step that the screen offers; <paramref name="ownMatch"/> deals with the user's matches.</summary>
        public void StepTournament(Action ownMatch)
        {
            if (ShowsResult)
            {
                game.NextMatch();
            }
            else if (IsUsersTurn && !Running.userTeam.eliminated)
            {
                ownMatch();
            }
            else if (game.CanSkip())
            {
                game.SkipToOwnMatch();
            }
            else
            {
                game.SimulateMatch();
            }
        }

        /// <summary>Steps on, with the live reports hurried and chests clicked away, until a condition holds.</summary>
        public void RunTournamentUntil(Func<bool> reached, Action ownMatch)
        {
            for (int step = 0; ; step++)
            {
                if (Gacha2ChestOpen.Active)
                {
                    game.ClickThroughChest();
                }

                game.WaitForTournamentScreen();
                if (reached())
                {
                    return;
                }

                if (step > 2 * Running.matches.Count)
                {
                    throw game.Failure("The tournament does not get on");
                }

                (DayScreen.simBaseDuration, DayScreen.simGoalDuration) = (0.1f, 0f);
                game.StepTournament(ownMatch);
            }
        }

        /// <summary>Stars and played matches bring on special offers. One that lies under a chest is left for later.</summary>
        public void DeclineAnyOffer()
        {
            game.Step(2);
            if ((Dlg_Offer.IsVisible || FEManager.CurrentMenu is GameMenuOffer) && !Gacha2ChestOpen.Active)
            {
                game.Wait(1);
                game.CloseOffer();
            }
        }

        public void AnswerBox(bool left)
        {
            Dlg box = _Global.GetDlg(Dlg.ID.None);
            game.WaitUntil(() => box.IsActive);
            game.Wait(0.4f);
            game.Tap((left ? box.btnLeft : box.btnRight).GetComponent<UIButton>()!);
            game.WaitUntil(() => !box.IsActive);
        }

        public void SkipFinalScore()
        {
            game.WaitUntil(() => Hud.FinalScoreActive, 60);
            while (!game.TryWaitUntil(() => !Hud.FinalScoreActive, 0.5f))
            {
                game.TapIfShown("Button:Skip");
            }

            game.TryWaitUntil(() => Dlg_Eliminated.IsActive, 1);
        }

        private void EnterTournament(string button)
        {
            GiveStars();
            if (FEManager.CurrentSceneName == FEManager.MainMenuName)
            {
                game.Open("Button:Play", GameMenuMatchTypes.SceneName);
            }

            game.Tap(button);
            game.WaitForTournamentScreen();
        }

        private void WaitForTournamentScreen()
        {
            game.WaitForMenu(FEManager.IsSwitching ? Running.FrontendLevel(false) : FEManager.CurrentSceneName);
            game.DeclineAnyOffer();
            game.Wait(StrayClicks.QuietSeconds);
        }

        private bool CanSkip() => Driver.TryFind("Button:FastForward")?.GetComponent<XUIButton>()!.IsHandlerEnabled == true;
    }
}
