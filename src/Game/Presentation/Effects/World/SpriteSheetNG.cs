/*
 * Turns the clock into a cell number each frame and moves the material's texture window onto that
 * cell, keeping no step counter between frames.
 */
namespace Fieldora;

/// <summary>Steps its object's texture through the cells of a sheet, row by row from the top left.</summary>
public sealed class SpriteSheetNG : MaterialEffect
{
    public int colCount = 4;
    public int rowCount = 4;
    public int rowNumber;
    public int colNumber;
    public int totalCells = 4;
    public int fps = 10;

    public void SetSpriteAnimation(int colCount, int rowCount, int rowNumber, int colNumber, int totalCells, int fps)
    {
        var cell = new Vector2(1f / colCount, 1f / rowCount);
        (int row, int column) = int.DivRem((int)(fps * Clock.Time) % totalCells, colCount);
        if (OwnMaterial is { } material)
        {
            // Offsets count up from the bottom edge, hence the subtraction: with 4 rows, row 0
            // starts at 1 - 0.25 = 0.75.
            material.MainTextureOffset = new Vector2((colNumber + column) * cell.X, 1 - ((rowNumber + row + 1) * cell.Y));
            material.MainTextureScale = cell;
        }
    }

    protected override void OnFrame() => SetSpriteAnimation(colCount, rowCount, rowNumber, colNumber, totalCells, fps);
}
