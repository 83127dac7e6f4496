namespace Fieldora.Playtest;

/// <summary>What can befall a saved text.</summary>
public enum Harm
{
    CutShort,
    Garbled,
}
