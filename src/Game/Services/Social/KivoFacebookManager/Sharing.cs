/*
 * Shares messages, invitations and screenshots through the social client. Messages and invitations
 * first pass through EstablishFacebookSession, which logs the player in if needed, while Post,
 * Invite and the screenshot go straight to the client. Where no callback is supplied, and for
 * screenshots, the outcome is kept as text in lastResponse.
 */
using System.Collections;
using static Fieldora.ISocialClient;

namespace Fieldora;

public sealed partial class KivoFacebookManager
{
    private const string LinkName = "FIELDORA";

    /// <summary>
    /// Holds only the latest outcome, and the start-up callbacks write to it as well.
    /// </summary>
    private static string lastResponse = "";
    private static Texture? lastResponseTexture;

    /// <summary>The page and picture that a plain message links to; a deployment sets them.</summary>
    public static (string Page, string Picture) DefaultLinks { get; set; } = ("", "");

    public static string LastResponse() => lastResponse;

    public static Texture? LastResponseTexture() => lastResponseTexture;

    public static void PostMessage(string message, SuccessDelegate? resultCallback) =>
        PostMessage(message, DefaultLinks.Page, ProjectGlobals.CompanyName, DefaultLinks.Picture, resultCallback);

    public static void PostMessage(string message, string url, string caption, string icon, SuccessDelegate? resultCallback) =>
        EstablishFacebookSession(loggedIn =>
        {
            if (loggedIn)
            {
                Log.Info(Tag + "Post: Facebook Logged in. ID: " + UserId());
                // A share counts as a success only if it was neither cancelled nor answered with
                // an error.
                Post(message, url, caption, icon, answer => resultCallback?.Invoke(answer is { Cancelled: false, Error: null }));
            }
            else
            {
                // A failed login is reported as false, so the caller gets an answer in this case
                // as well.
                resultCallback?.Invoke(false);
            }
        });

    public static void Post(string message, string url, string caption, string icon, Action<Answer>? resultCallback) =>
        Client.FeedShare(url, LinkName, caption, message, icon, resultCallback ?? Callback);

    /// <summary>
    /// If the login fails, nothing is sent and the callback is not called.
    /// </summary>
    public static void PostInvite(string message, Action<Answer>? resultCallback) => EstablishFacebookSession(loggedIn =>
    {
        if (loggedIn)
        {
            Client.AppRequest(message, "Select friends to invite", resultCallback ?? Callback);
        }
    });

    /// <summary>
    /// An empty image address is passed on as null, meaning no image.
    /// </summary>
    public static void Invite(string applink, string imageurl) =>
        Client.AppInvite(applink, imageurl.Length > 0 ? imageurl : null, answer => Log.Info(Tag + "Invite: " + answer.RawResult));

    /// <summary>
    /// The upload is a routine and needs a Behaviour to run on, so whichever one is found serves as
    /// host. With none in the scene nothing happens.
    /// </summary>
    public static void PostScreenshot() => SceneObject.FindComponent<Behaviour>(false)?.StartRoutine(UploadScreenshot());

    /// <summary>
    /// The order of the cases matters: an answer with both an error and a cancellation is recorded
    /// as an error, and a cancelled one without raw text as cancelled, not as empty.
    /// </summary>
    public static void HandleResult(Answer? result)
    {
        lastResponseTexture = null;
        lastResponse = result switch
        {
            null => "Null Response\n",
            { Error: { } error } => "Error Response:\n" + error,
            { Cancelled: true } => "Cancelled Response:\n" + result.RawResult,
            { RawResult: "" } => "Empty Response\n",
            _ => "Success Response:\n" + result.RawResult,
        };
    }

    /// <summary>
    /// The default callback. It tells only errors from the rest, so a cancelled share without an
    /// error is recorded as a success.
    /// </summary>
    private static void Callback(Answer answer)
    {
        lastResponseTexture = null;
        lastResponse = answer.Error != null ? "Error Response:\n" + answer.Error : "Success Response:\n";
    }

    private static IEnumerator UploadScreenshot()
    {
        // The pixels are read only once the frame has been drawn, so that the picture shows the
        // finished screen.
        yield return Core.WaitForEndOfFrame;
        var picture = new Texture(Screen.Width, Screen.Height);
        picture.ReadPixels(new Rect(Vector2.Zero, Screen.Size));
        Client.Upload("me/photos", "image", "screenshot.png", picture.EncodePng(), Callback);
        // The texture was made for this upload alone and is released here, after the PNG has been
        // encoded from it.
        picture.Destroy();
    }
}
