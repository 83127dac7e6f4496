/*
 * Contract for logging in to a social network, sending requests to it and opening its share and
 * invite dialogs. These calls return nothing; each reports through a callback that receives an
 * Answer. Every part of an Answer is optional, so success, failure and cancellation are told apart
 * by which parts are filled in.
 */
using System.Text.Json.Nodes;

namespace Fieldora;

/// <summary>A social network's client library.</summary>
public interface ISocialClient
{
    bool IsInitialized { get; }

    /// <summary>Null while nobody is logged in.</summary>
    AccessToken? Token { get; }

    bool UseNativeShareDialog { get; set; }

    void Init(Action done, Action<bool> gameShownChanged);

    void ActivateApp();

    void RefreshToken(Action<Answer> done);

    void LogIn(IReadOnlyList<string> permissions, Action<Answer> done);

    void LogOut();

    void Get(string path, Action<Answer> done);

    void Post(string path, IReadOnlyDictionary<string, string> form, Action<Answer> done);

    void Upload(string path, string field, string fileName, byte[] data, Action<Answer> done);

    void FeedShare(string link, string linkName, string caption, string description, string picture, Action<Answer> done);

    void AppRequest(string message, string title, Action<Answer> done);

    void AppInvite(string appLink, string? previewImage, Action<Answer> done);

    /// <summary>A login: whose it is and what it allows.</summary>
    public sealed record AccessToken(string UserId, IReadOnlyList<string> Permissions);

    /// <summary>What a request came to.</summary>
    public sealed record Answer(
        JsonObject? Result = null, string? Error = null, bool Cancelled = false, Texture? Texture = null, AccessToken? Token = null)
    {
        /// <summary>
        /// Gives an empty string when there is no JSON result, so callers need no null check before
        /// using the text.
        /// </summary>
        public string RawResult => Result?.ToJsonString() ?? "";
    }
}
