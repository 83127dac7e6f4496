/*
 * Handles the social button and lends out a static pool of picture grids. UpdateFacebookIcons
 * grows the pool to one grid per user, takes all grids back and can have the icons redrawn;
 * NextFreeFbGrid and AddFreeFbGrid then lend and reclaim single grids. RefreshSocialButton runs
 * every frame and follows the connection status.
 */
namespace Fieldora;

// The log-in button, and the pool of pictures with which icons show how far friends have come.
public sealed partial class GameMenuChallenge
{
    private const string AnonymousSprite = "Facebook";

    private static readonly List<UIGrid> fbGrids = [];
    private static readonly List<UIGrid> fbFreeGrids = [];

    public UIGrid faceBookGrid = null!;
    public XUIButton fbBtn = null!;
    public UIBorder fbBtnBorder = null!;
    public UIImage fbBtnImg = null!;
    public UITextBlock fbInviteTxtBl = null!;

    /// <summary>
    /// Takes the grid from the end of the free list, or gives null when all are lent out, which the
    /// caller must allow for.
    /// </summary>
    public static UIGrid? NextFreeFbGrid()
    {
        if (fbFreeGrids is not [.., var grid])
        {
            return null;
        }

        fbFreeGrids.Remove(grid);
        return grid;
    }

    public static void AddFreeFbGrid(UIGrid fbGrid)
    {
        // A grid listed twice could be lent to two borrowers at once.
        if (!fbFreeGrids.Contains(fbGrid))
        {
            fbFreeGrids.Add(fbGrid);
        }
    }

    /// <summary>Shows a user's picture, or a neutral figure where there is none.</summary>
    public static void ShowPicture(UIImage image, Material? picture) =>
        (image.Type, image.ImageMaterial, image.AtlasSprite) =
            (picture != null ? UIImage.ImageType.Material : UIImage.ImageType.Atlas, picture, AnonymousSprite);

    public void UpdateFacebookIcons(bool refresh)
    {
        while (fbGrids.Count < FBManager.Users.Count)
        {
            fbGrids.Add(faceBookGrid.Instantiate(_Global.Instance.Transform));
        }

        // Icons let go of their grids before these are offered again; otherwise a grid could be
        // lent out while an icon still held it. Redrawing comes last, when the pool is full.
        Array.ForEach(icons, icon => icon?.RemoveFbGrids());
        fbGrids.ForEach(AddFreeFbGrid);
        FBManager.ClearUsersChallengeGrids();
        if (refresh)
        {
            RefreshIcons();
        }
    }

    private static void OnTapLogIn()
    {
        if (Misc.IsInternetReachable && !KivoFacebookManager.IsLoggedIn())
        {
            FBManager.AttemptLogIn();
        }
    }

    private void RefreshSocialButton()
    {
        bool connected = FBManager.ConnectStatus == FBManager.eConnectStatus.Connected;
        bool connecting = FBManager.ConnectStatus == FBManager.eConnectStatus.Connecting;
        EnableIfChanged(fbBtn, !connected && !connecting && Misc.IsInternetReachable);
        fbInviteTxtBl.SetVisible(!connected);
        ShowPicture(fbBtnImg, connected ? FBManager.LocalUser.picMaterial : null);
        fbBtnBorder.AtlasSprite = FBManager.LocalUser.BorderAtlasSprite;
        fbBtnImg.VertexColour = Colour.White;
    }
}
