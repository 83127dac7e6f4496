/*
 * Builds a well-used save out of a new profile by setting progress directly instead of playing
 * matches. BecomeVeteran is the entry point and works through ladder, coins, cards, cup, league
 * and options, with CollectCards filling the squad. Its random choices come from the generator
 * passed in, so the caller's seed decides them.
 */
namespace Fieldora.Playtest;

/// <summary>Turns a new profile into one that has been played for weeks, with something in every record.</summary>
public static class Veteran
{
    private const int EarliestChallenge = 20;
    private const int MostCoins = 20000;
    private const int MostCopies = 60;
    private const int SpareCards = 80;
    private const int MatchesPerChallenge = 2;

    /// <summary>
    /// Matches left unplayed in a tournament. Three of the six entries are 1, which weights the
    /// pick towards stopping just before the last match.
    /// </summary>
    private static readonly int[] MatchesLeft = [1, 1, 1, 4, 8, 18];

    /// <summary>Starts from the logo, and ends on the main menu with everything saved. Both tournaments are near their end.</summary>
    public static void BecomeVeteran(this Driver game, Rand.RandomFastClass whim)
    {
        game.ReachMainMenu();
        int challenge = whim.RandomInt(EarliestChallenge, ChallengeManager.NumChallenges + 1);
        LadderJourneys.ClimbTo(challenge);
        Currency.Credit(Currency.Denom.Coin, (uint)whim.RandomInt(MostCoins), "Playtest", save: true);
        CollectCards(whim);
        WorldCup cup = WorldCup.StartOrContinue(Countries.customTeamIndex);
        cup.PlayUpTo(cup.fixtures.Count + WorldCup.TieCount - whim.OneOf(MatchesLeft));
        WorldLeague league = WorldLeague.StartOrContinue(Countries.customTeamIndex);
        league.PlayUpTo(league.fixtures.Count - whim.OneOf(MatchesLeft));
        // The tournament journeys read this as the running tournament, so it is cleared once both
        // are advanced.
        GameManager.tournament = null;

        GameOptions.TotalMatchesPlayed = challenge * MatchesPerChallenge;
        _Global.Instance.gameOptions.gameTime = GameOptions.GameTime.s30;
        _Global.StoreOptions();
    }

    private static void CollectCards(Rand.RandomFastClass whim)
    {
        List<int> fielded = [];
        for (int slot = 0; slot < Stickers.NumPlayerStickers; slot++)
        {
            // Cards already fielded are left out, so no card fills two slots.
            int[] free = [.. SquadJourneys.CardsFor(slot).Except(fielded)];
            fielded.Add(free[whim.RandomInt(free.Length)]);
            SquadJourneys.Field(fielded[slot], slot);
        }

        for (int spare = 0; spare < SpareCards; spare++)
        {
            SquadJourneys.GiveCard(whim.RandomInt(ShopManager.Store!.NumCollectablePlayers), whim.RandomInt(1, MostCopies));
        }

        TeamsStore.RefreshTeamRanks();
    }
}
