/*
 * Hands a match to the match scene by leaving a LaunchOpts in GameManager's static launchOpts and
 * only then changing scene.
 */
namespace Fieldora;

public partial class Tournament
{
    public void PlayCurrentMatch()
    {
        if (CurrentMatch() is { } match)
        {
            PlayMatch(match);
        }
        else
        {
            Log.Error("PlayCurrentMatch: Null match");
        }
    }

    public void PlayMatch(Match match)
    {
        Anal.Post(Anal.Event.Tournament_MatchStarted);
        AudioEvents.Post("Music", AudioAction.Stop);
        AudioEvents.Post("Music_WorldCup", AudioAction.Stop);

        var launch = new LaunchOpts { tournament = this, type = type, pitchInd = match.index, match = match, teams = match.teams };
        int userSide = UserTeamIndex(match);
        // Without the user's team the index is -1, and both sides keep the CPU controllers and the
        // one-minute length that LaunchOpts starts with.
        if (userSide >= 0)
        {
            GameOptions options = _Global.Instance.gameOptions;
            launch.SetUserSide(userSide, options);
            launch.gameMinutes = options.MatchLength;
            // The user's own side is not left to the CPU, even if the options say so.
            if (launch.controllerTypes[userSide] == ControllerTypes.CPU)
            {
                launch.controllerTypes[userSide] = ControllerTypes.Human;
            }
        }

        GameManager.launchOpts = launch;
        GameManager.fromFrontend = true;
        Dialog_ClaimPrize.CancelPreTapWatchAndTapWatch();
        FEManager.GotoMenu(FEManager.MatchSceneName, false, false);
    }
}
