namespace Kivo;

public partial class TimeModifier
{
    /// <summary>Which global delta drives a clock: the scaled one, the real one, or the scaled one with a ceiling.</summary>
    public enum DeltaTimeModes
    {
        Default,
        Realtime,
        Clamp,
    }

    /// <summary>How local time maps onto the clock's range.</summary>
    public enum ClampModes
    {
        Linear,
        Clamp,
        Loop,
        PingPong,
    }

    /// <summary>How a clock takes time from the nearest one above it. A managed clock moves only when it is set.</summary>
    public enum InheritMethods
    {
        CombineParent,
        FromParent,
        Local,
        Managed,
    }

    /// <summary>Whether a clock has been set since its last step.</summary>
    public enum UpdateMethods
    {
        Update,
        SetLocal,
    }
}
