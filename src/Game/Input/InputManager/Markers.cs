/*
 * Shows rings where fingers touch, at most one change of mode a frame. SetPendingMarker notes a
 * request, and ReadTouch passes it to SetMarker once the frame's gestures are handled. A long
 * press moves the ring under the finger, while a tap takes the next ring in turn. InitMarkers must
 * run first, as it wraps the scene objects that the rest works on.
 */
namespace Fieldora;

// The rings that show where a touch landed.
public partial class InputManager
{
    public enum MarkerMode
    {
        /// <summary>
        /// As a pending mode it blocks later requests, unless they override it, and leaves the
        /// rings as they are.
        /// </summary>
        NoChange = -2,
        None = -1,
        Tap = 0,
        LongPress = 1,
        /// <summary>
        /// Has the same value as Tap, so comparisons can't tell the two apart.
        /// </summary>
        LongPress2 = Tap,
    }

    public SceneObject? underFingerPulseGo;

    /// <summary>Used in turn, so that one can fade while the next appears.</summary>
    public SceneObject[] tapMarkerGos = [];

    public MarkerMode markerMode = MarkerMode.None;
    public MarkerMode pendingMarkerMode = MarkerMode.None;
    public Vector3 pendingMarkerPos;
    public string pendingMarkerId = "-";
    public int currTapMarkerIndex = -1;

    private TouchMarker? underFinger;
    private TouchMarker[] tapMarkers = [];

    public int numTapMarkers => tapMarkers.Length;

    private TouchMarker? CurrentTapMarker => currTapMarkerIndex >= 0 ? tapMarkers[currTapMarkerIndex] : null;

    public static void HideMarkers(bool immed) => Instance.hideMarkers(immed);

    public void InitMarkers()
    {
        underFinger = underFingerPulseGo != null ? new TouchMarker(underFingerPulseGo) : null;
        tapMarkers = Array.ConvertAll(tapMarkerGos, marker => new TouchMarker(marker));
        currTapMarkerIndex = -1;
        hideMarkers(true);
    }

    public void hideMarkers(bool immed)
    {
        underFinger?.Hide(immed);
        foreach (TouchMarker marker in tapMarkers)
        {
            marker.Hide(immed);
        }

        // Lets the next Tap show a ring again. The index is kept, so it is still the following
        // ring's turn.
        markerMode = MarkerMode.None;
    }

    public void SetPendingMarker(MarkerMode mode, Vector3 position, string id, bool overrideNoChange = false)
    {
        if (overrideNoChange || pendingMarkerMode != MarkerMode.NoChange)
        {
            (pendingMarkerMode, pendingMarkerPos, pendingMarkerId) = (mode, position, id);
        }
    }

    public void SetMarker(Vector3 position, MarkerMode mode)
    {
        // A tap mode that continues keeps its ring where it first appeared; another mode must come
        // between for a new one. A repeated LongPress goes through and follows the finger.
        if (mode == MarkerMode.NoChange || (mode == MarkerMode.Tap && markerMode == MarkerMode.Tap))
        {
            return;
        }

        markerMode = mode;
        underFinger?.KeepPulsing(mode == MarkerMode.LongPress);
        CurrentTapMarker?.KeepPulsing(false);
        if (mode == MarkerMode.LongPress)
        {
            underFinger?.Show(position);
        }
        else if (mode == MarkerMode.Tap && numTapMarkers > 0)
        {
            // Has to be worked out before the index moves on.
            bool isFirst = CurrentTapMarker == null;
            // With three rings the index goes from -1 to 0, 1, 2 and back to 0.
            currTapMarkerIndex = (currTapMarkerIndex + 1) % numTapMarkers;
            tapMarkers[currTapMarkerIndex].KeepPulsing(isFirst);
            tapMarkers[currTapMarkerIndex].Show(position);
        }
    }
}
