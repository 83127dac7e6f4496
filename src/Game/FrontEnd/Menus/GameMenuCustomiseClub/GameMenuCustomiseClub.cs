/*
 * Runs the club editor from opening to leaving, on top of the colours, names and previews held in
 * the same class. OnStartMenu finds the scene's objects, OnActivateMenu refills them from the
 * club's current data, and the frame methods then keep the colours and the previews up to date.
 * The team comes from TeamsStore and may be null at first, so OnFrame asks for it until it
 * arrives. Leaving goes through SaveClub, which settles an open text edit before it reads the
 * fields.
 */
namespace Fieldora;

/// <summary>The club editor: the player renames the club and colours its boots and its three strips.</summary>
public sealed partial class GameMenuCustomiseClub : FEMenu
{
    public const string SceneName = "Menus_CustomiseClub";

    private readonly string[] plrNames = new string[Stickers.NumPlayerStickers];
    private XUIButton buttonBack = null!;
    private Team? customTeam;

    private static int ClubIndex => Countries.customTeamIndex;

    public override void OnStartMenu()
    {
        Countries.Init();
        FindPreviews();
        SetupColours();
        buttonBack = Part<XUIButton>("Button:Back");
        buttonBack.SetTapHandler(OnTapBack);
        TakeTeam();
    }

    public override void OnActivateMenu()
    {
        BindNameFields();
        TakeTeam();
        // Needs the team just taken; without one it does nothing.
        ColourPlayers();
        plrPosDone = false;
        buttonBack.Enable(true);
        SetupColours();
        // SetupColours clears the highlight, so the update is forced to choose the swatch again
        // even if the selected part is unchanged.
        UpdateColours(true);
    }

    public override void OnPostInitialActivateMenu()
    {
        // The colour controls stay hidden until the previews have been placed, which the
        // transition does. A menu that was not preloaded runs that step by hand here.
        coloursRoot.SetVisible(false);
        if (!Preloaded)
        {
            OnTransitionLateUpdate(FEManager.Status.Transitioning_In);
        }
    }

    public override void OnTransitionLateUpdate(FEManager.Status status)
    {
        if (status is FEManager.Status.Transitioning_In or FEManager.Status.Transitioning_Out)
        {
            PositionPreviews();
            coloursRoot.SetVisible(true);
        }
    }

    public override void OnTapBack(UIControl? uiControl)
    {
        // Saving comes first, because the team takes its short name from the saved record. The
        // team must be marked dirty before ResetDirtyTeams runs.
        SaveClub();
        if (customTeam != null)
        {
            (customTeam.shortTeamName, customTeam.dirty) = (Countries.userCountryData.codeName, true);
            TeamsStore.ResetDirtyTeams();
        }

        GotoMenu(FEManager.MainMenuName);
    }

    public void OnTapEditColours(UIControl control)
    {
        FinishTextEdit(true);
        _Global.StoreOptions();
        SceneLoader.Load("Menus_CustomiseClubColours");
    }

    protected override void OnFrame()
    {
        if (customTeam == null)
        {
            TakeTeam();
        }

        UpdateColours(false);
    }

    protected override void OnLateFrame() => PositionPreviews();

    protected override void OnQuitFromMenu()
    {
        // The way back has saved the club already, and is now rebuilding it.
        if (TeamsStore.isInit)
        {
            SaveClub();
        }
    }

    private void SaveClub()
    {
        // Accepts or cancels the open edit, so that the fields read below hold its final text.
        FinishTextEdit(true);
        Countries.CountryData club = Countries.userCountryData;
        (club.name, club.codeName) = (optionClubName.GetText(), optionShortName.GetText());
        Countries.ReplaceData(ClubIndex, club);
        _Global.StoreOptions();
    }

    private void TakeTeam()
    {
        customTeam = TeamsStore.GetTeam(ClubIndex);
        for (int slot = 0; slot < plrNames.Length; slot++)
        {
            // Until there is a team each slot gets a substitute name made of "USERPLR" and the
            // slot's number.
            plrNames[slot] = customTeam?.allPlayers[slot].setup.plrName.ToUpperInvariant()
                ?? "USERPLR" + slot.Digits();
        }
    }
}
