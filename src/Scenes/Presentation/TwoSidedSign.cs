namespace Fieldora.Scenes;

/// <summary>Mirrors its element while the text inside is turned away, so that a spinning label reads from both sides.</summary>
public sealed class TwoSidedSign : Behaviour
{
    public UIElement label = null!;

    protected override void OnFrame() => GetComponent<UIElement>()!.Scale = new Vector2(Maths.Sign(label.Scale.X), 1);
}
