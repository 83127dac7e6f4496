/*
 * Decides who gets the ball when something touches it. ResolveNonMeshCollision filters the
 * contact, finds the footballer behind the collider, notes his contact time and then takes one of
 * two paths. A slide goes to ResolveSlide, which pokes the ball away, fouls the holder or wins the
 * ball. Any other touch goes to TryTake, but on a held ball only after the challenge is won and
 * the holder jostled. Statistics and sounds are handled before the ball is attached, because
 * attaching wipes the facts they read.
 */
namespace Fieldora;

// What happens when a footballer touches the ball.
public partial class Ball
{
    private const float ParryRestitution = 0.5f;
    private const float PokeLookAhead = 0.2f;
    private const float PokeFlightTime = 0.5f;
    private const float PokeNoAttachTime = 0.1f;
    private const float SlideOnTime = 0.125f;
    private const float MinSlideOnDistance = 3;
    private const int MaxBoneDepth = 10;

    /// <summary>A pass faster than this runs through the kicker's team-mates, but for its receiver.</summary>
    public float dontCollideWithKickerTeamAboveSpeed;

    /// <summary>The footballer that an object, such as one of his bones, belongs to.</summary>
    public static Player? PlayerFromGo(SceneObject? go)
    {
        Transform? node = go?.Transform;
        // The object itself is level 0, so at most nine ancestors are searched and a Player higher
        // up is not found.
        for (int depth = 0; node is not null && depth < MaxBoneDepth; depth++, node = node.Parent)
        {
            if (node.SceneObject.GetComponent<Player>() is { } player)
            {
                return player;
            }
        }

        return null;
    }

    /// <summary>
    /// The victim's time is squared and divided by the jostler's, so equal times give that same
    /// time, while 2 against 1 gives 4 before clamping to Y and Z. A missing footballer gives 0,
    /// which JostleStealBall takes as nobody to hit.
    /// </summary>
    public static float CalcJostledDuration(Player? jostler, Player? jostled)
    {
        if (jostler == null || jostled == null)
        {
            return 0;
        }

        Vector3 limits = StickerAttribs.Instance.jostleTimeCtrl;
        return Maths.Clamp(jostled.def_jostleTime * jostled.def_jostleTime / jostler.def_jostleTime, limits.Y, limits.Z);
    }

    /// <summary>Lets the stealer's tap boost hit the holder, and tells whether he had one.</summary>
    public bool JostleStealBall(Player ballPlr, Player stealPlr, bool payback = false)
    {
        if (!stealPlr.isGoalie && ballPlr.IsOnUserSide && InputManager.IsPostTouchProtected)
        {
            return false;
        }

        float duration = CalcJostledDuration(stealPlr, ballPlr);
        return InputManager.TapBoostsCheckInitPlayerCollision(stealPlr, duration > 0 ? ballPlr : null, duration, payback);
    }

    /// <summary>The footballer who may take the ball from a contact with an object, if any.</summary>
    public Player? CanAttachTo(SceneObject? newGo)
    {
        // The holder himself is refused here, and OnPreAttach is asked last, only once the other
        // tests have passed.
        if (!canAttach || PlayerFromGo(newGo) is not { iHaveBall: false } player || !player.OnPreAttach())
        {
            return null;
        }

        if (player.teamThis.controller == ControllerTypes.Touch && Input.touchInterceptGo != SceneObject)
        {
            Input.touchInterceptGo = null;
        }

        return player;
    }

    public void ResolveNonMeshCollision(Transform tr, Collider collider, Vector3 normal)
    {
        // These tests come before any state changes, so an ignored contact leaves the active curve
        // and the contact records as they were.
        if (IsFilteredOut(collider) || !GameManager.ValidInstance(false) || !InputManager.ValidInstance(false)
            || (Input.ActiveKickCurve != null && InputManager.CurveDisableCollisionDTimer > 0))
        {
            return;
        }

        Input.ActiveKickCurve = null;
        if (PlayerFromGo(collider.SceneObject) is not { } toucher)
        {
            return;
        }

        // Noting the contact also marks the record as fresh, which keeps its timer running in
        // UpdateCollidingPlayers. It therefore happens even if the touch leads to nothing below.
        float contactTime = NoteContact(toucher);
        Player? holder = AttachedPlayer;
        // Unless Match.offside is set, the holder's own capsule is ignored and a goalkeeper with
        // the ball cannot be challenged, even by a slide.
        if (holder is not null && !Match.offside && (collider == holder.capsuleColl || holder.isGoalie))
        {
            return;
        }

        // A slider whose noAttachTimer is still running drops to the ordinary rules, where
        // WinsChallenge still spares him the contact time.
        if (toucher.IsSliding && toucher.noAttachTimer <= 0)
        {
            ResolveSlide(toucher);
        }
        else if (holder is null ? !RunsThrough(toucher) : WinsChallenge(toucher, holder, contactTime))
        {
            // A free ball has nobody to jostle. On a held ball the jostle comes first and stands
            // even if TryTake then refuses the taker.
            bool fromBoost = holder is not null && Jostle(toucher, holder);
            TryTake(toucher, fromBoost, tr, normal);
        }
    }

    private static bool IsUsers(Player player) => player.teamThis == Match.UserTeam();

    private static bool HasBoost(Player player) => InputManager.TapBoostsGetForPlr(player) != null;

    private static bool WinsChallenge(Player challenger, Player holder, float contactTime) =>
        challenger.teamThis != holder.teamThis
        && (challenger.IsSliding || contactTime >= ContactTimeToWin(challenger, holder))
        && !challenger.IsInPlayerState(Player.PlayerStates.Jostled, true);

    /// <summary>
    /// Infinities stand for at once and not at all: the negative one lets even the shut-out time of
    /// -999 pass, and no timer reaches the positive one. The order matters, as post-touch
    /// protection stops a boosted computer player but not a keeper or the user's side. Otherwise a
    /// strength of 0.5 with X at 0.2 asks for 0.7, kept between Y and Z.
    /// </summary>
    private static float ContactTimeToWin(Player challenger, Player holder)
    {
        Vector3 tuning = StickerAttribs.Instance.onBallStrengthCtrl;
        return IsUsers(challenger) || challenger.isGoalie ? float.NegativeInfinity
            : InputManager.IsPostTouchProtected ? float.PositiveInfinity
            : HasBoost(challenger) ? float.NegativeInfinity
            : Maths.Clamp(holder.att_onBallStrength + tuning.X, tuning.Y, tuning.Z);
    }

    /// <summary>
    /// With no last kicker the teams cannot match, so the ball can be taken at any speed.
    /// </summary>
    private bool RunsThrough(Player toucher) =>
        LastPlayerToKick?.teamThis == toucher.teamThis && toucher != passTargetPlayer
        && Velocity.Length() > dontCollideWithKickerTeamAboveSpeed;

    /// <summary>Knocks the holder off balance, and tells whether a tap boost did it.</summary>
    private bool Jostle(Player challenger, Player holder)
    {
        if (IsUsers(challenger) || HasBoost(challenger))
        {
            return JostleStealBall(holder, challenger);
        }

        if (holder.setup.PlayerType() != PlayerSetup.PlayerTypes.Goalie)
        {
            holder.StartJostled(challenger, CalcJostledDuration(challenger, holder));
        }

        handleLastKickWasUserShotOnGoal(challenger);
        return false;
    }

    private void TryTake(Player toucher, bool fromBoost, Transform proxy, Vector3 normal)
    {
        if (CanAttachTo(toucher.SceneObject) is null || Match.CheckOffsideResult(toucher, true, true, -1))
        {
            return;
        }

        // Only a diving keeper can fumble: with a catch chance of 0.7, a roll of 0.9 is parried
        // and one of 0.4 is held.
        if (toucher.isGoalie && toucher.def_catchChance < Rng.Value && toucher.aiCtrl.currPA is DiveToPA)
        {
            Parry(toucher, proxy, normal);
            return;
        }

        // This must precede the attach, which clears the pass target and the through-ball flag. A
        // ball taken from a holder is not a pass.
        if (AttachedPlayer is null)
        {
            CountCompletedPass(toucher);
        }

        DoCollisionAttach(toucher, fromBoost);
    }

    private void Parry(Player keeper, Transform proxy, Vector3 normal)
    {
        CollisionResponse(proxy, normal, ParryRestitution);
        // The shot is settled before NoteToucher makes the keeper the last kicker, since the test
        // needs the user's shooter there.
        handleLastKickWasUserShotOnGoal(keeper);
        AudioEvents.Post("Ball/Header");
        NoteToucher(keeper, KickTypes.Clear);
    }

    private void CountCompletedPass(Player taker)
    {
        bool throughBall = DeferClearInKickTo.LastKickWasThroughBall;
        // An ordinary pass counts only for its receiver, a through ball for any team-mate of the
        // kicker.
        bool meantForHim = taker == passTargetPlayer || (throughBall && LastPlayerToKick?.teamThis == taker.teamThis);
        if (meantForHim && IsUsers(taker) && LastPlayerToKick != null && LastPlayerToKick != taker)
        {
            CountObjective(throughBall ? Challenge.eObjectiveType.CompleteXThroughBalls : Challenge.eObjectiveType.CompleteXPasses);
            AudioEvents.Post("Crowd/Pass");
        }
    }

    private void ResolveSlide(Player slider)
    {
        Input.OnBallCollide();
        CancelSlideTackleSteering();
        if (!canAttach || slider.plrCurSpeed >= Match.slideTackleMaxPlrStickySpeed)
        {
            // The ball is sent a fifth of a second's travel ahead over half a second, so a slider
            // moving at 10 pokes it 2 units.
            KickTo(slider.velocity * PokeLookAhead, PokeFlightTime, slider);
            // KickTo has just given the kicker the longer release ban, so this shorter one must be
            // set after it.
            slider.noAttachTimer = PokeNoAttachTime;
            Input.OnTouchSlideTackleComplete(slider, InputManager.SlideTackleOutcome.Kick);
        }
        else if (slider.willFoul && AttachedPlayer is { } victim && victim.teamThis != slider.teamThis)
        {
            victim.StartTackled(slider);
            slider.noAttachTimer = ReleaseNoAttachTime;
            slider.tackleTargetReached = false;
        }
        else
        {
            WinBySliding(slider);
        }
    }

    private void WinBySliding(Player slider)
    {
        // The count, the sound and the cheer look at the robbed holder or the last kick, so they
        // come before Attach.
        if (IsUsers(slider))
        {
            CountUserSlide(slider);
        }

        PlayInterceptSound(slider);
        CheerIfWonFromComputer(slider);
        Attach(slider);
        if (Input.touchInterceptGo == SceneObject)
        {
            Input.touchInterceptGo = null;
        }

        // A speed of 40 carries him 5 further, while 10 would give 1.25 and is raised to 3.
        float slideOn = MathF.Max(slider.plrCurSpeed * SlideOnTime, MinSlideOnDistance);
        slider.targetPos = slider.Position + slider.velocity.WithY(0).Normalised * slideOn;
        Input.OnTouchSlideTackleComplete(slider, InputManager.SlideTackleOutcome.Attach);
    }

    private void CountUserSlide(Player slider)
    {
        // Robbing an opponent is a tackle, and robbing a team-mate counts nothing. With a free
        // ball the last kicker's side separates a chase from an interception, and a ball nobody
        // has kicked adds to neither.
        if (AttachedPlayer is { } holder)
        {
            GameManager.UserTackleSwipes += holder.teamThis == slider.teamThis ? 0 : 1;
        }
        else if (LastPlayerToKick?.teamThis == slider.teamThis)
        {
            GameManager.UserChaseSwipes++;
        }
        else if (LastPlayerToKick != null)
        {
            GameManager.UserInterceptSwipes++;
        }

        if (DeferClearInKickTo.LastKickWasThroughBall && LastPlayerToKick != slider)
        {
            CountObjective(Challenge.eObjectiveType.CompleteXThroughBalls);
        }
    }
}
