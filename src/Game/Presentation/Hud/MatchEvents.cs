/*
 * Maps each match event to its words, alert, sound and whether play hurries on afterwards. EntryOf
 * holds the table, and GetMatchEventVals turns a row into what ShowMatchEvent uses: localised text
 * and a full sound name. The alerts are read from the fields at each call, so a field filled later
 * takes effect without more work. An alert may be null, in which case the event has words alone or
 * nothing.
 */
namespace Fieldora;

// What each event of a match says, shows and sounds like.
public sealed partial class Hud
{
    public SceneObject? alertKickOff;
    public SceneObject? alertCorner;
    public SceneObject? alertGoalKick;
    public SceneObject? alertGoal;
    public SceneObject? alertOwnGoal;
    public SceneObject? alertFoul;
    /// <summary>
    /// Serves the second yellow card as well.
    /// </summary>
    public SceneObject? alertFirstYellow;
    public SceneObject? alertRedCard;
    public SceneObject? alertOffside;
    public SceneObject? alertFreeKick;
    public SceneObject? alertPenalty;
    public SceneObject? alertForfeit;
    public SceneObject? alertFirstHalf;
    public SceneObject? alertSecondHalf;
    public SceneObject? alertExtraTimeFirstHalf;
    public SceneObject? alertExtraTimeSecondHalf;
    public SceneObject? alertFullTime;
    public SceneObject? alertPenalties;
    public SceneObject? alertThrowin;
    public SceneObject? alertHalfTime;
    /// <summary>
    /// Looked up by name in FindPromptsAndAlerts if still null by then.
    /// </summary>
    public SceneObject? alert54321;

    /// <summary>
    /// Found by name in FindPromptsAndAlerts, and null if the search fails.
    /// </summary>
    private SceneObject? alertFinalScore;
    private SceneObject? alertCongratsWC;

    public enum MatchEvent
    {
        Debug = -1,
        None,
        KickOff,
        Corner,
        GoalKick,
        Goal,
        OwnGoal,
        Foul,
        FirstYellowCard,
        SecondYellowCard,
        RedCard,
        Offside,
        DirectFreeKick,
        IndirectFreeKick,
        Penalty,
        Forfeit,
        FirstHalf,
        SecondHalf,
        ExtraTimeFirstHalf,
        ExtraTimeSecondHalf,
        FullTime,
        Penalties,
        Throwin,
        HalfTime,
        /// <summary>
        /// GetMatchEventVals computes the digit from the distance to Countdown_0, so these six must
        /// stay consecutive and in falling order.
        /// </summary>
        Countdown_5,
        Countdown_4,
        Countdown_3,
        Countdown_2,
        Countdown_1,
        Countdown_0,
        /// <summary>
        /// Stands outside the digits' range and has an alert but no words.
        /// </summary>
        Countdown_54321,
        /// <summary>
        /// Same words and sound as KickOff, but no alert.
        /// </summary>
        KickOff_PostGoal,
        FinalScore,
        Replay,
        TutorialTitle,
        CongratsWC,
        SuddenDeath,
        _Max_,
    }

    public MatchEventVals GetMatchEventVals(MatchEvent evt)
    {
        EventEntry entry = EntryOf(evt);
        // Countdown_3 lies 3 before Countdown_0, so it gives '0' + 3, the character '3'. Names are
        // keys, not display text: "Goal Kick" is looked up as TXT_HUD_[GOAL KICK]. A tutorial
        // title that is missing falls to the last case, and having no name gives an empty text, so
        // no prompt appears.
        string text = evt switch
        {
            >= MatchEvent.Countdown_5 and <= MatchEvent.Countdown_0 => ((char)('0' + (MatchEvent.Countdown_0 - evt))).ToString(),
            MatchEvent.TutorialTitle when Match.IsTutorial && Match.tutorialManager.TitleText is { Length: > 0 } title =>
                _Global.TextMsg(title),
            _ => entry.Name == null ? "" : _Global.TextMsg($"TXT_HUD_[{entry.Name.ToUpperInvariant()}]"),
        };
        // A null sound stays null, which ShowPrompt takes as silence; "Corner" becomes
        // "UI/Corner".
        return new MatchEventVals(text, entry.Alert, entry.FastForwards, entry.Sound == null ? null : "UI/" + entry.Sound);
    }

    /// <summary>
    /// Events left out, such as Replay and the single digits, get an entry of nulls and false. The
    /// fourth value is what ShowMatchEvent stores in ffwdOnAlertEnd.
    /// </summary>
    private EventEntry EntryOf(MatchEvent evt) => evt switch
    {
        MatchEvent.KickOff => new("Kick Off", "KickOff", alertKickOff),
        MatchEvent.Corner => new("Corner", "Corner", alertCorner, true),
        MatchEvent.GoalKick => new("Goal Kick", "GoalKick", alertGoalKick, true),
        MatchEvent.Goal => new("Goal", "Goal_Text", alertGoal),
        MatchEvent.OwnGoal => new("Own Goal", "OwnGoal_Text", alertOwnGoal),
        MatchEvent.Foul => new("Foul", "Foul", alertFoul),
        MatchEvent.FirstYellowCard => new("Yellow Card", "FirstYellowCard", alertFirstYellow, true),
        MatchEvent.SecondYellowCard => new("Second Yellow Card", "SecondYellowCard", alertFirstYellow, true),
        MatchEvent.RedCard => new("Red Card", "RedCard", alertRedCard, true),
        MatchEvent.Offside => new("Offside", "OffSide", alertOffside, true),
        MatchEvent.DirectFreeKick or MatchEvent.IndirectFreeKick => new("Free Kick", "FreeKick", alertFreeKick, true),
        MatchEvent.Penalty => new("Penalty", "Penalty", alertPenalty, true),
        MatchEvent.Forfeit => new("Forfeit", "Forfeit", alertForfeit),
        MatchEvent.FirstHalf => new("First Half", "FirstHalf", alertFirstHalf, true),
        MatchEvent.SecondHalf => new("Second Half", "SecondHalf", alertSecondHalf, true),
        MatchEvent.ExtraTimeFirstHalf => new("Extra Time 1st Half", "ExtraTimeFirstHalf", alertExtraTimeFirstHalf),
        MatchEvent.ExtraTimeSecondHalf => new("Extra Time 2nd Half", "ExtraTimeSecondHalf", alertExtraTimeSecondHalf),
        MatchEvent.FullTime => new("Full Time", "FullTime", alertFullTime),
        MatchEvent.Penalties => new("Penalties", "Penalties", alertPenalties),
        MatchEvent.Throwin => new("Throw-in", "ThrowIn", alertThrowin, true),
        MatchEvent.HalfTime => new("Half Time", "HalfTime", alertHalfTime, true),
        MatchEvent.KickOff_PostGoal => new("Kick Off", "KickOff"),
        MatchEvent.SuddenDeath => new("Sudden Death", "SuddenDeath"),
        MatchEvent.Countdown_54321 => new(Alert: alert54321),
        MatchEvent.FinalScore => new(Alert: alertFinalScore),
        MatchEvent.CongratsWC => new(Alert: alertCongratsWC),
        _ => default,
    };

    /// <summary>An event's localised text, its alert, whether the match hurries on after it, and its sound.</summary>
    public readonly record struct MatchEventVals(string text, SceneObject? alert, bool ffwd, string? sfxName);

    /// <summary>
    /// The parameter defaults match default(EventEntry), so a row need give just what it has.
    /// </summary>
    private readonly record struct EventEntry(
        string? Name = null, string? Sound = null, SceneObject? Alert = null, bool FastForwards = false);
}
