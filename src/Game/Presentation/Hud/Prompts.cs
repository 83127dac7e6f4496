namespace Fieldora;

// The big words that slam across the screen.
public sealed partial class Hud
{
    /// <summary>Where a prompt's way out begins on its timeline.</summary>
    public const float PromptExitTime = 1.85f;

    // How long a prompt, and how long a goal or a result, is on show before a click skips it. The words take 0.3 s to arrive.
    private const float ReadingSeconds = 0.6f;
    private const float SavouringSeconds = 1;

    private SceneObject? bigTextGoal;
    private SceneObject? bigTextTwoHalves;
    private SceneObject? bigTextTwoLines;
    private SceneObject? bigTextThreeLines;
    private SceneObject? activeBigText;

    /// <summary>The name under the next goal prompt.</summary>
    public static string GoalScorerName { get; set; } = "";

    public bool IsBigTextActive => activeBigText is { ActiveSelf: true };

    private SceneObject?[] Prompts => [bigTextGoal, bigTextTwoHalves, bigTextTwoLines, bigTextThreeLines];

    /// <summary>Hurries a prompt on to its way out, or takes it off at once.</summary>
    public void HideBigText(SceneObject? go, bool ffwd = true)
    {
        if (ffwd && go.FindInChildren<TimeModifier>() is { LocalTime: < PromptExitTime } clock)
        {
            clock.SetLocalTime(PromptExitTime);
        }
        else
        {
            go?.SetActive(false);
        }
    }

    public void HideActiveBigText(bool ffwd = true) => HideBigText(activeBigText, ffwd);

    /// <summary>Finds a prompt or alert, listens to its timeline and puts it away.</summary>
    public SceneObject? InitBigText(string name)
    {
        SceneObject? found = inGameUI.SceneObject.FindInChildren(name);
        if (found == null)
        {
            Log.Error("InitBigText: Can't find " + name);
            return null;
        }

        SetAlertTimelineCallbacks(found);
        found.SetActiveRecursively(false);
        return found;
    }

    private static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    private static string[] Halves(string word) => [word[..((word.Length + 1) / 2)], word[((word.Length + 1) / 2)..]];

    private static void WriteWithShadow(SceneObject? root, string name, string text)
    {
        root.FindInChildren<UITextBlock>($"TextBlock:{name}")?.ForceText = text;
        root.FindInChildren<UITextBlock>($"TextBlock:{name}Shadow")?.ForceText = text;
    }

    private void ShowPrompt(MatchEvent evt, string text, string? sound)
    {
        (SceneObject? prompt, string[] lines) = Compose(evt, text);
        if (prompt == null || (Match.IsChallenge && ChallengeManager.Paused))
        {
            return;
        }

        for (int line = 0; line < lines.Length; line++)
        {
            WriteWithShadow(prompt, $"{line + 1}", lines[line]);
        }

        prompt.SetActiveRecursively(true);
        activeBigText = prompt;
        StrayClicks.Expect(evt is MatchEvent.Goal or MatchEvent.OwnGoal ? SavouringSeconds : ReadingSeconds);
        if (sound != null)
        {
            AudioEvents.Post(sound);
        }
    }

    private (SceneObject? Prompt, string[] Lines) Compose(MatchEvent evt, string text)
    {
        if (evt == MatchEvent.Goal)
        {
            string[] scorer = [.. Words(GoalScorerName.ToUpperInvariant()), "", ""];
            return (bigTextGoal, [.. Halves(text), scorer[0], scorer[1]]);
        }

        string[] words = Words(text);
        if (words.Length > 3)
        {
            Log.Error("ShowMatchEvent: Too many words in " + text);
        }

        return words.Length switch
        {
            <= 1 => (bigTextTwoHalves, Halves(text.Trim())),
            2 => (bigTextTwoLines, words),
            _ => (bigTextThreeLines, [words[0], words[1], string.Concat(words[2..])]),
        };
    }
}
