/*
 * Keeps the user list in step with the network's scores through one endless routine. Each round
 * waits until no game is running and the player is logged in, requests the scores, polls until the
 * request is settled and passes each entry to UpdateUser. TakeScores then picks the pause before
 * the next round, which reEnumerate can end early.
 */
using System.Collections;

namespace Fieldora;

public sealed partial class FBManager
{
    private const int ScoreListLimit = 32;
    private const float RefreshSeconds = 300f;
    private const float RetrySeconds = 1f;

    /// <summary>Asks for a new round of the refresh at once.</summary>
    private static bool reEnumerate;

    /// <summary>A list without friends may only be late, so it is asked for again soon, but not for ever.</summary>
    private int shortRetriesLeft = 6;

    /// <summary>
    /// Returns whether anything visible changed, so that the menu icons are redrawn only when
    /// needed.
    /// </summary>
    private static bool UpdateUser(KivoFacebookScoreEntry entry)
    {
        FBUser? user = UserWithId(entry.id, false);
        bool changed = user == null;
        if (user == null)
        {
            users.Add(user = new FBUser { type = FBUser.eType.Friend, id = entry.id, name = entry.name });
        }

        // Pictures arrive in FriendImages after the score list, so one requested in this round is
        // usually picked up in a later one.
        if (user.picMaterial == null && KivoFacebookManager.FriendImages.GetValueOrDefault(entry.id) is { } picture)
        {
            user.picTexture = picture;
            changed |= user.CreatePicMaterial();
        }

        if (user == LocalUser && user.name != entry.name)
        {
            user.name = entry.name;
            changed = true;
        }

        // Progress never goes down: with 7 reached, an entry of 5 changes nothing, while 9 is
        // stored and reported.
        changed |= entry.score > user.challengeIndexReached;
        user.challengeIndexReached = Math.Max(user.challengeIndexReached, entry.score);
        return changed;
    }

    private IEnumerator RefreshUsers()
    {
        while (true)
        {
            while (GameManager.ValidInstance() || !KivoFacebookManager.IsLoggedIn())
            {
                yield return null;
            }

            KivoFacebookManager.GetScores(ScoreListLimit);
            while (KivoFacebookManager.ScoresPending)
            {
                yield return null;
            }

            // Without a usable list, after an error or a lacking permission, the full 300 seconds
            // pass.
            float wait = KivoFacebookManager.ScoresReady ? TakeScores(KivoFacebookManager.Scores) : RefreshSeconds;
            for (; wait > 0f && !reEnumerate; wait -= Clock.UnscaledDeltaTime)
            {
                yield return null;
            }

            reEnumerate = false;
        }
    }

    /// <summary>Brings the users up to date and returns the seconds until the next round.</summary>
    private float TakeScores(List<KivoFacebookScoreEntry> scores)
    {
        // Count visits every entry, whereas Any would stop at the first change and leave the rest
        // without an update.
        if (scores.Count(UpdateUser) > 0)
        {
            updateCurrChallengeMenuIcons();
        }

        // The counter is spent only on lists of at most one entry. After six of them, such a list
        // no longer shortens the pause.
        bool awaitsFriends = scores.Count <= 1 && shortRetriesLeft-- > 0;
        // UpdateUser has just added every id in the list, so the lookup cannot come back null.
        bool awaitsPicture = scores.Exists(entry => UserWithId(entry.id, false)!.picMaterial == null);
        return awaitsFriends || awaitsPicture ? RetrySeconds : RefreshSeconds;
    }
}
