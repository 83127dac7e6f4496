namespace Fieldora;

/// <summary>The paths of the bones that play needs, below a footballer's model.</summary>
public static class Skeleton
{
    /// <summary>The model's object: a child of a match footballer, and the whole of a menu one.</summary>
    public const string ModelName = "PLAY_A";
    public const string Hips = "Gameroot/Root";
    public const string UpperBody = Hips + "/Spine/Spine_1";
    public const string Head = UpperBody + "/Shoulders/Neck/Head";
    public const string LeftWrist = UpperBody + "/Shoulders/L_Arm/L_Arm_Upper/L_Arm_Lower/L_Wrist";
    public const string RightWrist = UpperBody + "/Shoulders/R_Arm/R_Arm_Upper/R_Arm_Lower/R_Wrist";
}
