/*
 * Slides one computer player across an emptied pitch, first to see where the slide ends, then to
 * follow the mark it leaves through fading and reuse.
 */
using Fieldora.Playtest;
using static Fieldora.Playtest.Stage;
using static Fieldora.Tests.Drill;

namespace Fieldora.Tests;

/// <summary>Slides coming to an end, and the marks they leave.</summary>
public sealed class SlideTests
{
    [Fact]
    public void AKeeperWhoSlidesPastHisTargetComesToAHalt() => Sandbox.Play(game =>
    {
        EmptyPitch(game);
        Player keeper = Place(Cpu.players[0], Vector3.Left * 10);
        keeper.StartSlidingTackle(Vector3.Forward * 0.4f, noFoul: true);
        // The target lies only 0.4 ahead, so it is reached within a tenth of a second; the slide
        // must then run out by itself, at most 2 from the start.
        game.WaitUntil(() => keeper.tackleTargetReached, 0.1f);
        game.WaitUntil(() => !keeper.IsSliding, 0.5f);
        Assert.InRange(keeper.Position.Z, 0.3f, 2);
    });

    [Fact]
    public void ASkidMarkFollowsASlideFadesAndIsTakenOverWhenNoneIsFree() => Sandbox.Play(game =>
    {
        EmptyPitch(game);
        Player slider = Place(Cpu.players[4], Vector3.Left * 10);
        Assert.Null(Skids.AttachSkid(slider, allowNonUser: false));

        slider.StartSlidingTackle(Vector3.Forward * 4, noFoul: true);
        game.Step(15);
        Skid mark = Assert.Single(SceneObject.FindComponents<Skid>());
        AssertNear(slider.Position, mark.Transform.Position, 0.3f);
        game.WaitUntil(() => !Skids.HasActiveSkid(slider), 1.5f);
        Assert.True(mark.SceneObject.ActiveSelf);

        int poolSize = SceneObject.FindComponents<Skid>(includeInactive: true).Count();
        // The first mark is still fading, so a pool of n has n - 1 free: the n-th request takes
        // back the object lent to the first player, who is left without a mark.
        SceneObject?[] lent = [.. User.players.Take(poolSize).Select(player => Skids.AttachSkid(player, allowNonUser: false))];
        Assert.DoesNotContain(mark.SceneObject, lent);
        Assert.Same(lent[0], lent[^1]);
        Assert.False(Skids.HasActiveSkid(User.players[0]));
        game.WaitUntil(() => !SceneObject.FindComponents<Skid>().Any(), 2.5f);
    });
}
