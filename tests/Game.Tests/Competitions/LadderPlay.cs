using Fieldora.Playtest;
using static Fieldora.Challenge;

namespace Fieldora.Tests;

/// <summary>Quick ways into and out of challenge matches.</summary>
internal static class LadderPlay
{
    /// <summary>
    /// The rung that tests replace with a challenge of their own; it has no chest and the guide says nothing about it.
    /// </summary>
    public const int TestHash = 6;

    /// <summary>Puts a second half with these objectives on the ladder, as yet unplayed. They pay 1, 10 and 100 coins.</summary>
    public static void Author(params (eObjectiveType Kind, int X, int Y)[] objectives)
    {
        ChallengeManager.Instance.challenges[TestHash - 1] = new Challenge
        {
            Hash = TestHash,
            MatchType = eMatchType.ChallengeMatch,
            UserTeamName = "User Team",
            CpuTeamName = "China",
            KickDirection = eInitialKickDirection.Down,
            HalfLengthSecs = 10_000,
            PlayingFrom = ePlayingFrom.HalfTime,
            Objectives = [.. objectives.Select((each, index) => new Objective(each.Kind, each.X, each.Y, (int)Math.Pow(10, index)))],
        };
        for (int bit = 0; bit <= ChallengeManager.FinishedBit; bit++)
        {
            ChallengeManager.SetSavedObjectiveCompleted(TestHash, bit, false);
        }
    }

    extension(Driver game)
    {
        /// <summary>Reaches the ladder with a profile that neither adverts, offers nor questions will interrupt.</summary>
        public void ReachQuietLadder()
        {
            game.StartQuietly();
            GameOptions.HasPurchased = true;
            GameOptions.AskFeedbackWinRating = int.MaxValue;
            game.OpenLadder();
        }

        /// <summary>Starts a challenge whatever its locks say.</summary>
        public void Launch(int hash)
        {
            GameOptions.TotalMatchesPlayed = 0;
            GameManager.launchOpts = ChallengeManager.LaunchOpts = new Tournament.LaunchOpts { challengeHash = hash };
            (GameManager.tournament, GameManager.fromFrontend) = (null, true);
            FEManager.GotoMenu(FEManager.MatchSceneName, false, true);
            game.WaitUntil(Dlg_StartMatch.IsActive, what: $"the start banner of challenge {hash}");
        }

        public void PlayToTheAward()
        {
            game.RunOutClock();
            game.WaitForAward();
            game.WaitUntil(() => Dlg_AwardBase.ActiveInstance!.isInputAllowed);
        }

        public void Score(Player scorer)
        {
            game.WaitForPlay();
            Stage.PutBallInNet(scorer.teamThis.teamOther, scorer);
            game.WaitUntil(() => !Driver.InPlay, 1);
        }
    }
}
