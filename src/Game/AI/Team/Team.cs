namespace Fieldora;

/// <summary>One side of a match: its squad, its ends of the pitch, its score and its tactical state.</summary>
[UpdateOrder(UpdateOrder.Sides)]
public partial class Team : Behaviour
{
    public const int SquadCapacity = 23;
    public const int Unranked = -999;

    private const int OnPitch = TeamLineup.numStarting;
    private const float StartingAggro = 0.5f;

    public int playIndex;
    public Team teamOther = null!;

    /// <summary>The end this side attacks: 0 is the +z end, 1 the -z end.</summary>
    public int endAttack;
    public int endDefend;

    public List<Player> players = new(OnPitch);
    public List<Player> benchedPlayers = new(TeamLineup.maxNumBenched);
    public List<Player> disqualPlayers = new(OnPitch);
    public List<Player> allPlayers = new(SquadCapacity);

    public InputSources inputSource;
    public ControllerTypes controller;
    public InputManager.InputData inputData = new();

    public bool isKickingOff;
    public int score;
    public bool useHomeStrip;
    public int kitIndex;
    public string shortTeamName = "";
    public string teamName = "";
    public string coachName = "";

    /// <summary>How far the ball is along this side's attack: 0 on its own goal line, 1 on the other.</summary>
    public float attackDepth;

    public TeamSetup setup = null!;
    public TeamStats stats = null!;
    public TeamLineup lineup = null!;

    public Player? kickOffPlr;
    public Player? kickOffRcvPlr;

    public float tempo;
    public float aggro;
    public float[] tempoAggroVals = new float[(int)TeamSetup.TA._Max_];

    /// <summary>On a stored team: a match or the club editor changed it, so the store rebuilds it.</summary>
    public bool dirty;
    public int gappyRank = Unranked;
    public int rank = Unranked;
    public int statAttrTotal;

    public int countryIndex => setup.countryData.index;

    /// <summary>+1 when the side attacks towards +z, otherwise -1.</summary>
    public float AttackSign => endAttack == 0 ? 1f : -1f;

    public string DisplayTeamName =>
        setup == null || setup.countryData == null || IsCustomClub ? teamName : setup.countryData.DisplayName;

    public string DisplayShortTeamName =>
        IsCustomClub ? shortTeamName : _Global.TextMsg($"TXT_TeamShortName_[{teamName.ToUpperInvariant()}]");

    private bool IsCustomClub => countryIndex == Countries.customTeamIndex;

    public bool IsUserControlled(bool tapIsYes = false) =>
        controller is ControllerTypes.Human or ControllerTypes.Touch || (tapIsYes && controller == ControllerTypes.Tap);

    public float TempAggroVal(TeamSetup.TA ta, Player plr) =>
        ta == TeamSetup.TA.AH_AreaZOffsScale
            ? tempoAggroVals[(int)ta] * plr.aiTactics.areaZOffsScaleMult
            : tempoAggroVals[(int)ta];

    public Vector3 OwnGoalPos() => new(0f, 0f, (Globals.pitchDatumPost0.Z + Globals.pitchDatumPost1.Z) * 0.5f * AttackSign);

    public Vector3 OtherGoalPos() => teamOther.OwnGoalPos();

    public Vector3 OwnPenaltySpotPos() => new(Globals.pitchDatumPenaltySpot.X, 0f, Globals.pitchDatumPenaltySpot.Z * AttackSign);

    public Vector3 OtherPenaltySpotPos() => teamOther.OwnPenaltySpotPos();

    public void Enable(bool val, bool inclPlayers)
    {
        if (inclPlayers)
        {
            foreach (Player player in players)
            {
                player.SceneObject.SetActive(val);
                player.Enabled = val;
            }
        }

        SceneObject.SetActive(val);
        Enabled = val;
    }

    /// <summary>Hook before a kick-off. Formation slots are fixed at set-up, so there is nothing to arrange.</summary>
    public void SetupFormation()
    {
    }

    /// <summary>Hook for a change of formation. Players keep their slot numbers, so nobody moves.</summary>
    public void RemapPlayersForFormation(TeamSetup.Formations formation)
    {
    }

    public void PreMatchInit()
    {
        disqualPlayers.Clear();
        currTacklers.Clear();
        currFetchers.Clear();
        currBlockers.Clear();
        currPassBlockers.Clear();
        substitutions.Clear();
        ResetSupportGrid();

        passTarget = kickOffPlr = kickOffRcvPlr = offsideTrapPlr = null;
        offsideTrapZ = 0f;
        controlledId = NoPlayer;

        tempo = setup.initialTempo;
        aggro = StartingAggro;
        setup.UpdateTempAggro(tempo, aggro, tempoAggroVals);
        score = 0;
        attackDepth = 0f;

        CopyRecords(StoredTeam, this);
        foreach (Player player in allPlayers)
        {
            player.stats.cards = PlayerStats.Cards.None;
        }

        InitWingMen();
        InterceptPassPlr = null;
        InterceptDeferRunTo = null;
        playerMarkerColor = Colour.White;
        noTargetPointerLerp = true;
        ForceFetchPlr = null;
    }

    /// <summary>Hands the results of a match that ran to its end back to the stored team.</summary>
    public void OnQuitMatch(GameManager.ExitReason reason)
    {
        if (reason != GameManager.ExitReason.MatchFinished)
        {
            return;
        }

        lineup.formationType = setup.formation;
        lineup.starting = [.. Enumerable.Range(0, OnPitch)];
        lineup.benched = [];
        lineup.unavailable = [];

        Team stored = StoredTeam;
        CopyRecords(this, stored);
        stored.dirty = true;
    }

    protected override void OnStart()
    {
        AdoptPlayerMarker();
        suppRowSize = Globals.playingH / nSuppH;
        suppColumnSize = Globals.playingW / nSuppW;
        PreMatchInit();
    }

    protected override void OnDestroy()
    {
        if (playIndex == 1 && activePlayerMarker != null)
        {
            activePlayerMarker.Destroy();
        }

        EmptyWingMenSlots();
    }

    // By index, because the user may give the custom club the code of a national team.
    private Team StoredTeam => TeamsStore.GetTeam(countryIndex)!;

    private static void CopyRecords(Team from, Team to)
    {
        from.lineup.CopyTo(to.lineup);
        from.stats.CopyTo(to.stats);
        for (int i = 0; i < to.allPlayers.Count; i++)
        {
            from.allPlayers[i].stats.CopyTo(to.allPlayers[i].stats);
        }
    }
}
