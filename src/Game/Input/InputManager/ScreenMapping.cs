namespace Fieldora;

// From the screen to the pitch: touch points, tap radii and the pinch.
public partial class InputManager
{
    /// <summary>The camera's size when the pinch under way began; negative without one.</summary>
    public float pinchStartCamOrthoSize = Off;

    public static Vector3 TouchPosToWorld(Vector2 touchPos)
    {
        if (!GameManager.ValidInstance())
        {
            return Vector3.Zero;
        }

        GameCameraManager camera = GameCameraManager.Instance;
        Ray ray = camera.activeCam.ScreenPointToRay(touchPos);
        if (!camera.TouchPlane().Raycast(ray, out float distance))
        {
            return Vector3.Zero;
        }

        // The user aimed at the last picture, which the camera has since moved on from.
        bool tracking = camera.activeCam == camera.cam && ValidInstance();
        Vector3 drift = tracking ? camera.velocity.Y0() * Match.UpdateDeltaTime : Vector3.Zero;
        return ray.GetPoint(distance) - drift;
    }

    /// <summary>0 fully zoomed in, 1 fully zoomed out.</summary>
    public static float CalcTapScaleT()
    {
        GameCameraManager camera = GameCameraManager.Instance;
        return Maths.InverseLerp(camera.orthographicSizeMin, camera.orthographicSizeMax, camera.orthographicSize);
    }

    public float CalcSwipePickSlidePlrRadius() => Maths.Lerp(swipePickSlidePlrRadiusMin, swipePickSlidePlrRadiusMax, CalcTapScaleT());

    public float CalcTapPlrRadius(bool opponent, Player? plr)
    {
        float radius = opponent
            ? Maths.Lerp(tapOpponentRadiusMin, tapOpponentRadiusMax, CalcTapScaleT())
            : Maths.Lerp(tapPlrRadiusMin, tapPlrRadiusMax, CalcTapScaleT());
        float pace = plr != null ? Maths.InverseLerp(minPlrTapScaleSpd, maxPlrTapScaleSpd, plr.plrCurSpeed) : 0f;
        return radius * Maths.Lerp(1f, maxPlrTapSpdScale, pace);
    }

    /// <summary>Shifts and zooms the camera; true when a pinch acted this frame.</summary>
    public bool HandleTkPinch(bool localLastTouchLongPress)
    {
        bool pinching = tkPinchRecog.State == GestureState.RecognizedAndStillRecognizing;
        if (Match.IsDisabledForTutorial_PinchZoom() || (pinching && localLastTouchLongPress))
        {
            tkPinchRecog.Reset();
            return false;
        }

        if (pinching)
        {
            ShiftCamera(tkPinchRecog.VerticalMove / LongSide);
            ZoomCamera(2f * tkPinchRecog.DistanceChange / ShortSide);
            tkSwipe = null;
            tkLongPressRecog.Reset();
        }

        return pinching;
    }

    private void ShiftCamera(float drag)
    {
        float pastDeadZone = MathF.Abs(drag) - pinchMinMoveDistNorm;
        if (pastDeadZone > 0f)
        {
            GameCameraManager.Instance.adjustCameraZ =
                Maths.Sign(drag) * MathF.Min(pastDeadZone * pinchCameraMoveDistScale, pinchCameraMaxMoveDist);
        }
    }

    private void ZoomCamera(float closing)
    {
        if (pinchStartCamOrthoSize < 0f)
        {
            pinchStartCamOrthoSize = Match.gameCameraOrthoSize;
        }

        GameCameraManager camera = GameCameraManager.Instance;
        float change = Maths.Clamp(closing / pinchZoomMaxNorm, -1f, 1f) * pinchCameraMaxMoveDist;
        Match.gameCameraOrthoSize =
            Maths.Clamp(pinchStartCamOrthoSize + change, camera.orthographicSizeMin, camera.orthographicSizeMax);
        camera.pinchZooming = true;

        // The zoom the user chose must not be undone after a goal.
        GameManager.restoreGameCamOrthoSize = Off;
    }
}
