/*
 * Runs a fixed pool of skid marks that sliding footballers borrow. AttachSkid picks a mark and
 * gives it an owner; OnFrame moves owned marks along, releases them when the slide is over, and
 * hides released ones once their particles are gone. The pool is static and is filled from the
 * children in OnStart, so no mark can be lent before that.
 */
namespace Fieldora;

/// <summary>Lends the skid marks among its children to sliding footballers, and takes them back once they have faded.</summary>
public class Skids : Behaviour
{
    private static readonly List<Slot> Slots = [];
    /// <summary>
    /// Players whose mark is to be released in the next OnFrame. DetachSkid takes a player out
    /// before adding him, so none is listed twice.
    /// </summary>
    private static readonly List<Player> detachNextUpdate = [];

    /// <summary>Starts a mark under a footballer; with none free, the one that has faded most is taken over.</summary>
    public static SceneObject? AttachSkid(Player plr, bool allowNonUser)
    {
        // A hidden mark is preferred; otherwise the shown one with the fewest particles is taken,
        // even from another owner. With an empty pool MinBy gives null, and so does the method.
        if ((!allowNonUser && plr.teamThis != GameManager.Instance.UserTeam())
            || (Slots.Find(static slot => !slot.IsShown)
                ?? Slots.MinBy(static slot => slot.Particles.ParticleCount)) is not { } chosen)
        {
            return null;
        }

        // Releases a mark he already has. It must come before the state is set to On, since it
        // sets it to Off.
        DetachSkid(plr);
        plr.SkidState = Player._SkidState.On;
        chosen.Owner = plr;
        // Switching the mark off and on again restarts updateCount through Skid.OnEnable, even if
        // it was still shown.
        chosen.Mark.SceneObject.SetActive(false);
        chosen.Mark.Transform.Position = plr.Position.WithY(0);
        chosen.Mark.SceneObject.SetActive(true);
        chosen.Particles.Play();
        return chosen.Mark.SceneObject;
    }

    public static void DetachSkid(Player plr, bool defer = false)
    {
        detachNextUpdate.Remove(plr);
        if (defer)
        {
            detachNextUpdate.Add(plr);
            return;
        }

        // Only the ownership ends here; the mark stays visible until OnFrame finds it faded.
        SlotOf(plr)?.Owner = null;
        plr.SkidState = Player._SkidState.Off;
    }

    public static void KillAllSkids()
    {
        // Unlike DetachSkid, this hides the marks at once, without letting them fade.
        foreach (Slot slot in Slots)
        {
            slot.Owner?.SkidState = Player._SkidState.Off;
            slot.Owner = null;
            slot.Particles.Stop();
            slot.Mark.SceneObject.SetActive(false);
        }

        detachNextUpdate.Clear();
    }

    public static bool HasActiveSkid(Player plr) => SlotOf(plr) is { IsShown: true };

    protected override void OnStart()
    {
        EmptyPool();
        foreach (Transform child in Transform.Children)
        {
            if (child.GetComponent<ParticleEmitter>() is { } particles && child.GetComponent<Skid>() is { } mark)
            {
                Slots.Add(new Slot(mark, particles));
                child.SceneObject.SetActive(false);
            }
        }
    }

    protected override void OnDestroy() => EmptyPool();

    protected override void OnFrame()
    {
        foreach (Slot slot in Slots)
        {
            if (slot.Owner is { } owner)
            {
                Follow(slot.Mark, owner);
            }
            else if (slot is { IsShown: true, Mark.updateCount: > 1, Particles.ParticleCount: 0 })
            {
                // The updateCount check gives a fresh mark two frames to emit before zero
                // particles counts as faded.
                slot.Mark.SceneObject.SetActive(false);
            }
        }
    }

    private static void EmptyPool()
    {
        Slots.Clear();
        detachNextUpdate.Clear();
    }

    private static Slot? SlotOf(Player player)
    {
        foreach (Slot slot in Slots)
        {
            if (slot.Owner == player)
            {
                return slot;
            }
        }

        return null;
    }

    private static void Follow(Skid mark, Player owner)
    {
        // A pending release leaves the mark where it last was instead of moving it once more.
        bool letGo = detachNextUpdate.Contains(owner);
        if (!letGo)
        {
            mark.Transform.Position = owner.Position.WithY(0);
        }

        if (letGo || !IsSkidding(owner))
        {
            DetachSkid(owner);
        }
    }

    private static bool IsSkidding(Player player)
    {
        if (ReplayManager.isPlaying && player.SkidState == Player._SkidState.Replaying)
        {
            return true;
        }

        // While inCoroutineExt is set, only a celebration outside a replay keeps the mark;
        // otherwise a slide or either slide tackle animation does.
        return GameManager.Instance.inCoroutineExt
            ? !ReplayManager.isPlaying && player.IsCelebrating()
            : player.IsSliding || player.animState is AnimStates.TackleSlideLeft or AnimStates.TackleSlideRight;
    }

    /// <summary>A shown mark without an owner is fading.</summary>
    private sealed record Slot(Skid Mark, ParticleEmitter Particles)
    {
        public Player? Owner { get; set; }

        public bool IsShown => Mark.SceneObject.ActiveSelf;
    }
}
