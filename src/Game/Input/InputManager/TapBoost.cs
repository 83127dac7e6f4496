/*
 * Runs one player's burst of speed towards a target, from Start through Update each frame to Stop.
 * A slot is free while Plr is null, and a busy one is also reachable from its runner through
 * ActiveTapBoost, so the two links must be set and cleared together. Start takes the runner and
 * AdvanceStep sets step and timers; Update then ramps the speed, follows the target and resolves
 * contact. Every ending goes through Stop, which lets Release undo the changes to the runner
 * before the slot is cleared.
 */
namespace Fieldora;

public partial class InputManager
{
    /// <summary>One slot of the boost pool.</summary>
    public sealed class TapBoost
    {
        private const int Idle = -1;
        private const float NoJostleTime = 0.001f;
        private const string RushSound = "Jostle_Start";

        public readonly int ind;
        public readonly ParticleEmitter particles;
        public readonly SceneObject explosion;

        private readonly InputManager input;

        public TapBoost(InputManager input, int ind, ParticleEmitter particles, SceneObject explosion)
        {
            this.input = input;
            this.ind = ind;
            this.particles = particles;
            this.explosion = explosion;
            particles.SceneObject.SetActive(false);
            explosion.SetActive(false);
            Stop();
        }

        /// <summary>
        /// Index into the step tables, or Idle on a free slot; code that indexes by it must run
        /// only while the boost is active.
        /// </summary>
        public int Step { get; private set; }

        public Player? Plr { get; private set; }

        public SceneObject? Target { get; private set; }

        public float StepDTimer { get; private set; }

        public float CooldownDTimer { get; private set; }

        public float CancelDTimer { get; private set; }

        /// <summary>
        /// Total time across all steps, by which the pool finds its oldest boost.
        /// </summary>
        public float ActiveTimer { get; private set; }

        public float SpeedMult { get; private set; }

        /// <summary>The boost itself steers the player, with his AI off.</summary>
        public bool Zombie { get; private set; }

        public bool Cpu { get; private set; }

        public bool TargetHadBall { get; private set; }

        /// <summary>It was started by the warning over a computer player who is about to challenge.</summary>
        public bool Tackler { get; set; }

        /// <summary>A jostled computer player is going back at the man who did it.</summary>
        public bool Payback { get; set; }

        /// <summary>
        /// Checked at the start, on each update and on release, so a boost neither begins nor
        /// carries on while play is halted.
        /// </summary>
        private static bool PlayIsOpen => GameManager.ValidInstance() && Match.IsMatchStateInPlayOrTutorial && !Match.inCoroutineExt;

        public bool IsFor(Team team, bool exceptPayback) => Plr?.teamThis == team && !(exceptPayback && Payback);

        /// <summary>
        /// Only the target changes; step, timers and TargetHadBall stay as they were.
        /// </summary>
        public void Retarget(SceneObject target) => Target = target;

        /// <summary>False when nobody may be boosted now.</summary>
        public bool Start(Player plr, SceneObject target, bool payback)
        {
            if (CelebrationManager.IsCelebrationsActive || !PlayIsOpen)
            {
                return false;
            }

            // The slot may be taken from another runner, who must be released first or he would
            // keep a link to a boost that is no longer his.
            if (Plr != plr)
            {
                Stop();
            }

            (Plr, Target, Payback, Tackler) = (plr, target, payback, false);
            plr.ActiveTapBoost = this;
            plr.lookAtMode = Player.LookAtModes.Off;
            // Fixed at the start and not refreshed if the target later gains or loses the ball. A
            // target without a Player component gives false.
            TargetHadBall = target.GetComponent<Player>() is { iHaveBall: true };
            Cpu = plr.teamThis == Globals.cpuTeam;
            if (Cpu)
            {
                StartCpuBoostCooldownDTimer();
            }

            AdvanceStep(plr);
            return true;
        }

        public void StartZombie()
        {
            if (!Zombie && Plr != null)
            {
                Zombie = true;
                TakeOverFromAI(Plr);
            }
        }

        public void Stop()
        {
            if (Plr != null)
            {
                // Must come before the fields are cleared, since Release still reads Zombie and
                // Cpu.
                Release(Plr);
            }

            (Step, Plr, Target) = (Idle, null, null);
            // Cpu, Tackler and TargetHadBall keep their old values until the next Start, so check
            // Plr before trusting them on a slot.
            StepDTimer = CooldownDTimer = CancelDTimer = Off;
            ActiveTimer = 0f;
            SpeedMult = 1f;
            Zombie = Payback = false;
            particles.EmissionEnabled = false;
        }

        public void Update()
        {
            if (Plr is not { } runner)
            {
                return;
            }

            float dt = Match.DeltaTime;
            if (Target == null || !CanKeepRunning(runner) || (CancelDTimer > 0f && (CancelDTimer -= dt) <= 0f))
            {
                Stop();
                return;
            }

            Vector3 targetPos = Target.Transform.Position;
            if (Zombie)
            {
                TakeOverFromAI(runner);
                runner.SetTargetPos(targetPos, "Zombie");
                CancelDTimer = Cpu ? input.tapBoostZombieCPUTimeout : input.tapBoostZombieTimeout;
            }

            // With the default tables a user's runner climbs from 1 to 1.25 in 0.5 s, so he passes
            // the 1.2 needed for the trail after about 0.4 s.
            particles.EmissionEnabled = SpeedMult >= input.tapBoostMinParticlesMult;
            particles.Transform.Position = runner.Position;
            ActiveTimer += dt;
            SpeedMult = RampedSpeed();
            CooldownDTimer -= CooldownDTimer > 0f ? dt : 0f;
            // Counts only while the timer is running, and ends the boost on the tick that brings
            // it to zero. The return keeps the cleared slot from being used below.
            if (StepDTimer > 0f && (StepDTimer -= dt) <= 0f)
            {
                Stop();
                return;
            }

            runner.SetLookAt(Player.LookAtModes.Position, targetPos);
            // Compares squared distances, so the default 1.2 is a reach of about 1.1. A target
            // that is no player, such as the ball, is chased but never jostled.
            if (AIHelp.FlatDistanceSq(targetPos, runner.Position) < input.tapBoostJostleNonBallPlrSqDist
                && Target.GetComponent<Player>() is { } opponent)
            {
                RunInto(runner, opponent);
            }
        }

        /// <summary>Ends the boost in a contact, knocking the other player off his stride unless he is a keeper.</summary>
        public bool CheckInitCollision(bool explode, Player? jostledPlr, float jostledTime, bool payback)
        {
            // Call only while the boost has a runner. He is kept in a local because Stop clears
            // Plr.
            Player runner = Plr!;
            bool bursts = explode && SpeedMult >= input.tapBoostMinCollisionExplodeMult;
            bool jostles = jostledPlr is { isGoalie: false };
            // Worked out before the jostle, which may cost the opponent the ball and so change the
            // answer.
            bool shakes = jostledPlr is { iHaveBall: true } && (bursts || jostles);
            if (bursts)
            {
                explosion.Transform.Position = runner.Position;
                explosion.ToggleActive_FalseTrue();
            }

            if (jostles)
            {
                Jostle(runner, jostledPlr!, jostledTime, payback);
            }

            // Has to follow the burst test and the jostle: it resets SpeedMult to 1 and lets the
            // runner go.
            Stop();
            if (shakes)
            {
                GameCameraManager.Instance.PlayShake(bursts ? "Game:JostleSteal" : "Game:Jostle");
            }

            return true;
        }

        private static void TakeOverFromAI(Player runner)
        {
            runner.EnableAIControl(false);
            runner.useOldMoveToTarget = false;
        }

        /// <summary>
        /// A temporary state set by the AI overrides the player's own state. Winning the ball also
        /// ends the run, since a boost exists only to chase.
        /// </summary>
        private static bool CanKeepRunning(Player runner) =>
            PlayIsOpen && !runner.iHaveBall
            && (runner.aiCtrl.tempInPlayerState ? runner.aiCtrl.tempPlayerState : runner.playerState)
                is Player.PlayerStates.None or Player.PlayerStates.MoveToTarget or Player.PlayerStates.Warmup
                or Player.PlayerStates.Play or Player.PlayerStates.Kick or Player.PlayerStates.GoalieScoredAgainstReact;

        private void AdvanceStep(Player runner)
        {
            if (Step == Idle)
            {
                CooldownDTimer = input.tapBoostPlrChangeCooldownDurations[0];
                particles.Transform.Position = runner.Position;
                particles.SceneObject.ToggleActive_FalseTrue();
                AudioEvents.Post(RushSound);
            }

            // Starting again for the same runner moves one step up, and the top step repeats.
            Step = Math.Min(Step + 1, input.tapBoostMax - 1);
            // While the cooldown runs, the step's time is not renewed. By default the third step
            // lasts 0.5 s with a cooldown of 3 s, so it runs out before it can be extended.
            if (CooldownDTimer <= 0f)
            {
                StepDTimer = input.tapBoostDurations[Step];
                CooldownDTimer = input.tapBoostCooldownDurations[Step];
            }
        }

        private float RampedSpeed()
        {
            // For a user's runner 0.25 s into the second step, StepDTimer is 0.75 of 1 s; that is
            // half of the 0.5 s ramp, so the speed is midway between 1.25 and 1.45, at 1.35.
            float elapsed = input.tapBoostDurations[Step] - StepDTimer;
            float rampTime = Cpu ? CpuBoostAccelDur : input.tapBoostAccelDuration;
            return rampTime > 0f && StepDTimer > 0f
                ? Maths.Lerp(SpeedAt(Step - 1), SpeedAt(Step), elapsed / input.tapBoostAccelDuration)
                : SpeedAt(Step);
        }

        private float SpeedAt(int step)
        {
            // Idle counts as normal speed, which gives the first step something to ramp up from.
            // The cap lets a speed table be shorter than the number of steps.
            float[] speeds = Cpu ? CpuBoostSpeedMults : input.tapBoostMults;
            return step == Idle ? 1f : speeds[Math.Min(step, speeds.Length - 1)];
        }

        private void RunInto(Player runner, Player opponent)
        {
            bool opponentPaysBack = opponent.teamThis == Globals.cpuTeam;
            if (!opponent.iHaveBall)
            {
                // The duration of 0 makes Jostle work one out. Only an opponent from the
                // computer's team is told to pay back.
                CheckInitCollision(false, opponent, 0f, opponentPaysBack);
            }
            else if (Globals.ball.JostleStealBall(opponent, runner, opponentPaysBack))
            {
                Globals.ball.DoCollisionAttach(runner, true);
            }
        }

        private void Jostle(Player runner, Player opponent, float duration, bool payback)
        {
            opponent.StartJostled(runner, duration < NoJostleTime ? Ball.CalcJostledDuration(runner, opponent) : duration, payback);
            // The user's interception of this opponent is dropped once he has been knocked away.
            if (input.touchInterceptGo == opponent.SceneObject)
            {
                input.touchInterceptGo = null;
            }

            AudioEvents.Post("Jostle_Tackle");
        }

        private void Release(Player runner)
        {
            runner.ActiveTapBoost = null;
            runner.lookAtMode = Player.LookAtModes.Off;
            if (LastTapBoostUserPlr == runner)
            {
                LastTapBoostUserPlr = null;
            }

            // Only a self-steered boost turned the AI off, so only that one turns it back on. The
            // user's current player is left out, or the AI would take him from the user.
            if (Zombie && PlayIsOpen && (Cpu || runner != runner.teamThis.HumanPlayer()))
            {
                runner.EnableAIControl(true);
            }

            if (particles.SceneObject.ActiveSelf)
            {
                AudioEvents.Post(RushSound, AudioAction.Stop);
            }
        }
    }
}
