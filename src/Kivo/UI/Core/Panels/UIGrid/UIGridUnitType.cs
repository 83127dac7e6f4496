namespace Kivo;

/// <summary>How a row or column gets its length: from its content, fixed, or as a weighted share of what is left.</summary>
public enum UIGridUnitType
{
    Auto,
    Pixel,
    Star,
}
