/*
 * Changes the club's name and kit in the editor and checks that the changes are kept, shown and
 * worn in a match. The tests about saving use two runs of one sandbox: the first edits and ends at
 * an awkward moment, the second reads what was stored. The others stay in one session and look at
 * refused names and at how the selector and the player models keep in step. A tapped swatch
 * colours whatever part is selected, so the order of taps decides what changes.
 */
using Fieldora.Playtest;

namespace Fieldora.Tests;

/// <summary>Changing the club's name and kit.</summary>
public sealed class ClubEditorTests
{
    /// <summary>
    /// Both numbers are places in the list from GetSwatches, so they must move with it if swatches
    /// are added or reordered.
    /// </summary>
    private const int Red = 9;
    private const int Orange = 7;

    [Fact]
    public void TheNewNameAndKitAreWornInTheNextMatchAndAfterARestart()
    {
        using var sandbox = new Sandbox();
        sandbox.Run(game =>
        {
            OpenEditor(game);
            // The match shows what becomes of the input: the bar is dropped, letters turn into
            // capitals and the short name is cut to three, so "rcfc" gives "RCF".
            game.Rename("Option:ClubName", "Red|Comet");
            game.Rename("Option:ShortName", "rcfc");
            // No part has been chosen yet, and the editor opens on the boots, so orange goes to
            // them. Only after Player0 is tapped does red reach the shirt.
            game.Tap(GameMenuCustomiseClub.SwatchName(Orange));
            game.Tap("Button:Player0");
            game.Tap(GameMenuCustomiseClub.SwatchName(Red));
            game.Open("Button:Back", FEManager.MainMenuName);
            AssertWornInAMatch(game);
            game.Kill();
        });
        sandbox.Run(game =>
        {
            game.ReachMainMenu();
            AssertWornInAMatch(game);
        });

        static void AssertWornInAMatch(Driver game)
        {
            Colour red = GameMenuCustomiseClub.GetSwatches()[Red];
            game.StartFriendly();
            Assert.Equal(("REDCOMET", "RCF"), (Globals.teams[0].teamName, Globals.teams[0].shortTeamName));
            Assert.Equal(Orange, GameMenuCustomiseClub.SwatchIndexFromColour(GameOptions.userBootsColour));
            Assert.True(IsShirtOnShow(red));
        }
    }

    [Fact]
    public void ARenameAloneIsKept()
    {
        using var sandbox = new Sandbox();
        sandbox.Run(game =>
        {
            OpenEditor(game);
            game.Rename("Option:ClubName", "Wanderers United");
            game.PressKey(Key.Escape);
            game.ReachMainMenu();
            game.Kill();
        });
        sandbox.Run(game =>
        {
            OpenEditor(game);
            // The name is cut to ten characters, and the space after the ninth letter counts as
            // the tenth and stays.
            Assert.Equal("WANDERERS ", ClubName(game));
        });
    }

    [Fact]
    public void ClosingTheGameRightAfterBackKeepsTheKit()
    {
        using var sandbox = new Sandbox();
        sandbox.Run(game =>
        {
            OpenEditor(game);
            game.Tap("Button:Player0");
            game.Tap(GameMenuCustomiseClub.SwatchName(Red));
            game.PressKey(Key.Escape);
            // The run ends as soon as the team store is no longer initialised, before it has been
            // built up again, so the kit must already be stored by then.
            game.WaitUntil(() => !TeamsStore.isInit, 1);
        });
        sandbox.Run(game =>
        {
            game.ReachMainMenu();
            Colour shirt = Countries.GetPlayerColour(Countries.customTeamIndex, true, false, TeamStripItem.StripA);
            Assert.Equal(Red, GameMenuCustomiseClub.SwatchIndexFromColour(shirt));
        });
    }

    [Theory]
    [InlineData("Rover", "S", "ROVERS")]
    [InlineData("Braz", "IL", "BRAZ")]
    public void ClosingTheGameWhileTypingKeepsTheKitAndTheLastValidName(string name, string typed, string kept)
    {
        using var sandbox = new Sandbox();
        sandbox.Run(game =>
        {
            OpenEditor(game);
            game.Tap("Button:Player0");
            game.Tap(GameMenuCustomiseClub.SwatchName(Red));
            game.Rename("Option:ClubName", name);
            game.Tap(game.Find("Option:ClubName").Part<UIButton>("Button:Edit"));
            // The edit is never confirmed. "ROVERS" is free and is taken as typed, but "BRAZIL"
            // belongs to a nation, so the earlier "BRAZ" stays.
            game.Type(typed);
        });
        sandbox.Run(game =>
        {
            OpenEditor(game);
            Colour shirt = Countries.GetPlayerColour(Countries.customTeamIndex, true, false, TeamStripItem.StripA);
            Assert.Equal((kept, Red), (ClubName(game), GameMenuCustomiseClub.SwatchIndexFromColour(shirt)));
        });
    }

    [Fact]
    public void BlankAndTakenNamesAreRefusedAndEscapeOnlyCancelsTheEdit() => Sandbox.Play(game =>
    {
        OpenEditor(game);
        Dlg box = _Global.GetDlg(Dlg.ID.CustomiseClub);
        (string Name, Dlg.ID Refusal)[] attempts =
        [
            ("  ", Dlg.ID.CustomiseClub_BlankName), ("|", Dlg.ID.CustomiseClub_BlankName),
            ("Brazil", Dlg.ID.CustomiseClub_DupName), ("ger", Dlg.ID.CustomiseClub_DupName),
        ];
        // A bar alone counts as blank because it is stripped, and a nation's short code is refused
        // like its full name, in any case. The name stands in the compared tuple so that a failure
        // tells which attempt it was.
        foreach ((string name, Dlg.ID refusal) in attempts)
        {
            game.Rename("Option:ClubName", name);
            Assert.Equal((name, refusal), (name, box.ActiveID));
            game.Tap(box.btnMid.Name);
            Assert.Equal((false, "ALL-STARS"), (box.IsActive, ClubName(game)));
        }

        game.Tap(game.Find("Option:ClubName").Part<UIButton>("Button:Text"));
        game.Type("X");
        game.PressKey(Key.Escape);
        game.Wait(1);
        // Escape drops the typed letter and leaves the editor open; the old name is back and the
        // Back button still works.
        Assert.Equal((GameMenuCustomiseClub.SceneName, "ALL-STARS"), (FEManager.CurrentSceneName, ClubName(game)));
        game.Open("Button:Back", FEManager.MainMenuName);
    });

    [Fact]
    public void TheSelectorAndThePreviewsFollowEachOther() => Sandbox.Play(game =>
    {
        OpenEditor(game);
        Assert.Equal([-8f, -8f, -8f], Depths());
        game.Choose("Grid:Strip", -1);
        // The model of the selected part stands at -8 and the others at 1. On opening all three
        // stand forward, and one step back in the selector picks the rightmost.
        Assert.Equal([1f, 1f, -8f], Depths());
        game.Tap("Button:Player1");
        // A frame has to pass before the selector and the models are read after the tap.
        game.Step();
        Assert.Equal("KEEPER SHIRT", game.ChoiceOf("Grid:Strip"));
        Assert.Equal([1f, -8f, 1f], Depths());

        // Ordering by X makes the array run across the screen, so its middle value belongs to the
        // model behind Player1.
        static float[] Depths() => [.. SceneObject.FindComponents<FEPlayer>(false)
            .Where(model => model.Name.StartsWith("Modal:", StringComparison.Ordinal))
            .OrderBy(model => model.Transform.Position.X)
            .Select(model => model.Transform.Parent!.LocalPosition.Z)];
    });

    private static void OpenEditor(Driver game)
    {
        game.ReachMainMenu();
        game.Open("Button:Customise", GameMenuCustomiseClub.SceneName);
    }

    private static string ClubName(Driver game) =>
        game.Find("Option:ClubName").Part<UITextBlock>("TextBlock:Text").RichTextStrippedText;

    private static bool IsShirtOnShow(Colour shirt) => SceneObject.FindComponents<SkinnedRenderer>(false)
        .SelectMany(renderer => renderer.SharedMaterials)
        .Any(material => material?.Shader.Name == CharacterShaders.Cloth && material.GetColour("_Color1") == shirt);
}
