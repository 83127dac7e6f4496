namespace Fieldora;

/// <summary>Spells a text along x in 3D letters, which fade and flash with the scales of two other objects.</summary>
public sealed class HUD_CharCreate : Behaviour
{
    /// <summary>The order of the templates and widths. The space stands for every character that is not listed.</summary>
    public const string Characters = "ABCDEFGHIJKLMNOPQRSTUVWXYZ- &";

    private const float WidthUnit = 0.01f;

    public SceneObject[] LetterPrefabs = [];

    /// <summary>In hundredths of a unit.</summary>
    public int[] CharWidth =
        [26, 26, 22, 26, 22, 22, 26, 26, 10, 18, 30, 22, 30, 30, 26, 26, 26, 26, 26, 26, 26, 30, 30, 30, 26, 26, 10, 10, 26];

    public string CharText = "";

    /// <summary>A neighbouring line, which is only measured.</summary>
    public string CharText2 = "";
    public bool UseText;

    /// <summary>0 starts the text at the origin, -1 ends it there, and -0.5 centres it.</summary>
    public float Justify;
    public SceneObject? LerpObj;
    public SceneObject? AlphaObj;
    public int Layer;

    public float TextWidth1 { get; private set; }

    public float TextWidth2 { get; private set; }

    public float TotalTextWidth => TextWidth1 + TextWidth2;

    public static int GetValue(char ch) => Characters.IndexOf(Characters.Contains(ch) ? ch : ' ');

    public void InitStrings() => InitStrings(CharText, CharText2);

    public void InitStrings(string str, string str2)
    {
        (TextWidth1, TextWidth2) = (str.Sum(WidthOf), str2.Sum(WidthOf));
        float left = TextWidth1 * Justify;
        if (TextWidth2 > 0 && Justify is (0 or -1))
        {
            left += (Justify == 0 ? TextWidth2 - TextWidth1 : TextWidth1 - TextWidth2) / 2;
        }

        foreach (char character in str)
        {
            AddLetter(LetterPrefabs[GetValue(character)], left + (WidthOf(character) / 2));
            left += WidthOf(character);
        }
    }

    protected override void OnStart()
    {
        if (UseText)
        {
            InitStrings();
        }
    }

    private float WidthOf(char character) => CharWidth[GetValue(character)] * WidthUnit;

    private void AddLetter(SceneObject template, float middle)
    {
        SceneObject letter = Helper.InstantiateDisabled(template, Transform)!;
        (letter.Transform.LocalPosition, letter.Transform.LocalScale) = (Vector3.Right * middle, Vector3.One);
        letter.AddComponent<HUD_UseLerpObj>().LerpObj = LerpObj;
        letter.AddComponent<HUD_UseZAlphaObj>(fade => (fade.AlphaPapa, fade.MainColor) = (AlphaObj, new Colour(0.5f, 0.5f, 0.5f, 0)));
        letter.Layer = Layer;
        letter.SetActive(true);
    }
}
