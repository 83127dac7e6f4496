/*
 * Turns each collider callback into two events, first a plain one and then one that carries the
 * collider. Links can therefore call functions with or without a parameter.
 */
namespace Kivo;

/// <summary>Announces the colliders that enter, stay in and leave its trigger volume.</summary>
[TriggerEvent(EnterEvent)]
[TriggerEvent(StayEvent)]
[TriggerEvent(ExitEvent)]
[TriggerEvent(EnterEvent + WithCollider, typeof(Collider))]
[TriggerEvent(StayEvent + WithCollider, typeof(Collider))]
[TriggerEvent(ExitEvent + WithCollider, typeof(Collider))]
public sealed class TriggerShape : Trigger
{
    private const string EnterEvent = "OnShapeEnter";
    private const string StayEvent = "OnShapeStay";
    private const string ExitEvent = "OnShapeExit";
    /// <summary>
    /// Forms names such as "OnShapeEnter(Collider)". Links compare the whole text, so changing any
    /// of these constants cuts off links that were stored with the old name.
    /// </summary>
    private const string WithCollider = "(Collider)";

    protected override void OnTriggerEnter(Collider other) => RaiseBoth(EnterEvent, EnterEvent + WithCollider, other);

    protected override void OnTriggerStay(Collider other) => RaiseBoth(StayEvent, StayEvent + WithCollider, other);

    protected override void OnTriggerExit(Collider other) => RaiseBoth(ExitEvent, ExitEvent + WithCollider, other);

    private void RaiseBoth(string plain, string withCollider, Collider other)
    {
        Raise(plain);
        Raise(withCollider, other);
    }
}
