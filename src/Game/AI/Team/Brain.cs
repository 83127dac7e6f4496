/*
 * Runs one update of a side: it works out the attack depth, lets each player choose, then corrects
 * the deferred choices. GMUpdate drives this in a fixed order, capping tacklers, fetchers and
 * blockers before it settles who covers which opponent. The working lists are refilled from the
 * players' deferred actions. StandDown moves a player to his next best choice and takes him off
 * the list in one step, so that the two agree.
 */
namespace Fieldora;

// The side's per-frame brain: every player chooses, then the side corrects the choices as a whole.
public partial class Team
{
    private const int SupportRowsPerRefresh = 3;

    /// <summary>Marks an evaluator whose action the side replaced.</summary>
    private const float ReassignedScore = -777f;

    private static readonly Comparison<Player> ByLowestDeferredScore = (a, b) => DeferredScore(a).CompareTo(DeferredScore(b));

    public List<Player> currTacklers = new(OnPitch);
    public List<Player> currFetchers = new(OnPitch);
    public List<Player> currBlockers = new(OnPitch);
    public List<Player> currPassBlockers = new(OnPitch);
    public float slideTackleCooldown;

    private readonly List<Player> guards = new(OnPitch);
    /// <summary>
    /// Borrowed by CapPlayersInAction, ForceFetcher and ResolveSharedTargets, each of which clears
    /// it first. None of them may be called while another is still looping over it.
    /// </summary>
    private readonly List<Player> scratchPlayers = new(OnPitch);

    public Player? ForceFetchPlr { get; set; }

    public void GMUpdate(float dt)
    {
        // Comes before the players' own updates so that they choose with this update's attack
        // depth.
        UpdateTacticalState(dt);
        for (int i = 0; i < players.Count; i++)
        {
            players[i].GMUpdate();
        }

        AIHelp.GetTacklingPlayers(this, currTacklers, deferred: true);
        CapPlayersInAction(currTacklers, setup.maxTacklers, setup.minTackleTime);
        ReviewFetchers();
        ReviewBlockers();

        UpdateSubstitutions();
        UpdateWingMen();

        // The pass blockers are collected again here, after the cap, so that nobody who was stood
        // down still claims an opponent.
        ResolveSharedTargets(typeof(BlockPassAIA), currPassBlockers, "BlockPass.cap");
        ResolveSharedTargets(typeof(GuardAIA), guards, "Guard.cap:");
    }

    public void RefreshTactics()
    {
        foreach (Player player in players)
        {
            // Forced because Area would otherwise hand back rectangles already laid out for this
            // depth in the same update.
            player.aiTactics.Area(attackDepth, force: true);
        }
    }

    /// <summary>Stands the lowest scorers down until the cap is met, sparing those who have only just begun.</summary>
    public void CapPlayersInAction(List<Player> actionPlrs, int maxInAction, float minTimeInAction)
    {
        // With four in action, a cap of two and eligible scores of 5, 1 and 3, the players on 1
        // and 3 stand down. If only one is eligible, three stay in action, so the cap can be
        // exceeded for a while.
        int surplus = actionPlrs.Count - maxInAction;
        if (surplus <= 0)
        {
            return;
        }

        List<Player> eligible = scratchPlayers;
        eligible.Clear();
        foreach (Player player in actionPlrs)
        {
            if (player.aiCtrl.IsDeciding && player.aiCtrl.timeInAIA >= minTimeInAction)
            {
                eligible.Add(player);
            }
        }

        eligible.Sort(ByLowestDeferredScore);
        for (int i = 0; i < Math.Min(surplus, eligible.Count); i++)
        {
            StandDown(eligible[i], actionPlrs);
        }
    }

    private static float DeferredScore(Player player) => player.aiCtrl.deferredAIA?.score ?? AIAction.NotApplicable;

    private static void StandDown(Player player, List<Player> actionPlrs)
    {
        player.aiCtrl.SetDeferredAsNextBestChoice();
        actionPlrs.Remove(player);
    }

    private void UpdateTacticalState(float dt)
    {
        GameManager match = GameManager.Instance;
        if (match.inCoroutineExt && match.matchState == MatchState.InPlay)
        {
            Log.Error("In MatchState.InPlay but GameManager still in CoRoutine!!!");
        }

        // While the formation screen is up, this step leaves the depth and the tempo values as
        // they stand.
        if (!GameMenuPauseFormation.IsVisible())
        {
            // Maps a pitch z of -1 to 1 onto 0 to 1. At z 0.5 a side whose endDefend is not 0 gets
            // a depth of 0.75 and the other side 0.25.
            float towardsPositiveZ = (Globals.WorldToPitch(Globals.ball.Position).Z + 1f) * 0.5f;
            attackDepth = endDefend != 0 ? towardsPositiveZ : 1f - towardsPositiveZ;
            setup.UpdateTempAggro(tempo, aggro, tempoAggroVals);
        }

        CalcOffsideTrap();
        // A side whose endAttack is 1 refreshes on odd updates and one with 0 on even ones, so the
        // two never do this work in the same update.
        if (endAttack == (GameManager.Instance.UpdateCount & 1))
        {
            UpdateSupportPositions(suppRow, SupportRowsPerRefresh);
            suppRow += SupportRowsPerRefresh;
        }

        slideTackleCooldown -= dt;
        AITactics.UpdateTeamOverrides(this);
    }

    private void ReviewFetchers()
    {
        if (this == Globals.cpuTeam)
        {
            // Asked even while nobody may chase, or a user who keeps passing would never build up possession.
            int cap = InputManager.Instance.CalcMaxCpuFetchers();
            CollectAndCap(typeof(FetchBallAIA), currFetchers, InputManager.NoCPUFetchDTimer > 0f ? 0 : cap, 0f);
            foreach (Player fetcher in currFetchers)
            {
                fetcher.tackleIndicator?.CheckShow(TackleIndicator.TacklyStateCheck.CheckShow_Fetch);
            }
        }
        else
        {
            // A cap of 0 waives the minimum time too, so that even a player who has just begun can
            // be stood down.
            CollectAndCap(typeof(FetchBallAIA), currFetchers, setup.maxFetchers, setup.maxFetchers > 0 ? setup.minFetchTime : 0f);
            GameManager match = GameManager.Instance;
            if (setup.maxFetchers >= 1 && match.matchState == MatchState.InPlay && currFetchers.Count == 0
                && Globals.ball.unattachedInPlayTimer >= match.userFetchUnattachedBallDelay)
            {
                ForceFetcher();
            }
        }

        // ForceFetcher puts its man at index 0, so he is the one picked here.
        ForceFetchPlr = currFetchers.Count > 0 ? currFetchers[0] : null;
    }

    private void ForceFetcher()
    {
        List<Player> busy = scratchPlayers;
        busy.Clear();
        foreach (Player player in players)
        {
            bool boosting = player.aiCtrl.currPA is not IdlePA && InputManager.TapBoostsGetForPlr(player) != null;
            if (player == players[0] || player.id == humanPlrId || boosting)
            {
                busy.Add(player);
            }
        }

        Player? fetcher = NearestPlayerTo(Globals.ball.Position, out _, busy);
        if (fetcher == null)
        {
            return;
        }

        AIPlayerController ai = fetcher.aiCtrl;
        AIAction fetch = ai.SetDeferredAIA(ai.fetchBallAIA.Calc());
        if (fetch.plrAction is not IdlePA)
        {
            // Set as current as well as deferred, so that the chase is already his action in this
            // update.
            ai.currAIA = fetch;
            ai.deferredPA = ai.currPA = fetch.plrAction;
            currFetchers.Insert(0, fetcher);
        }
    }

    private void ReviewBlockers()
    {
        // A user's side gets one extra, so 2 becomes 3, but 0 stays 0 and keeps blocking switched
        // off.
        int maxBlockers = setup.maxBlockers + (IsUserControlled() && setup.maxBlockers != 0 ? 1 : 0);
        CollectAndCap(typeof(BlockAIA), currBlockers, maxBlockers, maxBlockers > 0 ? setup.minBlockTime : 0f);
        CollectAndCap(typeof(BlockPassAIA), currPassBlockers, setup.maxPassBlockers, setup.minPassBlockTime);
    }

    private void CollectAndCap(Type evaluator, List<Player> list, int cap, float minTime)
    {
        AIHelp.GetPlayersInAction(this, evaluator, list, sort: true, deferred: true);
        CapPlayersInAction(list, cap, minTime);
    }

    /// <summary>Makes sure no two players cover the same opponent: the later one falls back on his next target.</summary>
    private void ResolveSharedTargets(Type evaluator, List<Player> list, string label)
    {
        AIHelp.GetPlayersInAction(this, evaluator, list, sort: true, deferred: true);
        // Works through a copy because the list shrinks as players stand down. If A has targets X
        // and Y, B has X and Z, and C has only X, then A keeps X, B moves on to Z and C stands
        // down.
        List<Player> inOrder = scratchPlayers;
        inOrder.Clear();
        inOrder.AddRange(list);

        foreach (Player player in inOrder)
        {
            if (!list.Contains(player))
            {
                continue;
            }

            if (TargetsOf(player).Count == 0)
            {
                StandDown(player, list);
            }
            else
            {
                MoveOthersOffTarget(player, list);
            }
        }

        foreach (Player player in list)
        {
            RunToFallbackTarget(player, label);
        }
    }

    /// <summary>
    /// Call it only for players still on the list: after StandDown the deferred action may be of
    /// another type, and the cast would fail.
    /// </summary>
    private static List<CoverTarget> TargetsOf(Player player) => ((ICoverEvaluator)player.aiCtrl.deferredAIA!).targets;

    private static void MoveOthersOffTarget(Player claimant, List<Player> list)
    {
        Player claimed = TargetsOf(claimant)[0].plr;
        // Runs backwards because StandDown removes the entry at i.
        for (int i = list.Count - 1; i >= 0; i--)
        {
            if (list[i] == claimant)
            {
                continue;
            }

            List<CoverTarget> targets = TargetsOf(list[i]);
            if (targets.Count > 0 && targets[0].plr == claimed)
            {
                targets.RemoveAt(0);
            }

            if (targets.Count == 0)
            {
                StandDown(list[i], list);
            }
        }
    }

    private static void RunToFallbackTarget(Player player, string label)
    {
        // Index 0 exists, because players with no target left have been stood down by now.
        CoverTarget target = TargetsOf(player)[0];
        if (target.firstChoice)
        {
            return;
        }

        AIAction evaluator = player.aiCtrl.deferredAIA!;
        // The marker takes the place of the score, while preCoeffScore keeps the fallback target's
        // own. The new action must also go into deferredPA below, or the controller would still
        // hold the run to the target he lost.
        evaluator.score = ReassignedScore;
        evaluator.preCoeffScore = target.score;
        evaluator.plrAction = AIHelp.CreateMoveActionTo(player, target.pos, label, CoverTarget.ArrivalRadius, true);
        player.aiCtrl.deferredPA = evaluator.plrAction;
    }
}
