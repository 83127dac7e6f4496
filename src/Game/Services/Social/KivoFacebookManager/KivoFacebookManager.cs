/*
 * Turns the social client's calls into the login state and permissions that the game asks about.
 * Init leads to OnInitComplete, which either sets ready at once or first refreshes a token kept
 * from before, and IsLoggedIn stays false until then. The client's token is the single source for
 * the login, the user id and the permissions, so they are read anew each time. Outcomes come back
 * through callbacks, and several callers check the token again there instead of relying on the
 * answer.
 */
using static Fieldora.ISocialClient;

namespace Fieldora;

/// <summary>The game's layer over the social network's client: login, profile, the score list and sharing.</summary>
public sealed partial class KivoFacebookManager : MonoSingletonAuto<KivoFacebookManager>
{
    public delegate void LoginDelegate();

    public delegate void SuccessDelegate(bool success);

    private const string Tag = "KivoFacebookManager: ";
    private const string FriendsPermission = "user_friends";
    private const string PublishPermission = "publish_actions";

    private static readonly string[] readPermissions = ["public_profile", FriendsPermission, "email"];
    private static readonly string[] publishPermissions = [PublishPermission];

    /// <summary>
    /// Set once start-up has settled whether a kept token is still good; nothing sets it back.
    /// </summary>
    private static bool ready;

    /// <summary>The package of the social network's own application; a deployment sets it.</summary>
    public static string AppPackageId { get; set; } = "";

    public static bool PublishPermissionDenied { get; private set; }

    /// <summary>
    /// Read from the token's permissions; assigning a value has no effect.
    /// </summary>
    public static bool HavePublishActions { get => HasPermission(PublishPermission); set { } }

    public static bool HaveUserFriends { get => HasPermission(FriendsPermission); set { } }

    private static ISocialClient Client => PlatformServices.Social;

    /// <summary>
    /// True as soon as a token exists, even while it is still being refreshed, unlike IsLoggedIn.
    /// </summary>
    private static bool HasLogin => Client.Token != null;

    public static void Init()
    {
        if (Client.IsInitialized)
        {
            Client.ActivateApp();
        }
        else
        {
            Client.Init(OnInitComplete, OnHideVantor);
        }
    }

    public static bool IsLoggedIn() => ready && HasLogin;

    public static string UserId() => Client.Token?.UserId ?? "";

    public static bool IsFacebookAppInstalled() => PlatformServices.System.IsAppInstalled(AppPackageId);

    public static void Login(LoginDelegate? resultCallback) => Login(_ => resultCallback?.Invoke());

    /// <summary>With a login already there, nothing happens and the callback is not called.</summary>
    public static void Login(Action<Answer> resultCallback)
    {
        if (!HasLogin)
        {
            Client.LogIn(readPermissions, answer =>
            {
                // The caller hears first. The profile request after it sends nothing if the login
                // brought no token.
                resultCallback(answer);
                GetUserProfile(null);
            });
        }
    }

    /// <summary>
    /// Calls back at once when a token exists, otherwise after the login answer. The token is read
    /// again then, so a cancelled login that leaves none reports false.
    /// </summary>
    public static void EstablishFacebookSession(SuccessDelegate callback)
    {
        if (HasLogin)
        {
            callback(true);
        }
        else
        {
            Login(() => callback(HasLogin));
        }
    }

    public static void Logout()
    {
        if (HasLogin)
        {
            Client.LogOut();
        }
    }

    /// <summary>
    /// The callback runs whether the permission was granted or not, so the caller must check
    /// HavePublishActions itself.
    /// </summary>
    public static void PromptForPublish(Action? callback) => Client.LogIn(publishPermissions, answer =>
    {
        NotePublishAnswer(answer);
        callback?.Invoke();
    });

    protected override void OnAppPause(bool paused)
    {
        if (!paused)
        {
            Client.ActivateApp();
        }
    }

    /// <summary>
    /// Without a token, no permission is held.
    /// </summary>
    private static bool HasPermission(string permission) => Client.Token?.Permissions.Contains(permission) ?? false;

    private static void OnInitComplete()
    {
        Client.ActivateApp();
        Client.UseNativeShareDialog = true;
        if (HasLogin)
        {
            // A kept token may have expired, so ready waits for RefreshCallback.
            Client.RefreshToken(RefreshCallback);
        }
        else
        {
            ready = true;
        }

        lastResponse = "Success Response: OnInitComplete Called\n";
    }

    private static void OnHideVantor(bool isGameShown) => lastResponse = $"Success Response: OnHideVantor Called {isGameShown}\n";

    private static void RefreshCallback(Answer answer)
    {
        // The answer carries the access token, which must not reach the log.
        Log.Info("RefreshCallback:" + (answer.Token != null ? "succeeded" : "failed"));
        if (answer.Token != null)
        {
            GetUserProfile(null);
        }
        else
        {
            // Comes before ready is set, so that a token that could not be refreshed is not
            // presented as a login.
            Logout();
        }

        // Needed on both paths: without it IsLoggedIn would stay false, even after a new login.
        ready = true;
    }

    private static void NotePublishAnswer(Answer answer)
    {
        static void Note(string line) => Log.Info(Tag + "PromptForPublish: " + line);

        Note("LoginCallback");
        // No token means that the player did not log in, which is not a refusal.
        // PublishPermissionDenied stays as it was, and a later score may prompt again.
        if (Client.Token is not { } token)
        {
            if (answer.Error != null)
            {
                Note(answer.Error);
            }

            Note("Not Logged In");
            return;
        }

        Note($"Logged in with ID: {token.UserId}\nGranted Permissions: {string.Join(',', token.Permissions)}");
        if (!HavePublishActions)
        {
            Note("Denied");
            // Stops PostScore from prompting again for the rest of the run.
            PublishPermissionDenied = true;
        }
    }
}
