/*
 * Prepares the front end for widget tests and builds the buttons they press. Start runs the base
 * set-up first, then hands a disabled manager to FEManager.Init and copies the name of each sound
 * posted from then on into Sounds. CloseInputGate destroys that manager again in the middle of a
 * test.
 */
using Kivo.Tests;

namespace Fieldora.Tests;

/// <summary>A screen whose front end allows input, with the sounds that it posts.</summary>
[Collection(InProcess.Collection)]
public abstract class ControlTest : ScreenTest
{
    protected List<string> Sounds { get; } = [];

    protected static XUIButton AddButton(UIElement parent, string name, float x)
    {
        var button = Add<UIButton>(parent, new Rect(x, 100, 100, 64), name: $"Button:{name}");
        var frame = Add<UIBorder>(button, made => made.Colour = Colour.White, $"Border:{name}");
        Add<UITextBlock>(frame, name: $"TextBlock:{name}");
        // Added last, once the border and the text block exist below the button.
        return button.SceneObject.AddComponent<XUIButton>(made => made.handlerType = XUIButton.Handlers.Tint);
    }

    protected static UIElement ElementOf(XUIButton button) => button.GetComponent<UIButton>()!;

    protected static void CloseInputGate() => FEManager.Instance.DestroyNow();

    protected override void Start(int scalar)
    {
        base.Start(scalar);
        FEManager.Init(new SceneObject("Front end").AddComponent<FEManager>(manager => manager.Enabled = false));
        AudioEvents.Posted += (name, _) => Sounds.Add(name);
    }
}
