namespace Kivo;

public sealed partial class UIManager
{
    /// <summary>The longest that a screen's short side can be, in pixels, and still count as standard definition.</summary>
    private const int LargestSDSide = 960;

    private static UIDefinition definition = UIDefinition.Invalid;
    private static Size? aspectCorrectSize;
    private static bool timeSystemIsScaled = true;

    public static UIDefinition Definition
    {
        get
        {
            if (definition == UIDefinition.Invalid)
            {
                CalculateDefinition();
            }

            return definition;
        }
    }

    /// <summary>Device pixels per layout unit: 1 in standard definition, 2 in high.</summary>
    public static float DefinitionScalar { get; private set; } = 1;

    /// <summary>The size of a full-screen root in device pixels: the reference size, grown to the screen's shape.</summary>
    public static Size AspectCorrecUIReferenceSize
    {
        get
        {
            if (aspectCorrectSize is null)
            {
                CalculateAspectCorrecUIReferenceSize();
            }

            return aspectCorrectSize.GetValueOrDefault();
        }
    }

    public static void CalculateDefinition()
    {
        bool high = int.Min(Screen.Width, Screen.Height) > LargestSDSide;
        definition = high ? UIDefinition.HD : UIDefinition.SD;
        DefinitionScalar = high ? 2 : 1;
    }

    public static void CalculateAspectCorrecUIReferenceSize()
    {
        var (width, height) = (ProjectGlobals.uiReferenceWidth, ProjectGlobals.uiReferenceHeight);
        aspectCorrectSize = UIUtility.AdjustForDefinition(new Size(
            MathF.Max(width, height * Screen.Width / Screen.Height),
            MathF.Max(height, width * Screen.Height / Screen.Width)));
    }

    public static void SetTimeSystem(bool scaled) => timeSystemIsScaled = scaled;

    public static float GetDeltaTime() => timeSystemIsScaled ? Clock.DeltaTime : Clock.UnscaledDeltaTime;

    public static float GetSmoothDeltaTime() => timeSystemIsScaled ? Clock.SmoothDeltaTime : Clock.UnscaledDeltaTime;
}
