/*
 * Checks which objects outlive a scene load or a partition flush, and that an additive scene is
 * not built twice while its root exists.
 */
namespace Kivo.Tests;

/// <summary>Partitions and overlays across scene loads.</summary>
public sealed class SceneManagerTests : FrameworkTest
{
    [Fact]
    public void PartitionsSurviveSceneLoadsAndOnlyThePersistentOneSurvivesAFlush()
    {
        Assert.Null(SceneManager.ObjectPools);
        SceneManager.AddToPartition(new SceneObject("Group"), PartitionID.SceneGroups);
        SceneManager.AddToPartition(new SceneObject("Spark"), PartitionID.VFX);
        SceneLoader.Register("Next", () => { });
        SceneLoader.LoadNow("Next");
        Assert.Equal("[Partitions]/[5] Partition : VFX/Spark", SceneManager.FindInPartitions("Spark")!.Path);

        // The scene load spared both objects; the flush clears VFX and keeps SceneGroups.
        SceneManager.FlushPartitions();
        Step();
        Assert.Null(SceneManager.FindInPartitions("Spark"));
        Assert.NotNull(SceneManager.FindInPartitions("Group"));
    }

    [Fact]
    public void AnOverlayLoadsAgainOnlyOnceItsRootIsGone()
    {
        SceneLoader.Register("Overlay", () => Seen.Add(new SceneObject("Overlay").Name));
        // With engine time stopped the load still has to finish, within the two steps that Load
        // allows. An entry is logged only when the scene's builder runs.
        Clock.TimeScale = 0f;
        Load();
        Load();
        AssertSeen("Overlay");

        SceneObject.Find("Overlay")!.DestroyNow();
        Load();
        AssertSeen("Overlay");

        static void Load()
        {
            SceneManager.Instance.StartRoutine(SceneHelper.LoadSceneAdditive("Overlay"));
            Step(2);
        }
    }
}
