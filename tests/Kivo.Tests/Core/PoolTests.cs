/*
 * Checks that pooled instances are limited, reused, warmed up and timed out. Each test makes a
 * template with a PoolObject through Pooled and takes instances from the manager, which returns
 * null once the capacity is in use. Returning an instance deactivates it and keeps it for the next
 * taker.
 */
namespace Kivo.Tests;

/// <summary>Taking, returning and recycling pooled objects.</summary>
public sealed class PoolTests : FrameworkTest
{
    private readonly ObjectPoolManager pools;

    public PoolTests()
    {
        // The pools belong to the scene manager, so it has to be created before they are read.
        SceneManager.Create();
        pools = SceneManager.ObjectPools!;
    }

    [Fact]
    public void AFullPoolGivesNothingUntilAnInstanceComesBack()
    {
        SceneObject template = Pooled(capacity: 2);
        SceneObject first = pools.Instantiate(template)!;
        pools.Instantiate(template);
        Assert.Null(pools.Instantiate(template));

        // Returning the same instance twice succeeds both times but frees one place only, so one
        // of the two is still busy.
        Assert.True(pools.Destroy(first) && pools.Destroy(first));
        Assert.Equal((false, 1), (first.ActiveSelf, pools.GetPool(template).BusyCount()));
        Assert.Same(first, pools.Instantiate(template));

        // An instance destroyed behind the pool's back frees its place, and the next request gets
        // a new one, numbered 2.
        first.DestroyNow();
        Assert.Equal(2, pools.Instantiate(template)!.GetComponent<PoolObject>()!.PoolID);
    }

    [Fact]
    public void WarmingABusyPoolOfAnySizeLeavesItBusy()
    {
        SceneObject template = Pooled(capacity: 100);
        pools.Instantiate(template);
        pools.WarmUpPool(template.GetComponent<PoolObject>()!);
        // One of the hundred is in use, and warming up must not take it back.
        Assert.Equal(99, pools.PoolInstances(template)!.Count(instance => instance.IsAvailable));
        Assert.Equal(1, pools.GetPool(template).BusyCount());
    }

    [Fact]
    public void ATimedOutObjectIsRecycledOrElseDestroyed()
    {
        SceneObject template = Pooled(capacity: 1);
        template.AddComponent<DestroyDelayed>(timer => (timer.delay, timer.pooledObject) = (0.5f, true));
        SceneObject stray = template.Instantiate();
        // The second use shows that the timer starts afresh: the pool has one place, so the same
        // instance must last 0.4 seconds again.
        for (int use = 0; use < 2; use++)
        {
            SceneObject instance = pools.Instantiate(template)!;
            Play(0.4f);
            Assert.True(instance.ActiveSelf);
            Play(0.2f);
            Assert.Equal((false, false), (instance.ActiveSelf, instance.IsDestroyed));
        }

        Assert.True(stray.IsDestroyed);
    }

    private static SceneObject Pooled(int capacity) =>
        Template.Build(
            "Spark", root => root.AddComponent<PoolObject>(pool => pool.maxInstances = pool.maxWarmUpInstances = capacity));
}
