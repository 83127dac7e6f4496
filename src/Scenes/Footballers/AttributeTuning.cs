namespace Fieldora.Scenes;

/// <summary>How card stats become running speeds, chances and times. These values count, not those in StickerAttribs.</summary>
internal static class AttributeTuning
{
    /// <summary>Card stats stay below this, so the curves spend their range here and barely rise above it.</summary>
    private const float TopCardStat = 0.4f;
    private const float GrowthBeyondTop = 0.05f;

    /// <summary>A keeper's card has no pursuit stat.</summary>
    private const float KeeperPursuitFactor = 0.9f;

    public static void Build(SceneObject root)
    {
        StickerAttribs tuning = root.AddComponent<StickerAttribs>();
        tuning.jostleTimeCtrl = new Vector3(0, 0.25f, 1);
        tuning.teamRatingBarArchetypeMinShares = [0.08f, 0.16f, 0.2f, 0.16f];
        tuning.teamRatingBarArchetypeMaxShares = [0.14f, 0.27f, 0.32f, 0.27f];

        tuning.baseVal_Def_StepSpeed = 1;
        tuning.curve_Def_StepSpeed_GK = tuning.curve_Def_StepSpeed_DF =
            tuning.curve_Def_StepSpeed_MD = tuning.curve_Def_StepSpeed_ST = Growing(0.7f, 1.5f);

        tuning.baseVal_Def_DiveChance = 1;
        tuning.curve_Def_DiveChance_GK = tuning.curve_Def_DiveChance_DF =
            tuning.curve_Def_DiveChance_MD = tuning.curve_Def_DiveChance_ST = Growing(0.62f, 0.98f);

        // Low, because a keeper gets a fresh chance at every touch, and parries are what bring rebounds and corners.
        tuning.baseVal_Def_CatchChance = 1;
        tuning.curve_Def_CatchChance_GK = tuning.curve_Def_CatchChance_DF =
            tuning.curve_Def_CatchChance_MD = tuning.curve_Def_CatchChance_ST = Growing(0.08f, 0.55f);

        tuning.baseVal_Def_PursuitSpeed = 10;
        tuning.curve_Def_PursuitSpeed_GK = KeyCurve.Constant(KeeperPursuitFactor);
        tuning.curve_Def_PursuitSpeed_DF =
            tuning.curve_Def_PursuitSpeed_MD = tuning.curve_Def_PursuitSpeed_ST = Growing(0.85f, 1.15f);

        tuning.baseVal_Def_JostleTime = 1;
        tuning.curve_Def_JostleTime_GK = tuning.curve_Def_JostleTime_DF =
            tuning.curve_Def_JostleTime_MD = tuning.curve_Def_JostleTime_ST = Growing(0.8f, 0.25f);

        tuning.baseVal_Def_SafeSlide = 1;
        tuning.curve_Def_SafeSlide_GK = tuning.curve_Def_SafeSlide_DF =
            tuning.curve_Def_SafeSlide_MD = tuning.curve_Def_SafeSlide_ST = Growing(0.3f, 1);

        tuning.baseVal_Att_OnBallSpeed = 9.5f;
        tuning.curve_Att_OnBallSpeed_GK = tuning.curve_Att_OnBallSpeed_DF =
            tuning.curve_Att_OnBallSpeed_MD = tuning.curve_Att_OnBallSpeed_ST = Growing(0.85f, 1.15f);

        tuning.baseVal_Att_OnBallStrength = 1;
        tuning.curve_Att_OnBallStrength_GK = tuning.curve_Att_OnBallStrength_DF =
            tuning.curve_Att_OnBallStrength_MD = tuning.curve_Att_OnBallStrength_ST = Growing(0.2f, 0.8f);

        tuning.baseVal_Att_ShotStrength = 1;
        tuning.curve_Att_ShotStrength_GK = tuning.curve_Att_ShotStrength_DF =
            tuning.curve_Att_ShotStrength_MD = tuning.curve_Att_ShotStrength_ST = Growing(0.9f, 1.2f);
    }

    private static KeyCurve Growing(float weakest, float strongest) =>
        KeyCurve.Linear((0, weakest), (TopCardStat, strongest), (1, strongest + (strongest - weakest) * GrowthBeyondTop));
}
