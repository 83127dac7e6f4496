namespace Fieldora;

/// <summary>A picture between two captions, with which the tutorial explains its next step.</summary>
public sealed class Dlg_TutorialSlide : SkippablePanel<Dlg_TutorialSlide>
{
    public UITextBlock topTxtBl = null!;
    public UITextBlock bottomTxtBl = null!;
    public UIImage image = null!;

    private Texture? imgTexture;

    /// <summary>The picture on show; none while the slide is down.</summary>
    public static Texture? Picture => IsActive() ? instance!.imgTexture : null;

    /// <summary>Without a picture the slide keeps the one it had.</summary>
    public static void Show(bool visible, Texture? texture, string? topText, string? bottomText)
    {
        if (visible && instance != null)
        {
            instance.imgTexture = texture;
            instance.topTxtBl.ForceText = InCapitals(topText);
            instance.bottomTxtBl.ForceText = InCapitals(bottomText);
        }

        instance?.show(visible);
    }

    public static void EnablePinch(bool on)
    {
        if (Helper.FindInChildren<HUD_Pinch>(instance, "Grid:PinchControl") is { } pinch)
        {
            pinch.Enabled = on;
            pinch.Reset();
            pinch.GetComponent<UIElement>()!.SetVisible(on);
        }
    }

    protected override void OnEndOfFrame()
    {
        if (imgTexture != null)
        {
            image.ImageMaterial = new Material(image.ImageMaterial!) { MainTexture = imgTexture };
        }
    }

    private static string InCapitals(string? text) => (text ?? "").ToUpper(LanguageManager.Instance.GameCulture);
}
