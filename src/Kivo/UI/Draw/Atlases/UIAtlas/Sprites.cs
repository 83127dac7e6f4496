namespace Kivo;

public sealed partial class UIAtlas
{
    /// <summary>What both levels share of a sprite. Borders and margins are fractions of its extent.</summary>
    public sealed class SpriteInfo
    {
        public string name = "";
        public string textureGUID = "";

        /// <summary>Only one half of a symmetric picture is packed; it is drawn beside its mirror image.</summary>
        public bool mirrorHorizontally, mirrorVertically;
        public float borderLeft, borderRight, borderTop, borderBottom;
        public float innerMarginLeft, innerMarginRight, innerMarginTop, innerMarginBottom;
        public UIAtlasSprite.SpriteType spriteType;
        public SpriteMeshInfo? spriteMeshInfo;
        public int version;

        /// <summary>How much larger the whole picture is than the packed part.</summary>
        public Vector2 MirrorFactor => new(mirrorHorizontally ? 2 : 1, mirrorVertically ? 2 : 1);
    }

    /// <summary>A mesh that follows a picture's outline. Vertices are in percent of its size, from the bottom left.</summary>
    public class SpriteMeshInfo
    {
        public Vector3[] vertices = [];
        public Vector2[] uvs = [];
        public int[] indices = [];
    }

    /// <summary>A sprite's rectangle in one level's texture, with v measured from the top, and its tight mesh there.</summary>
    public sealed class SpriteUVs : SpriteMeshInfo
    {
        public float left, right = 1;
        public float top, bottom = 1;
        public int sourceWidth, sourceHeight;

        public Quad Corners => Quad.Between(new Vector2(left, top), new Vector2(right, bottom));

        public float width
        {
            get => right - left;
            set => right = left + value;
        }

        public float height
        {
            get => bottom - top;
            set => bottom = top + value;
        }
    }
}
