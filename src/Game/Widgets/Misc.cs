using System.Diagnostics;

namespace Fieldora;

/// <summary>Small helpers that the screens share.</summary>
public static class Misc
{
    private const float DisabledAlpha = 0.5f;

    public static bool IsInternetReachable => Device.NetworkReachable;

    public static void EnableShopTypeButton(XUIButton xbtn, bool enable) =>
        EnableShopTypeButton(xbtn.GetComponent<UIButton>()!, enable);

    /// <summary>Switches a button on or off, and fades all that it shows while it is off.</summary>
    public static void EnableShopTypeButton(UIButton btn, bool enable)
    {
        btn.GetComponent<XUIButton>()?.Enable(enable);
        float alpha = enable ? 1f : DisabledAlpha;
        foreach (UITextBlock text in btn.GetComponentsInChildren<UITextBlock>(true))
        {
            text.FontColour = text.FontColour.WithAlpha(alpha);
        }

        foreach (UIBorder border in btn.GetComponentsInChildren<UIBorder>(true))
        {
            border.Colour = border.Colour.WithAlpha(alpha);
        }

        foreach (UIImage image in btn.GetComponentsInChildren<UIImage>(true))
        {
            // Going by way of black makes the picture redraw even when its tint does not change.
            Colour tint = image.TintColour;
            image.TintColour = Colour.Black;
            image.TintColour = tint.WithAlpha(alpha);
        }
    }

    /// <summary>The first half gets the odd character.</summary>
    public static string[] SplitStringIntoHalves(string str)
    {
        int middle = (str.Length + 1) / 2;
        return [str[..middle], str[middle..]];
    }

    /// <summary>Progress from 0 to 1 through a timeline's active range; 0 when the filter names another range.</summary>
    public static float TimelineRangeT(TimelineController? tlc, string? idFilter = null)
    {
        if (tlc == null || tlc.ActiveRange is not { } range || (idFilter != null && idFilter != range.identifier))
        {
            return 0f;
        }

        float elapsed = tlc.Time - range.startTime;
        float length = range.endTime - range.startTime;
        return elapsed <= 0f ? 0f : elapsed >= length ? 1f : elapsed / length;
    }

    public static string GetFuncNameFromStackTrace(int depth) => "?";

    public static void LogStackTrace() => Log.Info(new StackTrace(1).ToString());
}
