/*
 * Decides whether the icon's footballer threatens the ball's holder. PlrTacklyState rules out
 * suspended play, a loose ball and a ball held by his own side, lets a boost win, and hands the
 * rest to JudgeAction. Judging is more than a question: it sets CurrShowType, runs offTimer and
 * may post a sound, so extra calls have an effect.
 */
namespace Fieldora;

// Whether the footballer is a threat to the ball's holder.
public sealed partial class TackleIndicator
{
    public const int Suspended = -1;
    public const int Shown = 1;
    public const int Hidden = 2;

    /// <summary>
    /// Squared, to compare without a root: about 7.07 units. A gap of 5 by 5 gives 25 + 25 = 50 and
    /// is already too far.
    /// </summary>
    private const float maxFetchDistSq = 50;

    // How long the icon outlasts a fetcher's falling behind, and his giving up.
    private const float maxOffTimer1 = 0;
    private const float maxOffTimer2 = 0.5f;

    private float offTimer;

    public enum TacklyStateCheck
    {
        CheckShow_Slide,
        CheckShow_Fetch,
        Update,
        Event,
    }

    /// <summary>
    /// Answers <see cref="Suspended"/>, <see cref="Shown"/> or <see cref="Hidden"/>, and settles the kind of warning.
    /// </summary>
    public int PlrTacklyState(TacklyStateCheck check)
    {
        if (IsPlaySuspended)
        {
            return Suspended;
        }

        if (Globals.ball.AttachedPlayer is not { } holder || holder.teamIndex == plr.teamIndex)
        {
            return Hidden;
        }

        if (InputManager.TapBoostsGetForPlr(plr) != null)
        {
            CurrShowType = ShowType.Boost;
            return Shown;
        }

        return plr.aiCtrl is { IsDeciding: true, currPA: { } action } ? JudgeAction(action, check) : Hidden;
    }

    private int JudgeAction(PlayerAction action, TacklyStateCheck check)
    {
        bool asksForFetch = check == TacklyStateCheck.CheckShow_Fetch;
        int? fetching = asksForFetch || CurrShowType == ShowType.Fetch ? JudgeFetch() : null;
        // Posted only on the change to Slide, so a slide already warned of stays quiet.
        if (action is TacklePA && CurrShowType != ShowType.Slide)
        {
            AudioEvents.Post("UI/Warning_Alert_Red");
        }

        if (action is TacklePA || (asksForFetch && CurrShowType == ShowType.Slide))
        {
            CurrShowType = ShowType.Slide;
            return Shown;
        }

        // Null drops the type to None, whereas a Hidden answer from JudgeFetch keeps it at Fetch.
        CurrShowType = fetching != null ? ShowType.Fetch : ShowType.None;
        return fetching ?? Hidden;
    }

    private int? JudgeFetch()
    {
        if (!plr.teamThis.currFetchers.Contains(plr))
        {
            return CurrShowState is ShowState.Fading_Up or ShowState.Faded_Up ? Linger(maxOffTimer2) : null;
        }

        if (Kivo.Math.sqrMagnitudeXZ(plr.Position - Globals.ball.Position) >= maxFetchDistSq)
        {
            return CurrShowState == ShowState.None ? null : Linger(maxOffTimer1);
        }

        offTimer = 0;
        return Shown;
    }

    private int Linger(float grace)
    {
        // From an offTimer of 0, with a grace of 0.5 and frames of 0.25 seconds, three calls
        // answer Shown and the fourth Hidden. A grace of 0 still gives one more Shown.
        if (offTimer > grace)
        {
            return Hidden;
        }

        offTimer += Clock.DeltaTime;
        return Shown;
    }
}
