/*
 * Turns the list of players beyond the line at a kick into an offence and then into a free kick.
 * CheckOffsideResult makes the offence pending when a listed player is about to take the ball, and
 * records who, when and where. SetupOffside relies on that record, so it may run only after an
 * offender has been set.
 */
using System.Collections;

namespace Fieldora;

// Offside: a kick lists who stands beyond the line, and the next touch settles whether it matters.
public sealed partial class GameManager
{
    private const float OffsideCallTime = 2.5f;

    /// <summary>Whether an offence is pending, now that <paramref name="checkPlr"/> is about to take the ball.</summary>
    public bool CheckOffsideResult(Player? checkPlr, bool onlyCheckPlr, bool emptyListOnNo, float withinRadius)
    {
        if (debug_noOffside || IsDisabledForTutorial_Offside())
        {
            return false;
        }

        // A pending offence stands whoever touches the ball next.
        if (offside)
        {
            return true;
        }

        // The place kept is where he stood at the kick, not where he meets the ball. SetupOffside
        // awards the free kick there.
        if (checkPlr != null && offsidePlayersAtKick.Contains(checkPlr))
        {
            offside = true;
            offsideOffender = checkPlr;
            offsideTTime = totalFixedTime;
            offsidePos = checkPlr.positionAtKick;
            return true;
        }

        if (emptyListOnNo)
        {
            offsidePlayersAtKick.Clear();
        }

        ReplayManager.ResetEvent(ReplayManager.EventType.OffsideKick);
        return false;
    }

    public bool UpdateCheckOffside()
    {
        if (IsTutorial || debug_noOffside)
        {
            return false;
        }

        // True once the ball is past the line in the attacking direction. With the line at 20 and
        // end 0, a ball at 25 qualifies; with the line at -20 and the other end, -25 does.
        if (!offside && offsidePlayersAtKick.Count > 0
            && Ball.Position.Z > offsideTrapZAtKick == (offsidePlayersAtKick[0].teamThis.endAttack == 0))
        {
            CheckOffsideResult(null, false, false, 0);
        }

        return offside;
    }

    public IEnumerator SetupOffside()
    {
        matchState = MatchState.OutOffside;
        Player offender = offsideOffender!;
        AudioEvents.Post("Whistle/Offside");
        ShowBanner(Hud.MatchEvent.Offside, offender.teamIndex);
        CameraRig.SetTrackGo(offender.SceneObject);
        plrDidFoul = offender;
        plrGotFoul = offender.teamThis.NearestOpponentTo(offender.SceneObject, offender.teamOther.players[0], null, true);
        foulPos = offsidePos;
        ShowPlayerInfo(offender);
        yield return Linger(OffsideCallTime);
        yield return _Global.DoScreenWipe(ScreenWiper.Type.Random1, true, false, true);
        yield return StartInnerCoroutineExt(SetupFreeKick(direct: false));

        // Cleared only after the free kick routine has ended, since the offender and his opponent
        // stay recorded while it runs.
        offsidePlayersAtKick.Clear();
        offsideOffender = plrDidFoul = plrGotFoul = null;
        HidePlayerInfo();
    }
}
