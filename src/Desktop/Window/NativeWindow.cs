/*
 * Starts SDL, opens the window with a core OpenGL 3.3 context and relates window positions to the
 * game's screen. The constructor's order matters: hints come before SDL_Init, context attributes
 * before the window, and the OpenGL functions are loaded once a context is current. Picture fits
 * the game's shape into the window, and pointer and touch positions are converted through it, so
 * input agrees with what is shown. A failed start shuts SDL down before it throws.
 */
using System.Drawing;
using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Fieldora.Desktop;

/// <summary>The operating system's window with its OpenGL context, and where in it the game's screen lies.</summary>
internal sealed unsafe class NativeWindow : IDisposable
{
    private const float ShareOfDisplay = 0.9f;
    private const int SmallestDivisor = 4;

    private static readonly Size GameSize = new(DesktopHost.Width, DesktopHost.Height);

    private readonly SDL_Window* window;
    private readonly SDL_GLContextState* context;

    public NativeWindow(WindowOptions options)
    {
        // A touch or a pen must not arrive as two pointers, nor the click that focuses the window be lost.
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
        SDL_SetHint(SDL_HINT_PEN_TOUCH_EVENTS, "0");
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
        // The offscreen and dummy drivers start successfully but show nothing, so they count as
        // having no display.
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO) || SDL_GetCurrentVideoDriver() is "offscreen" or "dummy")
        {
            SDL_Quit();
            throw new StartException("FIELDORA needs a display, and none was found.");
        }

        AskForOpenGL();
        Size size = (GameSize * (options.Scale ?? FittingScale())).ToSize();
        const SDL_WindowFlags Flags =
            SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        window = SDL_CreateWindow("FIELDORA", size.Width, size.Height, Flags);
        // Without a window no context is tried, so one check below covers both failures.
        context = window is null ? null : SDL_GL_CreateContext(window);
        if (context is null)
        {
            // Read before SDL_Quit, which may discard the message.
            string? reason = SDL_GetError();
            SDL_Quit();
            throw new StartException($"FIELDORA needs OpenGL 3.3, which this display does not offer ({reason}).");
        }

        SetIcon();
        SDL_SetWindowMinimumSize(window, GameSize.Width / SmallestDivisor, GameSize.Height / SmallestDivisor);
        SDL_GL_SetSwapInterval(options.VSync ? 1 : 0);
        Gl = GL.GetApi(name => SDL_GL_GetProcAddress(name));
    }

    public GL Gl { get; }

    /// <summary>The largest area of the game's shape in the middle of the window, in real pixels.</summary>
    public Rectangle Picture
    {
        get
        {
            Vector2 pixels = PixelSize;
            // The tighter side decides. A 640 by 360 screen in 1920 by 1200 pixels gets min(3,
            // 3.33) = 3, so the picture is 1920 by 1080 with bars of 60 above and below. Sides of
            // at least 1 keep PixelToScreen from dividing by zero when the window has no area.
            float scale = MathF.Min(pixels.X / GameSize.Width, pixels.Y / GameSize.Height);
            (int width, int height) =
                (Math.Max(1, (int)MathF.Round(GameSize.Width * scale)), Math.Max(1, (int)MathF.Round(GameSize.Height * scale)));
            return new Rectangle(((int)pixels.X - width) / 2, ((int)pixels.Y - height) / 2, width, height);
        }
    }

    private Vector2 PixelSize
    {
        get
        {
            int width, height;
            SDL_GetWindowSizeInPixels(window, &width, &height);
            return new Vector2(width, height);
        }
    }

    /// <summary>Takes a pointer position in window coordinates to the game's screen.</summary>
    public Vector2 PointerToScreen(float x, float y) => PixelToScreen(new Vector2(x, y) * SDL_GetWindowPixelDensity(window));

    /// <summary>Takes a touch position, 0 to 1 across the window, to the game's screen.</summary>
    public Vector2 TouchToScreen(float x, float y) => PixelToScreen(new Vector2(x, y) * PixelSize);

    public void Show() => SDL_GL_SwapWindow(window);

    public void AcceptText(bool wanted)
    {
        // Only a change is passed on, so repeating the same wish does not restart text input.
        if (wanted != SDL_TextInputActive(window))
        {
            _ = wanted ? SDL_StartTextInput(window) : SDL_StopTextInput(window);
        }
    }

    public void Dispose()
    {
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(window);
        SDL_Quit();
    }

    private static void AskForOpenGL()
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_FLAGS, SDL_GL_CONTEXT_FORWARD_COMPATIBLE_FLAG);
        // The window only receives finished colours from Surface, which has a depth buffer of its
        // own.
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_ALPHA_SIZE, 0);
    }

    private static float FittingScale()
    {
        SDL_Rect usable;
        SDL_DisplayID display = SDL_GetPrimaryDisplay();
        // With a content scale of 3, a usable height of 1000 and a game height of 360, the result
        // is min(3, 1000 * 0.9 / 360) = 2.5.
        float natural = MathF.Max(1, SDL_GetDisplayContentScale(display));
        return SDL_GetDisplayUsableBounds(display, &usable)
            ? MathF.Min(natural, usable.h * ShareOfDisplay / GameSize.Height)
            : natural;
    }

    private void SetIcon()
    {
        SDL_Surface* icon = SDL_LoadPNG(AssetFiles.FullPath("baked/icon/Fieldora.png"));
        SDL_SetWindowIcon(window, icon);
        // SDL keeps its own copy of the icon, so the surface can be freed at once.
        SDL_DestroySurface(icon);
    }

    private Vector2 PixelToScreen(Vector2 pixel)
    {
        Rectangle picture = Picture;
        // Window rows count downwards and the game's upwards, so y is measured from the picture's
        // bottom edge. With a game height of 360 and a picture from row 60 to 1140, row 600
        // becomes (1140 - 600) * 360 / 1080 = 180. One ratio serves both axes, as the picture
        // keeps the game's shape. Positions over the bars fall outside the screen's range and are
        // not clamped.
        return new Vector2(pixel.X - picture.Left, picture.Bottom - pixel.Y) * GameSize.Height / picture.Height;
    }
}
