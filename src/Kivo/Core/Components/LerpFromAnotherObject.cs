namespace Kivo;

/// <summary>Moves from one object's place to another's, along a curve on this object's clock.</summary>
public sealed class LerpFromAnotherObject : Behaviour
{
    /// <summary>The share of the way covered, by local time.</summary>
    public KeyCurve red = new();

    public SceneObject Target = null!;
    public SceneObject StartPosition = null!;

    private Vector3 initialPos;
    private Vector3 destinationPos;
    private TimeModifier timeMod = null!;

    public void lerpObject() => Transform.Position = Maths.Lerp(initialPos, destinationPos, red.Evaluate(timeMod.LocalTime));

    protected override void OnEnable()
    {
        timeMod = this.GetOrAddComponent<TimeModifier>();
        destinationPos = Target.Transform.Position;
        Transform.Position = initialPos = StartPosition.Transform.Position;
    }

    protected override void OnFrame() => lerpObject();
}
