/*
 * Holds the save slots in memory, reads them from a file on construction and writes them back in
 * Save when something has changed. Initialize or SignIn can lead on to Load, which merges an
 * import file into the slots and announces the differing names through NewCloudValues. The import
 * file is set aside only after a later Save has stored the merged values. Sign-in itself is left
 * to the game services, whose changes are passed on.
 */
namespace Fieldora;

/// <summary>Keeps the slots in one file. A second save placed beside it as an import plays the part of newer cloud values.</summary>
public sealed class LocalCloudSave : StandIn, ICloudSave
{
    public const string SaveFile = "save.json";
    public const string ImportFile = "import.json";

    private readonly IGameServices games;
    private readonly Dictionary<string, string> values = Read(SaveFile) ?? [];
    /// <summary>
    /// There is something that the file does not hold yet; Save does nothing while this is false.
    /// </summary>
    private bool changed;
    /// <summary>
    /// The import is in memory, but its file has not been set aside yet.
    /// </summary>
    private bool importMerged;
    private bool playerWarned;

    public LocalCloudSave(IGameServices games)
    {
        this.games = games;
        games.SignedInChanged += signedIn => SignedInChanged?.Invoke(signedIn);
    }

    public event Action? InitializeComplete;

    public event Action<bool>? LoadComplete;

    public event Action<bool>? SaveComplete;

    public event Action<IReadOnlyList<string>>? NewCloudValues;

    public event Action<bool>? SignedInChanged;

    public event Action? SignInFailed;

    public bool IsSignedIn => games.IsAuthenticated;

    /// <summary>The file is written within <see cref="Save"/>, so this is true only when set to imitate a slow service.</summary>
    public bool IsSaving { get; set; }

    public bool CloudSaveEnabled { get; set; }

    /// <summary>
    /// A value read from the file wins over the default. A slot must be created or set before
    /// GetString, which throws for an unknown name.
    /// </summary>
    public void CreateString(string name, string defaultValue) => values.TryAdd(name, defaultValue);

    public string GetString(string name) => values[name];

    public void SetString(string name, string value)
    {
        values[name] = value;
        changed = true;
    }

    public void MarkLocalValuesChanged() => changed = true;

    public void Initialize(bool cloudSave, bool autoSignIn, bool autoCloudLoad)
    {
        CloudSaveEnabled = cloudSave;
        if (autoSignIn)
        {
            // InitializeComplete follows a failed sign-in too. After a successful one it comes
            // before LoadComplete, because loading is put off through Later.
            SignIn(autoCloudLoad, _ => InitializeComplete?.Invoke());
        }
        else
        {
            Later(() => InitializeComplete?.Invoke());
        }
    }

    public void SignIn(bool autoCloudLoad, Action<bool>? done) => games.Authenticate(signedIn =>
    {
        done?.Invoke(signedIn);
        if (!signedIn)
        {
            SignInFailed?.Invoke();
        }
        else if (autoCloudLoad)
        {
            Later(Load);
        }
    });

    public void SignOut() => games.SignOut();

    public void Save()
    {
        // With nothing to write, SaveComplete is not raised, so a caller must not wait for it
        // after every call.
        if (!changed)
        {
            return;
        }

        bool saved = !Fails && DataFiles.WriteJson(SaveFile, values);
        // A failed write leaves the mark standing, so the next Save tries again.
        changed = !saved;
        // The player is told only of a real write failure, not an imitated one, and only once per
        // run.
        if (!saved && !Fails && !playerWarned)
        {
            playerWarned = true;
            Later(() => ShowNotice(Text("NOT SAVED"), Text("NOT SAVED DESCR")));
        }

        // Only now is the import dealt with: a game that is closed before the player has answered asks again.
        if (saved && importMerged)
        {
            // If the file cannot be set aside, the flag stays up and a later successful write
            // tries again.
            importMerged = !DataFiles.SetAside(ImportFile, "done");
        }

        Later(() => SaveComplete?.Invoke(saved));
    }

    private static Dictionary<string, string>? Read(string file) =>
        DataFiles.ReadJson<Dictionary<string, string?>>(file)?.ToDictionary(slot => slot.Key, slot => slot.Value ?? "");

    private void Load()
    {
        if (!Fails && Read(ImportFile) is { } imported)
        {
            Merge(imported);
        }

        // Comes after any NewCloudValues. Having no import file still counts as a successful load.
        LoadComplete?.Invoke(!Fails);
    }

    private void Merge(Dictionary<string, string> imported)
    {
        // Only slots that already exist and differ are taken. With A=1 and B=2 in memory, an
        // import of A=1, B=3 and C=4 changes B alone, and C is ignored.
        List<string> newer = [.. values.Keys.Where(name => imported.TryGetValue(name, out string? text) && text != values[name])];
        newer.ForEach(name => SetString(name, imported[name]));
        // Marked as changed even when no slot differs, because only a Save that really writes goes
        // on to set the import file aside.
        importMerged = changed = true;
        if (newer.Count > 0)
        {
            NewCloudValues?.Invoke(newer);
        }
    }
}
