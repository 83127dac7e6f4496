namespace Fieldora;

/// <summary>Named texts kept on the device and merged with the player's cloud account, the latest value winning.</summary>
public interface ICloudSave
{
    event Action? InitializeComplete;

    event Action<bool>? LoadComplete;

    event Action<bool>? SaveComplete;

    /// <summary>Names the texts that cloud values have just replaced.</summary>
    event Action<IReadOnlyList<string>>? NewCloudValues;

    event Action<bool>? SignedInChanged;

    event Action? SignInFailed;

    bool IsSignedIn { get; }

    bool IsSaving { get; }

    bool CloudSaveEnabled { get; set; }

    void CreateString(string name, string defaultValue);

    string GetString(string name);

    void SetString(string name, string value);

    void Initialize(bool cloudSave, bool autoSignIn, bool autoCloudLoad);

    void SignIn(bool autoCloudLoad, Action<bool>? done);

    void SignOut();

    void Save();

    void MarkLocalValuesChanged();
}
