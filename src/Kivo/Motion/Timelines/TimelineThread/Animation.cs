/*
 * Drives the properties a thread animates. For each one AnimateThread makes sure that curves and a
 * live binding exist, then applies it at the given time; a property that cannot be bound is
 * skipped and tried again on the next call.
 */
using static Kivo.TimelineAnimationProperty;

namespace Kivo;

public sealed partial class TimelineThread
{
    public void AnimateThread(TimelineThreadAnimation threadAnim, float time)
    {
        foreach (TimelineAnimationProperty property in threadAnim.animationProperties)
        {
            if (property.animcurves.Length == 0)
            {
                property.BuildCurveArray();
            }

            if (property.animcurves.Length > 0 && (property.Binding is { IsAlive: true } || GenCurveSetProperties(property)))
            {
                property.Apply(time);
            }
        }
    }

    public void BuildThreadCurveArray(TimelineThreadAnimation threadAnim) =>
        Array.ForEach(threadAnim.animationProperties, property => property.BuildCurveArray());

    /// <summary>Finds what a property animates; returns whether that succeeded.</summary>
    public bool GenCurveSetProperties(TimelineAnimationProperty curveSet)
    {
        // An assigned propertyObject wins for all but the emission rate. Without one, a reflected
        // name with a leading dot is looked up on this thread and other names on its SceneObject,
        // while transform types use the enum member's own name as the path.
        Component? target = curveSet.propertyObject;
        curveSet.Binding = curveSet.RefectedType switch
        {
            RefectedTypes.Reflected or RefectedTypes.MaterialProperty =>
                MemberPath.Bind(curveSet, target != null ? target : curveSet.propertyName.StartsWith('.') ? this : SceneObject),
            RefectedTypes.ParticleSystem_EmissionRate =>
                MemberPath.Bind(GetComponent<ParticleEmitter>(), nameof(ParticleEmitter.EmissionRate)),
            var transformMember => MemberPath.Bind(target != null ? target : Transform, transformMember.ToString()),
        };
        return curveSet.Binding != null;
    }
}
