/*
 * Builds a template, instantiates it and checks which references in the copy now point inside the
 * copy and which still point outside. Holder and Row provide the awkward places for a reference:
 * an array, a list inside a plain object, a dictionary key and a captured variable.
 */
namespace Engine.Tests;

/// <summary>What a copy of an object or a template keeps and re-targets.</summary>
public class CopyTests : EngineTest
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ACopyPointsInnerReferencesAtItselfAndKeepsOuterOnes(bool live)
    {
        var outside = new SceneObject("outside");
        SceneObject template = Template.Build("Tree", root =>
        {
            var child = new SceneObject("child", root.Transform);
            child.SetActive(false);
            // The small negative angle must come back as written, not as 359.75.
            child.Transform.LocalEulerAngles = new Vector3(-0.25f, 0f, 0f);
            Holder holder = root.AddComponent<Holder>();
            holder.rows = [new Row { targets = [child, outside] }];
            holder.table[child] = 7;
        });
        // Both paths have to behave alike: copying a template that never woke, and copying an
        // instance that is already awake.
        SceneObject source = live ? template.Instantiate() : template;

        SceneObject copy = source.Instantiate();

        Holder copied = copy.GetComponent<Holder>()!;
        SceneObject copiedChild = copy.Transform.GetChild(0).SceneObject;
        Assert.Equal(source.Name + "(Clone)", copy.Name);
        Assert.Equal([copiedChild, outside], copied.rows[0].targets);
        // The lookup works only if the key itself was exchanged for the copied child and filed
        // under it.
        Assert.Equal(7, copied.table[copiedChild]);
        Assert.False(copiedChild.ActiveSelf);
        Assert.Equal(-0.25f, copiedChild.Transform.LocalEulerAngles.X);
        // The live source has already woken once, so a count carried over into the copy would read
        // 2 here.
        Assert.Equal(1, copied.Wakes);
        Assert.Equal(0, template.GetComponent<Holder>()!.Wakes);
    }

    [Fact]
    public void ACallbackAuthoredInATemplateActsOnTheCopy()
    {
        // The lambda captures root, so the copy's callback needs its own captured variable that
        // refers to the copy. Otherwise the call would rename the template.
        SceneObject template = Template.Build("Tree", root => root.AddComponent<Holder>().callback = () => root.Name = "called");
        SceneObject copy = template.Instantiate();

        copy.GetComponent<Holder>()!.callback!();

        Assert.Equal(("Tree", "called"), (template.Name, copy.Name));
    }

    [Fact]
    public void AnUnknownResourceIsReportedOnlyWhenItWasExpected()
    {
        Assert.Null(Resources.TryLoad<string>("optional"));
        Assert.Null(Resources.Instantiate("needed"));
        // There must be exactly one error, which also proves that the failed TryLoad wrote none.
        Assert.Contains("needed", TakeError());
    }

    private sealed class Row
    {
        public List<SceneObject> targets = [];
    }

    private sealed class Holder : Component
    {
        public readonly Dictionary<SceneObject, int> table = [];
        public Row[] rows = [];
        public Action? callback;

        public int Wakes { get; private set; }

        protected override void OnCreate() => Wakes++;
    }
}
