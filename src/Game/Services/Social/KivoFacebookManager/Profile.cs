/*
 * Requests the player's profile and users' pictures, and keeps the profile's fields in static
 * variables that the accessors return without a request. Every request passes through
 * GetIfLoggedIn, so without a token nothing is sent and no callback runs. The accessors give empty
 * text or zero until a first profile has been read, and a field absent from a later answer mostly
 * keeps its former value.
 */
using System.Text.Json.Nodes;

namespace Fieldora;

public sealed partial class KivoFacebookManager
{
    public delegate void PictureDelegate(Texture? texture);

    public delegate void UserProfileDelegate(string agerange, string locale, string gender);

    public const int PictureSize = 128;

    private const string ProfilePath = "me?fields=age_range,gender,locale,name,email,friends.limit(0)";

    private static string fbagerange = "";
    private static string fblocale = "";
    private static string fbgender = "";
    private static string fbname = "";
    private static string fbemail = "";
    private static int fbnumfriends;

    /// <summary>
    /// Runs after each profile that was read, whoever asked for it, and after the caller's own
    /// callback.
    /// </summary>
    public static Action? OnProfileReceived { get; set; }

    public static string AgeRange() => fbagerange;

    public static string Locale() => fblocale;

    public static string Gender() => fbgender;

    public static new string Name() => fbname;

    public static string Email() => fbemail;

    public static int NumFriends() => fbnumfriends;

    public static void GetUserProfile(UserProfileDelegate? resultCallback) => GetIfLoggedIn(ProfilePath, answer =>
    {
        // An answer without a result is dropped silently, so callers must not count on being
        // called back.
        if (answer.Result is { } profile)
        {
            ReadProfile(profile);
            resultCallback?.Invoke(fbagerange, fblocale, fbgender);
            OnProfileReceived?.Invoke();
        }
    });

    public static void GetProfilePicture(int width, int height, PictureDelegate del) =>
        GetProfilePicture(UserId(), width, height, del);

    /// <summary>
    /// The callback may receive null when the answer holds no picture.
    /// </summary>
    public static void GetProfilePicture(string id, int width, int height, PictureDelegate del) =>
        GetIfLoggedIn($"{id}/picture?width={width}&height={height}", answer => del(answer.Texture));

    private static void GetIfLoggedIn(string path, Action<ISocialClient.Answer> done)
    {
        if (HasLogin)
        {
            Client.Get(path, done);
        }
    }

    private static void ReadProfile(JsonObject profile)
    {
        JsonNode? ages = profile["age_range"];
        // With min 18 and max 20 the text is "18-20", and with only min 21 it is "21-". Without an
        // age range the former text stays, as appending null adds nothing.
        fbagerange = (ages?["min"] is { } youngest ? $"{youngest}-" : fbagerange) + ages?["max"];
        fblocale = profile["locale"]?.ToString() ?? fblocale;
        fbgender = profile["gender"]?.ToString() ?? fbgender;
        fbname = profile["name"]?.ToString() ?? fbname;
        fbemail = profile["email"]?.ToString() ?? fbemail;
        // The request limits the friends to zero entries, so the number comes from the summary and
        // not from counting a list.
        fbnumfriends = (int?)profile["friends"]?["summary"]?["total_count"] ?? fbnumfriends;
    }
}
