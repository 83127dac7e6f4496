namespace Kivo;

/// <summary>Keeps its object at a fixed depth from an element.</summary>
public class UIOffsetCamera : Behaviour
{
    public UIElement lookAtUIElement = null!;

    /// <summary>NaN takes the object's own depth when it starts.</summary>
    public float zOffset = float.NaN;

    /// <summary>Follow in every frame; otherwise the object is placed once and switched off.</summary>
    public bool continuous;

    protected override void OnStart()
    {
        if (float.IsNaN(zOffset))
        {
            zOffset = Transform.LocalPosition.Z;
        }

        OnFrame();
        if (!continuous)
        {
            SceneObject.SetActive(false);
        }
    }

    protected override void OnFrame() =>
        Transform.LocalPosition = Transform.LocalPosition.WithZ(lookAtUIElement.Transform.LocalPosition.Z + zOffset);
}
