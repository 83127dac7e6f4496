namespace Fieldora;

/// <summary>Puts the model of a shop item on show.</summary>
internal static class ShopModel
{
    /// <summary>Null when there is no such resource.</summary>
    public static SceneObject? Place(string resource, Transform holder, int layer, float scale = 1)
    {
        if (Resources.TryLoad<SceneObject>(resource)?.Instantiate(holder) is not { } model)
        {
            return null;
        }

        Transform placed = model.Transform;
        (placed.LocalPosition, placed.LocalRotation, placed.LocalScale) = (Vector3.Zero, Quaternion.Identity, new Vector3(scale));
        model.SetLayerRecursively(layer);
        return model;
    }
}
