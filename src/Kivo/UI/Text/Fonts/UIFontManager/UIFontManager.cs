using System.Collections;

namespace Kivo;

/// <summary>Owns the atlas into which the glyphs of system fonts are packed, and splits texts into character clusters.</summary>
public sealed partial class UIFontManager : MonoSingletonAuto<UIFontManager>
{
    public const string FontChangedEvent = "FontChanged";

    private const string FontFolder = "Fonts";

    private static readonly HashSet<CharStylePair> characterInfoList = [];
    private static Texture? fontAtlasTexture;
    private static int fontAtlasWidth = 512;
    private static int fontAtlasHeight = 2048;
    private static int currentPackX;
    private static int currentPackY;
    private static int rowHeight;
    private static bool delayedFontChanged;

    /// <summary>The glyphs that were asked for since the atlas was last cleared.</summary>
    public static IReadOnlyCollection<CharStylePair> RequestedGlyphs => characterInfoList;

    public static Texture FontAtlasTexture() => fontAtlasTexture != null ? fontAtlasTexture : CreateFontAtlas();

    public static Texture CreateFontAtlas()
    {
        int factor = UIManager.Definition == UIDefinition.HD ? 2 : 1;
        fontAtlasTexture = new Texture(factor * fontAtlasWidth, factor * fontAtlasHeight) { Wrap = TextureWrap.Clamp };
        ClearFontAtlas();
        return fontAtlasTexture;
    }

    public static void ClearFontAtlas()
    {
        characterInfoList.Clear();
        (currentPackX, currentPackY, rowHeight) = (0, 0, 0);
        fontAtlasTexture?.Resize(fontAtlasTexture.PixelWidth, fontAtlasTexture.PixelHeight);
    }

    /// <summary>Drops the atlas; the next one has the given size at standard definition.</summary>
    public static void ResetFontAtlas(int width, int height)
    {
        characterInfoList.Clear();
        fontAtlasTexture?.Destroy();
        fontAtlasTexture = null;
        (fontAtlasWidth, fontAtlasHeight) = (width, height);
    }

    /// <summary>Empties an atlas that ran full, between frames rather than in the middle of building a text.</summary>
    public static void ProcessFontChange()
    {
        if (delayedFontChanged)
        {
            ClearFontAtlas();
            BroadcastFontChanged();
            delayedFontChanged = false;
        }
    }

    public static void BroadcastFontChanged() => EventManager.BroadcastEvent(FontChangedEvent);

    public static void RequestCharactersInTextureSingleGlyph(int charID, UIFontStyle style)
    {
        FontAtlasTexture();
        characterInfoList.Add(new CharStylePair(charID, style));
    }

    /// <summary>Finds room on the atlas's rows. Empty if the size never fits, and at (-1, -1) if the atlas is full.</summary>
    public static Rect PackRect(int width, int height)
    {
        var atlas = FontAtlasTexture();
        if (width >= atlas.Width)
        {
            return default;
        }

        if (currentPackX + width >= atlas.Width)
        {
            (currentPackX, currentPackY, rowHeight) = (0, currentPackY + rowHeight, 0);
        }

        if (currentPackY + height >= atlas.Height)
        {
            delayedFontChanged = true;
            return new Rect(-1, -1, 0, 0);
        }

        var place = new Rect(currentPackX, currentPackY, width, height);
        currentPackX += width;
        rowHeight = int.Max(rowHeight, height);
        return place;
    }

    /// <summary>Searches a style's sorted glyph table and then its fallbacks', and gives the style that has the glyph.</summary>
    public static UIFont.CharInformation? GetCharInfoAndStyle(int charID, ref UIFontStyle style)
    {
        var searched = new HashSet<UIFontStyle>();
        var pending = new Stack<UIFontStyle?>([style]);
        while (pending.TryPop(out var candidate))
        {
            if (candidate == null || !searched.Add(candidate))
            {
                continue;
            }

            var table = candidate.font.FontInfo?.characterInfo ?? [];
            if (UIFont.BinarySearch(table, charID) is >= 0 and var index)
            {
                style = candidate;
                return table[index];
            }

            foreach (var fallback in Enumerable.Reverse(candidate.font.fallbackFontStyles))
            {
                pending.Push(fallback);
            }
        }

        return null;
    }

    /// <summary>Copies font files that ship with the game into the player's data folder, one in each frame.</summary>
    public static IEnumerator ExtractAPKFonts(string[] fontFile)
    {
        if (DataFiles.Folder is not { } dataFolder)
        {
            yield break;
        }

        string destination = Directory.CreateDirectory(Path.Combine(dataFolder, FontFolder)).FullName;
        foreach (string name in fontFile.Select(file => Path.GetFileName(file)))
        {
            string source = AssetFiles.FullPath(Path.Combine(FontFolder, name));
            try
            {
                File.Copy(source, Path.Combine(destination, name), overwrite: true);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Log.Error($"WWW Error copying : {source} : {error.Message}");
            }

            yield return null;
        }
    }

    public readonly record struct CharStylePair(int c, UIFontStyle style);
}
