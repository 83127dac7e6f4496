/*
 * Checks how singletons are found, created, numbered and filed. Auto makes itself on first use,
 * whereas Placed has to exist in the scene already. Filed singletons sit under a common root with
 * a number before their name, and the tests read that name to follow the order.
 */
namespace Kivo.Tests;

/// <summary>Finding and making singletons.</summary>
public sealed class SingletonTests : FrameworkTest
{
    [Fact]
    public void AnAutoSingletonIsNumberedMadeOnceAndMadeAgainAfterItsDestruction()
    {
        // Auto asks for its own instance while it is being set up. It must get itself and not
        // start a second one.
        Assert.Same(Auto.Instance, Auto.Instance.SeenAtSetUp);
        Assert.Equal(["[0] TimeManager", "[1] Auto"], Helper.FetchChildList(SingletonGlobals.SingletonRoot().Transform)
            .Select(each => each.Name));

        Auto.Instance.SceneObject.DestroyNow();
        Assert.Empty(SingletonGlobals.FilterSingletons<Auto>());
        // Numbers aren't reused: the replacement gets 2 although 1 is free again.
        Assert.Equal("[2] Auto", Auto.Instance.Name);

        Runtime.Stop();
        // Once the runtime has stopped, asking no longer creates an instance.
        Assert.Null(Auto.Instance);
    }

    [Fact]
    public void AnInactivePlacedSingletonIsFoundOnlyBelowAParent()
    {
        Placed placed = Make<Placed>();
        placed.SceneObject.SetActive(false);
        Assert.False(Placed.ValidInstance(true));

        placed.Transform.SetParent(new SceneObject().Transform);
        Assert.Same(placed, Placed.Instance);

        // The newer instance is destroyed at once. That leaves none valid, until the next request
        // searches the scene and finds the older one again.
        Make<Placed>().DestroyNow();
        Assert.False(Placed.ValidInstance());
        Assert.Same(placed, Placed.Instance);
    }

    [Fact]
    public void OnlySingletonsCanBeFiledByHand()
    {
        SceneObject clone = Make<Placed>().SceneObject.Instantiate();
        SingletonGlobals.ManualAddSingleton(clone);
        Assert.Equal("[9000] Placed", clone.Name);

        SingletonGlobals.ManualAddSingleton(new SceneObject("Plain"));
        Assert.Equal("Plain is not a singleton!", TakeError());
    }

    private sealed class Auto : MonoSingletonAuto<Auto>
    {
        public Auto? SeenAtSetUp { get; private set; }

        protected override void OnSingletonCreated() => SeenAtSetUp = Instance;
    }

    private sealed class Placed : MonoSingleton<Placed>;
}
