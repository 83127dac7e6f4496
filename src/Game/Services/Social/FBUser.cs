namespace Fieldora;

/// <summary>The player or a friend, with a picture and the highest ladder challenge reached.</summary>
[Shared]
public sealed class FBUser
{
    /// <summary>LocalDup is a friend's entry that turned out to be the player.</summary>
    public enum eType
    {
        None,
        Local,
        Friend,
        Fake,
        LocalDup,
    }

    public eType type;
    public bool loggedIn;
    public string name = "";
    public int challengeIndexReached = -1;
    public long id;
    public Texture? picTexture;
    public Material? picMaterial;

    /// <summary>The grid of the ladder screen that shows this user's icon.</summary>
    public UIGrid? challengGrid;

    public string BorderAtlasSprite => type switch
    {
        eType.Friend => "StickerRare",
        eType.Local when !loggedIn => "StickerCommon",
        eType.Local => Misc.IsInternetReachable ? "StickerEpic" : "StickerLegendary",
        _ => "StickerUncommon",
    };

    public bool CreatePicMaterial()
    {
        picMaterial = Shader.Find("Kivo/GUI/Transparent") is { } shader ? new Material(shader) { MainTexture = picTexture } : null;
        return picMaterial != null;
    }
}
