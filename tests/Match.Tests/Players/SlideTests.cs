/*
 * Plays slides inside a fresh Sandbox.Play session per test, where the Driver steps the match and
 * waits for a condition with a time limit. The keeper and skid mark tests start the slide
 * themselves, the dawdler test leaves it to the computer's tactics, and the foul test goes through
 * SlideThroughCentreSpot, which chooses the input by the slider's side. Cpu, User, Referee and
 * Skids are shared by everything in a session, so a test first clears or stages the pitch and only
 * then acts.
 */
using Fieldora.Playtest;
using static Fieldora.Playtest.Stage;
using static Fieldora.Tests.Drill;

namespace Fieldora.Tests;

/// <summary>Slides coming to an end, their fouls, and the marks they leave.</summary>
public sealed class SlideTests
{
    [Fact]
    public void AKeeperWhoSlidesPastHisTargetComesToAHalt() => Sandbox.Play(game =>
    {
        EmptyPitch(game);
        Player keeper = Place(Cpu.players[0], Vector3.Left * 10);
        // A slide 0.4 long is over almost at once, so he has to stop by himself after passing its
        // end; the check on z lets him come to rest up to 2 along.
        keeper.StartSlidingTackle(Vector3.Forward * 0.4f, noFoul: true);
        game.WaitUntil(() => keeper.tackleTargetReached, 0.1f);
        game.WaitUntil(() => !keeper.IsSliding, 0.5f);
        Assert.InRange(keeper.Position.Z, 0.3f, 2);
    });

    [Fact]
    public void ADefenderSlidesAtADawdlerSoonButNotWithoutWarning() => Sandbox.Play(game =>
    {
        new StagedMatch(game).Give(User.players[5], 0, 20);
        Player defender = StagedMatch.Put(Cpu.players[3], 0, 24);
        // With no cooldown left, the only delay still to be measured is the warning itself.
        Cpu.slideTackleCooldown = 0;
        AITactics.TeamOverrideMult(Cpu, AITactics.AC.FetchBall, 0, 10);
        StagedMatch.Freeze(false);
        game.WaitUntil(() => defender.aiCtrl.currPA is TacklePA, 2);
        // This wait has to time out: a slide within a second of choosing the tackle fails the
        // test. It also uses up that second, so the indicator is read after it and the slide must
        // follow within the next one.
        Assert.False(game.TryWaitUntil(() => defender.IsSliding, 1));
        Assert.Equal(TackleIndicator.ShowType.Slide, defender.tackleIndicator!.CurrShowType);
        game.WaitUntil(() => defender.IsSliding, 1);
        game.WaitUntil(() => AIHelp.FlatDistance(defender.Position, Globals.ball.Position) < 1.5f, 0.4f);
    });

    [Fact]
    public void ARashSlideIsAFoulWhetherItMeetsTheBallOrTheManFirst() => Sandbox.Play(game =>
    {
        var stage = new StagedMatch(game);
        (Player Slider, bool FromBehind, bool Rash)[] slides =
        [
            (Cpu.players[2], false, false), (Cpu.players[3], false, true), (Cpu.players[4], true, true),
            (User.players[2], false, false), (User.players[3], false, true), (User.players[4], true, true),
        ];
        foreach ((Player slider, bool fromBehind, bool rash) in slides)
        {
            // Foul counts add up over the six slides, so each is compared with the count just
            // before it.
            int fouls = Referee.foulCounts[slider.teamIndex];
            Player victim = stage.Give(slider.teamOther.players[5], 0, 0);
            // He starts 3.5 from the victim, in front of him, or behind him when the sign is
            // turned.
            Vector3 start = victim.FacingVec() * (fromBehind ? -3.5f : 3.5f);
            SlideThroughCentreSpot(game, StagedMatch.Put(slider, start.X, start.Z), rash);
            // A rash slide has to fell the victim, while a clean one has to win the ball.
            game.WaitUntil(() => rash ? victim.IsInPlayerState(Player.PlayerStates.Tackled, true) : slider.iHaveBall, 1);
            if (rash)
            {
                Assert.Same(victim.teamThis, game.WaitForAim(MatchState.OutDirectFreekick).teamThis);
            }

            game.Wait(1);
            // The extra second gives a foul called late the time to show up after a clean slide.
            Assert.Equal(rash ? fouls + 1 : fouls, Referee.foulCounts[slider.teamIndex]);
        }

        // Cards outlast the loop, so one look at the end covers the user's three sliders: the two
        // rash ones are booked, the clean one is not.
        Assert.Equal([User.players[3], User.players[4]], User.players.Where(player => player.stats.cards == PlayerStats.Cards.Yellow));
    });

    [Fact]
    public void ASkidMarkFollowsASlideFadesAndIsTakenOverWhenNoneIsFree() => Sandbox.Play(game =>
    {
        EmptyPitch(game);
        Player slider = Place(Cpu.players[4], Vector3.Left * 10);
        // The flag turns a computer player away here, though his own slide below does leave a
        // mark.
        Assert.Null(Skids.AttachSkid(slider, allowNonUser: false));

        slider.StartSlidingTackle(Vector3.Forward * 4, noFoul: true);
        game.Step(15);
        Skid mark = Assert.Single(SceneObject.FindComponents<Skid>());
        AssertNear(slider.Position, mark.Transform.Position, 0.3f);
        game.WaitUntil(() => !Skids.HasActiveSkid(slider), 1.5f);
        // The mark has let go of the slider but is still active, which is the time it spends
        // fading.
        Assert.True(mark.SceneObject.ActiveSelf);

        // Inactive marks count too, which gives the size of the whole pool. One is still fading,
        // so a pool of n has n - 1 to lend, and the nth request has to take back the mark lent
        // first; its first borrower is then without one.
        int poolSize = SceneObject.FindComponents<Skid>(includeInactive: true).Count();
        SceneObject?[] lent = [.. User.players.Take(poolSize).Select(player => Skids.AttachSkid(player, allowNonUser: false))];
        Assert.DoesNotContain(mark.SceneObject, lent);
        Assert.Same(lent[0], lent[^1]);
        Assert.False(Skids.HasActiveSkid(User.players[0]));
        game.WaitUntil(() => !SceneObject.FindComponents<Skid>().Any(), 2.5f);
    });

    /// <summary>The user's slide is rash when his meter is high, the computer's by the luck of a draw.</summary>
    private static void SlideThroughCentreSpot(Driver game, Player slider, bool rash)
    {
        game.Step();
        if (slider.IsOnUserSide)
        {
            HUD_TackleBar.instance!.power = HUD_TackleBar.instance.targetPower = rash ? 0.7f : 0;
            // The swipe runs to the mirror image of his position, so its middle is the centre
            // spot, where the victim stands.
            game.Swipe(Driver.PointOnPitch(slider.Position), Driver.PointOnPitch(-slider.Position));
        }
        else
        {
            // The draw is pinned to its two ends: 1 brings the foul, int.MaxValue the clean slide.
            Referee.tackleNoFoulChance = rash ? 1 : int.MaxValue;
            slider.StartSlidingTackle();
        }
    }
}
