namespace Kivo;

public sealed partial class RemoteContentManager
{
    public enum ContentType
    {
        texture,
    }

    /// <summary>What an identifier names.</summary>
    public sealed record RemoteContentInfo(ContentType type, string srcAsset, string url, bool mipMap);

    /// <summary>The users of one URL, and the state of its latest download.</summary>
    public class RemoteContentReference
    {
        public int count;

        /// <summary>Seconds until the unused content is destroyed; 0 when no release is pending.</summary>
        public float releaseTimeout;

        public bool Downloading { get; set; }

        public bool Failed { get; set; }
    }

    /// <summary>A reference that owns what was downloaded.</summary>
    public sealed class RemoteContentReference<T> : RemoteContentReference
        where T : EngineObject
    {
        public T? content { get; private set; }

        public void Replace(T? successor)
        {
            content?.Destroy();
            content = successor;
        }
    }
}
