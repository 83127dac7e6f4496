namespace Fieldora;

/// <summary>Who steers a side or a footballer.</summary>
public enum ControllerTypes
{
    External,
    CPU,
    Human,
    Team,
    Tap,
    Touch,
}
