/*
 * Checks downloads from a local server, both to files on disk and to shared textures. Each test
 * fills the server's path table, starts a download routine and steps frames until it reports an
 * end. Failures do not throw here: they show in an outcome flag and in the error log, which the
 * test takes and inspects. The server's request list tells a retry or a repeated download from a
 * shared one.
 */
namespace Kivo.Tests;

/// <summary>Downloads from a local server, and their failures.</summary>
public class RemoteContentTests : ContentTest
{
    private readonly FileServer server = new();
    private readonly AssetManager.RemoteFileContext context = new();

    private static RemoteContentManager Textures => RemoteContentManager.Instance;

    public override void Dispose()
    {
        server.Dispose();
        base.Dispose();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void DownloadedArchiveLoadsAndIsCleanedAway(bool packed)
    {
        byte[] archive = Archive(("news.txt", Bytes("Kick-off at three")));
        byte[]? frame = null;
        AssetCompressor.Pack(archive, ref frame);
        // The path is what the entry must resolve to: package root "pack", then the bundle path
        // given to Entry. The download's last argument has to match the form served here, packed
        // frame or plain archive.
        server.Files["/pack/texts/news"] = packed ? frame! : archive;
        AssetInfo entry = Entry("news.txt", "texts/news");

        Assert.False(Fetch(new(entry, server.Root, Manager.ResolveDataPathRoot(), packed)).Error);
        Bind(entry);
        Assert.Equal("Kick-off at three", AssetManager.LoadAsset(entry.sourcePath, false).GetAsset<TextAsset>()!.Text);

        AssetManager.CleanDataFolder();
        Assert.Empty(Directory.GetFileSystemEntries(Folder));
    }

    [Theory]
    [InlineData("/absent", false, "404")]
    [InlineData(FileServer.Cut, false, "WWW error - ")]
    [InlineData("/garbage", true, nameof(InvalidDataException))]
    public void FailedDownloadWritesNothingAndIsNotRetried(string path, bool packed, string reason)
    {
        // These bytes arrive whole, so this case fails in unpacking, after the transfer, and must
        // still leave no file behind.
        server.Files["/garbage"] = [9, 0, 0, 0, 0xFF, 0xFF];
        Assert.True(Fetch(new(server.Root + path, Folder, "file", packed)).Error);
        Assert.Contains(reason, TakeErrors()[^1]);
        Assert.Single(server.Requests);
        Assert.Empty(FilesOnDisk);
    }

    [Theory]
    [InlineData("..", "file")]
    [InlineData("pack", "../../file")]
    [InlineData("../StreamingAssetsTwin", "file")]
    public void EntryThatLeavesTheRootIsRefused(string packageRoot, string bundlePath)
    {
        // In the second case one ".." cancels "pack" and the next leaves the root; the third names
        // a sibling of the root.
        var entry = new AssetInfo { packageRoot = packageRoot, bundlePath = bundlePath };
        Assert.True(Fetch(new(entry, server.Root, Manager.ResolveDataPathRoot(), false)).Error);
        Assert.Contains("outside the content root", TakeError());
        Assert.Empty(Directory.GetFileSystemEntries(Folder));
    }

    [Fact]
    public void SilentServerIsTriedThreeTimes()
    {
        var file = new AssetManager.RemoteFile(server.Root + FileServer.Silent, Folder, "file", false);
        Manager.StartRoutine(file.DownloadLocal_Async(context));
        // Three timeouts fill this span: the file is unfinished at 45.5 seconds and finished by
        // 46.5, so an attempt lasts about 15.
        Play(45.5f);
        Assert.False(file.Complete);
        Play(1);
        Assert.True(file is { Complete: true, Error: true });
        Assert.Equal(3, TakeErrors().Count(line => line == "WWW error - timeout"));
    }

    [Theory]
    [InlineData("/picture", false)]
    [InlineData("/absent", true)]
    [InlineData("/garbage", true)]
    public void UsersOfOneUrlShareOneDownloadAndItsOutcome(string path, bool failed)
    {
        server.Files["/garbage"] = Bytes("no picture at all");
        Register(path, "a", "b");
        Assert.Equal([failed, failed], Use("a", "b"));
        // True means failure. "a" is answered from the earlier outcome without a second request,
        // while an unknown id fails by itself and logs nothing, as the zero errors of the good
        // case show.
        Assert.Equal([failed, true], Use("a", "unregistered"));
        Assert.Single(server.Requests);
        Assert.Equal(failed ? null : 16, Textures.GetRemoteTexture("b")?.Width);
        Assert.Equal(failed ? 1 : 0, TakeErrors().Length);
    }

    [Fact]
    public void TextureIsDestroyedWhenReplacedOrLongUnused()
    {
        Register("/picture", "a");
        Use("a");
        Texture first = Textures.GetRemoteTexture("a")!;
        // Released with false, a texture lingers for about five seconds (alive at 4.9, gone at
        // 5.1); with true it goes at once. Loading again meanwhile makes a new texture and does
        // not rescue the old one.
        Textures.ReleaseRemoteTexture("a", false);
        Use("a");
        Texture second = Textures.GetRemoteTexture("a")!;
        Play(6);
        Assert.True(first.IsDestroyed);

        Textures.ReleaseRemoteTexture("a", false);
        Play(4.9f);
        Assert.False(second.IsDestroyed);
        Play(0.2f);
        Assert.True(second.IsDestroyed);

        Use("a");
        Textures.ReleaseRemoteTexture("a", true);
        Assert.Null(Textures.GetRemoteTexture("a"));
    }

    private static List<bool> Use(params string[] ids)
    {
        List<bool> outcomes = [];
        Array.ForEach(ids, id => Textures.LoadRemoteTexture(id, outcomes.Add));
        StepUntil(() => outcomes.Count == ids.Length);
        return outcomes;
    }

    private void Register(string path, params string[] ids)
    {
        server.Files["/picture"] = Picture(16);
        Array.ForEach(
            ids, id => Textures.RegisterRemoteAsset(id, RemoteContentManager.ContentType.texture, "", server.Root + path, false));
    }

    private AssetManager.RemoteFile Fetch(AssetManager.RemoteFile file)
    {
        Manager.StartRoutine(file.DownloadLocal_Async(context));
        // Complete is also set on failure, so this ends in both cases and callers must check
        // Error.
        StepUntil(() => file.Complete);
        return file;
    }
}
