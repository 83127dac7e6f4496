/*
 * Colours chosen marks within a text by writing it to two stacked blocks. SetTextAndColour turns
 * its characters or strings into marks, Split cuts the text around them, and Interleave builds a
 * string for each block in which the other block's pieces are transparent. Both strings keep all
 * the characters, so the glyphs line up as long as the two blocks are laid out alike. Show writes
 * the results, or the plain text where there is no overlay.
 */
using System.Text;

namespace Fieldora;

// A second text block lies over the first; each hides what the other draws, so one text shows in two colours.
public static partial class UIHelp
{
    public const string AltSuffix = ".Alt";

    /// <summary>The characters that the fonts draw as a coin and a star.</summary>
    public static readonly char[] CurrencySigns = ['@', '*'];

    private const string HideTag = "<#00000000>";
    private const string PopTag = "</>";

    /// <summary>
    /// For a block named Label this looks under the same parent for Label.Alt; a block without a
    /// parent has no overlay.
    /// </summary>
    public static UITextBlock? GetAltTextBlock(UITextBlock textBl) =>
        textBl.Transform.Parent is { } parent
            ? Helper.FindInChildren<UITextBlock>(parent.SceneObject, textBl.SceneObject.Name + AltSuffix)
            : null;

    /// <summary>Shows a text in white with its coin and star signs in gold.</summary>
    public static void SetTextWithCurrency(UITextBlock textBl, string text) =>
        SetTextAndColour(textBl, text, TextColour.White, CurrencySigns, TextColour.Gold);

    public static void SetTextAndColour(UITextBlock textBl, string text, TextColour textColr, char[]? altChrs, TextColour altTextColr)
    {
        string[] marks = [.. (altChrs ?? []).Select(mark => mark.ToString())];
        Show(textBl, text, textColr, marks.Length > 0 ? Split(text, marks, false) : null, marks, altTextColr);
    }

    public static void SetTextAndColour(
        UITextBlock textBl, string text, TextColour textColr, string[]? altStrs, TextColour altTextColr, bool justFirstAlt)
    {
        // An empty mark would be found at index 0 without shortening the text, and Split would
        // never end.
        string[] marks = [.. (altStrs ?? []).Where(mark => mark.Length > 0)];
        Show(
            textBl, text, textColr, marks.Length > 0 && text.Length > 0 ? Split(text, marks, justFirstAlt) : null, marks, altTextColr);
    }

    private static void Show(
        UITextBlock block, string text, TextColour colour, List<string>? pieces, string[] marks, TextColour altColour)
    {
        if (GetAltTextBlock(block) is { } overlay)
        {
            // Stays empty when there are no pieces, which clears what an earlier text left in the
            // overlay.
            string overlayText = "";
            if (pieces != null)
            {
                (text, overlayText) = Interleave(pieces, marks);
                SetTextColour(overlay, altColour);
            }

            SetText(overlay, overlayText);
        }

        SetText(block, text);
        SetTextColour(block, colour);
    }

    private static List<string> Split(string text, string[] marks, bool justFirst)
    {
        List<string> pieces = [];
        while (FirstMark(text, marks) is (string mark, int index))
        {
            pieces.Add(text[..index]);
            pieces.Add(mark);
            text = text[(index + mark.Length)..];
            if (justFirst)
            {
                break;
            }
        }

        pieces.Add(text);
        return pieces;
    }

    /// <summary>
    /// The earliest mark wins, and on a tie the one listed first, as OrderBy is stable. With no
    /// match the default tuple has a null Mark, which ends the loop in Split.
    /// </summary>
    private static (string? Mark, int Index) FirstMark(string text, string[] marks) =>
        marks.Select(mark => (Mark: mark, Index: text.IndexOf(mark, StringComparison.Ordinal)))
            .Where(found => found.Index >= 0)
            .OrderBy(found => found.Index)
            .FirstOrDefault();

    /// <summary>
    /// With @ as the mark, 5@ arrives as 5, @ and an empty piece: the main text hides just the @,
    /// while the overlay starts hidden, shows the @ and hides again.
    /// </summary>
    private static (string Main, string Overlay) Interleave(List<string> pieces, string[] marks)
    {
        var main = new StringBuilder();
        var overlay = new StringBuilder(HideTag);
        foreach (string piece in pieces)
        {
            bool marked = marks.Contains(piece);
            main.Append(marked ? HideTag + piece + PopTag : piece);
            overlay.Append(marked ? PopTag + piece + HideTag : piece);
        }

        return (main.ToString(), overlay.ToString());
    }
}
