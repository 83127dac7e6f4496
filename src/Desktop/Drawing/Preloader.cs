using Fieldora.Scenes;

namespace Fieldora.Desktop;

/// <summary>
/// Gets shaders and large pictures ready under the logo, a little with each picture shown, so that their first use stalls
/// no frame.
/// </summary>
internal sealed class Preloader(ScreenRenderer renderer)
{
    private readonly ShaderRehearsal shaders = new();

    // The pictures are resources, which are registered only after the window has opened.
    private Queue<(Texture Texture, Task Decoding)> Pictures =>
        field ??= new(BakedArt.LargePictures.Select(texture => (texture, texture.DecodeInBackground())));

    public void Advance()
    {
        if (Pictures.TryPeek(out var next) && next.Decoding.IsCompleted)
        {
            Pictures.Dequeue();
            renderer.Keep(next.Texture);
        }

        shaders.DrawNext();
    }
}
