namespace Engine;

/// <summary>The callback that a contact report goes to.</summary>
internal enum ContactKind
{
    Begin,
    Stay,
    TriggerEnter,
    TriggerStay,
    TriggerExit,
}
