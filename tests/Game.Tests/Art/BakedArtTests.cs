/*
 * Checks that baked sprites and fonts keep their sizes at both screen scales, and that the text
 * parser reads keys, texts and faults correctly. The art test needs content registered for a
 * screen size before the UI is created, while the parser tests work on strings alone.
 */
using Fieldora.Scenes;

namespace Fieldora.Tests;

/// <summary>Baked pages and the format of the text files.</summary>
[Collection(InProcess.Collection)]
public class BakedArtTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void OnePageServesBothDefinitions(int scale)
    {
        GameContent.Register(new HeadlessHost { ScreenWidth = 640 * scale, ScreenHeight = 960 * scale });
        UIManager.Create();
        var sprite = BakedArt.UIAtlas.GetNamedSpriteUVs("Panel_Main")!;
        var style = BakedArt.DisplayFont;
        style.EnsureInitialised();

        Assert.Equal(new Size(sprite.sourceWidth, sprite.sourceHeight), BakedArt.UIAtlas.GetSizeInPixels(sprite));
        Assert.Equal(style.font.FontInfo!.scaleW, style.font.FontMaterial!.MainTexture!.Width);
        // At scale 2 the loaded font, after its adjustment, must give lines twice the height of
        // the standard definition.
        Assert.Equal(style.font.fontInfoSD.lineHeight * scale, style.font.FontInfo.lineHeight * style.font.ScaleAdjustment);
    }

    /// <summary>
    /// A bracketed key runs to its closing bracket, so it may contain " = "; a plain key ends at
    /// the first one. A written \n becomes a line break and a trailing carriage return goes, but
    /// non-breaking spaces stay.
    /// </summary>
    [Theory]
    [InlineData("TXT_[A] = one\\ntwo = 2\r", "TXT_[A]", "one\ntwo = 2")]
    [InlineData("TXT_[2 = 3\u00A0] = # text\u00A0", "TXT_[2 = 3\u00A0]", "# text\u00A0")]
    [InlineData("TXT_Plain = [x] = y", "TXT_Plain", "[x] = y")]
    [InlineData("TXT_[EMPTY] =", "TXT_[EMPTY]", "")]
    public void ATextFileHoldsOneKeyAndTextOnEachLine(string line, string key, string text) =>
        Assert.Equal(KeyValuePair.Create(key, text), Assert.Single(Texts.Parse("en.txt", "# Comment\n\n" + line)));

    [Fact]
    public void ALineWithoutATextIsNamedInTheError() =>
        Assert.Contains("en.txt, line 2", Assert.Throws<InvalidDataException>(() => Texts.Parse("en.txt", "\nTXT_[A]")).Message);
}
