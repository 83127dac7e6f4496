/*
 * Holds one ring position together with the player sent to it, and steers him there. The team
 * places the slot, gives it a player and sets it to OnWay; Update then drives him and moves the
 * slot to InUse once no run is needed. Leaving the manned states hands the player back.
 */
namespace Fieldora;

public partial class Team
{
    /// <summary>A place on the ring around the user's ball carrier that a midfielder runs to.</summary>
    public class WingManSlot
    {
        public enum State
        {
            Empty,
            OnWay,
            InUse,
            Invalid,
        }

        public int index;
        public Vector3 pos;
        public Player? plr;
        public float stateTime;

        /// <summary>How well the player fits the slot; lower is better.</summary>
        public float minScore;

        /// <summary>1 while the slot's direction is wanted, 0 while it is ruled out.</summary>
        public float bias = 1f;
        public float radius;

        public State state
        {
            get;
            // Setting the same state again changes nothing, so the clock runs on. A real change
            // restarts the clock, and a change to Empty or Invalid also releases the player.
            set
            {
                if (field == value)
                {
                    return;
                }

                field = value;
                stateTime = 0f;
                if (!IsManned)
                {
                    Release();
                }
            }
        }

        public bool IsManned => state is State.OnWay or State.InUse;

        public float DistanceFrom(Player player) => AIHelp.FlatDistance(player.Position, pos) + (1f - bias) * wingManBiasDistScale;

        /// <summary>
        /// With the default weights 40 degrees cost as much as 1 m: a player 10 m away at 90
        /// degrees scores 10 + 2.25 = 12.25.
        /// </summary>
        public float PlrMinScore(Player plr, float humanAng)
        {
            float angle = Maths.DeltaAngle(humanAng, AIHelp.Bearing(plr.Position - pos));
            return DistanceFrom(plr) * newPlrPickWeightDist + MathF.Abs(angle) * newPlrPickWeightAng;
        }

        public void Update()
        {
            if (IsManned && plr != null)
            {
                Drive(plr);
            }

            stateTime += GameManager.Instance.UpdateDeltaTime;
        }

        /// <summary>Hands the slot's player back to his AI.</summary>
        public void Release()
        {
            if (plr != null)
            {
                plr.aiCtrl.tempInPlayerState = false;
            }

            plr = null;
        }

        private void Drive(Player wingMan)
        {
            // Interrupts the AI only while the flag is clear, so a player already under the slot's
            // control is not interrupted on each update.
            if (!wingMan.aiCtrl.tempInPlayerState)
            {
                wingMan.PlayerStateSet_InterruptAI(Player.PlayerStates.MoveToTarget, 0f, Player.PlayerStates.None, false);
                wingMan.useOldMoveToTarget = false;
            }

            string label = state == State.OnWay ? "WingManSlot.OnWay:" : "WingManSlot.InUse:";
            if (AIHelp.CreateMoveActionTo(wingMan, pos, label, wingMan.teamThis.wingManSlotRadius, true) is RunToPA)
            {
                wingMan.useOldMoveToTarget = false;
                wingMan.SetTargetPos(pos, label);
            }
            else
            {
                // Anything but a run counts as having arrived. For a slot already InUse this
                // leaves the clock alone.
                state = State.InUse;
            }
        }
    }
}
