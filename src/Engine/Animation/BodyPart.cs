namespace Engine;

/// <summary>What target matching or a hand goal brings to a point.</summary>
public enum BodyPart
{
    Root,
    Body,
    LeftHand,
    RightHand,
}
