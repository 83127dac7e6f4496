/*
 * Drives scene loading through groups, collections, global scenes, mesh wake-up and scene
 * references. Scenes are registered as builder callbacks, so their objects exist only once a load
 * runs. The constructor logs each load as "+name" and each unload as "-name"; checking that log
 * also empties it, so a check covers just what happened since the one before. Loads run over
 * frames, and the helpers step until the group or wait has finished.
 */
namespace Kivo.Tests;

/// <summary>Scene groups and collections.</summary>
public class SceneLoadingTests : ContentTest
{
    public SceneLoadingTests()
    {
        foreach (string name in new[] { "A", "A_512", "B", "C" })
        {
            Register(name);
        }

        SceneLoader.SceneLoaded += scene => Seen.Add($"+{scene.Name}");
        SceneLoader.SceneUnloaded += scene => Seen.Add($"-{scene.Name}");
    }

    [Fact]
    public void GroupLoadsEachSceneOnceAndAgainOnlyAfterDestroyingIt()
    {
        Register("Hidden", root => root.AddComponent<DisabledOnLoad>());
        // "A" is swapped for "A_512", which makes the third entry a duplicate, so three names give
        // two loads.
        SceneGroup group =
            Make<SceneGroup>(made => (made.sceneList, made.activateDisabledRoots) = (["A", "Hidden", "A_512"], false));

        // Without device settings the machine counts as a small one.
        Load(group);
        AssertSeen("+A_512", "+Hidden");
        Assert.False(group.RootObject("Hidden")!.ActiveSelf);

        // Without destroying, the objects are kept but hidden from Find, and the next load brings
        // them back without logging anything.
        group.Unload(destroy: false);
        Assert.Null(SceneObject.Find("A_512"));
        Load(group);
        AssertSeen();
        Assert.NotNull(SceneObject.Find("A_512"));

        // Immediate unloading does destroy, in the reverse order of loading, hence "-Hidden"
        // before "-A_512" and fresh loads afterwards.
        group.UnloadImmediate();
        Load(group);
        group.Unload(destroy: true);
        AssertSeen("-Hidden", "-A_512", "+A_512", "+Hidden", "-Hidden", "-A_512");
        Assert.Empty(SceneObject.FindComponents<SceneRoot>(includeInactive: true));
    }

    [Fact]
    public void GlobalScenesComeUpOnceWithTheirProbes()
    {
        var probes = new LightProbes();
        Register("Lit", root => root.AddComponent<LightProbeHelper>().probeAsset = probes);
        SceneObject template = Template.Build("Globals", root => root.AddComponent<SceneGroup>().sceneList = ["Lit"]);
        Manager.StartRoutine(GlobalSceneData.LoadGlobalScenes(template));
        StepUntil(() => GlobalSceneData.GlobalScenesReady);

        Assert.Null(Manager.StartRoutine(GlobalSceneData.LoadGlobalScenes(template)));
        Assert.Same(GlobalSceneData.GlobalScenes, SceneManager.FindInPartition(PartitionID.SceneGroups, "Globals"));
        Assert.Same(probes, BakedLighting.Probes);
        SceneHelper.UnloadScene("Lit");
        Assert.Null(BakedLighting.Probes);
    }

    /// <summary>
    /// In the first case 9 plain lists make 8 * 51 + 1 = 409 meshes, and 2 combined ones bring 411.
    /// Each jump of 204 is four lists of 51; the single steps are the combined meshes and the lone
    /// mesh of the ninth list. The last number is not compared: at that frame only the end of the
    /// wait is checked.
    /// </summary>
    [Theory]
    [InlineData(9, 2, new[] { 0, 204, 205, 409, 410, 411, 411, 411 })]
    [InlineData(0, 1, new[] { 0, 0, 1, 1 })]
    [InlineData(0, 0, new[] { 0, 0 })]
    public void HeldBackMeshesWakeAFewListsAFrame(int plainLists, int combinedLists, int[] activeByFrame)
    {
        SceneRoot root = Make<SceneRoot>(made => made.asyncAwake = true);
        IEnumerable<string> meshes = Enumerable.Repeat("plain", int.Max(0, ((plainLists - 1) * 51) + 1))
            .Concat(Enumerable.Range(0, combinedLists).Select(i => $"Combined {i}"));
        MeshHolder[] holders = [.. meshes.Select(name => Make<MeshHolder>(made => made.Mesh = new Mesh(name), root))];
        root.OnPostProcessScene();
        Manager.StartRoutine(root.AsyncAwake_Async(root.combinedMeshAwakeList, root.nonCombinedMeshAwakeList));

        foreach (int expected in activeByFrame[..^1])
        {
            Assert.Equal(expected, holders.Count(holder => holder.SceneObject.ActiveSelf));
            Assert.True(root.asyncAwakeYield!.KeepWaiting);
            Step();
        }

        Assert.False(root.asyncAwakeYield!.KeepWaiting);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void SwitchingCollectionsKeepsTheirSharedScenes(bool loadFirst)
    {
        SceneCollection previous = Collection("A", "B");
        SceneCollection next = Collection("B", "C");
        Await(previous.LoadAsync(true));
        // "B" belongs to both collections. Loading first adds only "C" and then drops "A";
        // unloading first drops "A" but spares "B", so the load again adds only "C".
        Await(loadFirst ? next.LoadAsync(true, previous) : previous.UnloadAsync(next));
        Await(loadFirst ? previous.UnloadAsync(next) : next.LoadAsync(true, previous));

        AssertSeen(loadFirst ? ["+A", "+B", "+C", "-A"] : ["+A", "+B", "-A", "+C"]);
        Assert.Equal(["B", "C"], next.EnumerateRootObjects().Keys);
        // A list of names says what to unload, unlike a collection, which says what to spare.
        // "unmanaged" is not in this collection and is skipped; "C" stays.
        Await(next.UnloadAsync(["unmanaged", "B"]));
        AssertSeen("-B");
    }

    [Fact]
    public void CollectionIgnoresOtherLoadsAndEndsDespiteAFailedOne()
    {
        SceneCollection collection = Collection("A", "Absent");
        // This load is not the collection's own and must not appear among its roots. "Absent" was
        // never registered, so its load fails, and the wait must end all the same.
        SceneLoader.Load("C", additive: true);
        Await(collection.LoadAsync(true));

        Assert.Equal(["A"], collection.EnumerateRootObjects().Keys);
        Assert.StartsWith("[SCENE] Error : Levels/Absent", TakeErrors()[^1]);
    }

    [Fact]
    public void UnreadySceneHoldsBackHooksAndActivation()
    {
        bool ready = false;
        MeshRenderer wall = null!;
        Register("Slow", root =>
        {
            root.GetComponent<SceneRoot>()!.isSceneReady += () => ready;
            wall = root.AddComponent<MeshRenderer>(made => made.LightmapIndex = 4);
            // Records index 4, which the next line overwrites; the scene's hooks put 4 back once
            // it is ready.
            root.AddComponent<LightMapIndexer>().OnWillSaveScene();
            wall.LightmapIndex = 0;
        });
        Wait load = Collection("A", "Slow").LoadAsync(true);
        // One unready scene holds up the whole collection, so "A" stays hidden too.
        Step(20);
        Assert.Null(SceneObject.Find("A"));

        ready = true;
        Await(load);
        Assert.NotNull(SceneObject.Find("A"));
        Assert.Equal(4, wall.LightmapIndex);
    }

    [Fact]
    public void FlattenedSceneComesFromItsArchiveAndIsSplit()
    {
        string[] names = ["flat", "A", "B"];
        IEnumerable<string> roots = names.Select(name => $$"""{"name": "{{name}}", "components": {"Kivo.SceneRoot": {} } }""");
        Install("pack/levels", Archive(("Flat.vantor", Bytes($"[{string.Join(',', roots)}]"))));
        Bind(Entry("Flat.vantor", "levels"));
        SceneCollection collection = Collection("A", "B");
        collection.flattenedScene = "assets/Flat.vantor";
        Await(collection.LoadAsync(true));

        AssertSeen("+Flat");
        // One load yields three scenes: the roots named "A" and "B" are given scenes of their own,
        // while "flat" keeps the loaded one.
        Assert.Equal(["Flat", "A", "B"], collection.RootObjects().Select(root => root.Scene.Name));
        Assert.Equal(["[SCENE] Flattened Root : A", "[SCENE] Flattened Root : B"], TakeErrors());
    }

    [Fact]
    public void ReferencePullsScenesInAndLabelsTheirObjects()
    {
        Register("Part", root => Make<EditorOnly>(parent: Make<PatchTest>(parent: root.Transform)));
        SceneObject part = SceneLoader.LoadNow("Part", additive: true)!.Roots[0];
        part.SetActive(true);
        SceneReference reference = Make<SceneReference>(made => made.sceneList = ["Part"]);
        Assert.True(reference.VerifySceneCanRun());

        reference.MakeReference();
        Assert.Equal("SceneReference/Part/PatchTest [REFERENCE]/EditorOnly [TOOL] [CANNOT RUN]", part.Tree().Last().Path);
        Assert.False(reference.VerifySceneCanRun());
        reference.OnWillSaveScene();
        Assert.True(part.IsDestroyed);
    }

    /// <summary>
    /// The callback runs at load time, not at registration. The author's part comes after SceneRoot
    /// is attached, so it may look that up, and while the root is still inactive.
    /// </summary>
    private static void Register(string name, Action<SceneObject>? author = null) => SceneLoader.Register(name, () =>
    {
        var root = new SceneObject(name);
        root.SetActive(false);
        root.AddComponent<SceneRoot>().sceneRootName = name;
        author?.Invoke(root);
    });

    /// <summary>
    /// A path such as "Levels/A.vantor" finds the scene registered as "A", because folder and
    /// extension are dropped.
    /// </summary>
    private static SceneCollection Collection(params string[] names) =>
        SceneCollection.CreateFromSceneList("test", [.. names.Select(name => $"Levels/{name}.vantor")])
            .GetComponent<SceneCollection>()!;

    private static void Await(Wait operation) => StepUntil(() => !operation.KeepWaiting);

    private static void Load(SceneGroup group)
    {
        Assert.True(group.LoadAsync());
        StepUntil(() => group.Loaded);
    }

    /// <summary>
    /// The text is added to the object's label, and false adds "[CANNOT RUN]" and turns
    /// VerifySceneCanRun false once the reference is made.
    /// </summary>
    [SceneReference(" [TOOL]", false)]
    private sealed class EditorOnly : Component;
}
