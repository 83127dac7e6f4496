/*
 * Resizes the native window to extreme shapes and checks that the picture stays two wide to three
 * high.
 */
using SDL;
using static SDL.SDL3;

namespace Fieldora.Desktop.Tests;

/// <summary>The game in a window whose size changes.</summary>
public sealed unsafe class ResizeTests : WindowTest
{
    [WindowFact]
    public void PictureKeepsItsShapeInAWindowOfAnySize()
    {
        new SceneObject().AddComponent<Camera>().Background = Colour.Red;
        SDL_Window* native = SDL_GetWindows()![0];
        // Lowered first, so that the minimum does not hold back the tiny size.
        SDL_SetWindowMinimumSize(native, 1, 1);
        foreach ((int width, int height) in new[] { (1, 1), (3840, 2160), (200, 3000), (641, 960) })
        {
            SDL_SetWindowSize(native, width, height);
            // Resizing is asynchronous, so the test waits for it before drawing.
            SDL_SyncWindow(native);
            Window.Step();
            Texture picture = Window.Screenshot();
            // Whole pixels allow a difference of one: a 641 by 960 window holds a 640 by 960
            // picture.
            Assert.InRange(picture.Width - (picture.Height * 2 / 3f), -1, 1);
            Assert.Equal(Colour.Red, picture.GetPixel(picture.Width - 1, picture.Height - 1));
        }
    }
}
