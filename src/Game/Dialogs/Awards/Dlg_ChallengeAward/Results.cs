/*
 * Plays the result as a routine: ClearResults empties the panel, showObjectiveResults walks the
 * rows through Reveal, and the coin total comes last. Scale animations run as routines of their
 * own beside the waits. They all watch tapped, which onTapSkip sets and ClearResults resets, so
 * one tap hurries the rest of the reveal without leaving out a row. The arrays for stars,
 * descriptions, bursts and sounds share one index and need an entry for each objective.
 */
using System.Collections;
using static Fieldora.UIHelp;
using static Kivo.EasingFunctions;

namespace Fieldora;

// Reveals the objectives one by one; only those met for the first time take their time.
public sealed partial class Dlg_ChallengeAward
{
    /// <summary>A training challenge shows its one task in the middle row.</summary>
    private const int TrainingRow = 1;

    private static readonly string[] StarSounds = ["UI/Star1", "UI/Star2", "UI/Star3"];

    public UITextBlock[] objectiveStarTxtBls = [];
    public UITextBlock[] objectiveDescrTxtBls = [];

    /// <summary>Effects that play once when they are switched on, one behind each star.</summary>
    public SceneObject[] objectiveBursts = [];

    public UIElement[] matchOnlyParts = [];
    public UIElement[] trainingOnlyParts = [];
    public float resultsShowDelay = 3f;
    public float postStarDelay = 3f;
    public float postDescrDelay = 3f;
    public TextLerp starTextLerp = new();
    public TextLerp descrTextLerp = new();

    private bool tapped;

    // The models inside a part are drawn for as long as it is active, whatever its visibility.
    private static void Include(UIElement[] parts, bool include) => Array.ForEach(parts, part =>
    {
        part.SetIncluded(include);
        part.SceneObject.SetActive(include);
    });

    private void onTapSkip() => tapped = true;

    private void ClearResults(bool training)
    {
        Include(matchOnlyParts, !training);
        Include(trainingOnlyParts, training);
        Array.ForEach([.. objectiveStarTxtBls, .. objectiveDescrTxtBls], block => SetText(block, ""));
        // A burst has to be off before switching it on can play it again.
        Array.ForEach(objectiveBursts, burst => burst.SetActive(false));
        totalCoinDisplay.Show(false);
        // OnExit leaves this set, so without the reset the next reveal would be skipped from the
        // start.
        tapped = false;
    }

    private IEnumerator showObjectiveResults(Challenge challenge)
    {
        yield return waitUnlessTapped(resultsShowDelay);
        if (challenge.IsTutorial)
        {
            yield return Reveal(TrainingRow, "", challenge.TrainingObjective_Str);
        }
        else
        {
            foreach (int index in Objectives)
            {
                yield return Reveal(index, "*", challenge.GetObjective(index).ObjectiveType_Str);
            }
        }

        ShowCoins(earnings);
    }

    /// <summary>
    /// The index picks the row and also the objective whose completion decides colours and pace. A
    /// row that is not new waits zero seconds and takes its final scale at once.
    /// </summary>
    private IEnumerator Reveal(int index, string star, string description)
    {
        bool isNew = ChallengeManager.IsNewlyCompleted(index);
        bool wonBefore = ChallengeManager.WasActiveObjectiveAlreadyCompleted(index);
        (UITextBlock starBlock, UITextBlock descrBlock) = (objectiveStarTxtBls[index], objectiveDescrTxtBls[index]);
        if (isNew)
        {
            AudioEvents.Post(StarSounds[index]);
            objectiveBursts[index].SetActive(true);
        }

        SetText(starBlock, star);
        SetTextColour(starBlock, isNew || wonBefore ? TextColour.Gold : TextColour.Grey);
        StartRoutine(Animate(starTextLerp, !isNew, scale => starBlock.FontScale = scale));
        yield return waitUnlessTapped(isNew ? postStarDelay : 0f);

        // The description is scaled through its parent, so its block needs a parent that has a
        // UIElement.
        UIElement holder = descrBlock.Transform.Parent!.GetComponent<UIElement>()!;
        SetText(descrBlock, description);
        // Gold means met now, white met earlier, grey not met; the star is gold in both met cases.
        SetTextColour(descrBlock, isNew ? TextColour.Gold : wonBefore ? TextColour.White : TextColour.Grey);
        StartRoutine(Animate(descrTextLerp, !isNew, scale => holder.Scale = new Vector2(scale)));
        yield return waitUnlessTapped(isNew ? postDescrDelay : 0f);
    }

    /// <summary>
    /// With the default TextLerp this lasts 2 + 0.1 + 0.5 = 2.6 seconds and fits into the 3 seconds
    /// that Reveal waits beside it. Whatever ends the loop, the last line sets To2, so no text
    /// keeps a halfway scale.
    /// </summary>
    private IEnumerator Animate(TextLerp lerp, bool ffwd, Action<float> setScale)
    {
        var easer = new Easer(lerp.Type, lerp.Type2, lerp.From, lerp.To, lerp.To2, lerp.Duration, lerp.Duration2, lerp.MidDelay);
        while (!ffwd && !tapped && !easer.completed)
        {
            setScale(easer.Update());
            yield return null;
        }

        setScale(lerp.To2);
    }

    /// <summary>
    /// Counts down by frame time: 3 seconds at 0.5 per frame yield six times. A zero duration or an
    /// earlier tap ends it without a yield.
    /// </summary>
    private IEnumerator waitUnlessTapped(float dur)
    {
        for (; dur > 0f && !tapped; dur -= Clock.DeltaTime)
        {
            yield return null;
        }
    }

    /// <summary>How a text arrives: from one scale to a second, and after a pause on to the one it keeps.</summary>
    public sealed record TextLerp(
        float From = 0.15f,
        float To = 0.3f,
        float To2 = 0.2f,
        float Duration = 2f,
        float MidDelay = 0.1f,
        float Duration2 = 0.5f,
        EaseType Type = EaseType.ElasticEaseOut,
        EaseType Type2 = EaseType.BackEaseOut);
}
