using static Fieldora.SquadPlayer;
using static Kivo.EasingFunctions.EaseType;

namespace Fieldora;

// The flight of a released player, and the place that closes or opens for him in the strip.
public sealed partial class GameMenuSquad
{
    private CarryTransitions carryTrans;
    private Vector3 carryTransSrcPos;
    private Vector3 carryTransDstPos;
    private Easer? pathEase;
    private Easer? heightEase;
    private Action? carryTransEndAction;

    /// <summary>The strip figure that shrinks or grows during the drop.</summary>
    private SquadPlayer? scrollTransPlr;

    private Easer? scrollTransEase;

    /// <summary>The slot whose player is on his way into the strip.</summary>
    private SquadPlayer? scrollTransSwapPlr;

    private SquadPlayer? landedPlr;

    /// <summary>The landing clip is still to be played; until then the carried figure holds its first pose.</summary>
    private bool playDangleDropOnEnd;

    public static void OnDangleDropEnd(FEPlayer fePlr) =>
        Instance?.scrollPlrs.Concat(Instance.squadPlrs).FirstOrDefault(figure => figure.fePlr == fePlr)?.PlayIdleAnim();

    private static (Easer Path, Easer? Height, Easer StripScale) EasersOf(CarryTransitions trans) => trans switch
    {
        CarryTransitions.DropToPitch => (
            new Easer(CircEaseOut, 0, 1, 0.25f),
            new Easer(SineEaseOut, CircEaseIn, 0, 1.6f, 0, 0.15f, 0.15f),
            new Easer(CircEaseIn, 1, 0, 0.3f)),
        CarryTransitions.DropToPitch_Swap => (
            new Easer(CircEaseOut, 0, 1, 0.3f),
            new Easer(SineEaseOut, CircEaseIn, 0, 2.53f, 0, 0.25f, 0.15f, midDelayVal: 0.1f),
            new Easer(SineEaseOut, CircEaseIn, 1, 0, 1, 0.1f, 0.3f, midDelayVal: 0.6f)),
        _ => (new Easer(CircEaseOut, 0, 1, 0.3f), null, new Easer(CircEaseIn, 0, 1, 0.125f)),
    };

    private void initCarryTrans(CarryTransitions trans, Vector3 dstPos, SquadPlayer? transScrollPlr, Action endAction)
    {
        endCarryTrans();
        (carryTrans, carryTransEndAction) = (trans, endAction);
        (carryTransSrcPos, carryTransDstPos) = (carrySquadPlayer.Transform.Position, dstPos);
        (pathEase, heightEase, scrollTransEase) = EasersOf(trans);
        playDangleDropOnEnd = true;
        SelMode = SelModes.Disabled;

        // A player who goes back to his own place in the strip finds it still open.
        scrollTransPlr = trans == CarryTransitions.DropToScroll ? null : transScrollPlr;
        if (transScrollPlr == ScrollInsertPlr)
        {
            OpenStripGap();
        }
    }

    private void OpenStripGap()
    {
        scrollTransPlr = ScrollInsertPlr;
        ScrollInsertPlr.Transform.LocalScale = Vector3.Zero;
        ScrollInsertPlr.SceneObject.SetActive(true);
    }

    /// <summary>Gives the carried figure's place in this frame, and answers whether the drop is over.</summary>
    private bool AdvanceDrop(ref Vector3 place)
    {
        if (carryTrans == CarryTransitions.DropToScroll && scrollTransPlr == ScrollInsertPlr)
        {
            carryTransDstPos = ScrollInsertPlr.Transform.Position;
        }

        if (playDangleDropOnEnd)
        {
            carrySquadPlayer.PlayDangleDropAnim();
        }

        place = Maths.LerpUnclamped(carryTransSrcPos, carryTransDstPos, pathEase!.Update());
        place.Y += heightEase?.Update() ?? 0;
        bool arrived = pathEase.completed && heightEase is not { completed: false };
        if (scrollTransPlr == null)
        {
            return arrived;
        }

        scrollTransPlr.Transform.LocalScale = new Vector3(scrollTransEase!.Update());
        if (scrollTransEase.midway && scrollTransSwapPlr != null)
        {
            ExchangeWithStrip(scrollTransPlr.CollectablePlrIndex, scrollTransSwapPlr);
            scrollTransSwapPlr = null;
        }

        if (arrived && carryTrans == CarryTransitions.DropToPitch_Swap && playDangleDropOnEnd)
        {
            LandOnDisplacedPlayer(DstCarrySquadPlr!);
        }

        return arrived && scrollTransEase.completed;
    }

    /// <summary>Once the carried card's place has closed, the displaced player's place begins to open.</summary>
    private void ExchangeWithStrip(int carriedCard, SquadPlayer slot)
    {
        if (selectableScrollPlrInds.Remove(carriedCard))
        {
            assignedColPlrInds[slot.PitchPlrIndex] = carriedCard;
            scrollInsertInd = calcSelectableScrollInsertInd(slot.CollectablePlrIndex);
            OpenStripGap();
            ScrollInsertPlr.InitPlrAndState(slot.PlrSetup, States.ScrollSwapReplaced, true);
        }
    }

    /// <summary>The slot takes the newcomer over at once, or two players would stand in it while the strip settles.</summary>
    private void LandOnDisplacedPlayer(SquadPlayer slot)
    {
        showScrollSwapSrcFX(slot.Rarity, slot.Transform.Position);
        slot.InitPlrAndState(carrySquadPlayer.PlrSetup, States.PitchSwapDst, false);
        slot.PlayDangleDropAnim();
        slot.DontSetIdle = true;
        carrySquadPlayer.SceneObject.SetActive(false);
        playDangleDropOnEnd = false;
        ShakeCamera();
    }

    /// <summary>Finishes any drop at once and applies it to the line-up.</summary>
    private void endCarryTrans()
    {
        if (carryTrans == CarryTransitions.None)
        {
            return;
        }

        bool mayExplainBoosts = carryTrans != CarryTransitions.DropToScroll && !Skerrow.SpeechShown(Skerrow.Speeches.cond_SquadBoosts);
        int carriedCard = carrySquadPlayer.CollectablePlrIndex;
        carryTrans = CarryTransitions.None;
        carrySquadPlayer.Transform.Position = carryTransDstPos;
        initCarry(null);
        carryTransEndAction?.Invoke();
        ClearDrop();
        Refresh(false);
        updateScroll();

        if (playDangleDropOnEnd)
        {
            (landedPlr ?? Array.Find(scrollPlrs, figure => figure.CollectablePlrIndex == carriedCard))?.PlayDangleDropAnim();
        }

        landedPlr = null;
        if (mayExplainBoosts && Array.Exists(squadPlrs, slot => slot.IsBooster))
        {
            QueueSpeech(Skerrow.Speeches.cond_SquadBoosts);
        }
    }

    private void ClearDrop()
    {
        scrollTransPlr?.Transform.LocalScale = Vector3.One;
        ScrollInsertPlr.Transform.LocalScale = Vector3.Zero;
        ScrollInsertPlr.SceneObject.SetActive(false);
        scrollInsertInd = -1;
        carryTransEndAction = null;
        pathEase = heightEase = scrollTransEase = null;
        scrollTransPlr = scrollTransSwapPlr = null;
    }
}
