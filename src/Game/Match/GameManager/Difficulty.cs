/*
 * Works out the attributes that each footballer plays with. BalanceDifficulty totals the user's
 * side, lets CpuAttrTotal turn that into a target for the computer, and has DealCardLevels hand
 * out card levels until the target is met. SetPlayerStatAttribs then reads those levels and writes
 * the attributes to the players, scaling the computer's by ActiveWinRating. In a challenge,
 * ChallengeManager's active win rating and rank modifier must be set before this runs.
 */
namespace Fieldora;

// How strong the footballers are: the user's by their cards, the computer's to match.
public sealed partial class GameManager
{
    /// <summary>
    /// The length of both level arrays, so an id used to index them must lie between 0 and 13.
    /// </summary>
    private const int SquadSize = 14;

    /// <summary>The challenges below this ladder index are played against a side without cards.</summary>
    private const int FirstRankedChallenge = 2;

    /// <summary>Card levels by footballer id that override the collected ones; -1 overrides nothing.</summary>
    public int[] debug_forceStickerRank2_usr = [.. Enumerable.Repeat(-1, SquadSize)];

    /// <summary>The card levels of the computer's footballers, dealt out afresh by every set-up.</summary>
    public int[] debug_forceStickerRank2_opp = [.. Enumerable.Repeat(-1, SquadSize)];
    public bool applyForceStickerRanks;

    /// <summary>The win rating that governs this match.</summary>
    public static int ActiveWinRating => (ValidInstance() ? Instance : null) switch
    {
        null => GameOptions.RoundedWinRating,
        { IsTutorial: true } => -1,
        { IsChallenge: true } => ChallengeManager.ActiveWinRating,
        _ => Maths.RoundToInt(GameOptions.WinRating + WinRatingAdjustment(Globals.cpuTeam.rank)),
    };

    /// <summary>
    /// True for index 0 and 1. BalanceDifficulty then deals no cards and the computer's levels stay
    /// at 0.
    /// </summary>
    private bool IsBeginnerChallenge => IsChallenge && ChallengeManager.ActiveChallenge!.HashIndex < FirstRankedChallenge;

    /// <summary>What an opponent of the given world ranking adds to the win rating.</summary>
    public static int WinRatingAdjustment(int rank) => Math.Abs(rank) switch
    {
        > 39 => -2,
        > 29 => -1,
        > 19 => 0,
        > 9 => 1,
        > 5 => 2,
        _ => 3,
    };

    /// <summary>The attribute total that the computer's side is built up to.</summary>
    public int CpuAttrTotal(int userAttrTotal, int userRank, int cpuRank)
    {
        // A smaller rank number means a stronger side, so the multiplier grows as the computer's
        // number falls below the user's. Equal ranks give 50 / 47, about 1.06; a user ranked 30
        // against 10 gives 70 / 47, about 1.49.
        float rankMult = (userRank - cpuRank + 50) / 47f;
        // Takes off 0.035 for each 175 points the user has. With 350 points and equal ranks the
        // multiplier is about 1.064 - 0.07 = 0.994, and the total comes to 347 before the limits
        // are applied.
        float collectionRelief = userAttrTotal * 0.035f / 175;
        float mult = Maths.Clamp(rankMult - collectionRelief, difficultyMinAdjMult, difficultyMaxAdjMult);
        return Math.Clamp((int)(userAttrTotal * mult), difficultyMinCPUAttrTotal, difficultyMaxCPUAttrTotal);
    }

    public int[] GetForceStickerRank2Arr(bool forUser) => forUser ? debug_forceStickerRank2_usr : debug_forceStickerRank2_opp;

    public void DoApplyForceStickerRanks() => ForEachTeam(team =>
    {
        for (int id = 0; id < SideSize; id++)
        {
            SetPlayerStatAttribs(team.PlayerPlayingOrNot(id)!);
        }
    });

    public StickerAttribs.PlayerAttrs SetPlayerStatAttribs(Player plr)
    {
        bool isUser = plr.teamThis == Globals.userTeam;
        // In a tutorial the side with team index 1 plays at level 0 whatever the arrays hold.
        // Otherwise the level comes from the side's own array, where -1 leaves the collected cards
        // in force.
        int level = IsTutorial && plr.teamIndex == 1 ? 0 : GetForceStickerRank2Arr(isUser)[plr.id];
        var attrs = StickerAttribs.PlayerAttrs.Calc(plr.teamThis.countryIndex, plr.id, plr.setup, level);
        StickerAttribs tuning = StickerAttribs.Instance;

        plr.def_stepSpeed = Attribute(PlayerSetup.StickerStatType.Def_StepSpeed);
        plr.def_diveChance = Attribute(PlayerSetup.StickerStatType.Def_DiveChance);
        plr.def_catchChance = Attribute(PlayerSetup.StickerStatType.Def_CatchChance);
        plr.def_pursuitSpeed = Attribute(PlayerSetup.StickerStatType.Def_PursuitSpeed);
        plr.def_safeSlide = Attribute(PlayerSetup.StickerStatType.Def_SafeSlide);
        plr.att_onBallSpeed = Attribute(PlayerSetup.StickerStatType.Att_OnBallSpeed);
        plr.att_onBallStrength = Attribute(PlayerSetup.StickerStatType.Att_OnBallStrength, tuning.cpuOnBallStrengthMult);
        plr.att_shotStrength = Attribute(PlayerSetup.StickerStatType.Att_ShotStrength);
        float jostleTime = Attribute(PlayerSetup.StickerStatType.Def_JostleTime, tuning.cpuJostleTimeMult);
        // X is added first, then Y and Z bound the result: a time of 2 with a control of (0.5, 1,
        // 2.2) becomes 2.5 and is cut to 2.2.
        plr.def_jostleTime = Maths.Clamp(jostleTime + tuning.jostleTimeCtrl.X, tuning.jostleTimeCtrl.Y, tuning.jostleTimeCtrl.Z);
        plr.plrCurSpeed = plr.def_pursuitSpeed;
        // Has to come after the assignments above, since it overwrites three of them for a
        // tutorial keeper at level 0.
        if (IsTutorial && level == 0 && IsKeeper(plr))
        {
            MakeEasyToBeat(plr);
        }

        return attrs;

        // The user's attributes are the plain card totals. The computer's are also multiplied by a
        // factor for the win rating and by cpuMult, so the two tuning multipliers above never
        // touch the user's side.
        float Attribute(PlayerSetup.StickerStatType type, float cpuMult = 1) =>
            attrs.Total(type) * (isUser ? 1 : DynamicDifficulty.PlayerStatMultForWinRating(type, ActiveWinRating) * cpuMult);
    }

    private static void MakeEasyToBeat(Player keeper)
    {
        keeper.def_catchChance = 0.015f;
        keeper.def_stepSpeed = 0.25f;
        keeper.def_diveChance = 0.02f;
    }

    /// <summary>
    /// Calculates without writing to the player, which lets DealCardLevels add up a level before
    /// any attribute is applied.
    /// </summary>
    private static int StatTotal(Player player, int index, int level) =>
        StickerAttribs.PlayerAttrs.Calc(player.teamThis.countryIndex, index, player.setup, level).statValsTotal;

    private void BalanceDifficulty()
    {
        Team user = Globals.userTeam;
        Team cpu = Globals.cpuTeam;
        int rankModifier = IsChallenge
            ? ChallengeManager.ActiveRankModifier
            : DynamicDifficulty.RankModifierForRound(launchOpts?.tournament?.round ?? Tournament.Round.None);
        // Level -1 overrides nothing, so the total rests on the cards the user has collected.
        user.statAttrTotal = user.players.Sum(player => StatTotal(player, player.id, -1));
        // The modifier makes the computer's side count as better ranked: a modifier of 5 turns
        // rank 20 into 15 and raises the multiplier by 5 / 47, about 0.11.
        cpu.statAttrTotal = CpuAttrTotal(user.statAttrTotal, Math.Abs(user.gappyRank), Math.Abs(cpu.gappyRank) - rankModifier);

        // The order decides who gains from the dealing: when it stops partway through a round, the
        // rarest players have the higher level.
        List<Player> rarestFirst = [.. cpu.players.OrderByDescending(player => player.setup.stickerRarity)];
        // Levels from an earlier set-up must go first, because dealing can stop before it reaches
        // everyone and the rest are meant to stay at 0.
        Array.Clear(debug_forceStickerRank2_opp, 0, SideSize);
        if (!IsBeginnerChallenge)
        {
            DealCardLevels(rarestFirst, cpu.statAttrTotal);
        }

        // Runs after the dealing, because it reads the new levels, and before the sum below, which
        // needs the def_jostleTime it writes.
        rarestFirst.ForEach(player => SetPlayerStatAttribs(player));
        InputManager.InitNoCPUFetchEtc(rarestFirst.Sum(player => player.def_jostleTime));
    }

    /// <summary>Raises the players' levels one by one, round after round, until one round alone adds up to the total.</summary>
    private void DealCardLevels(List<Player> players, int wantedTotal)
    {
        // The total starts again in each round. Take three players worth 10 each at level 1 and 16
        // at level 2, with 31 wanted: round one reaches 30, round two stops at 32 after two
        // players, and the levels are 2, 2 and 1. If no round is enough, everyone ends at maxRank2
        // - 1.
        for (int level = 1; level < Stickers.maxRank2; level++)
        {
            int total = 0;
            foreach (Player player in players)
            {
                debug_forceStickerRank2_opp[player.setup.index] = level;
                total += StatTotal(player, player.setup.index, level);
                if (total >= wantedTotal)
                {
                    return;
                }
            }
        }
    }
}
