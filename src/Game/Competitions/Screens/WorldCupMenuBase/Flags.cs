namespace Fieldora;

// Each flag is a picture whose mesh a Flag has taken over, so its sprite is chosen through the material.
public abstract partial class WorldCupMenuBase
{
    private const float FlagScale = 30f;
    private const string FallbackFlag = "USR";

    private static readonly Vector2 OutOfSight = new(-10000f, 0f);

    public UIAtlas uiAtlasFlags = null!;

    private int flagSetupCount;
    private bool flagsHidden;

    /// <summary>Puts a country's colours on one side's cloth; a negative index stands for those of the picture's own sprite.</summary>
    protected void SetupFlag(int index, int countryIndex)
    {
        UIImage picture = currFlags[index];
        string sprite = countryIndex < 0 ? picture.AtlasSprite : Countries.GetData(countryIndex).FlagName;
        if (flagSetupCount < currFlags.Length)
        {
            flagSetupCount++;
            Hoist(picture, sprite);
        }

        UIAtlas.SpriteUVs area = uiAtlasFlags.GetNamedSpriteUVs(sprite) ?? uiAtlasFlags.GetNamedSpriteUVs(FallbackFlag)!;
        Material? cloth = picture.GetComponent<Renderer>()?.SharedMaterial;
        cloth?.SetTextureOffset("_MainTex", new Vector2(area.left, 1f - area.bottom));
        cloth?.SetTextureScale("_MainTex", new Vector2(area.width, area.height));
    }

    private static void Hoist(UIImage picture, string sprite)
    {
        picture.Scale = new Vector2(FlagScale * UIManager.DefinitionScalar);
        picture.SceneObject.ToggleActive_FalseTrue();
        picture.AtlasSprite = sprite;
        picture.GetComponent<Flag>()!.SetupMesh();
    }

    /// <summary>Hidden flags stay away through the next frame and then return by themselves.</summary>
    private void HideFlags(bool hide)
    {
        flagsHidden = hide;
        foreach (UIImage picture in currFlags)
        {
            picture.Offset = hide ? OutOfSight : Vector2.Zero;
        }
    }
}
