/*
 * Exercises the asset manager against real archives: a material in the skins bundle that needs a
 * picture in the Art bundle. The constructor installs both archives and binds their entries, so
 * each test starts with the two assets known and neither loaded by the set-up. Tests then load and
 * unload by name and judge the outcome by reference counts, destroyed objects and reported errors.
 * Some load within the call, others step frames until a handle or bundle reports that it is done.
 */
using static Kivo.AssetManager.ContentUpdateResult;

namespace Kivo.Tests;

/// <summary>Loading and releasing assets with their dependencies.</summary>
public class AssetTests : ContentTest
{
    private const string Skin = "assets/skin.material";
    private const string Pattern = "assets/pattern.png";

    public AssetTests()
    {
        byte[] skin = Bytes("""{"shader": "Kivo/GUI/Transparent", "textures": {"_MainTex": "pattern.png"}}""");
        Install("pack/skins", Archive(("skin.material", skin)));
        Install("pack/Art", Archive(("pattern.png", Picture(4)), ("localfilelist", Bytes("""{"dataVersion": 3}"""))));
        Bind(Entry("skin.material", "skins", "Art"), Entry("pattern.png", "Art"));
    }

    /// <summary>
    /// Counts come in the order skins, Art, so [0, 1] means that Art alone is still held.
    /// </summary>
    private static int[] BundleCounts => [.. new[] { "skins", "Art" }.Select(path => Manager.GetAssetBundleRef(path)!.RefCount)];

    [Fact]
    public void AssetLoadsWithItsDependencyAndGoesWithItsLastReference()
    {
        AssetRef handle = AssetManager.LoadAsset(Skin, false, _ => Seen.Add("loaded"));
        Material material = handle.GetAsset<Material>()!;
        AssertSeen("loaded");
        Assert.Equal(4, material.MainTexture!.Width);
        Assert.Equal(3, Manager.GetAssetBundleRef("Art")!.FileList!.dataVersion);
        // A repeated load returns the same handle but takes another reference, so two unloads are
        // needed before the material is destroyed.
        Assert.Same(handle, AssetManager.LoadAsset(Skin, false));

        Assert.True(handle.UnloadAsset());
        Assert.False(material.IsDestroyed);
        Assert.True(AssetManager.UnloadAsset(Skin));
        Assert.True(material.IsDestroyed);
        // One unload for skins and one for Art, the dependency that was opened with it.
        Assert.Equal(2, Manager.BundleUnloads());
        // With no reference left, a further unload reports false, and the asset can still be
        // loaded afresh.
        Assert.False(handle.UnloadAsset());
        Assert.NotNull(AssetManager.LoadAsset(Skin, false).Asset);
    }

    [Fact]
    public void UnknownNameIsLoadedAtOnceWithNothing()
    {
        AssetRef handle = AssetManager.LoadAsset("nowhere", true, _ => Seen.Add("loaded"));
        AssertSeen("loaded");
        // An unknown name counts as loaded without an error, so callers have to test the asset
        // itself or MissingAsset.
        Assert.True(handle is { Loaded: true, Asset: null, Error: false, KeepWaiting: false } && handle.MissingAsset());
    }

    [Fact]
    public void ReleaseLeavesAnExcludedDependencyToItsOtherUsers()
    {
        AssetRef pattern = AssetManager.LoadAsset(Pattern, false);
        // The exclusion matches the bundle Art despite its case. Were Art released along with the
        // skin, its count would fall from 1 to 0 and take the pattern with it.
        AssetManager.LoadAsset(Skin, ["art"]).UnloadAsset();
        Assert.Equal([0, 1], BundleCounts);
        Assert.False(pattern.Asset!.IsDestroyed);
    }

    [Fact]
    public void SecondLoadJoinsTheRunningOne()
    {
        AssetRef handle = AssetManager.LoadAssetForceAsync(Skin, true);
        AssetManager.LoadAsset(Skin, true, _ => Seen.Add("loaded"));
        Assert.True(handle.KeepWaiting);
        StepUntil(() => handle.Loaded);

        AssertSeen("loaded");
        Assert.NotNull(handle.Asset);
        // Two loads of one asset hold each bundle once: the asset counts its users, and the
        // bundles count the asset.
        Assert.Equal([1, 1], BundleCounts);
    }

    [Fact]
    public void LoadGivenUpHalfWayLeavesNothingOpen()
    {
        AssetRef handle = AssetManager.LoadAssetForceAsync(Skin, true);
        handle.UnloadAsset();
        // The load is still under way when its handle is released, so the bundle it has begun to
        // open is closed some frames later.
        StepUntil(() => Manager.BundleUnloads() == 1);
        Assert.False(handle.KeepWaiting);
        Assert.All(Manager.BundleRefArray, bundle => Assert.True(bundle is { RefCount: 0, Bundle: null, Loading: false }));
    }

    [Fact]
    public void ArchivesComeByUrlOneAtATime()
    {
        // This copy lies at the data root and states version 8, while pack/Art states 3. Reading 8
        // below proves which of the two the URL load fetched; skins has no copy at the root, so
        // its load fails.
        Install("Art", Archive(("localfilelist", Bytes("""{"dataVersion": 8}"""))));
        Manager.SetLoadPolicy("wwwOnly");
        IAssetBundleRef present = AssetManager.LoadBundle("Art", true)!;
        IAssetBundleRef absent = AssetManager.LoadBundle("skins", true)!;

        StepUntil(() => present.Loaded);
        // Both were requested together, yet the second is still waiting when the first ends.
        Assert.False(absent.Loaded);
        Assert.Equal(8, present.FileList!.dataVersion);
        StepUntil(() => absent.Loaded);
        Assert.Equal(TakeError(), absent.Error);
    }

    [Theory]
    [InlineData("garbage", "fileOnly")]
    [InlineData("absent", "fileOnly")]
    [InlineData("../../outside", "fileOnly")]
    [InlineData("../outside", "wwwOnly")]
    public void BadOrEscapingArchiveGivesNoAsset(string bundle, string policy)
    {
        // A zip keeps its directory at the end, so the first 40 bytes alone cannot be opened.
        Install("pack/garbage", Archive(("secret", Bytes("text")))[..40]);
        // Both escaping rows lead to this sound archive: files are looked up below pack, hence two
        // steps up, and URLs from the root, hence one. A null asset therefore means that the path
        // was refused, not that nothing was there.
        Install("../outside", Archive(("secret", Bytes("text"))));
        Bind(Entry("secret", bundle));
        Manager.SetLoadPolicy(policy);

        AssetRef handle = AssetManager.LoadAsset("assets/secret", false);
        StepUntil(() => handle.Loaded);
        Assert.Null(handle.Asset);
        Assert.Contains(bundle, TakeError());
    }

    [Fact]
    public void ArchivedTemplateIsBuiltByALinkAndMayNameOnlyComponents()
    {
        string box = """{"children": [{"name": "Lid", "components": {"Engine.BoxCollider": {"size": {"x": 3}}}}]}""";
        string sly = """{"components": {"System.Text.StringBuilder": {}}}""";
        Install("pack/things", Archive(("box.template", Bytes(box)), ("sly.template", Bytes(sly))));
        Bind(Entry("box.template", "things"), Entry("sly.template", "things"));
        // Loaded beforehand, so that the link below can build its children while it is being made.
        AssetManager.LoadAsset("id-box.template", false);

        PrefabLink link = Make<PrefabLink>(made => made.prefabLinkAssetGuid = "id-box.template");
        Assert.Equal(3, link.Transform.Find("box/Lid")!.GetComponent<BoxCollider>()!.Size.X);
        // The template is valid JSON, but it names a type that is not a component, so the asset as
        // a whole is refused.
        Assert.Null(AssetManager.LoadAsset("id-sly.template", false).Asset);
        Assert.Contains("no component", TakeError());
    }

    [Fact]
    public void BlobCompletesWithMissingAndTwinNames()
    {
        var blob = new AssetBlob([Skin, Skin.ToUpperInvariant(), "nowhere", ""]) { OnLoadedCallback = _ => Seen.Add("all") };
        // Nothing is left to wait for: the routine ends within the call, even with names that
        // match no asset.
        Assert.Null(Manager.StartRoutine(blob.LoadAndYield(true)));
        AssertSeen("all");
        Assert.True(blob.Loaded);
        // Four names give three references, since the two spellings of Skin share one.
        Assert.Equal(3, blob.AssetRefArray.Length);

        blob.Unload();
        Assert.Equal([0, 0], BundleCounts);
    }

    [Fact]
    public void BindingReportsAndLeavesOutWhatItCannotRead()
    {
        Describe("../../outside", """{"packageID": "outside"}""");
        Describe("broken", "{ not json");
        Describe("hollow", """{"packageID": "hollow", "assetList": {"assetInfo": {"assetInfoList": [null, {"guid": null}]}}}""");

        // The absent package makes the result an error, but hollow after it is still bound.
        Assert.Equal(errorFile, BindPackages("absent", "hollow"));
        // Binding has replaced the earlier table: Skin is gone, and one of hollow's two entries is
        // counted.
        Assert.Equal(1, AssetManager.GetNumAssets());
        Assert.False(AssetManager.AssetExists(Skin));
        Assert.Equal(errorFile, BindPackages("../../outside"));
        Assert.Equal(errorFile, BindPackages(@"..\..\outside"));
        Assert.Equal(errorFile, BindPackages("broken"));
        Assert.Contains("cannot be read", TakeError());
        // Failed packages are not listed, while pack stays listed although its assets are no
        // longer found.
        Assert.Equal([Package, "hollow"], Manager.BoundContentPackages());
    }

    [Theory]
    [InlineData("ASSETS/Skin.Material", Skin)]
    [InlineData("id-pattern.png", Pattern)]
    [InlineData("Kits/red.PNG", Pattern)]
    [InlineData("hats/red.png", null)]
    [InlineData("loop/a", null)]
    public void NamesResolveThroughFallbacksWithoutLooping(string name, string? expected)
    {
        // Kits/red.PNG matches the root kits/ and the extension .png whatever the case, and so
        // becomes Pattern. The rule for Skin has no root line, so hats/red.png finds nothing
        // despite its .png. The name loop/a leads to loop/absent, which lies under the same root
        // again, and the search must still end.
        Manager.RegisterAssetFallbacks(
        [
            "notes", $"fallback:{Skin}", "no second field", ".png",
            $"fallback:{Pattern}", "root:kits/", ".tga", ".png",
            "fallback:loop/absent", "root:loop", "/", "fallback:last",
        ]);
        Assert.Equal(expected, Manager.FindAssetInfo(name)?.sourcePath);
    }
}
