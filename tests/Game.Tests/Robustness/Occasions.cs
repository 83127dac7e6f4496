/*
 * Brings a game to a final whistle with something at stake, and from there to a settled menu. A
 * test either calls PlayToTheWhistle and then SeeOut on one driver, or starts from a save with
 * Resume; both ways end in Settle, so that the Holdings read afterwards can be compared. The
 * Occasion decides which competition is entered, how far it is played beforehand and when it
 * counts as settled.
 */
using Fieldora.Playtest;
using static Fieldora.Playtest.TournamentJourneys;
using static Fieldora.Tests.Results;
using static Fieldora.Tests.Session;
using Round = Fieldora.Tournament.Round;

namespace Fieldora.Tests;

/// <summary>A match with something at stake.</summary>
public enum Occasion
{
    ChallengeWithDoubler,
    Friendly,
    LastGroupMatch,
    WonFinal,
    LostFinal,
    MidSeason,
    LeagueTitle,
}

/// <summary>The way to each occasion's final whistle, and from there or from a restart to its settled menu.</summary>
internal static class Occasions
{
    private const int DoublerChallenge = 60;
    private const int FinalIndex = 63;

    /// <summary>All that the player has earned, leaving out what the draws decide.</summary>
    public static string Holdings =>
        $"{Coins} coins, {Stars} stars, {ChestTests.CardsHeld} cards, doubler {Currency.HasCoinDoubler}, "
        + $"no adverts {GameOptions.HasPurchased}, ladder {CloudPrefs.ChallengesData}, {GameOptions.Totalmatcheswon} wins, "
        + $"{GameOptions.Totalworldtrophieswon} trophies, rating {GameOptions.WinRating:0.0}, {Standing(GameManager.tournament)}";

    extension(Driver game)
    {
        // The clock is run out twice with play awaited in between, and the score is set only after
        // the first time, so the second whistle confirms it: 0-1 for the lost final, 1-0 for the
        // others. The callback runs with that score in place but the match not yet over.
        public void PlayToTheWhistle(Occasion occasion, Action? justBefore = null)
        {
            game.Start();
            game.KickOff(occasion);
            game.RunOutClock();
            game.WaitForPlay();
            (Stage.User.score, Stage.Cpu.score) = occasion == Occasion.LostFinal ? (0, 1) : (1, 0);
            justBefore?.Invoke();
            game.RunOutClock();
        }

        public void SeeOut(Occasion occasion)
        {
            if (occasion == Occasion.LostFinal)
            {
                // Only the lost final puts the question of how to go on, and it is answered before
                // the match is finished.
                game.SkipFinalScore();
                game.ChooseWayOn(Dlg_Eliminated.Choice.ContinueSim);
            }

            game.FinishMatch();
            game.Settle(occasion, mayPlayAgain: false);
        }

        public void Resume(Occasion occasion, bool mayPlayAgain)
        {
            game.Start();
            // A friendly takes neither branch: it belongs to no competition, so it is settled in
            // the menu where Start ends.
            if (occasion == Occasion.ChallengeWithDoubler)
            {
                game.OpenLadder();
            }
            else if (occasion != Occasion.Friendly)
            {
                game.Enter(occasion);
            }

            game.Settle(occasion, mayPlayAgain);
        }

        private void Start()
        {
            game.StartQuietly();
            foreach (ShopItem offer in ShopManager.Store!.items.Where(item => item.type == ShopItem.Type.Offer))
            {
                OfferManager.ExpireOffer((uint)offer.uid);
            }

            // Every pull of a card gives one copy, so that chests can be counted whatever they draw.
            foreach (Gacha2.Pull pull in ShopManager.Store.gacha2s.SelectMany(chest => chest.Pulls))
            {
                // Only player cards change: an amount of 3 becomes 1, and one of 0 or below
                // becomes -1, so an entry that gave nothing countable is not turned into a card.
                // Other rewards keep their amounts.
                pull.SetEntries([.. pull.Entries.Select(entry =>
                    Gacha2.DecodeReward(entry.reward).Type == Gacha2.Reward.Types.Player
                        ? entry with { amount = entry.amount < 1 ? -1 : 1 }
                        : entry)]);
            }
        }

        private void KickOff(Occasion occasion)
        {
            switch (occasion)
            {
                case Occasion.ChallengeWithDoubler:
                    LadderJourneys.ClimbTo(DoublerChallenge);
                    game.OpenLadder();
                    game.Launch(DoublerChallenge);
                    MakeFeedbackDue();
                    break;
                case Occasion.Friendly:
                    game.LaunchFriendly();
                    MakeFeedbackDue();
                    break;
                default:
                    // The tournament is moved on before its menu is entered, so that the Play
                    // button there launches the match that the occasion is about.
                    AdvanceTournamentTo(occasion);
                    game.Enter(occasion);
                    game.Tap("Button:Play");
                    break;
            }
        }

        private void Enter(Occasion occasion)
        {
            if (occasion is Occasion.MidSeason or Occasion.LeagueTitle)
            {
                game.EnterLeague();
            }
            else
            {
                game.EnterCup();
            }
        }

        private void Settle(Occasion occasion, bool mayPlayAgain)
        {
            if (occasion == Occasion.ChallengeWithDoubler)
            {
                game.WaitForLadder();
            }
            else if (occasion != Occasion.Friendly)
            {
                // The goal differs by occasion: the last group match is settled once the knockout
                // screen is up, mid-season at once, and the finals and the league title when the
                // tournament is over.
                game.RunTournamentUntil(
                    () => occasion switch
                    {
                        Occasion.LastGroupMatch => DayScreen is GameMenuWorldCupKnockout,
                        Occasion.MidSeason => true,
                        _ => IsOver,
                    },
                    ownMatch: () =>
                    {
                        // The user's own match comes up here only if its result was not kept.
                        // Where that is allowed it is lost 0-1 again, the score PlayToTheWhistle
                        // gives the lost final.
                        Assert.True(mayPlayAgain, "The match is to be played again");
                        game.PlayOwnMatch(scored: 0, conceded: 1);
                    });
            }

            game.Step();
        }
    }

    private static void MakeFeedbackDue() => GameOptions.TotalMatchesPlayed = GameOptions.AskFeedbackWinRating;

    private static void AdvanceTournamentTo(Occasion occasion)
    {
        Tournament tournament = occasion is Occasion.MidSeason or Occasion.LeagueTitle
            ? WorldLeague.StartOrContinue(Club)
            : WorldCup.StartOrContinue(Club);
        List<Tournament.Match> own = tournament.MatchesInRound(tournament.round, tournament.userTeam);
        // Mid-season stops at the last match of the first half: with 10 own matches, 10 / 2 - 1
        // picks the fifth. This needs at least two own matches in the round.
        tournament.PlayUpTo(occasion switch
        {
            Occasion.WonFinal or Occasion.LostFinal => FinalIndex,
            Occasion.MidSeason => own[own.Count / 2 - 1].index,
            _ => own[^1].index,
        });
    }

    /// <summary>
    /// Without a tournament, or without figures for the user's team in it, the text is the same
    /// fixed phrase, so both compare as equal.
    /// </summary>
    private static string Standing(Tournament? tournament) =>
        tournament?.CalcRoundStats(Round.None, tournament.userTeam) is { } user
            ? $"{tournament.round} at match {tournament.matchIndex}, {user.pld} played, {user.pts} points, "
                + $"prizes {tournament.completionPrizesAwarded}"
            : "no tournament";
}
