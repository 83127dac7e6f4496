/*
 * Stores colours in sets of four that can be reached by field, by slot number or by the letters A
 * to D used in data strings. The base class does the parsing and formatting, while each derived
 * set decides through its indexer which field a slot means. That indexer returns a reference, so
 * the shared code can write straight into the fields.
 */
using System.Globalization;

namespace Fieldora;

public static partial class Countries
{
    public sealed partial class CountryData
    {
        /// <summary>Four colours that a data string stores under the letters A to D.</summary>
        public abstract class ColourSet
        {
            public const int Count = 4;

            private const int HexDigits = 6;

            public abstract ref Colour this[int slot] { get; }

            public static void SetData(ref Colour colour, string value)
            {
                // The length test matters: a text of three digits would also parse, but to the
                // wrong colour. Anything unreadable leaves the colour as it was.
                if (value.Length == HexDigits
                    && int.TryParse(value, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out int rgb))
                {
                    colour = Colour.Hex(rgb);
                }
            }

            public static void GetData(IDictionary<string, string> dict, string key, Colour colour) =>
                dict.Add(key, $"{ToByte(colour.R):X2}{ToByte(colour.G):X2}{ToByte(colour.B):X2}");

            /// <summary>
            /// Clamping keeps the product within 0 to 255, and the cast drops the fraction: 0.5
            /// gives 127, written as 7F.
            /// </summary>
            public static byte ToByte(float channel) => (byte)(Maths.Clamp01(channel) * byte.MaxValue);

            public void SetData(string key, string value)
            {
                // Accepts exactly one letter; C becomes slot 2, and any other key is ignored.
                if (key is [>= 'A' and <= 'D' and var letter])
                {
                    SetData(ref this[letter - 'A'], value);
                }
            }

            public virtual void GetData(IDictionary<string, string> dict, string prefix)
            {
                for (int slot = 0; slot < Count; slot++)
                {
                    GetData(dict, prefix + (char)('A' + slot), this[slot]);
                }
            }
        }

        /// <summary>The colours of one strip.</summary>
        public sealed class StripColours : ColourSet
        {
            public Colour shorts = Colour.Black;
            public Colour stripA = Colour.Hex(0xFF9100);
            public Colour stripB = Colour.Hex(0x9E3E00);
            public Colour socks = Colour.White;

            /// <summary>
            /// The slot order fixes what the stored letters mean, so changing it would swap colours
            /// in existing data strings. Any slot other than 0 to 2 gives the socks.
            /// </summary>
            public override ref Colour this[int slot] =>
                ref slot == 0 ? ref shorts : ref slot == 1 ? ref stripA : ref slot == 2 ? ref stripB : ref socks;

            /// <summary>
            /// The parameters do not follow the slot order, which starts with the shorts.
            /// </summary>
            public void Override(Colour stripA, Colour stripB, Colour shorts, Colour socks) =>
                (this.stripA, this.stripB, this.shorts, this.socks) = (stripA, stripB, shorts, socks);
        }

        /// <summary>The body colours of a footballer.</summary>
        public sealed class PlayerColours : ColourSet
        {
            public const int HairShades = 6;

            public Colour eyes = Colour.Hex(0x1D1A12);
            public Colour hair = Colour.Hex(0x573A20);
            public Colour skin = Colour.Hex(0xA17E60);
            public Colour boots = Colour.Black;
            /// <summary>
            /// Opaque red until GetData below overwrites it; reading a data string sets hair but
            /// not these shades.
            /// </summary>
            public Colour32[] newHair = [.. Enumerable.Repeat(new Colour32(255, 0, 0, 255), HairShades)];

            public override ref Colour this[int slot] =>
                ref slot == 0 ? ref eyes : ref slot == 1 ? ref hair : ref slot == 2 ? ref skin : ref boots;

            public void Override(Colour eyes, Colour hair, Colour skin, Colour boots) =>
                (this.eyes, this.hair, this.skin, this.boots) = (eyes, hair, skin, boots);

            public override void GetData(IDictionary<string, string> dict, string prefix)
            {
                base.GetData(dict, prefix);
                // Writing the data also changes this object: all six shades take the current hair
                // colour.
                Array.Fill(newHair, (Colour32)hair);
            }
        }
    }
}
