using SDL;
using static SDL.SDL3;

namespace Fieldora.Desktop.Tests;

public sealed unsafe class InputTests : WindowTest
{
    [WindowFact]
    public void InstantClickArrivesAsATapWhereThePictureIs()
    {
        var taps = new List<Vector2>();
        var tap = new TapRecognizer(maxDuration: 0.5f, maxMovement: 1);
        tap.Recognized += _ => taps.Add(RawInput.MousePosition);
        Gestures.Add(tap);
        Settle();
        SDL_SetWindowSize(SDL_GetWindows()![0], 600, 480);
        SDL_SyncWindow(SDL_GetWindows()![0]);

        foreach (SDL_EventType type in new[] { SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP })
        {
            bool down = type == SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN;
            Push(new() { button = new() { type = type, button = (byte)SDLButton.SDL_BUTTON_LEFT, down = down, x = 190, y = 40 } });
        }

        Settle();
        Assert.Equal([new Vector2(100, 880)], taps);
    }

    [WindowFact]
    public void EscapeMinimisingAndClosingReachTheGame()
    {
        Settle();
        Push(new() { key = new() { type = SDL_EventType.SDL_EVENT_KEY_DOWN, key = SDL_Keycode.SDLK_ESCAPE, down = true } });
        Window.Step();
        Assert.True(RawInput.KeyPressed(Key.Escape));

        Push(new() { type = (uint)SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED });
        Push(new() { type = (uint)SDL_EventType.SDL_EVENT_QUIT });
        Window.Run();
        Assert.True(App.IsPaused);
    }

    private static void Push(SDL_Event input) => SDL_PushEvent(&input);

    private void Settle()
    {
        for (int frame = 0; frame < 5; frame++)
        {
            Window.Step();
        }
    }
}
