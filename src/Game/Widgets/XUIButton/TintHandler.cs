namespace Fieldora;

public sealed partial class XUIButton
{
    /// <summary>Darkens the button's frame while it is pressed, and fades frame, text and picture while it is disabled.</summary>
    public sealed class TintHandler : Handler
    {
        public UITextBlock? uiTextBlock;
        public UIImage? uiImage;
        public Colour defaultColour = Colour.White;
        public Colour pressedColour = Colour.White.Shaded(PressedShade);

        private const float PressedShade = 0.5f;
        private const float DisabledAlpha = 0.5f;

        public TintHandler(XUIButton parentClass)
            : base(parentClass)
        {
            uiBorder = FindPart<UIBorder>("Border");
            uiTextBlock = FindPart<UITextBlock>("TextBlock");
            uiImage = Helper.FindInChildren<UIImage>(parentClass.SceneObject, "Image");
        }

        /// <summary>A screen may put another frame in its place, which keeps its own colour.</summary>
        public UIBorder? uiBorder
        {
            get;
            set
            {
                if (value == null || value == field)
                {
                    field = value;
                    return;
                }

                // The fade belongs to the button, so it passes from one frame to the next.
                float alpha = field == null && IsEnabled ? value.Colour.A : defaultColour.A;
                field?.Colour = defaultColour;
                field = value;
                value.Colour = defaultColour = value.Colour.WithAlpha(alpha);
                pressedColour = defaultColour.Shaded(PressedShade);
            }
        }

        public override void RefreshColours()
        {
            float alpha = IsEnabled ? 1 : DisabledAlpha;
            defaultColour.A = pressedColour.A = alpha;
            uiTextBlock?.FontColour = uiTextBlock.FontColour.WithAlpha(alpha);
            uiBorder?.Colour = defaultColour;
            uiBorder?.InvalidateRender();
            uiImage?.VertexColour = uiImage.VertexColour.WithAlpha(alpha);
            uiImage?.InvalidateRender();
        }

        protected override void ShowPressed(bool pressed) => uiBorder?.Colour = pressed ? pressedColour : defaultColour;

        /// <summary>A part has its plain name, or shares the button's: "Button:Value" has "Border:Value".</summary>
        private T? FindPart<T>(string kind)
            where T : UIElement
        {
            var button = parentClass.SceneObject;
            return Helper.FindInChildren<T>(button, kind)
                ?? (button.Name.Split(':') is [_, var name, ..] ? Helper.FindInChildren<T>(button, $"{kind}:{name}") : null);
        }
    }
}
