namespace Kivo;

public sealed partial class UIScrollViewer
{
    private const float WheelStep = 120;

    private bool IsUnderPointer =>
        UIManager.Instance.Enabled
        && (UIRoot.GetTopActiveModalRoot() ?? Root) == Root
        && TouchToUIPosition(new Vector3(RawInput.MousePosition, 0), invertY: false) is var point
        && new Rect(Vector2.Zero, RenderSize.ToVector()).Contains(new Vector2(point.X, point.Y));

    /// <summary>The mouse wheel stands in for a drag; a viewer that snaps would only spring back.</summary>
    private void FollowWheel()
    {
        if (RawInput.Wheel != 0 && !SnapToNearestChild && IsUnderPointer)
        {
            float distance = RawInput.Wheel * WheelStep * UIManager.DefinitionScalar;
            ResetVelocity();
            SetTargetPosition(
                ClampPos(ClampPos(targetPos) + (ScrollsVertically ? Vector3.UnitY : -Vector3.UnitX) * distance), immediate: false);
        }
    }
}
