using Engine.Tests;

namespace Kivo.Tests;

/// <summary>A fresh engine with a running time manager, and a list for noting what happened in what order.</summary>
public abstract class FrameworkTest : EngineTest
{
    protected FrameworkTest()
    {
        SingletonGlobals.Init();
        TimeManager.Create();
        Step();
    }

    protected List<string> Seen { get; } = [];

    protected static T Make<T>(Action<T>? author = null, Component? parent = null)
        where T : Component, new() => new SceneObject(typeof(T).Name, parent?.Transform).AddComponent(author ?? (_ => { }));

    protected static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 0.001f, $"Expected {expected} but got {actual}.");

    protected void AssertSeen(params string[] expected)
    {
        Assert.Equal(expected, Seen);
        Seen.Clear();
    }
}
