/*
 * Ties the cup together: its creation, its single saved instance, its menus and its texts. The
 * constructor draws the teams and groups, adds the fixtures and generates the matches from them,
 * in that order, and only then tells the menus. The static methods pass on to Saved, which keeps
 * the current cup and its stored text. Names are worked out from each group's round and index, so
 * they can be rebuilt at any time, as on a change of language.
 */
namespace Fieldora;

/// <summary>The 32-team cup: eight groups of four, then a knockout bracket.</summary>
public sealed partial class WorldCup : Tournament
{
    public const string GroupMenuName = "Menus_WorldCupGroupNew";
    public const string KnockoutMenuName = "Menus_WorldCupKnockoutNew";
    public const int GroupCount = 8;
    public const int GroupSize = 4;

    /// <summary>
    /// Version 3 is the one written, and records from version 1 on are accepted, so ReadRecord has
    /// to keep its cases for the older ones.
    /// </summary>
    private static readonly SavedTournament<WorldCup> Saved = new(
        CloudPrefs.WorldCupSlot, new Ver("WC", 3), oldestVersion: 1,
        () => CloudPrefs.WorldCupData, text => CloudPrefs.WorldCupData = text);

    public WorldCup()
    {
        type = Type.WorldCup;
        DrawEntrants();
        DrawGroups();
        fixtures.AddRange(GroupFixtures());
        round = Round.Group;
        GenerateMatchesForRound(round);
        NameAll();

        // A menu may not exist yet, in which case there is nothing to tell.
        FEManager.GetMenu(GroupMenuName)?.OnNewWorldCup();
        FEManager.GetMenu(KnockoutMenuName)?.OnNewWorldCup();
        // The handler is static and looks up the current cup when it runs, so it does not tie the
        // callback to this instance.
        _Global.RegisterOnChangeLanguageCB(onChangeLanguage);
    }

    public static WorldCup? GetTournament() => Saved.Current;

    public static WorldCup StartOrContinue(int countryTeamIndex) => Saved.StartOrContinue(countryTeamIndex);

    public static WorldCup Restart(bool save) => Saved.Restart(save);

    public static new void Save() => Saved.Save();

    public static void OnNewCloudValues() =>
        Saved.OnNewCloudValues(onScreen: FEManager.CurrentMenu is GameMenuWorldCupGroup or GameMenuWorldCupKnockout);

    /// <summary>
    /// Runs on past the tables: 0 is A, 7 is H, and 8 is I, the first knockout tie. Finisher does
    /// the reverse.
    /// </summary>
    public static char GroupLetter(int groupIndex) => (char)('A' + groupIndex);

    /// <summary>
    /// The range takes in the play-off as well, so the knockout rounds must stay together in the
    /// enum. Any other round is left to the base class.
    /// </summary>
    public override string FrontendLevel(bool fromGame) => round switch
    {
        Round.None or Round.Group => GroupMenuName,
        >= Round.RoundOf16 and <= Round.Final => KnockoutMenuName,
        _ => base.FrontendLevel(fromGame),
    };

    public override string RoundName(Round rnd) => rnd switch
    {
        Round.Group => _Global.TextMsg("TXT_WorldCup_[GROUP STAGE]"),
        Round.RoundOf16 => _Global.TextMsg("TXT_WorldCup_[ROUND OF 16]"),
        Round.QuarterFinals => _Global.TextMsg("TXT_WorldCup_[QUARTER FINALS]"),
        Round.SemiFinals => _Global.TextMsg("TXT_WorldCup_[SEMI FINALS]"),
        Round.ThirdPlace => _Global.TextMsg("TXT_WorldCup_[THIRD PLACE PLAY OFF]"),
        Round.Final => _Global.TextMsg("TXT_WorldCup_[FINAL]"),
        _ => base.RoundName(rnd),
    };

    /// <summary>The last table or tie that a team has a place in.</summary>
    public Group? FurthestGroup(TournyTeam team) => groups.FindLast(group => group.teams.Contains(team));

    /// <summary>0 to 3 for the first four. Beyond those it only grades how far the team came.</summary>
    public int CalcTeamPos(TournyTeam team)
    {
        // A team without a place in any table or tie has no position.
        if (FurthestGroup(team) is not { } furthest)
        {
            return -1;
        }

        // The switch binds tighter than the plus, so the round's offset is added to the place
        // within the group. The final gives 0 and 1, the play-off 2 and 3. A beaten
        // quarter-finalist gets 8 + 1 = 9, as do the other three, and last in a table gets 16 + 3
        // = 19.
        return PositionInGroup(team, furthest) + furthest.round switch
        {
            Round.Group => 16,
            Round.RoundOf16 => 12,
            Round.QuarterFinals => 8,
            Round.SemiFinals => 4,
            Round.ThirdPlace => 2,
            _ => 0,
        };
    }

    private static void onChangeLanguage() => GetTournament()?.NameAll();

    /// <summary>
    /// Needed whenever groups are added or read, since names are not recorded.
    /// </summary>
    private void NameAll()
    {
        name = _Global.TextMsg("TXT_WorldCup_[WORLD TROPHY]");
        foreach (Group group in groups)
        {
            // Ties are numbered through the whole bracket, not within a round: group 8 is bracket
            // 1, and the first quarter-final, group 16, is bracket 9.
            group.name = group.round == Round.Group
                ? _Global.TextMsg("TXT_WorldCup_[GROUP {0}]", GroupLetter(group.index))
                : _Global.TextMsg("TXT_WorldCup_[{0} BRACKET {1}]", RoundName(group.round), group.index - GroupCount + 1);
        }
    }
}
