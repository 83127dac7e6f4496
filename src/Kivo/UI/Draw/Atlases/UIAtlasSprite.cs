namespace Kivo;

/// <summary>An asset that names one sprite of one atlas, with the settings from which that sprite was packed.</summary>
public sealed class UIAtlasSprite : EngineObject
{
    public SpriteType spriteType;
    public string spriteName = "";
    public string textureGUID = "";
    public UIAtlas? atlas;
    public string atlasGUID = "";
    public int[] border = new int[4];
    public int[] innerMargin = new int[4];
    public bool mirrorHorizontally, mirrorVertically;
    public Vector3[] vertices = [];
    public Vector2[] uvs = [];
    public int[] indices = [];
    public float slopeThreshold = 15;
    public float gapRemovalThreshold = 15;
    public bool forceClamp = true;
    public List<Vector2[]> closedEdges = [];

    public enum SpriteType
    {
        Quad,
        Tight,
    }
}
