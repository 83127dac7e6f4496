/*
 * Shows one challenge of the ladder as a button whose look is worked out anew from saved progress
 * each time. Init ties the icon to a challenge, and both Init and OnSelected end in Refresh, which
 * reads the completed objectives, then the selected, next and unlocked levels that
 * GameMenuChallenge holds for the whole ladder. The friends' pictures sit on grids borrowed from
 * GameMenuChallenge's free list, so RemoveFbGrids has to hand them back before new ones are taken.
 * A tap goes to the menu only when there is a challenge and no challenge dialog is open.
 */
namespace Fieldora;

/// <summary>One challenge on the ladder's map, with its state, stars, prize and the friends who have reached it.</summary>
public sealed class LadderChallengeIcon : Behaviour
{
    private const int FriendStep = 8;
    private const int FriendDepth = 4;

    private static readonly Look Played = new("Panel_Main", new Colour(0f, 1f, 0.3f, 1f));
    private static readonly Look Next = new("Button_Blue", new Colour(0f, 0.4f, 1f, 1f));
    private static readonly Look Unlocked = new("StickerRare", new Colour(1f, 0.85f, 0f, 1f));
    private static readonly Look Locked = new("StickerUncommon", new Colour(0.5f, 0.5f, 0.5f, 1f));

    public SceneObject scalarGo = null!;
    public UIImage dotImg = null!;
    public XUIButton btn = null!;
    public UIGrid prizeGrid = null!;
    public UIGrid fbAttachGrid = null!;
    public UITextBlock[] starTextBls = [];
    public GameMenuChallenge menu = null!;

    private readonly List<UIGrid> fbGrids = [];
    private Challenge? challenge;

    public SceneObject ScalarGo => scalarGo;

    public UIElement? UIElementForFinger => btn.TintHandlerBorderOrButton;

    /// <summary>Without a challenge the icon only shows the number <paramref name="forceHash"/>.</summary>
    public void Init(Challenge? chal, int forceHash)
    {
        challenge = chal;
        // The challenge gets a link back to its icon; with a null challenge the assignment is
        // skipped.
        chal?.LadderIcon = this;
        btn.GetComponentInChildren<UITextBlock>(true)!.ForceText = (chal?.Hash ?? forceHash).Digits();
        btn.SetTapHandler(OnTap);
        Refresh();
    }

    public void OnSelected(bool sel)
    {
        if (!sel)
        {
            SetScale(1f);
        }

        Refresh();
    }

    public void SetScale(float scale) => scalarGo.GetComponent<UIElement>()!.Scale = new Vector2(scale);

    public void Refresh()
    {
        bool played = challenge != null && ChallengeManager.IsSavedObjectiveCompleted(challenge.Hash, ChallengeManager.FinishedBit);
        int stars = challenge?.CalcObjectivesCompleted() ?? 0;
        ShowState(played);
        foreach ((int index, UITextBlock star) in starTextBls.Index())
        {
            star.SetVisible(played);
            UIHelp.SetTextColour(star, index < stars ? UIHelp.TextColour.Gold : UIHelp.TextColour.Grey);
        }

        // The prize disappears with the first star. Without a challenge the reward compares as
        // null, so the prize stays hidden.
        prizeGrid.SceneObject.SetActive(challenge?.Reward == Challenge.eReward.Gacha && stars == 0);
        ShowFriends();
    }

    public void RemoveFbGrids()
    {
        // Each grid is hidden and detached before it goes back to the free list, so its next user
        // gets it without a parent here. The list is cleared only after the loop that walks it.
        foreach (UIGrid grid in fbGrids)
        {
            grid.SceneObject.SetActive(false);
            fbAttachGrid.RemoveChild(grid);
            GameMenuChallenge.AddFreeFbGrid(grid);
        }

        fbGrids.Clear();
    }

    private void ShowState(bool played)
    {
        int? index = challenge?.HashIndex;
        bool selected = index == GameMenuChallenge.CurrentSelectedLevel;
        bool next = index == GameMenuChallenge.NextLevel;
        // The order of the tests decides. With next level 5 and unlocked level 7, a played 5 looks
        // Next until it is selected, then Played; an unplayed 6 is Unlocked and 8 is Locked. A
        // null index cannot pass the <= test.
        Look look = played && (selected || !next) ? Played
            : next ? Next
            : index <= GameMenuChallenge.UnlockedToLevelIncl ? Unlocked
            : Locked;
        btn.GetComponentInChildren<UIBorder>(true)!.AtlasSprite = look.Frame;
        dotImg.TintColour = look.Dot;
        dotImg.SceneObject.SetActive(selected || next);
    }

    private void ShowFriends()
    {
        // Returning the old grids first makes them available again and sets fbGrids.Count, the
        // position counter below, back to zero.
        RemoveFbGrids();
        List<FBUser> users = challenge != null ? FBManager.UsersAtChallengeIndex(challenge.HashIndex) : [];
        foreach (FBUser user in users.Where(user => user.type != FBUser.eType.LocalDup))
        {
            // When the free list runs out, the remaining friends are left off.
            if (GameMenuChallenge.NextFreeFbGrid() is not { } grid)
            {
                return;
            }

            // Each further friend moves by 8: the first gets the inset (-56, 28, -28, 56), the
            // second (-48, 20, -36, 64).
            int shift = FriendStep * fbGrids.Count;
            grid.Margin = new Inset(shift - 56, 28 - shift, -28 - shift, shift + 56);
            // Earlier friends get the higher index: with three users the values are 12, 8 and 4.
            grid.ZIndex = FriendDepth * (users.Count - fbGrids.Count);
            grid.GetComponentInChildren<UIBorder>(true)!.AtlasSprite = user.BorderAtlasSprite;
            GameMenuChallenge.ShowPicture(grid.GetComponentInChildren<UIImage>(true)!, user.picMaterial);
            fbGrids.Add(grid);
            fbAttachGrid.AddChild(grid);
            grid.SceneObject.SetActive(true);
        }
    }

    private void OnTap(UIControl control)
    {
        if (challenge == null)
        {
            return;
        }

        Skerrow.HideFinger(true);
        if (Dlg_Challenge.IsVisible)
        {
            // With the dialog open the tap does nothing but change the sound of the next tap.
            XUIButton.nextTapSound = "";
        }
        else
        {
            menu.OnChallengeTapped(challenge);
        }
    }

    private sealed record Look(string Frame, Colour Dot);
}
