namespace Kivo;

/// <summary>The named routine methods of one component; starting a name stops the one running under it.</summary>
public sealed class Corouts(Behaviour owner, params string[] names)
{
    private readonly Dictionary<string, Routine?> running = names.ToDictionary(name => name, _ => (Routine?)null);

    public Behaviour Owner { get; set; } = owner;

    public string[] Names { get; set; } = names;

    public void Start(string name)
    {
        Kill(name);
        running[name] = Owner.StartRoutine(name);
    }

    public void Kill(string name)
    {
        if (IsRunning(name))
        {
            Owner.StopRoutine(name);
            OnExit(name);
        }
    }

    /// <summary>Each routine calls this as its last step.</summary>
    public void OnExit(string name) => running[name] = null;

    public Routine? GetRunning(string name) => running[name];

    public bool IsRunning(string name) => running[name] != null;

    public bool IsAnyRunning() => Array.Exists(Names, IsRunning);

    public void KillAll()
    {
        foreach (string name in Names)
        {
            Kill(name);
        }
    }

    public void OnOwnerDisable() => KillAll();
}
