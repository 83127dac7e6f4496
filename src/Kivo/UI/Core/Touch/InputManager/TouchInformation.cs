namespace Kivo;

public sealed partial class InputManager
{
    /// <summary>The last three samples of one finger. The middle one is reported, so that its successor is known.</summary>
    public sealed class TouchInformation(int fingerID)
    {
        private const int Length = 3;

        private static readonly Sample Nothing = new(0, default, default, TouchPhase.Cancelled, 0, 0);

        private readonly Sample[] samples = [Nothing, Nothing, Nothing];

        /// <summary>The latest sample in which the finger began or moved, among those already reported.</summary>
        private Sample lastValid;

        public int FingerID { get; } = fingerID;

        public int ReadIndex { get; private set; } = -2;

        public int WriteIndex { get; private set; } = -1;

        public bool IsReadable => ReadIndex >= 0;

        public bool TouchBegan => Current.Phase == TouchPhase.Began;

        public bool TouchEnded => IsReadable && !TouchActive;

        public bool TouchActive => Current.Phase is TouchPhase.Began or TouchPhase.Moved or TouchPhase.Stationary;

        public float TouchPressure => Current.Pressure;

        public float TouchPressureMax => Current.PressureMax;

        /// <summary>A device reports a moving finger as stationary between its scans; those samples are smoothed over.</summary>
        public Vector2 Position => Current.Phase switch
        {
            _ when !IsReadable => RawInput.MousePosition,
            TouchPhase.Stationary when Next.Moved => Maths.Lerp(LastMove.Position, Next.Position, ProgressToNext),
            TouchPhase.Stationary when Previous.Moved => Previous.Position + (Previous.Velocity * (Current.Time - Previous.Time)),
            _ => Current.Position,
        };

        /// <summary>A lifted finger keeps its last moving velocity, which is what flings a list.</summary>
        public Vector2 Velocity => Current.Phase switch
        {
            TouchPhase.Stationary when Next.Moved => Maths.Lerp(LastMove.Velocity, Next.Velocity, ProgressToNext),
            TouchPhase.Ended or TouchPhase.Cancelled => lastValid.Velocity,
            _ => Current.Velocity,
        };

        private Sample Current => IsReadable ? samples[ReadIndex] : Nothing;

        private Sample Previous => samples[IndexOffset(ReadIndex, -1)];

        private Sample Next => samples[IndexOffset(ReadIndex, 1)];

        private Sample LastMove => Previous.Moved ? Previous : lastValid;

        private float ProgressToNext => Maths.InverseLerp(LastMove.Time, Next.Time, Current.Time);

        public static int IndexOffset(int index, int offset) => (((index + offset) % Length) + Length) % Length;

        public void IncrementReadIndex()
        {
            if (Current.Phase is TouchPhase.Began or TouchPhase.Moved)
            {
                lastValid = Current;
            }

            ReadIndex = Advance(ReadIndex);
        }

        public void Refresh(InputTouch touch)
        {
            IncrementReadIndex();
            var velocity = touch.phase switch
            {
                TouchPhase.Began => Vector2.Zero,
                TouchPhase.Moved when touch.deltaTime > 0 && touch.deltaPosition != Vector2.Zero =>
                    touch.deltaPosition / touch.deltaTime,
                _ => lastValid.Velocity,
            };

            // The reader catches up with the writer while a finger is away, and must trail it again.
            ReadIndex = WriteIndex;
            WriteIndex = Advance(WriteIndex);
            samples[WriteIndex] =
                new Sample(Clock.RealTime, touch.position, velocity, touch.phase, touch.pressure, touch.maximumPossiblePressure);
        }

        private static int Advance(int index) => index < 0 ? index + 1 : IndexOffset(index, 1);

        private readonly record struct Sample(
            float Time, Vector2 Position, Vector2 Velocity, TouchPhase Phase, float Pressure, float PressureMax)
        {
            public bool Moved => Phase == TouchPhase.Moved;
        }
    }
}
