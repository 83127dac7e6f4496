namespace Engine;

/// <summary>The 32 layers by which cameras and ray casts choose objects.</summary>
public static class Layers
{
    public const int Default = 0;
    public const int Water = 4;

    /// <summary>Drawn by no camera: UI trees move here to be flattened into a texture.</summary>
    public const int UICapture = 8;
    public const int Game = 9;
    public const int GoalColTest = 10;
    public const int Players = 11;
    public const int KivoUI = 12;
    public const int KivoUI3 = 13;
    public const int UI3D = 14;
    public const int Dialog = 15;
    public const int AssignButton = 16;
    public const int GachaItems = 17;
    public const int Backdrop = 18;

    public const int AllMask = ~0;

    private static readonly string?[] names = new string?[32];

    static Layers()
    {
        names[Default] = "Default";
        names[Water] = "Water";
        names[Game] = "Game";
        names[GoalColTest] = "GOALCOLTEST";
        names[Players] = "Players";
        names[KivoUI] = "KivoUI";
        names[KivoUI3] = "KivoUI (Layer 3)";
        names[UI3D] = "UI3D";
        names[Dialog] = "Dialog";
        names[AssignButton] = "AssignButton";
        names[GachaItems] = "GachaItems";
        names[Backdrop] = "Backdrop";
    }

    /// <summary>-1 for an unknown name.</summary>
    public static int ByName(string name) => Array.IndexOf(names, name);

    public static int Mask(params ReadOnlySpan<int> layers)
    {
        int mask = 0;
        foreach (int layer in layers)
        {
            mask |= 1 << layer;
        }

        return mask;
    }
}
