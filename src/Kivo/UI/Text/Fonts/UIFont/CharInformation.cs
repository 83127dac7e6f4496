namespace Kivo;

public sealed partial class UIFont
{
    /// <summary>One glyph: its place in the texture (y from the top) and beside the pen (y from the baseline, downwards).</summary>
    [Shared]
    public sealed class CharInformation
    {
        public const int NoCharacter = -1;

        /// <summary>Asks <see cref="CloneWithOffset"/> to leave the advance as it is.</summary>
        public const float KeepAdvance = 53261;

        public int charID = NoCharacter;
        public int uvX, uvY;
        public float w, h;
        public float offsetX, offsetY;
        public float advanceX;
        public short uvW, uvH;
        public bool flipped;
        public int[] kerningKeys = [];
        public int[] kerningValues = [];
        public Dictionary<int, int>? kerningInfo;

        public CharInformation CloneWithOffset(float right, float up, float advance = KeepAdvance)
        {
            var clone = (CharInformation)MemberwiseClone();
            clone.offsetX += right;
            clone.offsetY -= up;
            clone.advanceX = advance == KeepAdvance ? advanceX : advance;
            return clone;
        }

        internal void RebuildKerning()
        {
            if (kerningKeys.Length == 0)
            {
                return;
            }

            kerningInfo = [];
            foreach (var (key, value) in kerningKeys.Zip(kerningValues))
            {
                kerningInfo.TryAdd(key, value);
            }
        }
    }
}
