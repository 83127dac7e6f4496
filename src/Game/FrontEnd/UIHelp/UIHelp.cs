namespace Fieldora;

/// <summary>Puts texts and palette colours on the elements of screens, dialogs and the HUD.</summary>
public static partial class UIHelp
{
    private static readonly string[] Ordinals =
    [
        "FIRST", "SECOND", "THIRD", "FOURTH", "FIFTH", "SIXTH", "SEVENTH", "EIGHTH", "NINTH", "TENTH", "ELEVENTH",
        "TWELVTH", "THIRTEENTH", "FOURTEENTH", "FIFTEENTH", "SIXTEENTH", "SEVENTEENTH", "EIGHTEENTH", "NINETEENTH", "TWENTIETH",
    ];

    public static void SetText(UITextBlock textBl, string text)
    {
        textBl.TextManagerMessage = "";
        textBl.ForceText = text;
    }

    public static void SetTextMgrMsg(UITextBlock textBl, string key)
    {
        textBl.ForceText = "";
        textBl.TextManagerMessage = key;
    }

    /// <summary>The name of a place counted from 0: "first" to "twentieth", and a number beyond those.</summary>
    public static string GetPosStr(int index) =>
        index >= 0 && index < Ordinals.Length
            ? _Global.TextMsg($"TXT_[{Ordinals[index]}]")
            : (index + 1).Digits();

    /// <summary>Draws a meter's bar over a share of its track, from the left. The track must have been laid out.</summary>
    public static void SetMeterFill(UIElement track, UIBorder bar, float fill) => bar.Margin = bar.Margin with
    {
        Right = Maths.RoundToInt(track.RenderSize.Width * Maths.Clamp01(1 - fill) / UIManager.DefinitionScalar),
    };

    public static void SetBorderAlpha(UIBorder border, float alpha) =>
        border.Colour = new Colour(border.Colour.R, border.Colour.G, border.Colour.B, alpha);

    /// <summary>The four corners of an element's clip area, as fractions of its root's size.</summary>
    public static Vector2[] UIElementNormScreenRect(UIElement element, bool recalcClipRect)
    {
        Rect screen = element.Root!.FinalRect;
        Vector2[] corners = recalcClipRect ? UIClipper.CalculateClipRect(element, true) : element.ClipRect;
        return [.. corners.Select(corner => corner / new Vector2(screen.Width, screen.Height))];
    }

    public static void UpdateLockBtnState(XUIButton button, bool locked, bool setVisibility)
    {
        UIBorder? lockedBorder = Helper.FindInChildren<UIBorder>(button, "Border:Locked");
        UIBorder? unlockedBorder = Helper.FindInChildren<UIBorder>(button, "Border:Unlocked");
        button.GetTintHandler()?.uiBorder = locked ? lockedBorder : unlockedBorder;
        if (setVisibility)
        {
            lockedBorder?.SetVisible(locked);
            unlockedBorder?.SetVisible(!locked);
        }
    }
}
