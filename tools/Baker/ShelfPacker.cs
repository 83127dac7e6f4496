/*
 * Finds the smallest page, in a fixed sequence of sizes, that holds a set of padded rectangles.
 * Pack retries TryPack from scratch on growing pages, and TryPack fills shelves from left to right
 * and top to bottom. Places come back in the order of the sizes given, not in packing order.
 */
using SkiaSharp;

namespace Fieldora.Baker;

/// <summary>Packs rectangles in rows, tallest first, onto a page whose sides are powers of two.</summary>
internal static class ShelfPacker
{
    public const int Padding = 2;

    private const int SmallestSide = 256;
    private const int LargestSide = 1024;

    public static (SKSizeI Page, SKPointI[] Places) Pack(string name, IReadOnlyList<SKSizeI> sizes)
    {
        // Width doubles first, then height catches up: 256 x 256, 512 x 256, 512 x 512, 1024 x
        // 512, 1024 x 1024.
        for (var page = new SKSizeI(SmallestSide, SmallestSide); page.Width <= LargestSide; page = Grown(page))
        {
            if (TryPack(sizes, page) is { } places)
            {
                return (page, places);
            }
        }

        throw new InvalidDataException($"{name} does not fit on a page of {LargestSide} x {LargestSide}.");
    }

    private static SKSizeI Grown(SKSizeI page) =>
        page.Height < page.Width ? new SKSizeI(page.Width, page.Width) : new SKSizeI(page.Width * 2, page.Height);

    private static SKPointI[]? TryPack(IReadOnlyList<SKSizeI> sizes, SKSizeI page)
    {
        var places = new SKPointI[sizes.Count];
        (int x, int y, int shelfHeight) = (0, 0, 0);
        // With the tallest first, the first rectangle on a shelf sets its height. Sorting indices
        // keeps the link to the caller's order.
        foreach (int index in Enumerable.Range(0, sizes.Count).OrderByDescending(each => sizes[each].Height))
        {
            (int width, int height) = (sizes[index].Width + 2 * Padding, sizes[index].Height + 2 * Padding);
            if (x + width > page.Width)
            {
                (x, y, shelfHeight) = (0, y + shelfHeight, 0);
            }

            // Checked after the move to a new shelf, so failing here means that this page cannot
            // take the rectangle.
            if (width > page.Width || y + height > page.Height)
            {
                return null;
            }

            // The place leaves out the padding, so neighbours are at least 4 apart and 2 from the
            // page's edge.
            places[index] = new SKPointI(x + Padding, y + Padding);
            x += width;
            shelfHeight = Math.Max(shelfHeight, height);
        }

        return places;
    }
}
