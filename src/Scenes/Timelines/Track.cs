/*
 * Describes a member of a component as a Track: an AnimatedMember that says which channels to
 * drive, and the value that member held when the track was made. Of takes the member's name from
 * the caller's own source text, while Material builds a path to a shader property. Both end in
 * Make, which claims the whole value, and Channel or Alpha then narrows that claim.
 * TimelineBuilder looks up its keys by the AnimatedMember, and TrackKeys turns its channel range
 * into curves.
 */
using System.Runtime.CompilerServices;
using static Kivo.TimelineAnimationProperty;

namespace Fieldora.Scenes;

/// <summary>Something that a timeline can animate, and the value it was authored with.</summary>
public sealed record Track<T>(AnimatedMember Member, T Rest)
    where T : struct;

/// <summary>Names the members that timelines animate.</summary>
public static class Track
{
    /// <summary>
    /// Default property of Colour, and the one that ColoursOf tests for before it reads a
    /// renderer's tint.
    /// </summary>
    public const string Tint = "_TintColor";

    /// <summary>Any settable number, flag, vector, colour or rectangle: <c>Track.Of(image, image.FillAmount)</c>.</summary>
    public static Track<T> Of<T>(Component target, T member, [CallerArgumentExpression(nameof(member))] string expression = "")
        where T : struct
    {
        // Keeps what follows the last dot, so "image.FillAmount" gives "FillAmount"; without a
        // dot, LastIndexOf gives -1 and the whole text stays. The argument must therefore be a
        // plain member access: "image.Angle * 2" would give "Angle * 2", which the lookup below
        // rejects.
        string name = expression[(expression.LastIndexOf('.') + 1)..];
        return target.GetType().GetMember(name).Length > 0
            ? Make(target, name, PropertyReflectedTypes.NonDefined, member)
            : throw new ArgumentException($"{target} has no member '{name}'.", nameof(member));
    }

    public static Track<Vector3> Position(Transform transform) => Of(transform, transform.LocalPosition);

    public static Track<Vector3> Scale(Transform transform) => Of(transform, transform.LocalScale);

    public static Track<Vector3> Angles(Transform transform) => Of(transform, transform.LocalEulerAngles);

    /// <summary>Layout units, y down.</summary>
    public static Track<Vector2> Offset(UIElement element) => Of(element, element.Offset);

    public static Track<Vector2> Scale(UIElement element) => Of(element, element.Scale);

    public static Track<float> Angle(UIElement element) => Of(element, element.Angle);

    /// <summary>
    /// The renderer needs a shared material that has this property, as the resting colour is read
    /// from it at once.
    /// </summary>
    public static Track<Colour> Colour(Renderer renderer, string property = Tint) =>
        Material(renderer, property, PropertyReflectedTypes.MaterialColor, renderer.SharedMaterial!.GetColour(property));

    /// <summary>One channel of a value, leaving the others to game code.</summary>
    public static Track<float> Channel<T>(this Track<T> track, int channel)
        where T : struct =>
            new(track.Member with { Animated = channel..(channel + 1) }, TimelineChannels<T>.Split(track.Rest)[channel]);

    /// <summary>
    /// Channel 3 is the range 3..4, so TrackKeys fills only the fourth curve, from component 0 of
    /// each keyed value (3 - 3), and leaves the colour curves empty.
    /// </summary>
    public static Track<float> Alpha(this Track<Colour> track) => track.Channel(3);

    /// <summary>The alpha of every picture, frame, text and tinted model on or below an object.</summary>
    public static IEnumerable<Track<float>> Alphas(SceneObject root) =>
        root.Tree().SelectMany(each => each.Components).SelectMany(ColoursOf).Select(Alpha).Where(alpha => alpha.Rest > 0f);

    /// <summary>
    /// A text block yields three tracks because its three colours each carry an alpha. Comparing
    /// with true also turns away a renderer without a shared material.
    /// </summary>
    private static Track<Colour>[] ColoursOf(Component component) => component switch
    {
        UIImage image => [Of(image, image.TintColour)],
        UIBorder border => [Of(border, border.Colour)],
        UITextBlock text => [Of(text, text.FontColour), Of(text, text.FontSecondaryColour), Of(text, text.FontTertiaryColour)],
        Renderer renderer when renderer.SharedMaterial?.HasProperty(Tint) == true => [Colour(renderer)],
        _ => [],
    };

    /// <summary>
    /// Skips the name check in Of, since a shader property is no member of the renderer's type.
    /// </summary>
    private static Track<T> Material<T>(Renderer renderer, string property, PropertyReflectedTypes kind, T rest)
        where T : struct => Make(renderer, $"material.{property}", kind, rest);

    private static Track<T> Make<T>(Component target, string path, PropertyReflectedTypes kind, T rest)
        where T : struct =>
            new(new AnimatedMember(target, path, kind, TimelineChannels<T>.Count, 0..TimelineChannels<T>.Count), rest);
}
