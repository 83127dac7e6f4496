/*
 * Reads and edits single kit or body colours of a side, and paints them onto a footballer's model.
 * ColourPlayer picks the body colours, the strip and the pattern texture once, then walks the
 * renderers of the model and its attached parts, and ColourMaterial maps the colours to numbered
 * shader properties. The editing methods find the set of colours through ColoursHolding and work
 * on the side's live record, so a change shows the next time a model is dressed.
 */
namespace Fieldora;

public static partial class Countries
{
    /// <summary>The object of a footballer's model that draws his blob shadow and is never coloured.</summary>
    public const string ShadowPlaneName = "ShadowPlane";

    private static readonly Colour GloveColour = Colour.Hex(0xF0EAD6);
    /// <summary>
    /// The position in this array is the position of a colour in a SetColours call.
    /// </summary>
    private static readonly string[] ColourProperties = ["_Color1", "_Color2", "_Color3", "_Color4", "_Color5", "_Color6"];

    public static Colour GetPlayerColour(int countryIndex, bool useHomeStrip, bool isGoalie, TeamStripItem item)
    {
        CountryData.ColourSet? colours = ColoursHolding(item, GetData(countryIndex), useHomeStrip, isGoalie);
        // The remainder by 4 is used as the slot, which relies on each group of four items
        // starting at a multiple of four and following the slot order of its colour set. An item
        // in neither group gives black.
        return colours?[(int)item % CountryData.ColourSet.Count] ?? Colour.Black;
    }

    public static void SetPlayerColour(int countryIndex, bool useHomeStrip, bool isGoalie, TeamStripItem item, Colour colour)
    {
        if (ColoursHolding(item, GetData(countryIndex), useHomeStrip, isGoalie) is { } colours)
        {
            // The indexer returns a reference, so this writes into the side's own record, and into
            // any other side that shares it after Copy. Items in neither group are ignored.
            colours[(int)item % CountryData.ColourSet.Count] = colour;
        }
    }

    /// <summary>Dresses a footballer's model and its attached parts, choosing each material's colours by its shader.</summary>
    public static void ColourPlayer(
        SceneObject goPlayer,
        int countryIndex,
        bool useHomeStrip,
        bool isGoalie,
        CountryData.PlayerColours? playerColoursOverr,
        TeamSetup.StripPattern stripPatternOverr)
    {
        CountryData country = GetData(countryIndex);
        CountryData.PlayerColours body = playerColoursOverr ?? country.coloursPlayer;
        CountryData.StripColours strip = StripOf(country, useHomeStrip, isGoalie);
        Texture? pattern = AppendageManager.StripPatternTexture(stripPatternOverr);

        foreach ((SceneObject part, Renderer renderer) in RenderersOf(goPlayer))
        {
            if (renderer.SceneObject.Name == ShadowPlaneName)
            {
                continue;
            }

            // Gloves use the same kind of shader as the strip, so only the name of the attached
            // part tells them apart.
            bool isGlove = part.Name.Contains("Glove", StringComparison.Ordinal);
            foreach (Material material in renderer.Materials)
            {
                ColourMaterial(material, isGlove, body, strip, pattern);
            }
        }
    }

    public static void ColourPlayerSilhouette(SceneObject goPlayer, Colour colr)
    {
        foreach (Material material in RenderersOf(goPlayer).SelectMany(entry => entry.Renderer.Materials))
        {
            // The new shader's name ends with none of the kinds that ColourMaterial knows, so a
            // later ColourPlayer call leaves these materials alone.
            material.Shader = Shader.Find("Unlit/Color")!;
            material.SetColour("_Color", colr);
        }
    }

    /// <summary>
    /// A goalkeeper wears the keeper's strip both home and away, so useHomeStrip matters only for
    /// the others.
    /// </summary>
    private static CountryData.StripColours StripOf(CountryData country, bool useHomeStrip, bool isGoalie) =>
        isGoalie ? country.coloursGoal : useHomeStrip ? country.coloursHome : country.coloursAway;

    private static CountryData.ColourSet? ColoursHolding(TeamStripItem item, CountryData country, bool useHomeStrip, bool isGoalie) =>
        item switch
        {
            >= TeamStripItem.Eyes and <= TeamStripItem.Boots => country.coloursPlayer,
            >= TeamStripItem.Shorts and <= TeamStripItem.Socks => StripOf(country, useHomeStrip, isGoalie),
            _ => null,
        };

    /// <summary>
    /// Starts with the model itself, then its appendages. Inactive children and other kinds of
    /// renderer are left out.
    /// </summary>
    private static IEnumerable<(SceneObject Part, Renderer Renderer)> RenderersOf(SceneObject model) =>
        from part in AppendageManager.GetAppendages(model).Prepend(model)
        from renderer in part.GetComponentsInChildren<Renderer>(false)
        where renderer is MeshRenderer or SkinnedRenderer
        select (part, renderer);

    private static void ColourMaterial(
        Material material, bool isGlove, CountryData.PlayerColours body, CountryData.StripColours strip, Texture? pattern)
    {
        bool ShaderIs(string kind) => material.Shader.Name.EndsWith(kind, StringComparison.Ordinal);

        // Must come before the plain Cloth test, which would otherwise paint the gloves in the
        // strip's colours.
        if (ShaderIs("Cloth") && isGlove)
        {
            SetColours(material, GloveColour, GloveColour, GloveColour, GloveColour);
        }
        else if (ShaderIs("Cloth"))
        {
            // This is the shader's order, not the slot order of StripColours: the second stripe
            // colour goes last, into _Color4.
            SetColours(material, strip.stripA, strip.shorts, strip.socks, strip.stripB);
            material.SetTexture("_MainTex", pattern);
        }
        else if (ShaderIs("Shoes"))
        {
            SetColours(material, body.boots);
        }
        else if (ShaderIs("Skin"))
        {
            SetColours(material, body.hair, body.skin, body.eyes);
        }
        else if (ShaderIs("Hair"))
        {
            // Limited to the six properties there are; a seventh shade would run past the end of
            // ColourProperties.
            SetColours(material, [.. body.newHair.Take(ColourProperties.Length).Select(shade => (Colour)shade)]);
        }
        else if (ShaderIs("Eyes"))
        {
            SetColours(material, body.eyes);
        }
    }

    /// <summary>
    /// Two colours would set _Color1 and _Color2 and leave the remaining properties as they were.
    /// </summary>
    private static void SetColours(Material material, params ReadOnlySpan<Colour> colours)
    {
        for (int i = 0; i < colours.Length; i++)
        {
            material.SetColour(ColourProperties[i], colours[i]);
        }
    }
}
