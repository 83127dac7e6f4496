namespace Fieldora;

/// <summary>The phase a match is in: open play, or the stoppage that interrupts it.</summary>
public enum MatchState
{
    None,
    OffPlay,
    InPlay,
    OutKickoff,
    OutThrowin,
    OutGoalkick,
    OutCornerkick,
    OutIndirectFreekick,
    OutDirectFreekick,
    OutPenaltykick,
    OutGoal,
    OutFoul,
    OutYellowCard,
    OutRedCard,
    OutSentOff,
    OutOffside,
    TeamForfeit,
    SubstitutionPick,
    OutGoalieHold,
    Tutorial,
}
