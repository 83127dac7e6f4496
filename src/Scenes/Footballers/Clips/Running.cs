using static Fieldora.Scenes.Motion;
using static Fieldora.Scenes.Poses;

namespace Fieldora.Scenes;

/// <summary>Standing and running. Runs keep in step with each other, so that they can be blended.</summary>
internal static class Running
{
    private const int CyclesPerClip = 2;

    public static Motion Idle => Cycle(Stand.Bend(2), Stand.Crouch(13, wide: 6).Bend(7).Look(-4).Arms(6, 13, 28));

    public static Motion Jog => Stride(0.6f).Times(CyclesPerClip);

    public static Motion Sprint => Stride(1).Times(CyclesPerClip);

    public static Motion Backpedal => Jog.Reversed.With(pose => pose.Tip(-5).Bend(10).Look(-5).Arms(20, 28, 60));

    public static Motion Stagger => BothSides(
        Stand.Tip(-16, 25, 14).Bend(-14, 0, 12).Look(-16, 0, 14).LeftArm(150, 50, 20).RightArm(-30, 70, 30).LeftLeg(48, 30, 20)
            .Hop(0.05f),
        Stand.Tip(-6, 10, 4).Crouch(22, wide: 16).Look(8, 20).LeftArm(60, 75, 30).RightArm(70, 70, 30)).Times(3);

    /// <summary>Two steps, from a jog at an effort of about a half to a sprint at 1.</summary>
    public static Motion Stride(float effort)
    {
        Pose Phase(float swing) =>
            Stand.Tip(13 * effort).Bend(6 * effort, 13 * swing * effort).Look(-17 * effort, -11 * swing * effort)
            .LeftArm(5 + 62 * swing * effort, 14, 78).RightArm(5 - 62 * swing * effort, 14, 78);

        return BothSides(
            Phase(1).RightLeg(68 * effort, 22).LeftLeg(-42 * effort, 55 * effort).Hop(0.13f * effort),
            Phase(0.2f).RightLeg(32 * effort, 42 * effort).LeftLeg(8, 120 * effort),
            Phase(-0.7f).RightLeg(-26 * effort, 14, toe: 20).LeftLeg(72 * effort, 100 * effort).Hop(0.03f * effort));
    }
}
