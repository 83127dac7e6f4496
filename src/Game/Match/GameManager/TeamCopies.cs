/*
 * Fields the two match sides as copies of the teams held in TeamsStore. SetupGame waits for the
 * store, resets the clock and the shared arrays through BeginSetUp, fields side 0 and then side 1,
 * sets up their players, and only then enables the teams and shows the HUD. The order matters:
 * FieldTeam writes into arrays that BeginSetUp has just made, and side 1 is linked to a side 0
 * that must already exist. The copies are inactive from the moment they are made, and DestroyTeams
 * disposes of them while the stored teams stay.
 */
using System.Collections;
using System.Globalization;

namespace Fieldora;

// Choosing the two sides and copying them out of the team store.
public sealed partial class GameManager
{
    private const float DefaultHalfLength = 45;
    private const float StartingAggro = 0.5f;

    public static InputSources RemapInputSource(GameOptions.ControllerType optionsType) =>
        optionsType == GameOptions.ControllerType.Controller ? InputSources.Controller : InputSources.FloatingVirtualStick;

    public static ControllerTypes RemapOptionsPlayerType(GameOptions.PlayerType plrType)
    {
        switch (plrType)
        {
            case GameOptions.PlayerType.Human:
                return ControllerTypes.Human;
            case GameOptions.PlayerType.Tap:
                return ControllerTypes.Tap;
            case GameOptions.PlayerType.CPU:
                return ControllerTypes.CPU;
            case GameOptions.PlayerType.Touch:
                return ControllerTypes.Touch;
            // An unmapped type is logged and treated as External, so the caller still gets a
            // usable value instead of an exception.
            default:
                Log.Error($"RemapPlayerType: Unhandled type {plrType}");
                return ControllerTypes.External;
        }
    }

    public IEnumerator SetupGame()
    {
        yield return WaitWhile(() => !TeamsStore.isInit);
        // float.MaxValue makes the half practically endless, and it overrides a challenge's own
        // length too.
        float halfLength = debug_longHalf ? float.MaxValue : ChosenHalfLength();
        BeginSetUp(halfLength);
        // Has to be 0 or 1, because firstEnd ^ side then gives the sides opposite ends: 1 gives
        // end 1 to side 0 and end 0 to side 1. Without launch options the end is random.
        int firstEnd = launchOpts?.type == Tournament.Type.Friendly ? 0 : Rng.Range(0, 2);
        for (int side = 0; side < 2; side++)
        {
            Countries.CountryData country = CountryFor(side);
            // A null team is taken to mean that the store has not got it ready yet; the
            // null-forgiving read below relies on this wait.
            yield return WaitWhile(() => TeamsStore.GetTeam(country.codeName) == null);
            Team stored = TeamsStore.GetTeam(country.codeName)!;
            FieldTeam(stored, side, firstEnd ^ side, isUser: stored.countryIndex == GameOptions.teamIndex);
        }

        yield return SetupTeamPlayers();
        postMatchStarted(halfLength);
        yield return WaitForUpdates(1);
        EnableTeams();
        yield return WaitForUpdates(1);
        ShowMatchHud();
        yield return null;
    }

    /// <summary>
    /// Without launch options the user's choice becomes side 0 and the next country side 1,
    /// wrapping at the end: with 32 teams and index 31, side 1 gets index 0.
    /// </summary>
    private static Countries.CountryData CountryFor(int side) =>
        launchOpts?.teams[side].countryData
        ?? Countries.GetData((GameOptions.teamIndex + side) % TeamsStore.teamsCount, Countries.DataList.Normal)!;

    private static void FieldTeam(Team stored, int side, int endAttack, bool isUser)
    {
        SceneObject copy = stored.SceneObject.Instantiate(stored.Transform.Parent);
        copy.Name = "Team" + side;
        copy.SetActive(false);

        Team team = copy.GetComponent<Team>()!;
        team.setup.countryData = stored.setup.countryData;
        team.playIndex = side;
        team.endAttack = endAttack;
        team.endDefend = endAttack ^ 1;
        team.tempo = team.setup.initialTempo;
        team.aggro = StartingAggro;
        copy.GetComponent<TeamUpdateBase>()!.Enabled = true;
        team.stats = copy.GetComponent<TeamStats>()!;
        team.stats.Enabled = true;
        team.lineup = copy.GetComponent<TeamLineup>()!;
        team.lineup.Enabled = true;

        Globals.teams[side] = team;
        Globals.teamGos[side] = copy;
        (isUser ? ref Globals.userTeam : ref Globals.cpuTeam) = team;
        // The sides can refer to each other only once both exist, so FieldTeam has to be called
        // for side 0 before side 1.
        if (side == 1)
        {
            team.teamOther = Globals.teams[0];
            Globals.teams[0].teamOther = team;
        }
    }

    private static void EnableTeams() => ForEachTeam(static team => team.Enable(true, true));

    private static void DestroyTeams()
    {
        ForEachTeam(static team => team.SceneObject.Destroy());
        // Empties the slots but keeps the array's length, so ForEachTeam finds nulls and skips
        // them.
        Array.Clear(Globals.teams);
    }

    /// <summary>
    /// Gives seconds: a challenge's own length first, otherwise the number in the option's name, so
    /// "s30" gives 30. A name without a number after its first letter gives DefaultHalfLength.
    /// </summary>
    private float ChosenHalfLength()
    {
        if (IsChallenge)
        {
            return ChallengeManager.ActiveChallenge!.HalfLengthSecs;
        }

        // The option's values are named after their length: "s30", "s45" and so on.
        return int.TryParse(GameOptions.gameTime.ToString().AsSpan(1), CultureInfo.InvariantCulture, out int seconds)
            ? seconds
            : DefaultHalfLength;
    }

    private void BeginSetUp(float halfLength)
    {
        gameTime = gameTimeTotal = 0;
        gameTimeEnd = halfLength;
        gameTimeEnabled = true;
        gameHalf = (int)MatchHalf.None;
        CameraRig.style = GameCameraManager.CameraStyle.Style0;
        Globals.radar.ResetColours();
        Globals.teams = new Team[2];
        Globals.teamGos = new SceneObject[2];
        ShowHud(false);
    }

    private void ShowMatchHud()
    {
        ShowHud(true);
        Hud.ShowStick(false);
        Hud.ShowButton(false);
    }
}
