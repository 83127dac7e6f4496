namespace Fieldora;

public partial class InputManager
{
    /// <summary>What a side's user did this frame.</summary>
    public class InputData
    {
        /// <summary>The stick's direction in degrees, anticlockwise from the right.</summary>
        public float stickAng;
        public bool button0Last;
        public bool pause;

        /// <summary>At most 1 long; x is to the right and y up the screen, which on the pitch are x and z.</summary>
        public Vector2 stickVec { get; set; }

        /// <summary>The kick button is held, or a touch asks to move on.</summary>
        public bool button0 { get; set; }

        public bool button0Debounced => button0 && !button0Last;
    }
}
