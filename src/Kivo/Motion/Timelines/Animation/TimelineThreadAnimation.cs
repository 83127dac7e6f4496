namespace Kivo;

/// <summary>A thread's window on its timeline, and the properties that it animates.</summary>
public sealed class TimelineThreadAnimation
{
    private const float FarAway = 1e9f;

    public TimelineThread? threadComponent;
    public int threadID;
    public float startTime;

    /// <summary>The first time at which the thread is off again.</summary>
    public float endTime = 30f;

    public bool isHidden;
    public TimelineAnimationProperty[] animationProperties = [];

    private delegate bool KeySearch(TimelineAnimationProperty property, float time, ref float nearest);

    public TimelineThreadAnimation DeepClone(TimelineThread threadComponent)
    {
        var clone = (TimelineThreadAnimation)MemberwiseClone();
        clone.animationProperties = Array.ConvertAll(animationProperties, property => property.DeepClone(threadComponent));
        return clone;
    }

    public bool FindPrevKeyframe(ref float localTime) =>
        FindKeyframe(ref localTime, -FarAway, (property, time, ref nearest) => property.FindPrevKeyframe(time, ref nearest));

    public bool FindNextKeyframe(ref float localTime) =>
        FindKeyframe(ref localTime, FarAway, (property, time, ref nearest) => property.FindNextKeyframe(time, ref nearest));

    private bool FindKeyframe(ref float localTime, float nearest, KeySearch search)
    {
        bool found = false;
        foreach (TimelineAnimationProperty property in animationProperties)
        {
            found |= search(property, localTime, ref nearest);
        }

        localTime = found ? nearest : localTime;
        return found;
    }
}
