/*
 * Builds the footballers of both sides from their line-ups, with the data of the placeholders that
 * stand under each team. BuildSquad hides the placeholders and has BuildFootballer make a body for
 * each listed id, then puts keepers first. Inside BuildFootballer, JoinSquad must come before
 * CopyAuthoredData, which reads the id, side and formation slot, and the placeholder may go only
 * after its components are copied. The remaining entry points give a keeper his colliders and
 * choose a player's speed cap for the frame.
 */
using System.Collections;
using System.Reflection;

namespace Fieldora;

// Turning the sides' line-ups into footballers.
public sealed partial class GameManager
{
    private const string HipPath = "PLAY_A/Gameroot/Root";
    private const string GoalTestLayer = "GOALCOLTEST";

    private static readonly Vector3 OffStage = new(999, 0, 0);

    /// <summary>Adds a component of the source's type, with the same public fields and settable properties.</summary>
    public static T CopyComponent<T>(T source, SceneObject destination)
        where T : Component
    {
        const BindingFlags Public = BindingFlags.Public | BindingFlags.Instance;
        // The source's actual type is used rather than T, so a derived component passed as its
        // base is still copied in full.
        Type type = source.GetType();
        var copy = (T)destination.AddComponent(type);
        foreach (FieldInfo field in type.GetFields(Public))
        {
            // Values are copied as they stand, so a field that holds an object or a list makes
            // both components share it.
            field.SetValue(copy, field.GetValue(source));
        }

        // The engine's own properties tie a component to its object, so they stay behind.
        foreach (PropertyInfo property in type.GetProperties(Public))
        {
            if (property is { CanRead: true, CanWrite: true } && property.DeclaringType!.Assembly != typeof(Component).Assembly)
            {
                // Properties follow the fields, so a setter runs on a component whose public
                // fields are already filled.
                property.SetValue(copy, property.GetValue(source));
            }
        }

        return copy;
    }

    /// <summary>
    /// Nothing here waits: the whole build happens in the coroutine's first step, without a frame
    /// passing between its parts.
    /// </summary>
    public IEnumerator SetupTeamPlayers()
    {
        // The footballers take their boosts with them when they are copied.
        Stickers.CalcTeamBoostedStatsEligibilty(Globals.userTeam.countryIndex);
        ForEachTeam(BuildSquad);
        BalanceDifficulty();
        DressTeams();
        yield break;
    }

    /// <summary>Lets a keeper's body and wrists stop the ball.</summary>
    public void AddGoalieArmColliders(SceneObject goalieGo)
    {
        // A body without this bone keeps its layer. The two wrist offsets differ only in sign,
        // which mirrors the colliders.
        goalieGo.Transform.Find(HipPath)?.SceneObject.Layer = Layers.ByName(GoalTestLayer);
        AddWristCollider(goalieGo, "L", -0.1f);
        AddWristCollider(goalieGo, "R", 0.1f);
    }

    /// <summary>The speed cap that a footballer moves under this frame.</summary>
    public float GetPlayerMaxSpeed(Player plr)
    {
        if (isInPlay)
        {
            // In play the cap depends only on whether this player has the ball.
            return plr.iHaveBall ? plr.att_onBallSpeed : plr.def_pursuitSpeed;
        }

        if (plr.IsCelebrating())
        {
            return CelebrationManager.GetPlrMaxSpeed(plr);
        }

        // A cap of 0 or less on the player means that he has none of his own, so the match-wide
        // one applies.
        return plr.maxNotInPlaySpeed > 0 ? plr.maxNotInPlaySpeed : maxNotInPlayPlrSpeed;
    }

    private static void AddWristCollider(SceneObject keeper, string arm, float offset)
    {
        string path = $"{HipPath}/Spine/Spine_1/Shoulders/{arm}_Arm/{arm}_Arm_Upper/{arm}_Arm_Lower/{arm}_Wrist";
        if (keeper.Transform.Find(path)?.SceneObject is not { } wrist)
        {
            return;
        }

        // An existing collider is reused, so a second call does not add another to the same wrist.
        CapsuleCollider glove = wrist.GetComponent<CapsuleCollider>() ?? wrist.AddComponent<CapsuleCollider>();
        // A trigger reports overlaps instead of pushing other bodies away.
        glove.IsTrigger = true;
        glove.Centre = new Vector3(0, offset, 0);
        glove.Radius = 0.13f;
        glove.Height = 0.68f;
        wrist.Layer = Layers.ByName(GoalTestLayer);
    }

    /// <summary>
    /// The first shadow plane found lends its material to the rest of the squad, so a later change
    /// to it shows on all of them. A player without such a plane is passed over.
    /// </summary>
    private static void ShareShadowMaterial(IEnumerable<Player> squad)
    {
        Material? shared = null;
        foreach (Player player in squad)
        {
            if (Helper.FindInChildren<MeshRenderer>(player.SceneObject, "PF_MSC_ShadowPlane") is { } shadow)
            {
                shared ??= shadow.SharedMaterial;
                shared?.Name = "shadowMat";
                shadow.SharedMaterial = shared;
            }
        }
    }

    private static void JoinSquad(Player player, Team team, int id)
    {
        TeamLineup lineup = team.lineup;
        player.teamIndex = (byte)team.playIndex;
        player.teamThis = team;
        player.teamOther = team.teamOther;
        // The id is narrowed to a byte, so it must lie between 0 and 255.
        player.id = (byte)id;
        // A slot of -1 marks a player who does not start; CopyAuthoredData tests for it before it
        // looks into the formation.
        player.formationIndex = lineup.IsStarting(id) ? lineup.StartingFormationIndex(id) : -1;
        // The id is also the index into allPlayers and must fit it. The player then joins exactly
        // one list: starters, bench, or disqualified when he is neither.
        team.allPlayers[id] = player;
        (lineup.IsStarting(id) ? team.players : lineup.IsBenched(id) ? team.benchedPlayers : team.disqualPlayers).Add(player);
    }

    private static void CopyAuthoredData(Player player, SceneObject placeholder, PlayerSetup authored)
    {
        player.setup = CopyComponent(authored, player.SceneObject);
        // Ids count from 0 and shirts from 1, so id 9 wears number 10.
        player.setup.shirtNumber = player.id + 1;
        // The copied reference is whatever the placeholder held, so this and the two other
        // components are pointed at the new player.
        player.setup.plr = player;
        player.aiTactics = CopyComponent(placeholder.GetComponent<AITactics>()!, player.SceneObject);
        player.aiTactics.plr = player;
        player.stats = CopyComponent(placeholder.GetComponent<PlayerStats>()!, player.SceneObject);
        player.stats.plr = player;

        // A starter takes the subtype of his formation slot even where it differs from his own;
        // the others keep their authored one. The broader type is derived from the result, so the
        // two agree.
        player.formationPlrSubtype = player.formationIndex >= 0
            ? player.teamThis.setup.GetFormation().plrSubtypes[player.formationIndex]
            : player.setup.subtype;
        player.formationPlrType = PlayerSetup.PlayerTypeFromSubtype(player.formationPlrSubtype);
    }

    private static void ChooseDisplayName(PlayerSetup setup)
    {
        string name = Stickers.IsRank2Displayable(setup.InGameStickerRank2) ? setup.nickname : setup.unrankedNickname;
        // This overwrites nickname itself, so the copy no longer holds the authored one if the
        // unranked name was chosen.
        setup.trimmedName = setup.nickname = setup.plrName = name;
    }

    private void BuildSquad(Team team)
    {
        team.setup.formation = team.lineup.formationType;
        foreach (Transform child in team.Transform.Children)
        {
            // Placeholders that the line-up does not name stay in the scene, hidden; the named
            // ones are destroyed as they are replaced.
            child.SceneObject.SetActive(false);
        }

        List<Player> squad = [];
        // An id listed twice is built once. One without a placeholder is skipped, so a squad can
        // be smaller than its line-up.
        foreach (int id in team.lineup.AllPlayers().Distinct())
        {
            if (team.Transform.Find("Plr" + id) is { } placeholder)
            {
                squad.Add(BuildFootballer(team, id, placeholder.SceneObject));
            }
        }

        ShareShadowMaterial(squad);
        // False sorts before true, which puts keepers in front, and the sort is stable, so the
        // others keep their order. The result is an array because the list it reads is cleared
        // next.
        Player[] keepersFirst = [.. team.players.OrderBy(player => !IsKeeper(player))];
        team.players.Clear();
        team.players.AddRange(keepersFirst);
    }

    private Player BuildFootballer(Team team, int id, SceneObject placeholder)
    {
        // The side is still inactive, so nothing of the footballer wakes before it is complete.
        SceneObject body = Resources.Load<SceneObject>(FootballerTemplate)!.Instantiate(team.Transform);
        body.Name = $"p{id}t{team.playIndex}";
        body.Transform.Position = OffStage;
        body.SetActive(false);

        Player player = body.GetComponent<Player>()!;
        JoinSquad(player, team, id);
        // Only the custom team looks for a recruited player; when none is found, the placeholder's
        // own setup is used.
        PlayerSetup? recruited = team.countryIndex == Countries.customTeamIndex
            ? PlayerSetup.GetPlayerSetupForTeam(team, id, true)
            : null;
        CopyAuthoredData(player, placeholder, recruited ?? placeholder.GetComponent<PlayerSetup>()!);
        placeholder.Destroy();
        if (IsKeeper(player))
        {
            AddGoalieArmColliders(body);
        }

        player.cardIndicator = AddMarker(body, cardIndicatorGo, "Card", Vector3.Zero).GetComponent<CardIndicator>()!;
        if (team == Globals.userTeam)
        {
            SetPlayerStatAttribs(player);
        }
        else
        {
            // Only opponents of the user's side get a tackle indicator; for the user's own players
            // the field is not set here.
            Transform warning = AddMarker(body, tackleIndicatorGo, "TackleIndicator", tackleIndicatorPos);
            warning.EulerAngles = tackleIndicatorRot;
            warning.LocalScale = tackleIndicatorScl;
            player.tackleIndicator = warning.GetComponent<TackleIndicator>();
        }

        ChooseDisplayName(player.setup);
        return player;
    }

    private static Transform AddMarker(SceneObject body, SceneObject template, string name, Vector3 position)
    {
        SceneObject marker = template.Instantiate(body.Transform);
        marker.Name = name;
        // The position is relative to the body, so the marker moves with the player.
        marker.Transform.LocalPosition = position;
        return marker.Transform;
    }
}
