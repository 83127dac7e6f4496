/*
 * Builds a square texture from a 16 by 16 map of letters, where a letter stands for hair, skin,
 * shirt or a fixed colour. The identifier only picks the colours; the shape stays the same.
 */
namespace Fieldora;

/// <summary>Paints a block-style face for a profile that has no photograph.</summary>
public static class Portrait
{
    /// <summary>
    /// Must be a multiple of the 16 rows: 128 gives cells of 8 pixels, but 129 would too, and its
    /// last pixel would fall outside the map.
    /// </summary>
    private const int Size = 128;

    private static readonly string[] Face =
    [
        "................",
        "................",
        "....HHHHHHHH....",
        "...HHHHHHHHHH...",
        "...HHHHHHHHHH...",
        "...HSSSSSSSSH...",
        "...SSSSSSSSSS...",
        "..SSSEESSEESSS..",
        "..SSSEESSEESSS..",
        "...SSSSSSSSSS...",
        "...SSSWWWWSSS...",
        "...SSSSSSSSSS...",
        "......SSSS......",
        "..TTTTWSSWTTTT..",
        ".TTTTTTWWTTTTTT.",
        ".TTTTTTTTTTTTTT.",
    ];

    private static readonly int[] Hair = [0x573A20, 0x1D1A12, 0xD9A441, 0xA5421C];
    private static readonly int[] Skin = [0xF2C094, 0xC98E5A, 0x8A5A35];
    private static readonly int[] Shirt = [0x3DDC5A, 0xF0453A, 0xFFC933, 0xC35FFF, 0x14213D];

    /// <summary>The same identifier always gives the same face.</summary>
    public static Texture Paint(string id)
    {
        // "1" sums to 49, which picks hair 1, skin 1 and shirt 4. The order of characters does not
        // matter, so "12" and "21" look alike.
        int seed = id.Sum(character => character);
        int cell = Size / Face.Length;
        // Rows are taken from the end, so y from 0 to 7 reads the last string and y counts up from
        // the shirt to the hair.
        return Texture.Painted(Size, Size, (x, y) => Colour.Hex(Face[^((y / cell) + 1)][x / cell] switch
        {
            'H' => Hair[seed % Hair.Length],
            'S' => Skin[seed % Skin.Length],
            'T' => Shirt[seed % Shirt.Length],
            'E' => 0x14213D,
            'W' => 0xFFFFFF,
            _ => 0x7CC4FF,
        }));
    }
}
