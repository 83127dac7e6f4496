/*
 * Builds the team rating panel: a caption, a track of coloured segments for the position groups,
 * and the total. Build attaches the TeamRatingBar to the panel and fills its fields with the
 * segments and labels it has just made. The groups table is indexed by the numeric value of
 * PlayerTypes, so its order must match that enum.
 */
using static Fieldora.Scenes.Kit;

namespace Fieldora.Scenes;

/// <summary>The look of a <see cref="TeamRatingBar"/>.</summary>
internal static class RatingBar
{
    public const int Height = 56;

    private const float NarrowestLabelledSegment = 300;

    private static readonly (string Name, Colour Colour)[] groups =
        [("GK", Colour.Hex(0xF5A623)), ("DF", Palette.Blue), ("MD", Colour.Hex(0x2FBF4B)), ("ST", Palette.Red)];

    public static string KeyOf(PlayerSetup.PlayerTypes position) => $"TXT_PlayerType_[{groups[(int)position].Name}]";

    public static UIBorder Build(out TeamRatingBar bar)
    {
        // The distinct types must come out in enum order, four of them. Labels are stored by place
        // in this list but fetched by enum value, and the fields below take them by fixed index.
        PlayerSetup.PlayerTypes[] positions = [.. PlayerSetup.typesPerPos.Distinct()];
        UITextBlock[] labels = Array.ConvertAll(positions, position => Title("TextBlock:Group", KeyOf(position), 0.62f));
        UIBorder[] segments = Array.ConvertAll(positions, position => Segment(groups[(int)position].Colour, labels[(int)position]));
        // Four groups, each followed by a white divider, fill columns 0 to 7; the ninth column
        // stays empty as the unfilled end of the track.
        UIGrid track = Columns("Grid:Segments", "* * * * * * * * *",
            segments.SelectMany(segment => new[] { segment, Segment(Colour.White, null) }));
        UITextBlock total = Title("TextBlock:Total", scale: 1f).Toned(UIHelp.TextColour.Gold).Raised(4);

        UIBorder panel = Panel("Border:TeamRating", Columns("Grid:TeamRating", "104 * 104",
            Text("TextBlock:Caption", "TXT_Sticker_[RATING]", 0.7f).Coloured(Palette.Mist).Spaced(4, 0, SmallGap, 0),
            Frame("Border:Track", "Meter_Track", track, padding: 4, edge: SmallGap),
            total), padding: 10).High(Height).With(out bar);
        (bar.borderGK, bar.borderDF, bar.borderMD, bar.borderST) = (segments[0], segments[1], segments[2], segments[3]);
        (bar.textBlGK, bar.textBlDF, bar.textBlMD, bar.textBlST) = (labels[0], labels[1], labels[2], labels[3]);
        (bar.textBlTotal, bar.hideTextColumnWidth) = (total, NarrowestLabelledSegment);
        return panel;
    }

    private static UIBorder Segment(Colour colour, UITextBlock? label) => Solid("Border:Segment", colour, label);
}
