namespace Kivo;

/// <summary>Orders the elements of a tree that turns in 3D by render queue, since their depths no longer do.</summary>
public class UIRenderqueue : Behaviour
{
    private const int BaseQueue = 3300;

    private static readonly Vector3 Eye = new(0, 0, -1200);

    private UIElement[]? childElements;

    protected override void OnLateFrame()
    {
        childElements ??= [.. GetComponentsInChildren<UIElement>(true)];
        float facing = Vector3.Dot(Transform.Forward, (Transform.LocalPosition - Eye).Normalised);
        foreach (var element in childElements)
        {
            if (element != null)
            {
                element.GetComponent<Renderer>()?.SharedMaterial?.RenderQueue =
                    BaseQueue + Maths.CeilToInt(MathF.Abs(facing * element.ZIndex));
            }
        }
    }
}
