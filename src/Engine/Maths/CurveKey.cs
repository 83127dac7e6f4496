namespace Engine;

/// <summary>One key of a <see cref="KeyCurve"/>. An infinite tangent holds the earlier value up to the next key.</summary>
public record struct CurveKey(float Time, float Value, float InTangent = 0f, float OutTangent = 0f);
