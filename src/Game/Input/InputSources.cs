namespace Fieldora;

/// <summary>Where the input of a side that is not steered by touch comes from.</summary>
public enum InputSources
{
    FloatingVirtualStick,
    Controller,
}
