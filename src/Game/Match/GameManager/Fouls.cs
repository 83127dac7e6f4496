/*
 * Takes play from a foul to the kick that follows it. SetupFoul stops the match, CallFoul chooses
 * the card and notes the moment for replays, Punish shows the card, and the stoppage ends in a
 * penalty or a direct free kick. plrDidFoul, plrGotFoul and foulPos have to be set before
 * SetupFoul starts. foulType carries the chosen card on to SettleTackleBar, and also marks a
 * staged foul on the way in.
 */
using System.Collections;
using Card = Fieldora.HUD_TackleBar.Card;

namespace Fieldora;

// Fouls and the cards they earn.
public sealed partial class GameManager
{
    private const float CardTime = 2;

    /// <summary>The stoppage for the foul of <see cref="plrDidFoul"/>, ending in a penalty or a direct free kick.</summary>
    public IEnumerator SetupFoul(bool isPenalty)
    {
        matchState = MatchState.OutFoul;
        Player offender = plrDidFoul!;
        // A bar that is already locked is left as it is. Either way UnlockTackleBar releases it
        // once the kick has been taken.
        if (!HUD_TackleBar.powerLocked)
        {
            HUD_TackleBar.LockPower(true, false, HUD_TackleBar.LockPowerReason.None);
        }

        // A staged foul skips the whistle, the card and the foul count. Its marker is replaced by
        // None so that SettleTackleBar reads a proper card.
        if (foulType == StagedFoul)
        {
            foulType = (int)Card.None;
        }
        else
        {
            yield return StartInnerCoroutineExt(CallFoul(offender, plrGotFoul!, isPenalty));
        }

        // Only a free kick gets this wipe, and only if no paused wipe is covering the screen
        // already.
        if (!isPenalty && !ScreenWiper.IsPaused)
        {
            yield return StartInnerCoroutineExt(DoSetPieceWipe(NoTeam));
        }

        // Comes after CallFoul, as the bar is settled by the card stored in foulType.
        if (offender.teamThis == Globals.userTeam)
        {
            SettleTackleBar();
        }

        yield return StartInnerCoroutineExt(isPenalty ? SetupPenalty() : SetupFreeKick(direct: true));
        // Cleared only after the kick, because SetupFreeKick takes the side and the likely taker
        // from plrGotFoul.
        plrDidFoul = plrGotFoul = null;
        UnlockTackleBar();
        yield return null;
    }

    public IEnumerator SetupFirstYellowCard() =>
        ShowCards(MatchState.OutYellowCard, PlayerStats.Cards.Yellow, Hud.MatchEvent.FirstYellowCard);

    public IEnumerator SetupSecondYellowCard() =>
        ShowCards(MatchState.OutYellowCard, PlayerStats.Cards.Yellows_x_2, Hud.MatchEvent.SecondYellowCard, Hud.MatchEvent.RedCard);

    public IEnumerator SetupStraightRedCard() =>
        ShowCards(MatchState.OutRedCard, PlayerStats.Cards.StraightRed, Hud.MatchEvent.RedCard);

    /// <summary>
    /// Passing true shows the indicator only over players who hold a card; false hides it for
    /// everyone.
    /// </summary>
    public void ShowAllValidCardIndicators(bool visible) =>
        ForEachPlayer(player => player.ShowCardIndicator(visible && player.stats.cards != PlayerStats.Cards.None));

    private Card DecideCard(Player offender)
    {
        bool byMeter = offender.teamThis == Globals.userTeam && offender.teamThis.controller == ControllerTypes.Touch;
        // Only a user's side played by touch is judged by the bar. Others get a random draw cast
        // straight to Card, so the numeric values of Card's members matter here.
        Card card = byMeter ? HUD_TackleBar.lastQueriedCard : (Card)Rng.Range(0, 2);
        // Used to spare keepers a sending-off. A keeper with a clean record can be shown yellow,
        // but a red, or a second yellow, turns into None.
        bool wouldDismiss = card == Card.Red || offender.stats.cards != PlayerStats.Cards.None;
        return (IsKeeper(offender) && wouldDismiss) || noFoulCard || IsDisabledForTutorial_Cards() ? Card.None : card;
    }

    private IEnumerator CallFoul(Player offender, Player fouled, bool isPenalty)
    {
        Card card = DecideCard(offender);
        // Stored for SettleTackleBar, which runs after this coroutine has ended.
        foulType = (int)card;
        foulCounts[offender.teamIndex]++;
        AudioEvents.Post(card == Card.None ? "Whistle/Foul" : "Whistle/Foul_CardRed");
        if (card != Card.None && offender.teamThis == Globals.userTeam && IsChallenge)
        {
            JudgeUserBooking();
        }

        CameraRig.SetTrackGo(fouled.SceneObject);
        ShowPlayerInfo(fouled);
        float foulTime = ReplayManager.RecordEvent(ReplayManager.EventType.Foul);
        AddReplayCut(foulTime - ReplayCutLead, fouled.SceneObject);
        yield return Linger(0.5f);
        ClearAround(foulPos, [fouled]);
        // A user who skipped the first half second is spared the further two seconds as well.
        if (!waitForSecondsSkipped)
        {
            yield return Linger(CardTime);
        }

        yield return StartInnerCoroutineExt(Punish(offender, fouled, card));
        if (PendingExit)
        {
            yield break;
        }

        // ShowCards has put the offender on the panel in the meantime, so the fouled player is
        // shown again.
        ShowPlayerInfo(fouled);
        // Behind a paused wipe nobody would see him get up, so there is nothing to wait for.
        if (!ScreenWiper.IsPaused)
        {
            yield return StartInnerCoroutineExt(WaitToGetUp(fouled));
        }

        ReplayManager.Stop("4");
        if (isPenalty)
        {
            var onFouled = new GameCameraManager.TrackInfo(GameCameraManager.TrackMode.TrackGameObject, fouled.SceneObject);
            yield return ReplayBuildUpTo(foulTime, onFouled, ScreenWiper.Type.Random1);
        }
    }

    private IEnumerator Punish(Player offender, Player fouled, Card card)
    {
        switch (card)
        {
            case Card.Red:
                yield return StartInnerCoroutineExt(SetupStraightRedCard());
                CameraRig.SetTrackGo(fouled.SceneObject);
                break;
            case Card.Yellow:
                offender.stats.seasonYellowCards++;
                // The record so far decides the ceremony: none leads to a first yellow, one yellow
                // to the second with its red, and anything else to a straight red. The season
                // count above has gone up in each case.
                yield return StartInnerCoroutineExt(offender.stats.cards switch
                {
                    PlayerStats.Cards.None => SetupFirstYellowCard(),
                    PlayerStats.Cards.Yellow => SetupSecondYellowCard(),
                    _ => SetupStraightRedCard(),
                });
                break;
            default:
                ShowBanner(Hud.MatchEvent.Foul, offender.teamIndex);
                break;
        }
    }

    private IEnumerator ShowCards(MatchState state, PlayerStats.Cards record, params Hud.MatchEvent[] banners)
    {
        matchState = state;
        Player offender = plrDidFoul!;
        ShowPlayerInfo(offender);
        // A second yellow brings two banners of 2 seconds each, so 4 seconds in all unless
        // skipped.
        foreach (Hud.MatchEvent banner in banners)
        {
            ShowBanner(banner, offender.teamIndex);
            yield return Linger(CardTime);
            // Leaving here means that the card is neither recorded on the player nor followed by a
            // sending-off.
            if (PendingExit)
            {
                yield break;
            }
        }

        offender.stats.cards = record;
        offender.ShowCardIndicator(true);
        // Only a straight red adds to the season's reds. Two yellows were already counted as
        // yellows in Punish.
        if (record == PlayerStats.Cards.StraightRed)
        {
            offender.stats.seasonRedCards++;
        }

        // Whatever is more than a single yellow sends the player off.
        if (record != PlayerStats.Cards.Yellow)
        {
            yield return StartInnerCoroutineExt(SetupSentOff());
        }
    }

    private IEnumerator WaitToGetUp(Player fouled)
    {
        startCheckForSkip();
        while (fouled.IsInPlayerState(Player.PlayerStates.Tackled, true))
        {
            // A false value means that the user has skipped, so the fall is cut short. The loop is
            // left by break, so that stopCheckForSkip below still runs.
            if (!waitForSecondsSkippableOrCheckSkip)
            {
                fouled.PlayerStateTackledEnd();
                break;
            }

            yield return null;
        }

        stopCheckForSkip();
    }

    private void SettleTackleBar()
    {
        // A red empties the slate with a full reset. Lesser cards, and no card at all, go through
        // ApplyCardDecr.
        if (foulType == (int)Card.Red)
        {
            HUD_TackleBar.instance?.Reset();
        }
        else
        {
            HUD_TackleBar.ApplyCardDecr();
        }
    }
}
