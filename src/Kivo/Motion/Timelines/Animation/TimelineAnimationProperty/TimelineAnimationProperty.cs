namespace Kivo;

/// <summary>One animated member, with a curve for each of its channels.</summary>
public sealed partial class TimelineAnimationProperty
{
    /// <summary>A transform member such as "localScale", or a dotted path such as "material._Color".</summary>
    public string propertyName = "";

    /// <summary>Where the path starts; without one, at the thread's object, or at the thread for a leading ".".</summary>
    public Component? propertyObject;

    public PropertyReflectedTypes propertyReflectedType;
    public TimelineAnimationCurve[] curves = [];
    public CurveTypes curveType;

    /// <summary>The <see cref="EasingFunctions.EaseType"/> of an easing property.</summary>
    public int curvePropertyValue;

    /// <summary>Leaves the member to game code for as long as the curves stand still.</summary>
    public bool yieldsAtRest;

    private RefectedTypes reflectedType;

    public enum PropertyReflectedTypes
    {
        NonDefined,
        MaterialColor,
        MaterialVector,
        MaterialFloat,
        MaterialRange,
        MaterialTexEnv,
    }

    /// <summary>An easing channel runs from its first key's value to its second's, over the second's time.</summary>
    public enum CurveTypes
    {
        AnimCurve,
        EasingFunction,
    }

    public enum RefectedTypes
    {
        Unassigned,
        Reflected,
        LocalPosition,
        LocalRotation,
        LocalEulerAngles,
        LocalScale,
        ParticleSystem_EmissionRate,
        MaterialProperty,
    }

    public RefectedTypes RefectedType => reflectedType != RefectedTypes.Unassigned ? reflectedType : DetectRefectedType();

    private string ComparableName => propertyObject == null ? propertyName.ToLowerInvariant() : propertyName;

    private IEnumerable<float> KeyTimes => curves.SelectMany(channel => channel.curve.Keys).Select(key => key.Time);

    public RefectedTypes DetectRefectedType() => reflectedType = (propertyObject, ComparableName) switch
    {
        (Transform, "localPosition") or (null, "transform.localposition") => RefectedTypes.LocalPosition,
        (Transform, "localRotation") or (null, "transform.localrotation") => RefectedTypes.LocalRotation,
        (Transform, "localEulerAngles") or (null, "transform.localeulerangles") => RefectedTypes.LocalEulerAngles,
        (Transform, "localScale") or (null, "transform.localscale") => RefectedTypes.LocalScale,
        (ParticleEmitter, "emissionRate") or (null, "particlesystem.emissionrate") => RefectedTypes.ParticleSystem_EmissionRate,
        (not (null or Transform), _) when propertyReflectedType != PropertyReflectedTypes.NonDefined =>
            RefectedTypes.MaterialProperty,
        _ => RefectedTypes.Reflected,
    };

    /// <summary>A copy that animates the like component on another thread's object.</summary>
    public TimelineAnimationProperty DeepClone(TimelineThread threadComponent) => new()
    {
        propertyName = propertyName,
        propertyObject = propertyObject == null ? null : threadComponent.SceneObject.GetComponent(propertyObject.GetType()),
        propertyReflectedType = propertyReflectedType,
        curves = Array.ConvertAll(curves, channel => channel.DeepClone()),
        curveType = curveType,
        curvePropertyValue = curvePropertyValue,
        yieldsAtRest = yieldsAtRest,
    };

    public bool FindPrevKeyframe(float time, ref float nearestKeyFrame)
    {
        float before = nearestKeyFrame;
        nearestKeyFrame = KeyTimes.Where(key => key < time).Append(before).Max();
        return nearestKeyFrame != before;
    }

    public bool FindNextKeyframe(float time, ref float nearestKeyFrame)
    {
        float before = nearestKeyFrame;
        nearestKeyFrame = KeyTimes.Where(key => key > time).Append(before).Min();
        return nearestKeyFrame != before;
    }
}
