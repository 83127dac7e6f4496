/*
 * Checks the helpers for finding children, copying objects, resizing rectangles, calling methods
 * through reflection and describing types. Each test builds its own small tree or target and calls
 * the helper directly. The fast path test depends on its order of calls, since what a method does
 * on its first use is kept for later ones.
 */
namespace Kivo.Tests;

/// <summary>Searching, copying and reflection helpers.</summary>
public sealed class HelperTests : FrameworkTest
{
    [Fact]
    public void SearchesGoDepthFirstThroughInactiveObjects()
    {
        var root = new SceneObject("Root");
        var hidden = new SceneObject("Hidden", root.Transform);
        var deep = new SceneObject("Button:Back", hidden.Transform);
        DatumPoint shallow = new SceneObject("Button:Back", root.Transform).AddComponent<DatumPoint>();
        hidden.SetActive(false);

        // Hidden was added before the shallow button, so the search goes down into it first,
        // although it is inactive.
        Assert.Same(deep, root.FindInChildren("Button:Back"));
        // The typed search passes over the deeper match, which has the right name but no
        // DatumPoint.
        Assert.Same(shallow, root.FindInChildren<DatumPoint>("Button:Back"));
        Assert.Null(root.FindInChildren("button:back"));
        root.DestroyNow();
        Assert.Null(root.FindInChildren("Root"));
    }

    [Fact]
    public void ADisabledCopyHasNotWokenEvenWhenItsPreparationFails()
    {
        SceneObject template = Template.Build("Thing", root => root.AddComponent<CameraProxy>());
        // The preparation throws, yet the copy is still returned, inactive and not woken, and the
        // exception ends up in the error log.
        SceneObject copy = Helper.InstantiateDisabled(template, _ => throw new InvalidOperationException("broken"))!;
        Assert.Equal((true, false, false), (template.ActiveSelf, copy.ActiveSelf, copy.GetComponent<CameraProxy>()!.HasWoken));
        Assert.Contains("broken", TakeError());
    }

    /// <summary>
    /// The amounts are factors, not margins: 10 by 4 becomes 20 by 12 about the centre (6, 6), so
    /// the corner moves to (6 - 10, 6 - 6).
    /// </summary>
    [Fact]
    public void ARectangleInflatesAboutItsCentre() =>
        Assert.Equal(new Rect(-4f, 0f, 20f, 12f), Helper.InflateRect(new Rect(1f, 4f, 10f, 4f), 2f, 3f));

    [Fact]
    public void AMethodsFastPathIsSettledOnFirstUse()
    {
        var target = new Target();
        var early = typeof(Target).GetProperty(nameof(Target.Early))!.SetMethod!;
        // This call comes before the registration and fixes how Early is invoked. Early therefore
        // ends at 2, while Late, first used after it, goes through the handler and ends at 3 *
        // 100.
        early.FastInvoke(target, 1);
        DelegateSupport.RegisterActionType<Target, int>((owner, arguments, open) =>
        {
            ((Action<Target, int>)open)((Target)owner, (int)arguments![0]! * 100);
            return null;
        });

        early.FastInvoke(target, 2);
        typeof(Target).GetProperty(nameof(Target.Late))!.SetMethod!.FastInvoke(target, 3);
        Assert.Equal((2, 300), (target.Early, target.Late));
    }

    [Fact]
    public void EnumerationsAndTypesAreDescribed()
    {
        Assert.Equal(-2, EnumHelper.EnumIntValue(typeof(PromiseError), nameof(PromiseError.ExceptionInvokingHandler)));
        // A name that isn't found gives the fallback, here 7.
        Assert.Equal(7, EnumHelper.EnumIntValue(typeof(PromiseError), "none", 7));
        Assert.Throws<ArgumentException>(() => EnumHelper.EnumNames(typeof(int)));
        Assert.Equal(
            "Dictionary`2(String, List`1(Int32))", KivoHeapDump.TypeEx.GetFormattedName(typeof(Dictionary<string, List<int>>)));
    }

    private sealed class Target
    {
        public int Early { get; set; }

        public int Late { get; set; }
    }
}
