namespace Kivo;

public sealed partial class UIFont
{
    /// <summary>The metrics and glyph table of one screen definition, in texels.</summary>
    [Shared]
    public sealed class FontInformation
    {
        public readonly Dictionary<int, CharInformation> characterMap = [];

        public float lineHeight = 32;
        public float capHeight;
        public float ascent;
        public float midlineAdjust;

        /// <summary>The size of the glyph texture.</summary>
        public float scaleW = 1, scaleH = 1;
        public float maxNumericWidth;
        public float maxNumericOffsetX;
        public float maxCharacterWidth;
        public CharInformation[] characterInfo = [];

        public void ScaleTo(Texture texture) => (scaleW, scaleH) = (texture.Width, texture.Height);

        /// <summary>Indexes the table. The first record of an id counts, and capitals stand in for missing small letters.</summary>
        public void RebuildDictionaries()
        {
            characterMap.Clear();
            foreach (var glyph in characterInfo)
            {
                characterMap.TryAdd(glyph.charID, glyph);
                glyph.RebuildKerning();
            }

            for (char letter = 'a'; letter <= 'z'; letter++)
            {
                if (characterMap.TryGetValue(char.ToUpperInvariant(letter), out var capital))
                {
                    characterMap.TryAdd(letter, capital);
                }
            }
        }
    }
}
