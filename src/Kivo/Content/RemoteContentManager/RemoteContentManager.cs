/*
 * Keeps two tables: identifiers lead to their details, and URLs lead to a counted reference, so
 * identifiers with the same URL share one texture. A caller registers an identifier, loads it,
 * fetches the texture once the callback has run, and releases it once for each load. OnFrame runs
 * down the release time of references without users and destroys their content; the table entries
 * stay, so the identifier can be loaded again.
 */
using System.Collections;

namespace Kivo;

/// <summary>Shares downloaded textures by URL, and destroys each a while after its last user has let it go.</summary>
public sealed partial class RemoteContentManager : MonoSingletonAuto<RemoteContentManager>
{
    private const float ReleaseTime = 5f;
    /// <summary>
    /// Above zero, because zero means that no release is pending, yet small enough for an ordinary
    /// frame to use up.
    /// </summary>
    private const float ImmediateReleaseTime = 0.000001f;
    private const int PlaceholderSize = 8;

    private readonly Dictionary<string, RemoteContentInfo> remoteContentMap = [];
    private readonly Dictionary<string, RemoteContentReference<Texture>> remoteTextureMap = [];

    /// <summary>An identifier keeps its first registration.</summary>
    public void RegisterRemoteAsset(string id, ContentType type, string srcAsset, string url, bool mipMap)
    {
        if (remoteContentMap.TryAdd(id, new RemoteContentInfo(type, srcAsset, url, mipMap)) && type == ContentType.texture)
        {
            remoteTextureMap.TryAdd(url, new RemoteContentReference<Texture>());
        }
    }

    public bool HasRemoteAsset(string id) => remoteContentMap.ContainsKey(id);

    public Texture? GetRemoteTexture(string id) => FindReference(id)?.content;

    public void LoadRemoteTexture(string id, Action<bool>? onDone) => StartRoutine(LoadRemoteTexture_Async(id, onDone));

    /// <summary>Takes one use, to be given back even after a failure. The callback receives true on failure.</summary>
    public IEnumerator LoadRemoteTexture_Async(string id, Action<bool>? onDone)
    {
        if (FindReference(id) is not { } reference)
        {
            onDone?.Invoke(true);
            yield break;
        }

        // The time runs only while the count is 0, so this gives the full five seconds after the
        // last release, unless that one is immediate.
        reference.releaseTimeout = ReleaseTime;
        // Only the step from no user to one starts a download; others wait for it or take its
        // result.
        if (++reference.count == 1 && !reference.Downloading)
        {
            // DownloadTexture sets Downloading before its first yield; the loop below relies on
            // seeing it set.
            StartRoutine(DownloadTexture(id, reference));
        }

        while (reference.Downloading)
        {
            yield return null;
        }

        onDone?.Invoke(reference.Failed);
    }

    public void ReleaseRemoteTexture(string id, bool immediate)
    {
        if (FindReference(id) is not { } reference)
        {
            return;
        }

        // A surplus release is ignored instead of making the count negative, which would spoil the
        // test for the first user.
        reference.count = int.Max(0, reference.count - 1);
        if (immediate && reference.count == 0)
        {
            reference.releaseTimeout = ImmediateReleaseTime;
            ReleaseUnused();
        }
    }

    /// <summary>Destroys every texture that has no user, provided that time is running.</summary>
    public void Flush()
    {
        foreach (RemoteContentReference reference in remoteTextureMap.Values.Where(each => each.count == 0))
        {
            // With a frame time of 0 the value stays, and a later frame finishes the release.
            reference.releaseTimeout = ImmediateReleaseTime;
        }

        ReleaseUnused();
    }

    protected override void OnFrame() => ReleaseUnused();

    private RemoteContentReference<Texture>? FindReference(string id) =>
        remoteContentMap.TryGetValue(id, out RemoteContentInfo? info) ? remoteTextureMap.GetValueOrDefault(info.url) : null;

    private IEnumerator DownloadTexture(string id, RemoteContentReference<Texture> reference)
    {
        RemoteContentInfo info = remoteContentMap[id];
        reference.Downloading = true;
        using var request = new Download(info.url);
        yield return request;

        var texture = new Texture(PlaceholderSize, PlaceholderSize)
        {
            Name = id,
            Wrap = TextureWrap.Clamp,
            Filter = info.mipMap ? TextureFilter.Trilinear : TextureFilter.Bilinear,
        };
        // A request error skips LoadImage; when the picture loads, request.Error is empty and so
        // is error.
        string error = request.Error.Length > 0 || texture.LoadImage(request.Bytes) ? request.Error : "not a picture";
        (reference.Downloading, reference.Failed) = (false, error.Length > 0);
        if (reference.Failed)
        {
            texture.Destroy();
            Log.Error($"WWW ERROR : {error} [URL:{info.url}]");
        }
        else
        {
            reference.Replace(texture);
        }
    }

    private void ReleaseUnused()
    {
        foreach (RemoteContentReference<Texture> reference in remoteTextureMap.Values)
        {
            if (reference is { count: 0, content: not null, releaseTimeout: > 0 })
            {
                // Clamped so that it lands on exactly 0, which the test below needs.
                reference.releaseTimeout = MathF.Max(0, reference.releaseTimeout - Clock.DeltaTime);
                if (reference.releaseTimeout == 0)
                {
                    reference.Replace(null);
                }
            }
        }
    }
}
