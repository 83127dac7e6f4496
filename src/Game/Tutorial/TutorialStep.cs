namespace Fieldora;

/// <summary>One step of the tutorial. Its object is named after its script, and holds its markers, areas and hints.</summary>
public sealed class TutorialStep : Component
{
    public TutorialManager.StepID stepID = TutorialManager.StepID.None;
    public string titleText = "";

    /// <summary>A text key for each sub-step; the step is complete when they run out.</summary>
    public string[] instructText = [];

    public SceneObject? cameraTargetRefGo;
    public SceneObject? activePlayerRefGo;
    public SceneObject? ballPlayerRefGo;
    public SceneObject? stickerPlayerRefGo;
    public float cameraOrthoSizeLock = -1;

    public Texture? slide1Texture;
    public string slide1TopText = "";
    public string slide1BottomText = "";
    public bool slide1AtCompletion;
    public bool slide1OnceOnly;

    public Texture? slide2Texture;
    public string slide2TopText = "";
    public string slide2BottomText = "";
    public bool slide2AtCompletion;
    public bool slide2OnceOnly;

    public int stepIndex = -1;

    /// <summary>A slide with its captions in the player's language.</summary>
    public (Texture? Texture, string TopText, string BottomText, bool AtCompletion, bool OnceOnly) SlideInfo(
        int slideIndex) => slideIndex switch
        {
            0 => (slide1Texture, Message(slide1TopText), Message(slide1BottomText), slide1AtCompletion, slide1OnceOnly),
            1 => (slide2Texture, Message(slide2TopText), Message(slide2BottomText), slide2AtCompletion, slide2OnceOnly),
            _ => (null, "", "", false, false),
        };

    private static string Message(string key) => key.Length == 0 ? "" : _Global.TextMsg(key);
}
