/*
 * Defines the values that the match options can take and the texts for showing them. Where a text
 * list belongs to an enum, its entries stand in the order of the enum's members, so a member added
 * or moved in one must be added or moved in the other.
 */
namespace Fieldora;

// The record stores these by name, so a member must never be renamed.
public sealed partial class GameOptions
{
    public enum BallControl
    {
        Easy,
        Medium,
        Hard,
    }

    public enum ControllerType
    {
        FloatingVirtualStick,
        Controller,
    }

    public enum Difficulty
    {
        Easy,
        Normal,
        Hard,
    }

    /// <summary>
    /// MatchLength parses the name after its first character, so s45 gives 45. A new length needs a
    /// name of the same shape. _Max is no length, and a record that holds it is read as s45.
    /// </summary>
    public enum GameTime
    {
        s30,
        s45,
        s60,
        s75,
        s90,
        s105,
        _Max,
    }

    public enum PlayerType
    {
        Human,
        Tap,
        CPU,
        Touch,
    }

    public enum Speed
    {
        Slow,
        Normal,
        Fast,
    }

    public static readonly string[] ballControlTexts = ["EASY", "MEDIUM", "HARD"];
    public static readonly string[] cameraTexts = ["CAM 1", "CAM 2", "CAM 3"];
    public static readonly string[] controllerTypeTexts = ["VIRTUAL STICK", "CONTROLLER"];
    public static readonly string[] difficultyTexts = ["EASY", "NORMAL", "HARD"];
    public static readonly string[] playerTypeTexts = ["HUMAN", "TAP", "CPU", "TOUCH"];
    public static readonly string[] speedTexts = ["SLOW", "NORMAL", "FAST"];
    public static readonly string[] booleanTexts = ["OFF", "ON"];
}
