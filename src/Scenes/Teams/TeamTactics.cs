namespace Fieldora.Scenes;

/// <summary>The numbers that make the computer play football: shared by every team, and tuned by watching it play.</summary>
public static class TeamTactics
{
    private const float ReactionDelay = 0.5f;

    private static readonly string[] Roles = ["Default_GK", "Default_DF", "Default_MD", "Default_ST"];

    /// <summary>Adds the tactics of every team, and those of each type of player.</summary>
    public static void BuildDefaults(Transform teamsRoot)
    {
        new SceneObject("TeamSetupDefaults", teamsRoot).AddComponent<TeamSetupDefaults>(SetTeamDefaults);
        var roles = new SceneObject("AITDefaults", teamsRoot);
        foreach (string role in Roles)
        {
            new SceneObject(role, roles.Transform).AddComponent<AITactics>(SetCurves);
        }
    }

    public static void Follow(AITactics tactics, PlayerSetup.PlayerTypes type)
    {
        tactics.useDefaultName = Roles[(int)type];
        tactics.areaZOffsScaleMult = type == PlayerSetup.PlayerTypes.Goalie ? 0f : 1f;
    }

    public static void SetAggression(TeamUpdate_Default driver)
    {
        driver.weHaveAggro = new Vector4(0.45f, 0.6f, 0.75f, 0.03f);
        driver.theyHaveAggro = new Vector4(0.3f, 0.45f, 0.55f, 0.03f);
        driver.looseBallAggro = new Vector4(0.5f, 0.5f, 0.5f, 0.01f);
        driver.weHaveAggroDelay = driver.theyHaveAggroDelay = driver.looseBallAggroDelay = ReactionDelay;
    }

    private static void SetTeamDefaults(TeamSetupDefaults team)
    {
        team.blockActionCoeff = new Vector3(0.6f, 0.5f, 0.4f);
        team.blockPassActionCoeff = new Vector3(0.4f, 0.3f, 0.2f);
        team.guardActionCoeff = team.guardAreaActionCoeff = team.tackleActionCoeff = Vector3.One;
        team.clearActionCoeff = new Vector3(1.2f, 1f, 0.8f);
        team.passRiskCoeff = new Vector3(0.4f, 0.25f, 0.15f);
        team.shootCloseRiskCoeff = new Vector3(0.5f, 0.4f, 0.3f);
        team.shootActionCoeff = new Vector3(0.7f, 0.9f, 1.1f);
        team.attackDepthScale = new Vector3(0.9f, 1f, 1.1f);
        team.areaZOffsScale = new Vector3(-0.04f, 0f, 0.04f);
        team.minKeepBallScale = new Vector3(1f, 0.6f, 0.4f);
        team.maxKeepBallScale = new Vector3(4f, 3f, 2f);
        team.fetchBallActionCoeff = 1.5f;

        // A raw dribble always outscores a raw pass, so at 1 nobody would ever pass on merit.
        team.dribbleActionCoeff = 0.55f;

        // More would only queue on the same line to goal.
        team.maxBlockers = 2;
        team.minBlockTime = 1f;
    }

    private static void SetCurves(AITactics tactics)
    {
        for (AITactics.AC kind = 0; kind < AITactics.AC._Max_; kind++)
        {
            tactics.SetCurve(kind, KeyCurve.Constant(1f));
        }

        tactics.blockActionCoeff = OverDepth(1f, 0.6f, 0f);
        tactics.blockPassActionCoeff = OverDepth(1f, 0.6f, 0f);
        tactics.tackleActionCoeff = OverDepth(1.5f, 1.2f, 0.6f);
    }

    private static KeyCurve OverDepth(float ownGoal, float halfway, float theirGoal) =>
        KeyCurve.Linear((0f, ownGoal), (0.5f, halfway), (1f, theirGoal));
}
