/*
 * Shows how a challenge's stars stand, by colour and by a short swell or shrink. Reset finds the
 * star texts inside borderChallengeStars, so FindStatusBar has to run first. SetChallengeStarState
 * takes each change: it either colours the star at once or starts AnimateStar, and then records
 * the new state in starStates.
 */
using System.Collections;
using static Kivo.EasingFunctions;
using StarStates = Fieldora.ChallengeManager.StarStates;

namespace Fieldora;

// A challenge's three stars.
public sealed partial class Hud
{
    private const int StarCount = 3;
    private const float StarSwellSeconds = 0.4f;
    private const float StarRestSeconds = 0.1f;
    private const float StarSettleSeconds = 0.3f;

    private readonly UITextBlock?[] challengeStars = new UITextBlock[StarCount];
    private readonly StarStates[] starStates = new StarStates[StarCount];

    private UIBorder borderChallengeStars = null!;

    /// <summary>Clears the stars.</summary>
    public void Reset()
    {
        for (int index = 0; index < StarCount; index++)
        {
            challengeStars[index] = borderChallengeStars.FindInChildren<UITextBlock>($"Star:{index}");
            // Cleared before the call below, which would otherwise turn back at a star still
            // marked as failed.
            starStates[index] = StarStates.NotAchieved;
            SetChallengeStarState(index, StarStates.NotAchieved, true);
        }
    }

    /// <summary>A star that has failed stays so until the next reset.</summary>
    public void SetChallengeStarState(int index, StarStates starState, bool immed)
    {
        // An index outside the array and a star that was not found both give null here, so
        // starStates is only read with a valid index.
        if (!Match.IsChallenge || challengeStars.ElementAtOrDefault(index) is not { } star || starStates[index] == StarStates.Failed)
        {
            return;
        }

        if (immed)
        {
            ColourStar(star, starState);
        }
        else
        {
            // The old state is handed over before starStates changes below, because the routine
            // shows its colour during the first part.
            StartRoutine(AnimateStar(star, starStates[index], starState));
            if (starState is StarStates.Achieved or StarStates.Failed)
            {
                AudioEvents.Post(starState == StarStates.Failed ? "UI/Challenge_Fail" : "UI/Challenge_Success");
            }
        }

        starStates[index] = starState;
    }

    private static void ColourStar(UITextBlock star, StarStates state) => UIHelp.SetTextColour(star, state switch
    {
        StarStates.NotAchieved => UIHelp.TextColour.White,
        StarStates.Achieved => UIHelp.TextColour.Gold,
        StarStates.Failed => UIHelp.TextColour.Red,
        _ => UIHelp.TextColour.Grey,
    });

    private static IEnumerator AnimateStar(UITextBlock star, StarStates from, StarStates to)
    {
        // A failed star shrinks to half its size and returns, others swell to double. The colour
        // changes once more than 0.4 seconds have passed.
        float extreme = to == StarStates.Failed ? 0.5f : 2;
        var scale = new Easer(
            EaseType.BounceEaseOut, EaseType.SineEaseOut, 1, extreme, 1, StarSwellSeconds, StarSettleSeconds, StarRestSeconds);
        for (float elapsed = 0; !scale.completed; elapsed += Clock.DeltaTime)
        {
            star.Scale = new Vector2(scale.Update(Clock.DeltaTime));
            ColourStar(star, elapsed > StarSwellSeconds ? to : from);
            yield return null;
        }
    }
}
