namespace Engine;

/// <summary>The stages in which behaviours are updated; within a stage they go in the order they were enabled.</summary>
public enum UpdateOrder
{
    TimeManager,
    Touches,
    UIManager,
    Match,
    Sides,
    Footballers,
    Timelines,
    Default,
    UIRoots,
}

/// <summary>Puts a behaviour class and its subclasses in a stage other than <see cref="UpdateOrder.Default"/>.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class UpdateOrderAttribute(UpdateOrder order) : Attribute
{
    public UpdateOrder Order { get; } = order;
}
