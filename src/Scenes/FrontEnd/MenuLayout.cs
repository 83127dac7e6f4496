namespace Fieldora.Scenes;

/// <summary>Measures that several menu screens share.</summary>
public static class MenuLayout
{
    /// <summary>The band at the foot of a screen whose left half is kept free for the watch-video banner.</summary>
    public const int BannerRoom = 100;

    /// <summary>How far models move, in world units, to leave a <see cref="StageCamera"/>'s view.</summary>
    public const float StageWidth = 5.6f;

    /// <summary>Sees footballers at the origin from a little above, as if they stood on the backdrop's grass.</summary>
    public static Camera StageCamera(this MenuScene scene) => scene.WorldCamera(new Vector3(0, 3, -14), fieldOfView: 30, pitch: 8.8f);

    /// <summary>An empty object to hang models on.</summary>
    public static Transform Place(this Transform parent, string name, Vector3 position = default)
    {
        Transform place = new SceneObject(name, parent).Transform;
        place.LocalPosition = position;
        return place;
    }
}
