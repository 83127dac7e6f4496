namespace Fieldora;

// The parts that the records of both competitions share. Readers throw FormatException at anything that does not add up.
public partial class Tournament
{
    /// <summary>Writes the fields that follow the version id.</summary>
    internal virtual void WriteRecord(RecordWriter record) => throw new NotSupportedException();

    /// <summary>Replaces this tournament's draw and results by those of a record.</summary>
    internal virtual void ReadRecord(RecordReader record, int version) => throw new NotSupportedException();

    /// <summary>The club's code is the player's to choose, so it is marked where it would read as a nation's.</summary>
    private protected static string RecordedCode(TournyTeam team)
    {
        string code = team.countryData.codeName;
        return team.countryData == Countries.userCountryData && Countries.GetNationByCodeName(code) != null ? code + "*" : code;
    }

    private protected void ClearDraw() => (teams, groups, fixtures, matches) = ([], [], [], []);

    /// <summary>A code that no nation has is the club's, which may have been renamed since.</summary>
    private protected TournyTeam ReadEntrant(RecordReader record)
    {
        Countries.CountryData country = Countries.GetNationByCodeName(record.Text()) ?? Countries.userCountryData;
        record.Require(GetTeam(country) == null, "a team is entered twice");
        return AddTeam(country);
    }

    private protected TournyTeam ReadTeam(RecordReader record) => TeamAt(record, record.Int());

    private protected TournyTeam TeamAt(RecordReader record, int countryIndex) =>
        teams.Find(team => team.countryData.index == countryIndex) ?? throw record.Fault("the team is not entered");

    private protected Group ReadGroup(RecordReader record, Round rnd, int size)
    {
        Group group = AddGroup(rnd, Enumerable.Range(0, size).Select(_ => ReadTeam(record)));
        record.Require(group.teams.Distinct().Count() == size, "a team fills two slots");
        return group;
    }

    private protected void ReadFixtureSlots(RecordReader record, int day, Group group)
    {
        (int home, int away) = (record.Index(group.teams.Count), record.Index(group.teams.Count));
        record.Require(home != away, "a team plays itself");
        fixtures.Add(new Match.Fixture(group.round, day, group.index, home, away));
    }

    private protected void WriteMatches(RecordWriter record)
    {
        foreach (Match match in matches)
        {
            record.Add(fixtures.IndexOf(match.fixture)).Add(match.played);
            for (int side = 0; side < 2; side++)
            {
                record.Add(match.teams[side].countryData.index, match.scores[side], match.points[side]);
            }
        }
    }

    /// <summary>Reads one match for each fixture, and finds the last match and the user's team again.</summary>
    private protected void ReadMatches(RecordReader record, int lastMatchIndex)
    {
        while (matches.Count < fixtures.Count)
        {
            Match match = GenerateMatch(fixtures[record.Index(fixtures.Count)]);
            match.played = record.Flag();
            for (int side = 0; side < 2; side++)
            {
                record.Require(ReadTeam(record) == match.teams[side], "a match differs from its fixture");
                (match.scores[side], match.points[side]) = (record.Int(), record.Int());
            }
        }

        record.Require(matchIndex >= -1 && matchIndex <= matches.Count, "there is no such current match");
        lastMatch = GetMatch(lastMatchIndex);
        userTeam = GetTeam(UserCountry)!;
    }
}
