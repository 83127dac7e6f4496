namespace Fieldora.Playtest;

/// <summary>Getting on to the ladder, up it, and into its challenges.</summary>
public static class LadderJourneys
{
    /// <summary>Saves and pays the stars of every challenge below this one, as if each had been played.</summary>
    public static void ClimbTo(int hash, int starsEach = Challenge.NumObjectives)
    {
        for (int below = 1; below < hash; below++)
        {
            ChallengeManager.SetSavedObjectiveCompleted(below, ChallengeManager.FinishedBit, true);
            for (int index = 0; index < starsEach; index++)
            {
                ChallengeManager.SetSavedObjectiveCompleted(below, index, true);
            }
        }

        long owed = Enumerable.Range(0,
            ChallengeManager.NumChallenges).Sum(index => ChallengeManager.GetChallenge(index)!.CalcObjectivesCompleted())
            - Currency.Balance(Currency.Denom.Star);
        Currency.Credit(Currency.Denom.Star, (uint)Math.Max(owed, 0), "Playtest", true);
        ChallengeManager.Save();
    }

    extension(Driver game)
    {
        /// <summary>From the main menu to the ladder.</summary>
        public void OpenLadder()
        {
            game.Open("Button:Play", GameMenuMatchTypes.SceneName);
            game.Tap("Button:Ladder");
            game.WaitForLadder();
        }

        /// <summary>Waits for the ladder, and clicks through the chests and speeches that greet the player there.</summary>
        public void WaitForLadder()
        {
            game.WaitUntil(() => MenuJourneys.IsOn(ChallengeManager.MenuName), what: "the ladder");
            game.Step(2);
            while (Gacha2ChestOpen.Active || Gacha2ChestOpen.IsQueued)
            {
                if (!Gacha2ChestOpen.Active)
                {
                    game.HearGuideOut();
                }

                game.ClickThroughChest();
            }

            game.WaitForMenu(ChallengeManager.MenuName);
        }

        /// <summary>Clicks a challenge whose icon is in view, and waits for its panel.</summary>
        public void OpenChallenge(int hash)
        {
            game.Tap($"Chal[{hash - 1}]:{hash}");
            game.WaitUntil(() => Dlg_Challenge.IsVisible, 2);
            game.Wait(0.4f);
            game.WaitForMenu(ChallengeManager.MenuName);
        }

        /// <summary>Clicks the open panel's Play, goes on past any advice, and waits for the match scene.</summary>
        public void PlayOpenChallenge()
        {
            game.Tap("Button:PlayChallenge");
            game.Step(2);
            if (!FEManager.IsSwitching && Skerrow.IsActive && FEManager.CurrentMenu != null)
            {
                game.WaitForMenu(ChallengeManager.MenuName);
                game.Tap("Button:PlayChallenge");
            }

            if (_Global.GetDlg(Dlg.ID.None).IsActiveID(Dlg.ID.Challenge_RecommendedRatingNotMet))
            {
                game.Tap("Button:DlgOverride");
            }

            game.WaitUntil(() => Driver.InMatch, 60, "the challenge to start");
        }

        /// <summary>From start-up or the main menu through the screens into a challenge; those below it count as won.</summary>
        public void StartChallenge(int hash)
        {
            game.ReachMainMenu();
            ClimbTo(hash);
            game.OpenLadder();
            game.OpenChallenge(hash);
            game.PlayOpenChallenge();
        }
    }
}
