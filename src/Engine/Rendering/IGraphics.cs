namespace Engine;

/// <summary>What a host that has pixels does for the engine in the middle of a frame.</summary>
public interface IGraphics
{
    void Render(Camera camera);

    /// <summary>Reads an area of a render texture or of the screen, bottom row first.</summary>
    Colour32[] ReadPixels(RenderTexture? source, int x, int y, int width, int height);
}
