namespace Kivo;

/// <summary>Whether the UI is shown in standard or in high definition.</summary>
public enum UIDefinition
{
    Invalid = -1,
    SD,
    HD,
}
