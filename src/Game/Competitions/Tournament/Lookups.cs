/*
 * Answers questions about the tournament by searching its lists afresh on each call, so no result
 * here can go stale. Matches lie in play order, and matchIndex points at the current one. A
 * fixture holds only numbers, which FixtureGroup and FixtureTeams turn into a group and its teams.
 */
namespace Fieldora;

public partial class Tournament
{
    public TournyTeam? GetTeam(Countries.CountryData cd) => teams.Find(team => team.countryData == cd);

    public Group? GetGroup(TournyTeam team, Round rnd) => groups.Find(group => group.round == rnd && group.teams.Contains(team));

    /// <summary>
    /// The range check lets matchIndex stand at -1 or at the number of matches, where there is no
    /// current match.
    /// </summary>
    public Match? GetMatch(int index) => index >= 0 && index < matches.Count ? matches[index] : null;

    public Match? CurrentMatch() => GetMatch(matchIndex);

    public Match? NextMatch() => GetMatch(matchIndex + 1);

    /// <summary>
    /// Looks one match ahead at most, and gives null before the first advance.
    /// </summary>
    public Match? NextUnplayedMatch() => CurrentMatch() is { played: true } ? NextMatch() : CurrentMatch();

    /// <summary>The round None stands for every round, and no team for every team.</summary>
    public List<Match> MatchesInRound(Round rnd, TournyTeam? team = null) =>
        matches.FindAll(match => (rnd == Round.None || match.fixture.round == rnd) && (team == null || match.Involves(team)));

    public List<Match> MatchesOnDay(int dayIndex) => matches.FindAll(match => match.fixture.dayIndex == dayIndex);

    public bool IsFirstMatchOnDay(Match checkMatch) => MatchesOnDay(checkMatch.fixture.dayIndex).FirstOrDefault() == checkMatch;

    public bool IsLastMatchOnDay(Match checkMatch) => MatchesOnDay(checkMatch.fixture.dayIndex).LastOrDefault() == checkMatch;

    public bool IsFirstMatchInRound(Match checkMatch, Round rnd) => matches.Find(match => match.fixture.round == rnd) == checkMatch;

    public bool IsLastMatchInRound(Match checkMatch, Round rnd) => matches.FindLast(match => match.fixture.round == rnd) == checkMatch;

    /// <summary>
    /// A round without matches counts as completed, since TrueForAll holds on an empty list.
    /// </summary>
    public bool IsRoundCompleted(Round rnd, TournyTeam? team = null) => MatchesInRound(rnd, team).TrueForAll(match => match.played);

    public bool IsUserMatch(Match match) => match.Involves(userTeam);

    public int UserTeamIndex(Match match) => match.TeamIndex(userTeam);

    public Match.Fixture[]? Fixtures(Group? group, TournyTeam team) =>
        group == null ? null : [.. fixtures.Where(fixture => FixtureGroup(fixture) == group && FixtureTeams(fixture)!.Contains(team))];

    public Group? FixtureGroup(Match.Fixture fixture) => groups.ElementAtOrDefault(fixture.groupIndex);

    /// <summary>
    /// Slots are positions in group.teams, so reordering that list would change who plays; the
    /// first slot becomes side 0.
    /// </summary>
    public TournyTeam[]? FixtureTeams(Match.Fixture fixture) =>
        FixtureGroup(fixture) is { } group ? [group.teams[fixture.groupTeam0Index], group.teams[fixture.groupTeam1Index]] : null;
}
