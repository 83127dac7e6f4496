/*
 * Decides whether a line may wrap between two neighbouring characters of Han, Hiragana or Katakana
 * text. LineBreaker asks while it walks the code points, passing a point's script tag, its
 * character and the one before it. Tables of characters that may not end or start a line then
 * forbid the break.
 */
namespace Kivo;

public partial class UITextBlock
{
    /// <summary>
    /// Four ASCII letters fill the bytes from the top one down, which makes this tag 0x4B616E61.
    /// </summary>
    private const int KatakanaScript = ('K' << 24) | ('a' << 16) | ('n' << 8) | 'a';
    private const int HiraganaScript = ('H' << 24) | ('i' << 16) | ('r' << 8) | 'a';
    private const int HanScript = ('H' << 24) | ('a' << 16) | ('n' << 8) | 'i';

    private const string JapaneseOpeners = "([{$£¥（［｛〔〈《「『【‘“＄￡￥";
    private const string JapaneseClosers = ")]},.:;!?%）］｝〕〉》」』】’”、。，．・：；！？％ー々ゝゞヽヾぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ";
    private const string SimplifiedOpeners = "〖·";
    private const string SimplifiedClosers = "〗…—～°′″℃";
    private const string TraditionalOpeners = "﹙﹛﹝︵︷︹︻︽︿﹁﹃〝";
    private const string TraditionalClosers = "﹚﹜﹞︶︸︺︼︾﹀﹂﹄〞﹐﹒﹔﹕﹖﹗…‥";

    /// <summary>Whether a line may end between two characters of a script that is written without spaces.</summary>
    public static bool CanLineBreak(int scriptInfo, int character, int prevCharacter)
    {
        if (scriptInfo is not (KatakanaScript or HiraganaScript or HanScript))
        {
            return false;
        }

        var (before, after) = ((char)prevCharacter, (char)character);
        bool isInsideWord = char.IsAsciiLetter(before) && char.IsAsciiLetter(after);
        var (openers, closers) = (scriptInfo, LanguageManager.Instance.GameLanguage) switch
        {
            (HanScript, "Chinese Simplified") => (SimplifiedOpeners, SimplifiedClosers),
            (HanScript, "Chinese Traditional") => (TraditionalOpeners, TraditionalClosers),
            _ => ("", ""),
        };
        // An opener may not end a line, nor a closer start one: 「あ and あ。 stay whole, while あい may
        // split.
        return !isInsideWord
            && !JapaneseOpeners.Contains(before) && !openers.Contains(before)
            && !JapaneseClosers.Contains(after) && !closers.Contains(after);
    }
}
