namespace Kivo;

/// <summary>Classifies code points for the line layout.</summary>
public static class UIFontBidi
{
    public static byte GetBidiCharType(int textCP) => textCP switch
    {
        < 0 or > char.MaxValue => 0,
        _ when char.IsWhiteSpace((char)textCP) => UIFont.CharType_WS,
        _ when char.IsDigit((char)textCP) => UIFont.CharType_EN,
        _ => 0,
    };
}
