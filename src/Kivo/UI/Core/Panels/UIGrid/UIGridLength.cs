namespace Kivo;

/// <summary>The length of a row or column: layout units for <c>Pixel</c>, a weight for <c>Star</c>.</summary>
[Shared]
public sealed record UIGridLength
{
    public UIGridLength(float value, UIGridUnitType type = UIGridUnitType.Pixel)
    {
        Value = type == UIGridUnitType.Auto ? 1 : value;
        GridUnitType = type;
    }

    public static UIGridLength Auto { get; } = new(1, UIGridUnitType.Auto);

    public float Value { get; }

    public UIGridUnitType GridUnitType { get; }

    public bool IsAuto => GridUnitType == UIGridUnitType.Auto;

    public bool IsStar => GridUnitType == UIGridUnitType.Star;

    public bool IsAbsolute => GridUnitType == UIGridUnitType.Pixel;
}
