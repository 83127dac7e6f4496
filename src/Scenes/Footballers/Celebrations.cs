/*
 * Builds the goal celebrations, the paths for the run and the manager, all under one root.
 * Follower makes a basic celebration for team-mates, and Scorer starts from the same one and then
 * replaces its run-up, stopping time and ending. Path adds the routes. The manager component goes
 * on the root last, when its celebrations and paths are already there as children.
 */
using static Fieldora.AnimStates;

namespace Fieldora.Scenes;

/// <summary>The match scene's goal celebrations and the paths they are run along.</summary>
public static class Celebrations
{
    private const float PathSeconds = 4.5f;
    private const float RunShare = 0.38f;
    private const float HoldAfterMove = 0.2f;
    private const float SkidFromSpeedScale = 0.9f;
    /// <summary>
    /// Scorers get this distance too, since Scorer builds on Follower and leaves it unchanged.
    /// </summary>
    private const float FollowerStopDistance = 3;

    public static CelebrationManager Build(Transform parent)
    {
        Transform root = new SceneObject("CelebrationManager", parent).Transform;
        Follower(root, "Cheer", CelebrateCheer);
        Follower(root, "Wave", CelebrateWave);

        Scorer(root, "BellyDive", Move, CelebrateVand, stopSeconds: 1.2f, skids: true);
        Scorer(root, "KneeSlide", CelebrateAirplane, CelebrateSlide, stopSeconds: 1.2f, skids: true);
        Scorer(root, "KneeSlideFists", Move, CelebrateSlide2, stopSeconds: 1.2f, skids: true);
        Scorer(root, "Lounge", Move, CelebrateSlidePose, stopSeconds: 1.1f, skids: true);
        Scorer(root, "Somersault", Move, CelebratePemberth, stopSeconds: 0.9f);
        Scorer(root, "AirPunch", CelebrateAirplane, CelebrateAirPunch, stopSeconds: 0.9f);
        Scorer(root, "SpinAndFlex", Move, CelebrateLumora, stopSeconds: 0.9f);
        Scorer(root, "Robot", Move, CelebrateBrennock, stopSeconds: 0.3f);
        Scorer(root, "AirGuitar", Move, CelebrateTasquero, stopSeconds: 0.3f);
        Scorer(root, "Dance", CelebrateAirplane, CelebrateDance1Enter, stopSeconds: 0.3f);

        // The points are listed in the order in which they are run, and Path turns the sign of
        // each x.
        Path(root, "Corner", new(0.45f, 0.82f), new(0.78f, 0.8f), new(0.8f, 0.35f), new(0.7f, 0));
        Path(root, "Touchline", new(0.4f, 0.66f), new(0.76f, 0.55f), new(0.78f, 0.05f), new(0.7f, -0.2f));
        Path(root, "Bench", new(0.3f, 0.6f), new(0.6f, 0.35f), new(0.75f, -0.1f), new(0.8f, -0.3f));
        Path(root, "AcrossGoal", new(-0.15f, 0.78f), new(-0.7f, 0.76f), new(-0.78f, 0.35f), new(-0.7f, 0));
        Path(root, "Swerve", new(0.35f, 0.72f), new(0.55f, 0.5f), new(0.1f, 0.1f), new(0, -0.1f));

        return root.SceneObject.AddComponent<CelebrationManager>(manager =>
        {
            // There are five slots, as many as the largest number of followers set below; change
            // the two together.
            manager.followerSlots = [new(150, 2.5f), new(210, 2.5f), new(180, 4), new(125, 4), new(235, 4)];
            (manager.minFollowers, manager.maxFollowers) = (2, 5);
            (manager.maxFollowerDist, manager.maxFollowerComplex1) = (25, 1);
            manager.defaultConcludeEvent = FinishIn(1.5f);
        });
    }

    /// <summary>
    /// Writes the commands that end a celebration as text; 1.5 seconds gives
    /// "durationandtimer(1.5,0)". The invariant format matters because commas separate the
    /// arguments: a locale that writes 1,5 would add one.
    /// </summary>
    private static string FinishIn(float seconds) =>
        FormattableString.Invariant($"changeanimstate(1);steer(0);durationandtimer({seconds:0.##},0)");

    /// <summary>
    /// The first state is the run-up and the second the move itself. Scorer overwrites entry 0, so
    /// this order must stay.
    /// </summary>
    private static PlayerCelebration Follower(Transform root, string name, AnimStates move)
    {
        PlayerCelebration celebration = new SceneObject("PlayerCelebration:" + name, root).AddComponent<PlayerCelebration>();
        celebration.animStates = [Move, move];
        celebration.tAnimStateChange = RunShare;
        celebration.decelDuration = 0.35f;
        celebration.concludeDist = FollowerStopDistance;
        celebration.animTransDuration = 0.1f;
        return celebration;
    }

    private static void Scorer(
        Transform root, string name, AnimStates runUp, AnimStates move, float stopSeconds, bool skids = false)
    {
        PlayerCelebration celebration = Follower(root, name, move);
        celebration.animStates[0] = runUp;
        celebration.complexity = 1;
        celebration.decelDuration = stopSeconds;
        celebration.skidAtSpeedScale = skids ? SkidFromSpeedScale : -1;
        // The ending lasts for the part of the move that is left after the celebration event, and
        // a short hold. A clip of 4 seconds with its event at 0.25 would give 4 * 0.75 + 0.2 = 3.2
        // seconds.
        celebration.concludeEvent =
            FinishIn(MatchAnimator.LengthOf(move) * (1 - MatchAnimator.CelebrationEventTime) + HoldAfterMove);
    }

    /// <summary>Points are for a scorer at negative x and positive z, with x counted towards his own touchline.</summary>
    private static void Path(Transform root, string name, params Vector2[] points)
    {
        CelebrationPath path = new SceneObject("Path:" + name, root).AddComponent<CelebrationPath>();
        // Turns the sign of x, so that (0.45, 0.82) is stored as (-0.45, 0.82), on the scorer's
        // side. AcrossGoal lists negative values and so ends up on the opposite side. The result
        // is a new array, and the caller's points stay as they were.
        path.pts = Array.ConvertAll(points, point => point with { X = -point.X });
        (path.nearX, path.nearZ, path.approxDuration) = (true, true, PathSeconds);
    }
}
