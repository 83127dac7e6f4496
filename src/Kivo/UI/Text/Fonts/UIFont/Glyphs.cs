namespace Kivo;

public sealed partial class UIFont
{
    public const byte CharType_RTL = 1;
    public const byte CharType_WS = 2;
    public const byte CharType_EN = 4;
    public const byte CharType_FBF = 16;
    public const byte CharType_MPG = 32;
    public const byte CharType_GID = 64;
    public const byte CharType_LF = 128;

    private const int CodePointMask = 0x3FFFFFFF;

    private CharInformation? missingCharacter;

    /// <summary>The id of a character in glyph tables: itself, or for a cluster a hash that no code point equals.</summary>
    public static int GetCharID(int character, string charString) =>
        charString.Length < 2 ? character : (charString.GetHashCodeMonoMethod() & CodePointMask) | UIFontManager.ClusterIdBit;

    /// <summary>The index of a glyph in a table sorted by id, or -1.</summary>
    public static int BinarySearch(CharInformation[] arr, int charID)
    {
        int low = 0;
        int high = arr.Length - 1;
        while (low < high)
        {
            int middle = low + (high - low) / 2;
            (low, high) = arr[middle].charID < charID ? (middle + 1, high) : (low, middle);
        }

        return arr.Length > 0 && arr[low].charID == charID ? low : -1;
    }

    /// <summary>Finds a glyph, or the font's stand-in for characters it lacks.</summary>
    public bool GetCharacterInformation(int charID, out CharInformation? characterInfo)
    {
        characterInfo = FontInfo?.characterMap.GetValueOrDefault(charID) ?? missingCharacter;
        return characterInfo != null;
    }

    /// <summary>Finds the glyph of a code point. Tabs and line ends have none; a system font requests what it lacks.</summary>
    public bool GetCharacterInformation(
        int character, in UITextBlock.TextCodepoint textCP, UIFontStyle style, out CharInformation? characterInfo)
    {
        characterInfo = null;
        int id = GetCharID(character, textCP.strCluster);
        if (FontInfo == null || id is '\t' or '\n' or '\r')
        {
            return true;
        }

        bool found = GetCharacterInformation(id, out characterInfo);
        if (type != FontType.System || characterInfo is { charID: not CharInformation.NoCharacter })
        {
            return true;
        }

        UIFontManager.RequestCharactersInTextureSingleGlyph(id, style);
        return found;
    }

    /// <summary>How far a code point whose glyph has been looked up moves the pen after the one before, in glyph units.</summary>
    public float CharacterWidth(in UITextBlock.TextCodepoint textCP, in UITextBlock.TextCodepoint prevCP, FontSpacing fontSpacing)
    {
        if (FontInfo == null || textCP.characterInfo is not { charID: not CharInformation.NoCharacter } glyph)
        {
            return 0;
        }

        return fontSpacing switch
        {
            FontSpacing.ForcedProportionalNumericOnly when textCP.IsDigit =>
                FontInfo.maxNumericWidth - (prevCP.IsDigit ? 0 : FontInfo.maxNumericOffsetX),
            FontSpacing.ForcedProportional => FontInfo.maxCharacterWidth,
            _ => Kerning(prevCP.characterInfo, glyph.charID) + glyph.advanceX,
        };
    }

    /// <summary>The extra pen movement between a glyph and the character after it, in glyph units.</summary>
    public int Kerning(CharInformation? previous, int character) =>
        ((previous?.kerningInfo?.GetValueOrDefault(character) ?? 0) * FontTransformX) >> 8;
}
