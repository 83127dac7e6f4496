/*
 * Lets the player pick a part of the kit and colour it from fixed swatches or a colour wheel.
 * SetupColours binds the controls, and UpdateColours then polls the selector and the wheel on each
 * frame, refreshing everything shown when the selected part changes. Taps on a swatch and moves of
 * the wheel both end in Paint, which stores the colour and dresses the previews again. The
 * selector's index is the shared state: CurrentPart derives from it, and so do the stored colour
 * and the preview brought forward.
 */
using System.Globalization;

namespace Fieldora;

public sealed partial class GameMenuCustomiseClub
{
    /// <summary>
    /// Must equal the number of entries StripParts returns, because EditPlayer multiplies by it to
    /// find a strip's first entry.
    /// </summary>
    private const int PartsPerStrip = 4;
    private const float ChosenSwatchScale = 1.14f;

    private static readonly Colour32[] swatchesMain =
    [
        new(253, 253, 253, 255), new(49, 178, 255, 255), new(0, 238, 255, 255), new(7, 0, 214, 255), new(20, 0, 99, 255),
        new(0, 111, 5, 255), new(238, 176, 0, 255), new(255, 114, 0, 255), new(255, 68, 68, 255), new(219, 0, 0, 255),
        new(231, 0, 186, 255), new(103, 0, 136, 255), new(90, 7, 36, 255), new(64, 59, 82, 255), new(24, 16, 24, 255),
    ];

    /// <summary>
    /// The order is relied on: boots at 0, home at 1 to 4, goal at 5 to 8 and away at 9 to 12. The
    /// strips follow the numeric order of EditPlr, so EditPlayer can compute an index from the
    /// wearer.
    /// </summary>
    private static readonly KitPart[] KitParts =
    [
        new("BOOTS", EditPlr.All, TeamStripItem.Boots),
        .. StripParts("HOME", EditPlr.Home),
        .. StripParts("GOAL", EditPlr.Goal),
        .. StripParts("AWAY", EditPlr.Away),
    ];

    private readonly XUIOption optionStrip = new();
    private readonly XUIHSVWheel hsvWheel = new();
    private readonly List<UIButton> swatchButtons = [];
    private UIElement coloursRoot = null!;
    private SceneObject goSwatchRoot = null!;
    private SceneObject goWheelRoot = null!;
    /// <summary>
    /// The selector index last handled by UpdateColours; a difference from the selector's own index
    /// triggers a refresh.
    /// </summary>
    private int shownPartIndex;

    private KitPart CurrentPart => KitParts[optionStrip.GetIndex()];

    private Colour StoredColour => Countries.GetPlayerColour(ClubIndex, CurrentPart.IsHome, CurrentPart.IsGoalie, CurrentPart.Item);

    /// <summary>
    /// Two digits at least, so index 7 gives "Swatch:07". The scene's button names have to match.
    /// </summary>
    public static string SwatchName(int index) => string.Format(CultureInfo.InvariantCulture, "Swatch:{0:00}", index);

    /// <summary>The palette, which is the same for every part of the kit.</summary>
    public static IReadOnlyList<Colour32> GetSwatches(int stripIndex = 0) => swatchesMain;

    /// <summary>The swatch of exactly this red, green and blue, or -1 with a warning.</summary>
    public static int SwatchIndex(Colour32 colr)
    {
        int index = IndexOfSwatch(colr);
        if (index < 0)
        {
            Log.Warning("SwatchIndex: No match for " + colr);
        }

        return index;
    }

    /// <summary>
    /// Gives -1 without a warning, as a colour mixed on the wheel need not be in the palette.
    /// </summary>
    public static int SwatchIndexFromColour(Colour colr) => IndexOfSwatch((Colour32)colr);

    public void GetStripBreakdown(out bool useHomeStrip, out bool isGoalie, out TeamStripItem stripItem) =>
        (useHomeStrip, isGoalie, stripItem) = (CurrentPart.IsHome, CurrentPart.IsGoalie, CurrentPart.Item);

    /// <summary>Swaps the swatches for the colour wheel, and back.</summary>
    public void OnPressOptionStrip(UIControl control) => ShowWheel(goSwatchRoot.ActiveSelf);

    /// <summary>
    /// Alpha is left out of the comparison.
    /// </summary>
    private static int IndexOfSwatch(Colour32 colour) =>
        Array.FindIndex(swatchesMain, swatch => (swatch.R, swatch.G, swatch.B) == (colour.R, colour.G, colour.B));

    private static KitPart[] StripParts(string strip, EditPlr wearer) =>
    [
        new($"{strip} - STRIP A", wearer, TeamStripItem.StripA),
        new($"{strip} - STRIP B", wearer, TeamStripItem.StripB),
        new($"{strip} - SHORTS", wearer, TeamStripItem.Shorts),
        new($"{strip} - SOCKS", wearer, TeamStripItem.Socks),
    ];

    private void SetupColours()
    {
        coloursRoot = Part<UIElement>("UI:Colours");
        optionStrip.Bind(Part<UIGrid>("Grid:Strip").SceneObject, 0, [.. KitParts.Select(part => _Global.TextMsg(part.TextKey))]);
        goSwatchRoot = Part<UIElement>("Grid:Swatch").SceneObject;
        // The count doubles as the next number to look for, so the search ends at the first gap in
        // the names. OnActivateMenu runs this again, and the count then carries on after the
        // buttons already found instead of adding them twice.
        while (goSwatchRoot.FindInChildren<UIButton>(SwatchName(swatchButtons.Count)) is { } swatch)
        {
            // OnReleaseSwatch reads this back as the index into the palette.
            swatch.UserData = swatchButtons.Count;
            swatch.ResetAllEvents();
            swatch.onReleaseEvent += OnReleaseSwatch;
            swatchButtons.Add(swatch);
        }

        FillSwatches(optionStrip.GetIndex());
        goWheelRoot = Part<UIElement>("Grid:Wheel").SceneObject;
        hsvWheel.Bind(goWheelRoot);
        // Needs both roots and a bound wheel, so it comes after them.
        ShowWheel(false);
        HilightSwatch(-1);
    }

    private void ShowWheel(bool show)
    {
        goSwatchRoot.SetActive(!show);
        goWheelRoot.SetActive(show);
        SetupWheelColour();
    }

    private void SetupWheelColour() => hsvWheel.SetColour(StoredColour);

    private void FillSwatches(int stripIndex)
    {
        IReadOnlyList<Colour32> palette = GetSwatches(stripIndex);
        foreach ((int index, UIButton swatch) in swatchButtons.Index())
        {
            // Buttons beyond the end of the palette are hidden, and ElementAtOrDefault gives them
            // a default colour where indexing would throw.
            swatch.SceneObject.SetActive(index < palette.Count);
            swatch.Part<UIBorder>("Border").Colour = palette.ElementAtOrDefault(index);
        }
    }

    private void HilightSwatch(int swatchIndex)
    {
        // An index of -1 matches no button, which puts all of them back to the plain look.
        foreach ((int index, UIButton swatch) in swatchButtons.Index())
        {
            swatch.GetComponentInChildren<UIBorder>(true)!.AtlasSprite = index == swatchIndex ? "Gift" : "StickerUncommon";
            swatch.Scale = new Vector2(index == swatchIndex ? ChosenSwatchScale : 1f);
        }
    }

    private void UpdateColours(bool force)
    {
        // The selector's Update stands on the left of the || so that it runs even when force is
        // set.
        if (optionStrip.Update() != shownPartIndex || force)
        {
            shownPartIndex = optionStrip.GetIndex();
            FillSwatches(shownPartIndex);
            SetupWheelColour();
            // The wearer comes from the current part, so EditPlayer moves the previews here but
            // leaves the selector where it is.
            EditPlayer(CurrentPart.Wearer);
            // The boots' highlight follows the player's own option, the other parts the club's
            // stored colour.
            HilightSwatch(SwatchIndexFromColour(CurrentPart.Item == TeamStripItem.Boots ? GameOptions.userBootsColour : StoredColour));
        }

        // The wheel is read after the refresh above, so it already holds the new part's colour and
        // does not carry over the old one.
        Colour picked = hsvWheel.Update();
        if (hsvWheel.GetIsActive())
        {
            Paint(picked);
        }
    }

    private void OnReleaseSwatch(UIControl control)
    {
        if (!FEManager.IsInputAllowed(control))
        {
            return;
        }

        int index = ((UIButton)control).UserData;
        HilightSwatch(index);
        Paint(swatchesMain[index]);
        // A tapped boots colour is written out at once; one from the wheel waits for the next
        // StoreOptions, such as the one in SaveClub.
        if (CurrentPart.Item == TeamStripItem.Boots)
        {
            _Global.StoreOptions();
        }

        AudioEvents.Post("UI/Colour");
    }

    private void Paint(Colour colour)
    {
        // Boots and away parts both pass false for home and goalie; the item tells them apart.
        Countries.SetPlayerColour(ClubIndex, CurrentPart.IsHome, CurrentPart.IsGoalie, CurrentPart.Item, colour);
        if (CurrentPart.Item == TeamStripItem.Boots)
        {
            GameOptions.userBootsColour = colour;
            // Boots are shared by the whole team, so each footballer's setup is changed as well.
            // Without a team the loop has nothing to do.
            foreach (Player player in customTeam?.allPlayers ?? [])
            {
                player.setup.boots = colour;
            }
        }

        // Comes last because the previews read the colours stored above.
        ColourPlayers();
        GameMenuSquad.ReInitOnActivateMenu = true;
    }

    /// <summary>One entry of the selector: a colour slot of the club, and the preview that shows it.</summary>
    private sealed record KitPart(string Caption, EditPlr Wearer, TeamStripItem Item)
    {
        public string TextKey => $"TXT_Menus_CustomiseClub_[{Caption}]";

        public bool IsHome => Wearer == EditPlr.Home;

        public bool IsGoalie => Wearer == EditPlr.Goal;
    }
}
