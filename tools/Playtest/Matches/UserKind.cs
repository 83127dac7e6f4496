namespace Fieldora.Playtest;

/// <summary>Who plays the user's side.</summary>
public enum UserKind
{
    Cpu,
    Idle,
    Bot,
}
