/*
 * Shows three of the club's footballers, in the home, goalkeeper and away strips, standing on the
 * buttons that select them. FindPreviews joins each button, model and holder into a Preview,
 * ColourPlayers dresses the models from the team, and PositionPreviews turns the buttons' screen
 * positions into world positions. EditPlayer links this to the colour selector in both directions:
 * a tap on a button moves the selector, and a change of part brings the matching preview forward.
 */
using static Kivo.EasingFunctions;

namespace Fieldora;

public sealed partial class GameMenuCustomiseClub
{
    public enum EditPlr
    {
        /// <summary>
        /// Starting at -2 makes All -1, Home 0, Goal 1 and Away 2. Those last three numbers are
        /// used in the names of scene objects and in the selector index.
        /// </summary>
        None = -2,
        All,
        Home,
        Goal,
        Away,
    }

    private const float StepForwardSeconds = 0.25f;
    private const float StepBackSeconds = 0.4f;

    private static readonly (EditPlr Strip, int Slot)[] PreviewSlots = [(EditPlr.Home, 9), (EditPlr.Goal, 0), (EditPlr.Away, 2)];

    /// <summary>At 0.5 a preview stands on the middle of its button's bottom edge.</summary>
    public float plrNormPosXMult = 0.5f;
    public float plrNormPosYMult = 0.5f;
    public float plrWorldZ = -8f;

    /// <summary>The depth of a preview whose strip is being edited, and of the others.</summary>
    public float plrParentZ = -8f;
    public float plrParentZShrunk = 1f;
    public float plrScale = 1f;

    private Preview[] previews = [];
    private Camera previewCamera = null!;
    /// <summary>
    /// Starts at All, so a first call with All, as for the boots, returns early.
    /// </summary>
    private EditPlr currEditPlr = EditPlr.All;

    public bool plrPosDone { get; private set; }

    private void FindPreviews()
    {
        SceneObject world = Scene.Part<Transform>("UI-3D").SceneObject;
        previewCamera = world.Part<Camera>("Camera");
        previews =
        [
            .. PreviewSlots.Select(each => new Preview(
                each.Strip,
                each.Slot,
                world.Part<FEPlayer>($"Modal:Player{each.Strip}"),
                world.Part<Transform>($"Preview:Player{(int)each.Strip}"),
                this.FindInChildren<UIButton>($"Button:Player{(int)each.Strip}"))),
        ];
        foreach (Preview preview in previews)
        {
            // The button may be missing from the scene; the whole chain is then skipped, and
            // PositionPreviews passes over that preview too.
            preview.Button?.GetComponent<XUIButton>()!.SetTapHandler(_ => EditPlayer(preview.Strip));
        }
    }

    private void ColourPlayers()
    {
        if (customTeam != null)
        {
            Array.ForEach(previews, preview => preview.Dress(customTeam));
        }
    }

    private void PositionPreviews()
    {
        // The height is set before the camera is used to turn screen points into world points.
        previewCamera.Transform.LocalPosition = previewCamera.Transform.LocalPosition.WithY(0f);
        foreach (Preview preview in previews)
        {
            if (preview.Button == null || preview.Button.Root == null)
            {
                continue;
            }

            Vector2[] corners = UIHelp.UIElementNormScreenRect(preview.Button, true);
            // Adding two corners and multiplying by 0.5 gives their midpoint: x values of 0.2 and
            // 0.4 give 0.3. Other multipliers move the feet away from it.
            Vector2 feet = (corners[2] + corners[3]) * new Vector2(plrNormPosXMult, plrNormPosYMult);
            preview.Holder.LocalPosition = CameraHelp.WorldPosFromScreenNormPos(previewCamera, feet, plrWorldZ);
            preview.Holder.LocalScale = new Vector3(plrScale);
            // The depth goes on the model's parent, while the model itself is kept at its parent's
            // origin.
            preview.Model.Transform.Parent!.LocalPosition =
                new Vector3(0f, 0f, preview.IsIn(CurrentPart.Wearer) ? plrParentZ : plrParentZShrunk);
            preview.Model.Transform.LocalPosition = Vector3.Zero;
        }

        plrPosDone = true;
    }

    /// <summary>Brings a preview forward and keeps the selector on the parts that he wears.</summary>
    private void EditPlayer(EditPlr ep)
    {
        // UpdateColours calls in again after SetIndex below has changed the part; the strip is the
        // same by then, so the movement does not restart.
        if (ep == currEditPlr)
        {
            return;
        }

        foreach (Preview preview in previews)
        {
            if (preview.IsIn(ep))
            {
                preview.Model.StartLerpParentZ(plrParentZ, StepForwardSeconds, EaseType.BounceEaseOut);
            }
            else
            {
                preview.Model.StartLerpParentZ(plrParentZShrunk, StepBackSeconds, EaseType.QuadEaseOut);
            }
        }

        currEditPlr = ep;
        if (CurrentPart.Wearer != ep)
        {
            // Goes to the first part of the strip: Home 1, Goal 5, Away 9, and 0 for the boots.
            // The test above keeps the selector where it is if it is already on one of the
            // wearer's parts, such as the shorts.
            optionStrip.SetIndex(ep < EditPlr.Home ? 0 : (int)ep * PartsPerStrip + 1);
        }
    }

    /// <summary>A footballer in one of the club's strips, standing on the button that selects him.</summary>
    private sealed record Preview(EditPlr Strip, int Slot, FEPlayer Model, Transform Holder, UIButton? Button)
    {
        public bool IsIn(EditPlr edited) => edited == EditPlr.All || edited == Strip;

        public void Dress(Team club)
        {
            PlayerSetup footballer = PlayerSetup.GetPlayerSetupForTeam(club, Slot)!;
            Model.team = club;
            Model.PlrSetup = footballer;

            PlayerSetup.RGBs colours = footballer.GetRGBs(Stickers.IsRank2Displayable(footballer.StickerRank2ForTeam(club)));
            // Replaces the footballer's own boots colour with the player's option, so the preview
            // shows the latest choice.
            colours.boots = GameOptions.userBootsColour;
            TeamSetup.StripPattern pattern = Strip switch
            {
                EditPlr.Home => club.setup.stripPatternHome,
                EditPlr.Goal => club.setup.stripPatternGoal,
                _ => club.setup.stripPatternAway,
            };
            // Away is expressed by passing false for both home and goalkeeper.
            Countries.ColourPlayer(Model.SceneObject, ClubIndex, Strip == EditPlr.Home, Strip == EditPlr.Goal,
                colours.CountryPlayerColors, pattern);
        }
    }
}
