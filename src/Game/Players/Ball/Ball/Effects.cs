/*
 * Turns the ball's state into sounds, a trail and markers on the pitch, without changing its
 * motion or who holds it. UpdateSfx picks a bounce sound from the vertical speed and shares one
 * timer with DoBounceSfx to hold back repeats. UpdateTrail chooses between the plain trail and
 * flames from possession, the last kick or the replay. UpdateMarkers sets the pass marker and
 * places each team's player marker.
 */
namespace Fieldora;

public partial class Ball
{
    /// <summary>
    /// Sound indices start at 1 and rise as the bounce gets softer. DoBounceSfx subtracts this
    /// first one to index BounceSounds, so constants and array must keep the same order.
    /// </summary>
    private const int LoudestBounce = 1;
    private const int MiddlingBounce = 2;
    private const int SoftestBounce = 3;
    private const float TrailTime = 0.2f;
    private const float MarkerHeight = 0.03f;
    private const float MarkerAlpha = 0.125f;
    private const int MarkerPointerChild = 2;

    private static readonly string[] BounceSounds = ["Ball/Bounce1", "Ball/Bounce2", "Ball/Bounce3"];
    /// <summary>
    /// A marker with nobody to follow is parked here, out of sight, instead of being switched off.
    /// </summary>
    private static readonly Vector3 UnderThePitch = new(0, -10, 0);

    public float bounceSfxTimer;
    public float bounceSfxTimerInit = 0.1f;

    /// <summary>The least vertical speed after a bounce that makes a sound.</summary>
    public float bounceSfxMinHeight = 0.6f;
    public float minCollisionSoundSpeed = 1;
    public TrailRenderer? trailRendr;
    public SceneObject? flamingTrailParticlesGo;
    public ParticleEmitter? flamingTrailParticles;
    public float flamingTrailParticlesMinSpeedFromInactive;
    public float flamingTrailParticlesMinSpeedFromActive;

    public void UpdateSfx(bool bounced, float dt)
    {
        bounceSfxTimer -= dt;
        float rebound = MathF.Abs(rb.velocity.Y);
        if (bounced && rebound >= bounceSfxMinHeight)
        {
            // A rebound from the minimum up to 1 is softest, below 2 middling and from 2 loudest,
            // so 1.5 plays Ball/Bounce2.
            DoBounceSfx(rebound <= 1 ? SoftestBounce : rebound < 2 ? MiddlingBounce : LoudestBounce);
        }
    }

    public void DoBounceSfx(int sfxIndex)
    {
        // A sound asked for before the timer runs out is dropped, not queued. UpdateSfx must keep
        // being called, as it counts the timer down.
        if (bounceSfxTimer <= 0)
        {
            bounceSfxTimer = bounceSfxTimerInit;
            AudioEvents.Post(BounceSounds[sfxIndex - LoudestBounce]);
        }
    }

    public void PlayCollisionSound(string name)
    {
        if (Velocity.Length() > minCollisionSoundSpeed)
        {
            AudioEvents.Post(name);
        }
    }

    /// <summary>A free ball draws a plain trail, which flames replace during a fast shot.</summary>
    public void UpdateTrail()
    {
        bool flaming = false;
        if (flamingTrailParticles is { } flames)
        {
            bool replayedShot = ReplayManager.isPlaying && !ReplayManager.PlayBallAttached && ReplayManager.PlayBallFlamingTrail;
            bool liveShot = AttachedPlayer is null && !Match.inCoroutineExt && LastKickType == KickTypes.Shoot;
            // Lighting and keeping the flames have separate limits: with 20 and 15, a shot lights
            // at 20 and burns until it falls below 15. Particles still alive after emission stops
            // keep the second limit in use.
            float minSpeed = flames.ParticleCount == 0
                ? flamingTrailParticlesMinSpeedFromInactive
                : flamingTrailParticlesMinSpeedFromActive;
            flaming = (replayedShot || liveShot) && Velocity.Length() >= minSpeed;
            flames.EmissionEnabled = flaming;
            if (flaming && !flames.IsPlaying)
            {
                flames.SceneObject.SetActive(true);
            }
        }

        // A time of 0 hides the plain trail while the renderer stays enabled, and the next call
        // can bring it back.
        trailRendr?.Time = flaming || AttachedPlayer is not null ? 0 : TrailTime;
    }

    public void ResetTrailRendr(bool disable = false)
    {
        trailRendr?.Time = 0;
        trailRendr?.Clear();
        if (disable)
        {
            EnableTrailRendr(false);
        }
    }

    public void EnableTrailRendr(bool enable) => trailRendr?.Enabled = enable;

    private static void PlacePlayerMarker(Team team, Transform marker)
    {
        Player? steered = team.PlayingPlayer(team.humanPlrId);
        bool onPitch = steered != null && steered.IsControllable(movementOnly: true) && Match.matchState != MatchState.OffPlay;
        marker.Position = onPitch ? steered!.Position.WithY(MarkerHeight) : UnderThePitch;

        bool active = !(Match.IsTutorial && Match.tutorialManager!.Paused);
        // Green shows that the steered footballer is the one sent to intercept a pass.
        Colour colour = !onPitch ? Colour.White : steered == team.InterceptPassPlr ? Colour.Green : Colour.Cyan;
        team.ActivatePlayerMarker(active, steered != null && steered.setup.InGameStickerRank2 != Stickers.unsetUserRank2 ? 1 : 0);
        team.SetPlayerMarkerColour(colour with { A = MarkerAlpha });
        if (active && Match.matchState == MatchState.OutKickoff)
        {
            Vector3 toGoal = team.OtherGoalPos() - marker.Position;
            // At kickoff the pointer turns about the vertical axis towards the other goal. It is
            // found by child index, so the marker's children must keep their order.
            marker.GetChild(MarkerPointerChild).EulerAngles = new Vector3(0, AIHelp.Bearing(toGoal), 0);
        }
    }

    private void UpdateMarkers()
    {
        Match.UpdatePassMarker(AttachedPlayer is { } holder && holder.IsControllable() ? holder.teamThis.passTarget : null);
        foreach (Team? team in Globals.teams)
        {
            if (team != null && team.activePlayerMarker != null)
            {
                PlacePlayerMarker(team, team.activePlayerMarker.Transform);
            }
        }
    }
}
