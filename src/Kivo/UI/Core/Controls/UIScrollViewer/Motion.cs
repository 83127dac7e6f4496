namespace Kivo;

public sealed partial class UIScrollViewer
{
    /// <summary>The share of its velocity that a fling keeps from one frame to the next.</summary>
    private const float InertiaDecay = 0.9f;

    /// <summary>The share of the distance to its target that the content covers in a frame.</summary>
    private const float FreeDamping = 0.1f;

    private const float CapturedDamping = 0.9f;

    /// <summary>The speed, in pixels a second, above which the content counts as moving.</summary>
    private const float MovingSpeed = 50;

    /// <summary>How far the content can be pulled past its end, as a share of the view.</summary>
    private const float Overshoot = 0.5f;

    private const float ShortContentOvershoot = 0.25f;

    private Size contentExtent;
    private Size view;
    private Vector3 currentPos;

    /// <summary>Never clamped, so that a target set before the first layout takes effect after it.</summary>
    private Vector3 targetPos;

    private Vector3 velocity;

    /// <summary>Eases towards the target even inside the range, where the content otherwise sits exactly on it.</summary>
    private bool forceInterp;

    public bool Moving => GetIsMoving(MovingSpeed);

    /// <summary>The frame's length counted in frames at the target rate, in which the decay and dampings are given.</summary>
    private static float ElapsedFrames => UIManager.GetDeltaTime() * FrameRate;

    private static float FrameRate =>
        App.TargetFrameRate >= 1 ? App.TargetFrameRate :
        UIManager.GetSmoothDeltaTime() > 0 ? 1 / UIManager.GetSmoothDeltaTime() : Clock.FramesPerSecond;

    public Vector3 GetTargetPosition() => targetPos;

    public Vector3 GetCurrentPosition() => currentPos;

    public bool GetIsMoving(float tolerance) => velocity.Length() > tolerance;

    public void ResetVelocity() => velocity = Vector3.Zero;

    /// <summary>Stops the motion where it is.</summary>
    public void VisibilityChanged()
    {
        ResetVelocity();
        targetPos = currentPos;
    }

    public void SetTargetPosition(Vector3 position, bool immediate)
    {
        UpdateViewExtents();
        targetPos = position;
        forceInterp = !immediate;
        if (immediate)
        {
            currentPos = ClampPos(position);
            UpdateViewPosition();
        }
    }

    public void SetFocusPosition(Vector3 position)
    {
        SetTargetPosition(position, immediate: false);
        currentPos = position;
    }

    public void SetFocusPositionCentred(Vector3 position, Vector2 size) =>
        SetFocusPosition(position + new Vector3((size - view.ToVector()) * 0.5f, 0));

    public void UpdateViewExtents()
    {
        var extent = ExtentSizeOverrideValid ? ExtentSizeOverride : ExtentSize;
        view = ViewportSize;
        contentExtent = new Size(MathF.Max(extent.Width, view.Width), MathF.Max(extent.Height, view.Height));
    }

    /// <summary>The nearest position inside the range and the limits, widened by what the finger has pulled.</summary>
    public Vector3 ClampPos(Vector3 position)
    {
        var (width, height) = (contentExtent.Width, contentExtent.Height);
        float slackX = MathF.Min(MathF.Abs(mouseCaptureDragDelta.X), view.Width * Overshoot);
        float slackY =
            MathF.Min(MathF.Abs(mouseCaptureDragDelta.Y), view.Height * (height > view.Height ? Overshoot : ShortContentOvershoot));

        // A limit of NaN drops out of MinNumber and MaxNumber.
        float left = float.MaxNumber(HorizontalLimitMin, 0) - slackX;
        float right = float.MinNumber(HorizontalLimitMax, width) - view.Width + slackX;
        float top = float.MinNumber(VerticalLimitMax - height, 0) + slackY;
        float bottom = float.MaxNumber(VerticalLimitMin, 0) - height + view.Height - slackY;
        return new Vector3(
            float.MaxNumber(left, float.MinNumber(position.X, right)),
            float.MaxNumber(bottom, float.MinNumber(position.Y, top)),
            position.Z);
    }

    /// <summary>One step of the motion: following the finger, snapping, inertia, and easing back into range.</summary>
    public void UpdateViewPosition()
    {
        if (mouseCaptured)
        {
            UpdateMouseCapture();
        }

        if (SnapToNearestChild)
        {
            FindNearestChildElement(setTargetPos: !mouseCaptured);
        }

        if (!HasFocus)
        {
            targetPos += velocity * UIManager.GetDeltaTime();
            velocity *= MathF.Pow(InertiaDecay, ElapsedFrames);
        }

        var goal = ClampPos(targetPos);
        bool outOfRange = (ScrollsHorizontally && goal.X != targetPos.X) || (ScrollsVertically && goal.Y != targetPos.Y);
        goal = new Vector3(ScrollsHorizontally ? goal.X : ScrollPosition.X, ScrollsVertically ? goal.Y : ScrollPosition.Y, goal.Z);
        currentPos = outOfRange || forceInterp ? EaseTowards(goal) : goal;
        ScrollPosition = new Vector2(currentPos.X, currentPos.Y);
    }

    private Vector3 EaseTowards(Vector3 goal)
    {
        // Ending the approach lets the tree fall idle instead of creeping on by invisible amounts.
        const float Arrived = 0.01f;
        float damping = mouseCaptured ? CapturedDamping : FreeDamping;
        float share = 1 - MathF.Pow(1 - damping, ElapsedFrames);
        return Vector3.Distance(currentPos, goal) < Arrived ? goal : Maths.Lerp(currentPos, goal, share);
    }
}
