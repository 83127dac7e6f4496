/*
 * Keeps the social state that the menus read: a static list of users, the connection status and
 * the profile status. Update compares the stored login and status with the social layer and the
 * network on each frame, and calls onFbLogIn when the player comes online. That requests the
 * profile and wakes the RefreshUsers routine, started in OnCreate, which merges the score list
 * into the users. A login asked for by the player goes through AttemptLogIn, whose Connecting
 * status is what entitles the first login to its reward.
 */
using System.Globalization;

namespace Fieldora;

/// <summary>
/// The game's view of the social network: the connection, the player and friends, and the reward for the first login.
/// </summary>
public sealed partial class FBManager : Behaviour
{
    public enum eConnectStatus
    {
        Disconnected,
        Connecting,
        ConnectingFail,
        Connected,
        /// <summary>
        /// Was connected, then lost the network or the login. Update returns to Connected once both
        /// are back.
        /// </summary>
        ConnectedDropped,
    }

    public enum eUserProfileStatus
    {
        NotFetched,
        Fetching,
        Fetched,
    }

    private static readonly List<FBUser> users = [];

    public static FBManager Instance { get; private set; } = null!;

    /// <summary>The local player first, then the friends in the order they were found.</summary>
    public static IReadOnlyList<FBUser> Users => users;

    public static FBUser LocalUser { get; } = new() { type = FBUser.eType.Local };

    public static eConnectStatus ConnectStatus { get; private set; }

    public static eUserProfileStatus UserProfileStatus { get; private set; }

    public static FBUser User(int i) => users[i];

    /// <summary>
    /// Index 0 of the list is the local player, so Friend(0) is users[1].
    /// </summary>
    public static FBUser Friend(int i) => users[i + 1];

    /// <summary>
    /// The first match wins, and the local player stands first. Once the profile has supplied the
    /// player's id, score entries with that id therefore reach LocalUser and not a LocalDup.
    /// </summary>
    public static FBUser? UserWithId(long id, bool excludeLocal) =>
        users.Find(user => user.id == id && !(excludeLocal && user.type == FBUser.eType.Local));

    public static List<FBUser> UsersAtChallengeIndex(int chalIndex) => users.FindAll(user => user.challengeIndexReached == chalIndex);

    public static void ClearUsersChallengeGrids() => users.ForEach(user => user.challengGrid = null);

    /// <summary>
    /// A null texture, such as a picture request that brought none, leaves the present picture in
    /// place.
    /// </summary>
    public static void SetLocalUserPic(Texture? texture)
    {
        if (texture != null)
        {
            LocalUser.picTexture = texture;
            LocalUser.CreatePicMaterial();
        }
    }

    /// <summary>
    /// Acts only on progress: with 4 reached, posting 4 does nothing, while 5 is stored and sent.
    /// The stored value starts at -1, so a first score of 0 counts too.
    /// </summary>
    public static void PostScore(int val)
    {
        if (KivoFacebookManager.IsLoggedIn() && val > LocalUser.challengeIndexReached)
        {
            LocalUser.challengeIndexReached = val;
            KivoFacebookManager.PostScore(val);
        }
    }

    public static void AttemptLogIn()
    {
        ConnectStatus = eConnectStatus.Disconnected;
        if (!KivoFacebookManager.IsLoggedIn() && Misc.IsInternetReachable)
        {
            // Set before the request, because onFbLogIn pays the reward only while the status is
            // Connecting.
            ConnectStatus = eConnectStatus.Connecting;
            KivoFacebookManager.Login(OnLoginAnswered);
        }
    }

    /// <summary>
    /// Leaves the status alone; the next Update sees that the login is gone and changes it.
    /// </summary>
    public static void LogOut()
    {
        if (KivoFacebookManager.IsLoggedIn())
        {
            KivoFacebookManager.Logout();
        }
    }

    public static void updateCurrChallengeMenuIcons() =>
        (FEManager.GetMenu(ChallengeManager.MenuName) as GameMenuChallenge)?.UpdateFacebookIcons(true);

    /// <summary>Follows the login and the network; the global object also calls it on regaining focus.</summary>
    public void Update()
    {
        bool changed = LocalUser.loggedIn != KivoFacebookManager.IsLoggedIn();
        // Flips the flag exactly when it differs from the real login, which makes the two equal.
        LocalUser.loggedIn ^= changed;
        bool online = Misc.IsInternetReachable && LocalUser.loggedIn;
        // Also true when a dropped connection returns. The status is then ConnectedDropped and not
        // Connecting, so the reward branch is passed over.
        if (online && ConnectStatus != eConnectStatus.Connected)
        {
            onFbLogIn();
        }
        else if (!online && ConnectStatus == eConnectStatus.Connected)
        {
            ConnectStatus = eConnectStatus.ConnectedDropped;
            changed = true;
        }
        else if (ConnectStatus == eConnectStatus.Connecting && !Misc.IsInternetReachable)
        {
            ConnectStatus = eConnectStatus.ConnectingFail;
        }

        if (changed)
        {
            updateCurrChallengeMenuIcons();
        }
    }

    protected override void OnCreate()
    {
        // The user list is static, so a second instance must leave before it adds LocalUser again
        // or starts another refresh routine.
        if (Instance != null)
        {
            SceneObject.Destroy();
            return;
        }

        Instance = this;
        users.Add(LocalUser);
        SetLocalUserPic(Resources.TryLoad<Texture>("sticker"));
        StartRoutine(RefreshUsers());
    }

    protected override void OnFrame() => Update();

    /// <summary>
    /// The login answer is not passed in, so success is read from the login state itself.
    /// </summary>
    private static void OnLoginAnswered()
    {
        if (KivoFacebookManager.IsLoggedIn())
        {
            onFbLogIn();
            return;
        }

        Anal.Post(Anal.Event.Facebook_LogInFail);
        ConnectStatus = eConnectStatus.ConnectingFail;
        _Global.GetDlg(Dlg.ID.Facebook_LoginFail).Enqueue(
            Dlg.ID.Facebook_LoginFail,
            Dlg.Type.Okay,
            "TXT_Menu_[FACEBOOK SIGN IN CANCELLED]",
            "TXT_Menu_[FACEBOOK SIGN IN CANCELLED DESC]",
            replaceGroupRoot: true);
    }

    /// <summary>
    /// Both Update and the login callback can lead here for the same login. The stored option and
    /// the profile status keep a second pass from paying or fetching again.
    /// </summary>
    private static void onFbLogIn()
    {
        // Cuts short the wait in RefreshUsers, which may have up to 300 seconds left.
        reEnumerate = true;
        Anal.Post(Anal.Event.Facebook_LogIn);

        // Only a login that the player has just asked for is Connecting; one kept from an earlier run pays nothing.
        if (ConnectStatus == eConnectStatus.Connecting && !GameOptions.FacebookLoggedIn)
        {
            CloudPrefs.SaveTogether(static () =>
            {
                Currency.CreditCoins(Currency.CoinsEarned.FacebookLogIn, false);
                // Set in the same action as the coins, since this flag is what blocks a second
                // payment.
                GameOptions.FacebookLoggedIn = true;
                _Global.StoreOptions();
            });
        }

        ConnectStatus = eConnectStatus.Connected;
        if (UserProfileStatus == eUserProfileStatus.NotFetched)
        {
            UserProfileStatus = eUserProfileStatus.Fetching;
            KivoFacebookManager.GetUserProfile(OnProfile);
        }

        updateCurrChallengeMenuIcons();
    }

    private static void OnProfile(string agerange, string locale, string gender)
    {
        Anal.Post(
            Anal.Event.Facebook_UserProfile,
            new Dictionary<string, string> { ["Age Range"] = agerange, ["Locale"] = locale, ["Gender"] = gender });
        UserProfileStatus = eUserProfileStatus.Fetched;
        LocalUser.loggedIn = true;
        LocalUser.id = long.Parse(KivoFacebookManager.UserId(), CultureInfo.InvariantCulture);
        // The name is left blank here; UpdateUser fills it from the player's own entry in the
        // score list.
        LocalUser.name = "";
        KivoFacebookManager.GetProfilePicture(KivoFacebookManager.PictureSize, KivoFacebookManager.PictureSize, SetLocalUserPic);
        // Until now LocalUser had no id from the network, so a score round may have listed the
        // player as a friend. The local user must be excluded, or the search would stop at
        // LocalUser, which has just received the same id.
        UserWithId(LocalUser.id, excludeLocal: true)?.type = FBUser.eType.LocalDup;
    }
}
