namespace Fieldora.Scenes;

/// <summary>The match scene's input manager, tuned for a mouse as much as for a finger.</summary>
public static class TouchControls
{
    private const int TapRings = 4;

    /// <summary>Enough for five computer boosts, their paybacks and the user's.</summary>
    private const int BoostSlots = 8;

    public static void Build()
    {
        var root = new SceneObject("InputManager") { Layer = Layers.Game };
        root.AddComponent<EarlyGameScript>();
        InputManager input = root.AddComponent<InputManager>(Tune);
        Transform parent = root.Transform;

        input.tapMarkerGos = [.. Enumerable.Range(0, TapRings).Select(i => TouchArt.Ring($"TapMarker{i}", parent, Colour.White))];
        input.underFingerPulseGo = TouchArt.Ring("UnderFingerPulse", parent, Palette.Gold);
        input.targetTrail = TouchArt.Trail("TargetTrail", parent);
        input.targetTrail2 = TouchArt.Trail("TargetTrail2", parent);
        input.targetMarker = TouchArt.Target(parent);
        input.tapBoostParticles = [.. Enumerable.Range(0, BoostSlots).Select(i => TouchArt.BoostTrail($"TapBoostTrail{i}", parent))];
        input.tapBoostCollisionExplodes =
            [.. Enumerable.Range(0, BoostSlots).Select(i => TouchArt.Burst($"TapBoostBurst{i}", parent))];
    }

    /// <summary>These values count, not the fallbacks in InputManager/Tuning.cs.</summary>
    private static void Tune(InputManager input)
    {
        input.inGame = true;

        // A mouse that is following a footballer drifts during the click. A flick begins where that allowance ends:
        // its path counts half as much again on a desktop's coarse pixels.
        input.tapMaxDistNorm = 0.3f;
        input.swipeMinDistNorm = 0.45f;

        // A press is a click until it is a hold. The extra frame is that of the release, in which no hold can begin.
        input.tapMaxTime = input.tapLongMinTime + 1f / Clock.FramesPerSecond;

        // A hand rests on the button before and after a flick, and both rests count towards its time and speed.
        input.swipeMinTime = 0.05f;
        input.swipeTimeout = 1.5f;
        input.swipeMinVelocNorm = 0.2f;

        // An unsteered slide is only a stride long, so a flick from close by would fall short of the ball.
        input.minSlideSteerRadius = 1.5f;
        input.maxSlideSteerAngDiffPerSec = 360f;
        input.throughBallKickSpeedMax = 13f;
        input.throughBallKickSpeedMin = 10f;
        input.consecutivePassProtectedMults = [1f, 1.2f, 1.4f, 1.5f];
    }
}
