namespace Fieldora;

/// <summary>Sits on the parent of the HUD's trees, and hands out the parts of them that have no name to be found by.</summary>
public sealed class InGameUI : Component
{
    public SceneObject[] cardBorder = [];
    public UIGrid? gridTackleBar;
    public UITextBlock textBlockTutorialInstruct = null!;
    public UITextBlock textBlockTutorialInstructShadow = null!;
    public UIBorder textBlockTutorialInstructBorder = null!;
    public UITextBlock textBlockTutorialTop = null!;
    public UITextBlock textBlockTutorialTopAlt = null!;
    public XUIButton? buttonSkipCardTeam;
    public UICanvas canvas = null!;
}
