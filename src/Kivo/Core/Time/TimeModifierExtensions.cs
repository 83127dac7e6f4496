/*
 * Looks up the governing clock anew on every call or, given a TimeModifierRef, reuses the one
 * found first; such a handle needs a Reset before it can pick up another clock.
 */
namespace Kivo;

/// <summary>Shortcuts to the up-to-date clock that governs an object.</summary>
public static class TimeModifierExtensions
{
    public static ITimeModifier TimeModifier(this Component component) => component.SceneObject.TimeModifier();

    public static ITimeModifier TimeModifier(this SceneObject go) => Kivo.TimeModifier.GetTimeModifier(go);

    public static ITimeModifier TimeModifier(this Component component, TimeModifierRef handle) =>
        handle.GetTimeModifier(component);

    public static ITimeModifier TimeModifier(this SceneObject go, TimeModifierRef handle) => handle.GetTimeModifier(go);
}
