/*
 * Runs the sign-in as a routine and notices, frame by frame, when the platform's user becomes
 * another one. SignIn stores the callback and starts RunSignIn, which waits for the singleton,
 * asks the platform, and ends in FinishSignIn or FailSignIn. OnSignInComplete then answers the
 * callback and clears isSigningIn. While that flag is set the user counts as not authenticated,
 * and OnFrame holds back its change notice until it is cleared.
 */
using System.Collections;

namespace Fieldora;

/// <summary>Signs the player in to the game services and watches for a change of user.</summary>
public sealed partial class KivoVantorSocialHelper : MonoSingleton<KivoVantorSocialHelper>
{
    public delegate void LoginDelegate(bool isAuthenticated, bool authTimeout, string authID);

    public delegate void UserChangedDelegate(string authID, string platform);

    /// <summary>When a sign-in reports its success.</summary>
    public enum InitCallbackStage
    {
        AfterUserAuthenticate,
        AfterInitComplete,
    }

    private const string Tag = "[KivoVantorSocialHelper] ";
    private const string AutoSignInKey = "AppShouldAutoSignIn";
    private const string ActivePlatform = "-";
    private const float TimeoutSeconds = 35f;

    private string authID = "";
    /// <summary>
    /// The user last announced to the listeners; it differs from authID between a successful
    /// sign-in and the next OnUserChanged.
    /// </summary>
    private string lastKnownAuthID = "";
    private UserChangedDelegate? userChangedListeners;
    private LoginDelegate? userLoginDelegate;
    private bool singletonReady;
    private bool isSigningIn;
    private bool isFirstTimeSignIn = true;

    [Transient]
    public bool AppShouldAutoSignIn
    {
        // Defaults to 1, so a player with no stored choice counts as wanting automatic sign-in.
        get => Prefs.GetInt(AutoSignInKey, 1) != 0;
        set => Prefs.SetInt(AutoSignInKey, value ? 1 : 0);
    }

    public bool UsesLeaderboards { get; internal set; } = true;

    public bool UsesAchievements { get; internal set; } = true;

    private static IGameServices Platform => PlatformServices.Games;

    public bool IsSigningIn() => isSigningIn;

    public bool IsFirstTimeSignIn() => isFirstTimeSignIn;

    public bool CanSilentSignIn() => false;

    public bool IsUserAuthenticated() => !isSigningIn && IsPlatformAuthenticated();

    public string GetUserID() => IsUserAuthenticated() ? authID : "";

    public string TryGetSocialLocalUserID() => AskPlatform(static () => Platform.LocalUserId) ?? "";

    public void AddUserChangedListener(UserChangedDelegate del) => userChangedListeners += del;

    public void RemoveUserChangedListener(UserChangedDelegate del) => userChangedListeners -= del;

    public void ParsePlatformFeatures() => UsesLeaderboards = UsesAchievements = false;

    public void SignIn(LoginDelegate? del, InitCallbackStage callbackAtStage, bool forceSignInPage)
    {
        isSigningIn = true;
        // There is one slot, so a later SignIn replaces a callback that is still waiting.
        userLoginDelegate = del;
        StartRoutine(RunSignIn(callbackAtStage));
    }

    public void TrySilentSignIn(LoginDelegate? del, InitCallbackStage callbackAtStage) => SignIn(del, callbackAtStage, false);

    public void SignOut() { }

    public void OpenGameServicesApp() { }

    protected override void OnCreate()
    {
        // Both features are off from here on until something in the assembly sets their flags.
        ParsePlatformFeatures();
        singletonReady = true;
    }

    protected override void OnFrame()
    {
        string id = IsUserAuthenticated() ? TryGetSocialLocalUserID() : "";
        // Without the isSigningIn check, the empty id seen during a sign-in would be announced as
        // a change of user.
        if (!isSigningIn && id != lastKnownAuthID)
        {
            OnUserChanged(id);
        }
    }

    private static bool IsPlatformAuthenticated() => AskPlatform(static () => Platform.IsAuthenticated);

    /// <summary>
    /// An exception from the platform is logged and becomes the default, so a failed question reads
    /// as not authenticated or as no id.
    /// </summary>
    private static T? AskPlatform<T>(Func<T> question)
    {
        try
        {
            return question();
        }
        catch (Exception error)
        {
            Log.Exception(error);
            return default;
        }
    }

    /// <summary>
    /// Keeps real ids out of the log and still shows whether there was one.
    /// </summary>
    private static string Masked(string id) => id.Length > 0 ? "<HIDDEN>" : "none";

    private void OnUserChanged(string id)
    {
        bool authenticated = IsUserAuthenticated();
        Log.Info($"{Tag}User Changed: authenticated= {authenticated}; authID= {Masked(lastKnownAuthID)} -> {Masked(id)}");
        authID = lastKnownAuthID = id;
        // The preference is just switched on here; losing the user leaves it as it was.
        AppShouldAutoSignIn |= authenticated;
        userChangedListeners?.Invoke(id, ActivePlatform);
    }

    private IEnumerator RunSignIn(InitCallbackStage stage)
    {
        isFirstTimeSignIn = false;
        while (!singletonReady)
        {
            yield return null;
        }

        bool wasSignedIn = IsPlatformAuthenticated();
        // Null means that no answer has come yet, which is how a time-out is told apart from a
        // refusal.
        bool? answer = wasSignedIn ? true : null;
        if (!wasSignedIn)
        {
            Platform.Authenticate(success =>
            {
                Log.Info(Tag + "User Authentication " + (success ? "SUCCESS" : "FAIL"));
                answer = success;
            });
        }

        // Unscaled time keeps the limit of 35 seconds running while game time is slowed or paused.
        // The loop is skipped if the user was already signed in or the platform answered at once.
        for (float waited = 0f; answer == null && waited <= TimeoutSeconds; waited += Clock.UnscaledDeltaTime)
        {
            yield return null;
        }

        if (answer != true)
        {
            FailSignIn(timedOut: answer == null);
            yield break;
        }

        AppShouldAutoSignIn = true;
        authID = TryGetSocialLocalUserID();
        // Achievements are loaded just for a fresh sign-in, not for a user whom the platform
        // already had.
        yield return FinishSignIn(stage, loadAchievements: UsesAchievements && !wasSignedIn);
    }

    private IEnumerator FinishSignIn(InitCallbackStage stage, bool loadAchievements)
    {
        // One of the two stage checks answers the callback; this one does so without waiting for
        // the achievements.
        if (stage == InitCallbackStage.AfterUserAuthenticate)
        {
            OnSignInComplete(true, false, authID);
        }

        if (loadAchievements)
        {
            yield return WaitForAchievements();
        }

        if (stage == InitCallbackStage.AfterInitComplete)
        {
            OnSignInComplete(true, false, authID);
        }
    }

    private void FailSignIn(bool timedOut)
    {
        if (timedOut)
        {
            Log.Warning(Tag + "User Authentication forced timeout");
        }

        Log.Warning(Tag + "User Authentication failed");
        // After a refusal or a time-out the preference stays off until a user is authenticated
        // again or the setter is used.
        AppShouldAutoSignIn = false;
        authID = "";
        OnSignInComplete(false, timedOut, "");
    }

    private void OnSignInComplete(bool isAuthenticated, bool authTimeout, string id)
    {
        // The callback runs before isSigningIn is cleared, so inside it IsUserAuthenticated is
        // false and GetUserID is empty; it should use the arguments it is given.
        userLoginDelegate?.Invoke(isAuthenticated, authTimeout, id);
        isSigningIn = false;
        userLoginDelegate = null;
    }
}
