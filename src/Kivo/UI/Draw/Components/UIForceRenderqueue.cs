namespace Kivo;

/// <summary>Sets the render queue of one of its object's materials, once.</summary>
public class UIForceRenderqueue : Behaviour
{
    public int queueIndex = 3000;
    public int materialIndex;

    /// <summary>Change the renderer's own copy, not the material it shares with others.</summary>
    public bool makeUnique;

    private bool initialized;

    protected override void OnLateFrame()
    {
        if (!initialized && GetComponent<Renderer>() is { } renderer)
        {
            var materials = makeUnique ? renderer.Materials : renderer.SharedMaterials;
            materials.ElementAtOrDefault(materialIndex)?.RenderQueue = queueIndex;
        }

        initialized = true;
    }
}
