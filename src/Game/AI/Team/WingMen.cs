/*
 * Keeps a ring of eight slots around the user's ball carrier and sends midfielders to the ones
 * that suit the attack. Each UpdateWingMen call first checks that the ring applies at all, then
 * places and fills the slots, drops players above the allowed number, and finally drives those who
 * remain. A slot's clock protects its player from being swapped too soon. Players must leave
 * through the slot's state or Release, or their AI does not get them back.
 */
namespace Fieldora;

// Midfielders who keep the user's ball carrier company, so that there is always somebody on screen to pass to.
public partial class Team
{
    public const int numWingMenSlots = 8;
    public const float wingManBiasDistScale = 0f;

    private const float SlotSpacing = 360f / numWingMenSlots;
    private const float SlotMargin = 2f;
    private const float MinSlotDistance = 3f;
    private const float AnyDistance = 9999f;
    private const float FrontSlotStretchFromDepth = 0.3f;
    private const float FrontSlotStretchRate = 3.5f;

    public static float newPlrPickWeightDist = 1f;
    public static float newPlrPickWeightAng = 0.025f;

    public float wingMenRadius = 10f;
    public float minWingManTimeInSlot = 10f;
    public float minWingManTimeOnWayToSlot = 6f;
    public float wingManSlotRadius = 1f;
    public List<WingManSlot> wingMenSlots = new(numWingMenSlots);

    /// <summary>
    /// Players who may not be picked during the current fill; Assign adds each new wing man, so
    /// that a later slot cannot take him as well.
    /// </summary>
    private readonly List<Player> notWingMen = new(OnPitch);

    /// <summary>Where a slot lies as seen along the attack.</summary>
    private enum SlotDirection
    {
        Ahead,
        Diagonal,
        Sideways,
        Behind,
    }

    public void InitWingMen()
    {
        EmptyWingMenSlots();
        for (int i = 0; i < numWingMenSlots; i++)
        {
            wingMenSlots.Add(new WingManSlot { index = i, radius = wingMenRadius });
        }
    }

    /// <summary>
    /// Players are released before the list is cleared, because the slots hold the only link back
    /// to those under their control.
    /// </summary>
    public void EmptyWingMenSlots()
    {
        foreach (WingManSlot slot in wingMenSlots)
        {
            slot.Release();
        }

        wingMenSlots.Clear();
    }

    public void UpdateWingMen()
    {
        GameManager match = GameManager.Instance;
        // The pattern also fails on null, so carrier is set from here on. When any condition
        // fails, every wing man goes back to his AI at once.
        if (match.IsDisabledForTutorial_WingMen(true) || this != Globals.userTeam || match.inCoroutineExt
            || match.matchState != MatchState.InPlay || HumanControllablePlayer() is not { iHaveBall: true } carrier)
        {
            EmptyWingMenSlots();
            return;
        }

        if (wingMenSlots.Count == 0)
        {
            InitWingMen();
        }

        float facing = AIHelp.Bearing(carrier.FacingVec());
        FillSlots(carrier, facing);
        // The cap comes before the slots are driven, so a player dropped here gets no run order
        // from his slot in this update.
        CapWingMen(facing);
        foreach (WingManSlot slot in wingMenSlots)
        {
            slot.Update();
        }
    }

    /// <summary>
    /// Returns the player with the lowest score who is nearer than maxDist, or null if nobody
    /// qualifies. Players in a held slot are passed over, but one whose hold has run out may be
    /// chosen, even for the slot he is already in.
    /// </summary>
    public Player? PickWingManForSlot(WingManSlot wm, float humanAng, List<Player> excludePlrs, float maxDist)
    {
        Player? best = null;
        float bestScore = float.MaxValue;
        foreach (Player player in players)
        {
            if (player.isGoalie || excludePlrs.Contains(player) || (FindWingManSlot(player) is { } held && IsHeld(held)))
            {
                continue;
            }

            float fit = wm.PlrMinScore(player, humanAng);
            if (wm.DistanceFrom(player) < maxDist && fit < bestScore)
            {
                best = player;
                bestScore = fit;
            }
        }

        return best;
    }

    public WingManSlot? FindWingManSlot(Player plr)
    {
        foreach (WingManSlot slot in wingMenSlots)
        {
            if (slot.plr == plr)
            {
                return slot;
            }
        }

        return null;
    }

    private bool IsHeld(WingManSlot slot) => slot.state switch
    {
        WingManSlot.State.OnWay => slot.stateTime < minWingManTimeOnWayToSlot,
        WingManSlot.State.InUse => slot.stateTime < minWingManTimeInSlot,
        _ => false,
    };

    /// <summary>
    /// The ring is numbered by bearing, so for a side attacking -z the index is shifted by 4: slot
    /// 4 becomes 0 and lies ahead, while slot 0 becomes 4 and lies behind.
    /// </summary>
    private SlotDirection DirectionOf(WingManSlot slot) => ((slot.index + endAttack * numWingMenSlots / 2) % numWingMenSlots) switch
    {
        0 => SlotDirection.Ahead,
        1 or 7 => SlotDirection.Diagonal,
        2 or 6 => SlotDirection.Sideways,
        _ => SlotDirection.Behind,
    };

    /// <summary>
    /// Slots other than the one ahead stay within the camera's view, less a margin. The one ahead
    /// keeps the normal radius up to depth 0.5 and then stretches: at 0.55 the factor is 0.25 * 3.5
    /// = 0.875, which turns 10 into 18.75.
    /// </summary>
    private float SlotRadius(SlotDirection direction)
    {
        if (direction != SlotDirection.Ahead)
        {
            Vector3 view = GameCameraManager.Instance.lastCamWorldExtents;
            return MathF.Min(wingMenRadius, MathF.Min(view.X, view.Z) - SlotMargin);
        }

        float stretch = attackDepth > 0.5f ? (attackDepth - FrontSlotStretchFromDepth) * FrontSlotStretchRate : 0f;
        return Maths.Lerp(wingMenRadius, 2f * wingMenRadius, stretch);
    }

    private void FillSlots(Player carrier, float facing)
    {
        notWingMen.Clear();
        foreach (Player player in players)
        {
            if (player == carrier || player.formationPlrType is PlayerSetup.PlayerTypes.Defender or PlayerSetup.PlayerTypes.Forward)
            {
                notWingMen.Add(player);
            }
        }

        // Turns the ring by half of what the facing exceeds a whole slot step: facing 60 leaves 15
        // and gives 7.5, or -7.5 when attacking -z. The turn stays below half a slot.
        float ringTurn = facing % SlotSpacing * 0.5f * AttackSign;
        bool noRoomAhead = false;
        foreach (WingManSlot slot in wingMenSlots)
        {
            SlotDirection direction = DirectionOf(slot);
            // Once the pitch edge has squeezed the slot ahead, slots visited after it are wanted
            // sideways instead of diagonally.
            SlotDirection flank = noRoomAhead ? SlotDirection.Sideways : SlotDirection.Diagonal;
            bool wanted = direction == SlotDirection.Ahead || direction == flank;
            bool squeezed = PlaceSlot(slot, carrier.Position, ringTurn, wanted);
            noRoomAhead |= squeezed && direction == SlotDirection.Ahead;

            // This comes before the hold check, so even a freshly manned slot loses its player
            // when it is unwanted, too close to the carrier or offside. Invalid is not final: a
            // later fill can man the slot again.
            if (!wanted || slot.radius < MinSlotDistance || (direction != SlotDirection.Sideways && IsOffside(slot.pos.Z)))
            {
                slot.state = WingManSlot.State.Invalid;
            }
            else if (slot.stateTime <= 0f || !IsHeld(slot))
            {
                Assign(slot, facing);
            }
        }
    }

    /// <summary>Puts the slot on its ring; true when the edge of the pitch pushed it closer to the carrier.</summary>
    private bool PlaceSlot(WingManSlot slot, Vector3 centre, float ringTurn, bool wanted)
    {
        slot.bias = wanted ? 1f : 0f;
        slot.radius = SlotRadius(DirectionOf(slot));
        Vector3 onRing = centre + AIHelp.FromBearing(slot.index * SlotSpacing + ringTurn) * slot.radius;
        slot.pos = wanted ? AIHelp.ClampOnPitch(onRing, SlotMargin) : onRing;

        float distance = AIHelp.FlatDistance(centre, slot.pos);
        // Taking over the clamped height keeps a difference in Y from counting as a push. The
        // shortened radius is what FillSlots compares with MinSlotDistance, so a slot pushed in to
        // 2.5 m is ruled out.
        bool squeezed = slot.pos != onRing.WithY(slot.pos.Y) && distance < slot.radius;
        if (squeezed)
        {
            slot.radius = distance;
        }

        return squeezed;
    }

    private void Assign(WingManSlot slot, float facing)
    {
        Player? wingMan = PickWingManForSlot(slot, facing, notWingMen, AnyDistance);
        if (wingMan == null)
        {
            return;
        }

        // Emptying his earlier slot first keeps a player in one slot at a time. It must happen
        // before plr is set, since the earlier slot may be this one and emptying it clears plr.
        if (FindWingManSlot(wingMan) is { } previous)
        {
            previous.state = WingManSlot.State.Empty;
        }

        // The man being replaced would otherwise stay out of his AI's hands for the rest of the move.
        slot.Release();
        slot.plr = wingMan;
        slot.state = WingManSlot.State.OnWay;
        notWingMen.Add(wingMan);
    }

    /// <summary>
    /// Drops the worst-placed wing man, held or not, until maxWingMen remain. With a limit of 2 and
    /// scores 5, 12.25 and 8, the one at 12.25 goes. Emptying a slot lowers the count by one each
    /// round, so the loop ends.
    /// </summary>
    private void CapWingMen(float facing)
    {
        while (true)
        {
            int manned = 0;
            WingManSlot? worst = null;
            foreach (WingManSlot slot in wingMenSlots)
            {
                if (slot.IsManned && slot.plr != null)
                {
                    manned++;
                    slot.minScore = slot.PlrMinScore(slot.plr, facing);
                    worst = worst == null || slot.minScore > worst.minScore ? slot : worst;
                }
            }

            if (worst == null || manned <= setup.maxWingMen)
            {
                return;
            }

            worst.state = WingManSlot.State.Empty;
        }
    }
}
