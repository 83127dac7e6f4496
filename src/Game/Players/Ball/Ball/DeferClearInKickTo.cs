namespace Fieldora;

public partial class Ball
{
    /// <summary>
    /// Facts about the last kick. They are set during its wind-up, so each survives one kick and clears at the next.
    /// </summary>
    public static class DeferClearInKickTo
    {
        private static dcBool penalty;
        private static dcBool throughBall;
        private static dcBool userShot;

        public static bool LastKickWasPenalty
        {
            get => penalty.IsTrue;
            set => penalty = value;
        }

        public static bool LastKickWasThroughBall
        {
            get => throughBall.IsTrue;
            set => throughBall = value;
        }

        public static bool LastKickWasUserShotOnGoal
        {
            get => userShot.IsTrue;
            set => userShot = value;
        }

        public static void OnKickTo()
        {
            penalty = penalty.AfterKick();
            throughBall = throughBall.AfterKick();
            userShot = userShot.AfterKick();
        }

        public static void Reset() => penalty = throughBall = userShot = false;

        /// <summary>-1 when freshly set, 1 once it has survived a kick, 0 when clear.</summary>
        public readonly record struct dcBool(int val)
        {
            public bool IsTrue => val != 0;

            public bool IsFalse => val == 0;

            public bool IsDeferClearTrue => val < 0;

            public static implicit operator dcBool(bool value) => new(value ? -1 : 0);

            public dcBool AfterKick() => new(IsDeferClearTrue ? 1 : 0);
        }
    }
}
