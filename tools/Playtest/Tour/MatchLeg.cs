/*
 * Plays one friendly from the walk-on to the final score and pictures its key moments. Play keeps
 * its arguments in fields for After and During, then runs the four Show methods, which share the
 * match and must stay in order. During waits until the HUD reports a moment, and After lets it run
 * on a little before the picture.
 */
using static Fieldora.Playtest.Stage;

namespace Fieldora.Playtest;

/// <summary>The key moments of a match, as the camera and the HUD present them.</summary>
internal sealed class MatchLeg : ITourLeg
{
    private Driver game = null!;
    private Action<string> picture = null!;

    public void Play(Driver game, Action<string> picture)
    {
        (this.game, this.picture) = (game, picture);
        ShowOpening();
        ShowGoal();
        ShowBooking();
        ShowEnding();
    }

    private void After(float seconds, string name)
    {
        game.Wait(seconds);
        picture(name);
    }

    private void During(Hud.MatchEvent moment, float seconds, string name)
    {
        game.WaitUntil(() => Hud.Instance.ActiveMatchEvent == moment, 60, name);
        After(seconds, name);
    }

    private void ShowOpening()
    {
        game.LaunchFriendly();
        After(3f, "walk-on");
        During(Hud.MatchEvent.KickOff, 1f, "kick-off");
        game.WaitForPlay();
        // ShowEnding counts back from this end: it sets the clock to 90 - 3 = 87 for the
        // countdown.
        Referee.gameTimeEnd = 90;
        game.WaitUntil(() => AudioEvents.IsPlaying("UI/Warning_Loop"), 60, "a tackle warning");
        game.Wait(0.1f);
        picture("open-play");
    }

    private void ShowGoal()
    {
        game.ScoreFromRange(User);
        During(Hud.MatchEvent.Goal, 0.9f, "goal");
        // The result is not used, so a goal without such a celebration still goes on to the next
        // picture.
        game.TryWaitUntil(() => CelebrationManager.PrimaryPlrCelebr is { AnimStateInd: > 0 }, 10);
        After(1.2f, "celebration");
        game.WaitUntil(() => ReplayManager.isPlaying);
        After(1.25f, "replay");
    }

    private void ShowBooking()
    {
        game.WaitForPlay();
        HUD_TackleBar.Increment(0);
        HUD_TackleBar.Increment(0);
        After(0.3f, "card-warning");
        Foul(User.players[5], new Vector3(8, 0, 5), HUD_TackleBar.Card.Yellow);
        During(Hud.MatchEvent.FirstYellowCard, 1f, "yellow-card");
    }

    private void ShowEnding()
    {
        game.WaitForPlay();
        // Play may stop again soon after it resumes, so it is awaited a second time before the
        // clock is moved.
        game.Wait(2.5f);
        game.WaitForPlay();
        Referee.gameTime = Referee.gameTimeEnd - 3;
        During(Hud.MatchEvent.Countdown_54321, 0.4f, "countdown");
        During(Hud.MatchEvent.HalfTime, 1f, "half-time");
        game.RunOutClock();
        During(Hud.MatchEvent.FinalScore, 1.2f, "final-score");
        // Called directly, so the picture needs no world cup to be won.
        Hud.Instance.ShowCongratsWC();
        After(2.5f, "champions");
    }
}
