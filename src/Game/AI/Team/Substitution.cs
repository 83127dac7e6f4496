/*
 * Carries out player changes, either acted out or at once. In the acted version Start sends the
 * leaving player to the tunnel; UpdateSubstitutions then calls Update, which takes outPlrState
 * from 1 to 5, brings the new man on once the other has crossed the side line, and later removes
 * the old one from the side. DoInstant makes the same squad changes in one call. While an entry is
 * in substitutions, the squad searches can leave both its players out.
 */
namespace Fieldora;

public partial class Team
{
    public List<Substitution> substitutions = new(3);

    public void UpdateSubstitutions()
    {
        foreach (Substitution substitution in substitutions)
        {
            substitution.Update();
        }

        // Removal waits until the loop is over, because changing a list while foreach walks it
        // throws. An entry goes only when delete is set; done alone does not remove it.
        substitutions.RemoveAll(static substitution => substitution.delete);
    }

    public void DoInstantSubstitutions()
    {
        foreach (Substitution substitution in substitutions)
        {
            substitution.DoInstant();
        }

        substitutions.Clear();
    }

    /// <summary>A keeper can only replace a keeper, and an outfield player only an outfield player.</summary>
    public bool IsValidSubstitution(Player plr1, Player plr2) =>
        (plr1.setup.subtype == PlayerSetup.PlayerSubtypes.goalkeeper) == (plr2.setup.subtype == PlayerSetup.PlayerSubtypes.goalkeeper);

    public bool IsPlayerPendingOrActiveSub(Player plr)
    {
        foreach (Substitution substitution in substitutions)
        {
            if (substitution.outPlr == plr || substitution.inPlr == plr)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Walks one player off through the tunnel and brings another on into his place.</summary>
    public class Substitution(Player leaving, Player entering)
    {
        private const int WalkingToTunnel = 1;
        private const int OffThePitch = 2;
        private const int InTheTunnel = 3;
        private const int OutOfSight = 4;
        private const int Gone = 5;
        /// <summary>
        /// Has the same value as WalkingToTunnel but belongs to inPlrState, which is 0 until
        /// WalkOn.
        /// </summary>
        private const int WalkingOn = 1;
        private const float TunnelLength = 20f;
        private const float FadeTime = 0.2f;
        private const float AreaInset = 0.5f;

        public Player outPlr = leaving;
        public Player inPlr = entering;
        public float pickTime;
        public bool active;
        public int outPlrState;
        public int inPlrState;
        public bool done;
        public bool delete;

        private Team Side => outPlr.teamThis;

        public void Start()
        {
            active = true;
            outPlr.EnableAIControl(false);
            outPlr.CrossFadeAnimState(AnimStates.Move, FadeTime);
            WalkOff(Globals.pitchDatumTunnel, "OutSub");
            outPlr.SetLookAt(Player.LookAtModes.Off, Vector3.Zero);
            inPlr.homePos = outPlr.homePos;
            outPlrState = WalkingToTunnel;
            Film(outPlr);
        }

        public void Update()
        {
            // Before Start the state is 0, which matches no case, so a waiting substitution does
            // nothing.
            switch (outPlrState)
            {
                case WalkingToTunnel when outPlr.Position.X > Globals.playingHalfW:
                    // The new man joins before the old one is retired, so players holds one entry
                    // too many until state 4 is finished. Code that counts or searches players has
                    // to allow for both.
                    WalkOn();
                    outPlrState = OffThePitch;
                    break;
                case OffThePitch or InTheTunnel when outPlr.targetReached:
                    WalkOff(Globals.pitchDatumTunnel + new Vector3(TunnelLength, 0f, 0f), "OutSub2");
                    // Reached twice, going from 2 to 3 and then from 3 to 4, with the same target
                    // both times.
                    outPlrState++;
                    break;
                case OutOfSight when outPlr.targetReached:
                    Retire();
                    outPlrState = Gone;
                    break;
                case Gone when inPlrState == WalkingOn && inPlr.targetReached:
                    done = true;
                    break;
            }
        }

        public void DoInstant()
        {
            TakeOverSlot();
            inPlr.homePos = outPlr.homePos;
            // The slot and home position are already copied, so the old man can leave before the
            // new one joins, and players never holds both.
            Retire();
            Join();
            done = true;
            delete = true;
        }

        private static void Film(Player player)
        {
            GameCameraManager camera = GameCameraManager.Instance;
            camera.trackMode = GameCameraManager.TrackMode.TrackGameObject;
            camera.trackGo = player.SceneObject;
        }

        private void WalkOff(Vector3 target, string targetName)
        {
            outPlr.SetTargetPos(target, targetName);
            outPlr.PlayerStateSet(Player.PlayerStates.MoveToTarget);
        }

        private void WalkOn()
        {
            TakeOverSlot();
            // Asked for after TakeOverSlot, when inPlr already has his new formation slot and Area
            // has been forced for it.
            Vector3 target = inPlr.aiTactics.GetNormWithinAreaPos(inPlr.Position, AreaInset);
            Join();

            inPlr.CrossFadeAnimState(AnimStates.Move, FadeTime);
            inPlr.SetTargetPos(target, "InSub");
            inPlr.PlayerStateQueueReset();
            inPlr.PlayerStateQueue(Player.PlayerStates.MoveToTarget, 0f);
            inPlr.PlayerStateQueue(Player.PlayerStates.Warmup, 0f);
            inPlr.SetLookAt(Player.LookAtModes.Off, Vector3.Zero);
            inPlrState = WalkingOn;
            Film(inPlr);
        }

        private void TakeOverSlot()
        {
            inPlr.formationIndex = outPlr.formationIndex;
            inPlr.formationPlrType = outPlr.formationPlrType;
            inPlr.formationPlrSubtype = outPlr.formationPlrSubtype;
            // Uses the formationIndex copied above, so the score is for the slot he takes over and
            // not for his earlier one.
            inPlr.formationScore = Side.setup.PlayerScoreForFormationIndex(inPlr, Side.setup.formation, inPlr.formationIndex);
            inPlr.aiTactics.Area(Side.attackDepth, force: true);
        }

        private void Join()
        {
            // A goalkeeper goes to the front and others to the end, so a new goalkeeper shifts the
            // index of the players behind him.
            Side.players.Insert(inPlr.isGoalie ? 0 : Side.players.Count, inPlr);
            Side.benchedPlayers.Remove(inPlr);
            inPlr.OnPlayingStatusChange();
        }

        private void Retire()
        {
            Side.players.Remove(outPlr);
            // He goes to the disqualified list and not to the bench, so PlayersIncludingBenched no
            // longer returns him.
            Side.disqualPlayers.Add(outPlr);
            outPlr.OnPlayingStatusChange();
            outPlr.SceneObject.SetActive(false);
        }
    }
}
