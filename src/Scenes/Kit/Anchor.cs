namespace Fieldora.Scenes;

/// <summary>Where an element sits in its slot. An axis that is not mentioned stretches.</summary>
[Flags]
public enum Anchor
{
    Fill = 0,
    Left = 1,
    Right = 2,
    Top = 4,
    Bottom = 8,
    CentreX = Left | Right,
    CentreY = Top | Bottom,
    Centre = CentreX | CentreY,
}
