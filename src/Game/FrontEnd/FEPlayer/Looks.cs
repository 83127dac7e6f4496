/*
 * Dresses the model and changes how its materials are drawn. Assigning PlrSetup strips the old
 * attachments and fits new ones, and WearHomeKit then colours the body and kit as a separate step.
 * StoreRendererSetups notes the shader names by object name, and RestoreRendererSetups looks those
 * objects up again to put the shaders back. Both of these, and the silhouette switch, reach the
 * model's meshes through RenderersOf.
 */
namespace Fieldora;

public sealed partial class FEPlayer
{
    private const string AttachmentLayer = "Water";
    private const string ShadowName = "PF_MSC_ShadowPlane";
    private const string SilhouetteKeyword = "_DEBUGMODE_PERM1";

    private PlayerSetup? plrSetup;
    private rendererSetup[]? rendererSetups;

    /// <summary>The player shown. Setting it fits his hair, face and gloves, and leaves the colouring to the caller.</summary>
    public PlayerSetup? PlrSetup
    {
        get => plrSetup;
        // Old attachments go first, so setting null leaves the model bare. FitAttachments reads
        // team and ignoreRank at this moment, so where rank matters both must be set beforehand.
        set
        {
            AppendageManager.RemoveAll(SceneObject);
            plrSetup = value;
            if (value != null)
            {
                FitAttachments(value);
            }
        }
    }

    public void EnableSilhouette(bool enable)
    {
        foreach (Material material in RenderersOf(SceneObject).Where(part => part.Name != ShadowName)
            .SelectMany(part => part.Materials))
        {
            material.SetKeyword(SilhouetteKeyword, enable);
        }
    }

    /// <summary>
    /// Only the first call takes a snapshot and later ones keep it, so call this before any shader
    /// is swapped.
    /// </summary>
    public void StoreRendererSetups() => rendererSetups ??=
        [.. RenderersOf(SceneObject)
            .Select(part => new rendererSetup(part.Name, [.. part.Materials.Select(each => each.Shader.Name)]))];

    public void RestoreRendererSetups()
    {
        foreach ((string goName, string[] shaderNames) in rendererSetups ?? [])
        {
            foreach (Renderer part in RenderersOf(SceneObject.FindInChildren(goName)))
            {
                // Materials pair up with names by position, and Zip stops at the shorter list, so
                // materials beyond the stored count keep their shader.
                foreach ((Material material, string shaderName) in part.Materials.Zip(shaderNames))
                {
                    material.Shader = Shader.Find(shaderName) ?? material.Shader;
                }
            }
        }
    }

    private static IEnumerable<Renderer> RenderersOf(SceneObject? root) =>
        root?.GetComponentsInChildren<Renderer>(true).Where(part => part is MeshRenderer or SkinnedRenderer) ?? [];

    private void FitAttachments(PlayerSetup setup)
    {
        if (ignoreRank || Stickers.IsRank2Displayable(team != null ? setup.StickerRank2ForTeam(team) : setup.InGameStickerRank2))
        {
            AppendageManager.AttachHair(setup.hairTypeName, SceneObject, AttachmentLayer);
            AppendageManager.AttachFace(setup.faceTypeName, SceneObject, AttachmentLayer);
        }

        if (setup.subtype == PlayerSetup.PlayerSubtypes.goalkeeper)
        {
            AppendageManager.AttachGloves(SceneObject, AttachmentLayer);
        }
    }

    private void WearHomeKit(PlayerSetup setup, Team kitTeam, bool forCustomTeam)
    {
        // The kit goes by archetype, while FitAttachments gives gloves by subtype; a change to
        // what makes a goalkeeper touches both.
        bool isGoalie = PlayerSetup.PlayerTypeFromArchetype(setup.archetype) == PlayerSetup.PlayerTypes.Goalie;
        Countries.ColourPlayer(
            SceneObject,
            kitTeam.kitIndex,
            true,
            isGoalie,
            setup.GetRGBs(true, forCustomTeam).CountryPlayerColors,
            isGoalie ? kitTeam.setup.stripPatternGoal : kitTeam.setup.stripPatternHome);
    }

    private sealed record rendererSetup(string goName, string[] shaderNames);
}
