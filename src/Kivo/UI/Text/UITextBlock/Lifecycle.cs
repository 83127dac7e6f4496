/*
 * Ties the text block to creation, enabling, disabling and property changes. Changes to the text
 * or its style drop the code points and the decomposition, while changes that affect only layout
 * keep both and just ask for a new one. Nothing is rebuilt here: the handlers only discard and
 * invalidate, and the next layout reads everything afresh.
 */
namespace Kivo;

public partial class UITextBlock
{
    private const InvalidateFlags Relayout = InvalidateFlags.Measure | InvalidateFlags.Render | InvalidateFlags.Mesh;

    /// <summary>
    /// Made on first use and kept from then on.
    /// </summary>
    private UIMeshSurface Surface => field ??= new UIMeshSurface(this);

    /// <summary>Forgets the glyphs of fonts whose texture can be rebuilt, and makes every text look its glyphs up again.</summary>
    public static void FontChanged()
    {
        // Clearing the map forces a new lookup for each character, and the font is scaled to the
        // current atlas texture.
        foreach (var font in UIFontStyle.Loaded.Select(style => style.font).Where(font => font.Type != UIFont.FontType.Bitmap))
        {
            font.FontInfo?.characterMap.Clear();
            font.FontInfo?.ScaleTo(UIFontManager.FontAtlasTexture());
        }

        foreach (var text in SceneObject.FindComponents<UITextBlock>(true))
        {
            // Code points hold on to the glyphs they found, so a new layout alone would still use
            // the old ones.
            text.DropCodepoints();
            text.Invalidate(Relayout);
        }
    }

    public void CleanUp(bool releaseComponents, bool immediate)
    {
        Surface.CleanUp(releaseComponents, immediate);
        DropCodepoints();
    }

    public void OnFontSchemeChanged() => Invalidate(Relayout);

    protected override void OnCreate()
    {
        base.OnCreate();
        UIMeshSurface.ForgetCopiedMesh(this);
        // The subscriptions serve all text blocks, since each callback is handed the text
        // concerned, so only the instance that claims the flag registers them.
        if (ClaimSubscribers(PropertyChangedSubscriberFlags.UITextBlock))
        {
            RegisterPropertyChangedSubscribers();
        }
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        UIManager.CancelMeshComponentDestruction(this);
        DropCodepoints();
        Invalidate(Relayout);
    }

    protected override void OnDisable()
    {
        CleanUp(true, false);
        // These elements live in the parent rather than under this text, so they have to be
        // removed explicitly.
        DestroyDecomposition();
        base.OnDisable();
    }

    private static void RegisterPropertyChangedSubscribers()
    {
        // These properties decide which code points there are or how they are decomposed, so
        // invalidating the layout would not be enough.
        Subscribe<UITextBlock>(
            text => text.OnTextChanged(),
            nameof(Text), nameof(TextManagerMessage), nameof(RichTextFormat), nameof(FontStyle), nameof(DecomposeMethod));
        InvalidateOn<UITextBlock>(
            Relayout,
            nameof(SingleLine), nameof(ScaleToFit), nameof(VerticalPack), nameof(VerticalPackSpacing), nameof(FontScale),
            nameof(TextHorizontalAlignment), nameof(TextVerticalAlignment), nameof(TextOrientation), nameof(FontSpacing),
            nameof(HorizontalMapping), nameof(VerticalMapping), nameof(OverrideMaterial));
        Subscribe<UITextBlock>(
            text => text.OnMaterialPropertyChanged(),
            nameof(FontColour), nameof(FontSecondaryColour), nameof(FontTertiaryColour), nameof(MaterialOutline),
            nameof(BatchingGroup));
        Subscribe<UITextBlock>(text => text.ShareVisibility(), nameof(Visibility));
        Subscribe<UITextBlock>(text => text.OnCastShadowsChanged(text.CastShadows), nameof(CastShadows));
        Subscribe<UITextBlock>(text => text.OnReceiveShadowsChanged(text.ReceiveShadows), nameof(ReceiveShadows));
        EventManager.AddListener(UIFontManager.FontChangedEvent, (_, _) => FontChanged());
    }

    private void OnTextChanged()
    {
        DropCodepoints();
        // The old elements hold copies of the former words, and no new ones are built while they
        // exist.
        DestroyDecomposition();
        Invalidate(Relayout);
    }
}
