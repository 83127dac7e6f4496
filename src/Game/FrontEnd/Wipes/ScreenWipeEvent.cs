namespace Fieldora;

/// <summary>Marks the timeline event at which a wipe reaches one of its stages.</summary>
public sealed class ScreenWipeEvent : Component
{
    public enum Type
    {
        None = -1,
        Started,
        ScreenObscured,
        Finished,
    }

    public Type type = Type.ScreenObscured;
}
