namespace Kivo;

public partial class UITextBlock
{
    /// <summary>The code point that stands for a sprite within a text.</summary>
    public const char specialCharacterImage = '\u0011';
    public const char zeroWidthSpaceChar = '\u200B';

    /// <summary>What <see cref="FindTagClosingIndex"/> gives for a tag that a second "&lt;" before it turns into text.</summary>
    public const int EscapedTag = 0;
    public const int NoTag = -1;

    private const string TagLetters = "#\uFF03bifs?!/";

    private static readonly TextMarkupReader markup = new();

    /// <summary>
    /// Finds the "&gt;" of the tag at an index, with at most <paramref name="tagLen"/> units after the tag's letter.
    /// </summary>
    public static int FindTagClosingIndex(string text, int index, int endIndex, int tagLen)
    {
        int distance = text.AsSpan(index + 1, endIndex - index).IndexOfAny('>', '<', zeroWidthSpaceChar);
        int closing = index + 1 + distance;
        if (distance < 0 || text[closing] != '>')
        {
            return NoTag;
        }

        if (index > 0 && text[index - 1] == '<')
        {
            return EscapedTag;
        }

        return distance - 1 > tagLen ? NoTag : closing;
    }

    /// <summary>Makes every tag show as text. A final zero-width space keeps an open tag out of what is appended.</summary>
    public static string EscapeTags(string text)
    {
        var builder = Utils.GetStrBuf();
        bool hasTags = false;
        for (int i = 0; i < text.Length; i++)
        {
            if (text[i] == '<' && i + 1 < text.Length && TagLetters.Contains(text[i + 1]))
            {
                hasTags = true;
                if (FindTagClosingIndex(text, i, text.Length - 1, text.Length) > EscapedTag)
                {
                    builder.Append('<');
                }
            }

            builder.Append(text[i]);
        }

        return (hasTags && text[^1] != zeroWidthSpaceChar ? builder.Append(zeroWidthSpaceChar) : builder).ToString();
    }
}
