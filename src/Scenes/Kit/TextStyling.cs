using static Kivo.UITextBlock;

namespace Fieldora.Scenes;

/// <summary>Chainable settings for a text that is being authored.</summary>
public static class TextStyling
{
    extension(UITextBlock text)
    {
        public UITextBlock Toned(UIHelp.TextColour tone) => text.Set(each => UIHelp.SetTextColour(each, tone));

        public UITextBlock Coloured(Colour fill) => text.Set(each => each.FontColour = fill);

        public UITextBlock FlushLeft() => text.Set(each => each.TextHorizontalAlignment = TextHorizontalAlignmentType.Left);

        public UITextBlock FlushRight() => text.Set(each => each.TextHorizontalAlignment = TextHorizontalAlignmentType.Right);

        /// <summary>Breaks into lines at the slot's width. It does not shrink to a height, so give it room to grow.</summary>
        public UITextBlock Wrapped() => text.Set(each => each.SingleLine = false);

        /// <summary>Digits of one width, so that a running number does not jitter.</summary>
        public UITextBlock Tabular() => text.Set(each => each.FontSpacing = UIFont.FontSpacing.ForcedProportionalNumericOnly);

        /// <summary>
        /// Pairs the text with the ".Alt" twin on which code draws coin and star signs in gold.
        /// Style the text before this call, and place the result.
        /// </summary>
        public UIGrid WithGoldOverlay()
        {
            UITextBlock overlay = text.Instantiate().Toned(UIHelp.TextColour.Gold).Raised(1);
            (overlay.Name, overlay.ForceText) = (text.Name + UIHelp.AltSuffix, "");
            return Kit.Grid($"Overlay:{text.Name.Split(':')[^1]}", "*", "*", text, overlay);
        }
    }
}
