/*
 * Fills in the names and flags of both teams, then lets the base class show the banner. Present
 * adds the starting score for a challenge that does not begin at the start of the match.
 */
namespace Fieldora;

/// <summary>The banner with the two teams that is shown before kick-off.</summary>
public sealed class Dlg_StartMatch : SkippablePanel<Dlg_StartMatch>
{
    public UITextBlock team1TxtBl = null!;
    public UITextBlock team2TxtBl = null!;
    public UIImage team1Flag = null!;
    public UIImage team2Flag = null!;

    public static void Show(bool visible) => instance?.show(visible);

    public override void show(bool visible)
    {
        if (visible)
        {
            // The team whose endDefend is 1 goes first when that is team 0's value: 1 there puts
            // team 1 in the first slot, anything else team 0.
            int first = Globals.teams[0].endDefend == 1 ? 1 : 0;
            Present(Globals.teams[first], team1TxtBl, team1Flag);
            Present(Globals.teams[1 - first], team2TxtBl, team2Flag);
        }

        base.show(visible);
    }

    private static void Present(Team team, UITextBlock name, UIImage flag)
    {
        flag.AtlasSprite = Countries.GetData(team.countryIndex).FlagName;
        string caption = team.DisplayTeamName;
        // The pattern also fails when there is no active challenge, so the name then stands alone.
        if (GameManager.Instance.IsChallenge
            && ChallengeManager.ActiveChallenge is { PlayingFrom: not Challenge.ePlayingFrom.MatchStart } challenge)
        {
            int score = team == Globals.userTeam ? challenge.UserStartScore : challenge.CpuStartScore;
            caption += "  " + score.Digits();
        }

        name.ForceText = caption;
    }
}
