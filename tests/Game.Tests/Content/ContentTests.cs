/*
 * Checks that names written in the game's code exist among what is authored. LoadEverything plays
 * the game into open play, loads the remaining scenes and gathers scene objects and templates
 * through Collect, while LiteralsOf reads the string literals out of the compiled assembly.
 * Regular expressions pick out the literals shaped like object, sound, state, text or sprite
 * names, and Unresolved or HasSprite looks each one up. Components are checked the other way
 * round, for text keys and atlas sprites that lead nowhere.
 */
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Text.RegularExpressions;
using Fieldora.Playtest;
using Fieldora.Scenes;

namespace Fieldora.Tests;

/// <summary>Holds the names that the game's code spells out against everything that is authored.</summary>
public class ContentTests
{
    /// <summary>
    /// Needs a word character after one or two colons, so "Button:Retry" is checked while a bare
    /// "Button:" prefix is not.
    /// </summary>
    private const string ObjectName =
        @"^(UI Button|Button|TextBlock|Grid|Border|Image|Option|Timeline|Timeline Controller|Event|UIRoot|Star|Lock|Pitch)::?\w";
    private const string SoundName = @"^((Ball|Crowd|Whistle|UI|Sim)/|Music($|_)|Jostle_|Load_|_Group_)";
    /// <summary>
    /// Anchored at both ends, so a literal with a format hole such as "Panel_{0}" does not match,
    /// and sprite names are compared whole instead of by their beginning.
    /// </summary>
    private const string SpriteName = @"^(Sticker[A-Z][a-z]+|Panel_\w+|Button_\w+|\w+Dot|(Up|Down|Same)Position)$";
    private const string StateName = @"^(IdleSticker|Select_|Sticker_|UI_Tutorial_)";

    [Fact]
    public void EverySceneAndTemplateLoadsAndHoldsWhatTheCodeAsksFor() => Sandbox.Play(game =>
    {
        HashSet<SceneObject> objects = LoadEverything(game);
        Component[] components = [.. objects.SelectMany(each => each.Components)];
        string[] literals = [.. LiteralsOf(typeof(GameManager).Assembly)];
        IEnumerable<string> states = components.OfType<Animator>().SelectMany(animator => animator.Graph!.States)
            .Select(state => state.Name);

        string[] missing =
        [
            .. Unresolved(literals, ObjectName, objects.Select(each => each.Name)),
            .. Unresolved(literals, SoundName, AudioEvents.Defined.SelectMany(sound => sound.Groups.Append(sound.Name))),
            .. Unresolved(literals, StateName, states),
            .. Unresolved(literals, "^TXT_", TextManager.LocalisedMessages!.Keys),
            .. literals.Where(name => Regex.IsMatch(name, SpriteName) && !objects.Any(each => each.Name == name)
                && !HasSprite(BakedArt.UIAtlas, name)),
            .. components.Where(component => !IsResolved(component)).Select(component => component.SceneObject.Path),
        ];
        // Failures of each kind are gathered before the one assertion, so a single run lists them
        // together.
        Assert.True(missing.Length == 0, string.Join('\n', missing));
    });

    private static HashSet<SceneObject> LoadEverything(Driver game)
    {
        HashSet<SceneObject> objects = [];
        HashSet<string> loaded = [];
        // Subscribed before the game starts, so the scenes that startup itself loads are gathered
        // too, along with those loaded by the loop below.
        SceneLoader.SceneLoaded += scene =>
        {
            loaded.Add(scene.Name);
            Collect(scene.Roots, objects);
        };

        game.StartQuietly();
        game.ReachOpenPlay();
        foreach (string scene in SceneLoader.Names.Except(loaded).ToArray())
        {
            Assert.NotNull(SceneLoader.LoadNow(scene, additive: true));
        }

        // Adds what no scene event brings: templates, and objects made after their scene had
        // loaded.
        Collect([.. SceneObject.All(includeInactive: true),
            .. Resources.TemplateNames.Select(name => Resources.Load<SceneObject>(name)!)], objects);
        return objects;
    }

    /// <summary>Follows the fields of components too, to reach the templates that they hold.</summary>
    private static void Collect(IEnumerable<SceneObject> roots, HashSet<SceneObject> objects)
    {
        // Adding to the set is also the filter, so an object is visited once and circular
        // references end. ToArray records the whole trees before any field is followed.
        foreach (Component component in roots.SelectMany(root => root.Tree()).Where(objects.Add)
            .ToArray().SelectMany(each => each.Components))
        {
            // GetFields returns public fields only, and a list or array of objects is dropped by
            // the casts below, so references held in those ways are not followed.
            IEnumerable<object?> values = component.GetType().GetFields().Where(field => !field.IsStatic)
                .Select(field => field.GetValue(component));
            Collect(values.Select(value => value as SceneObject ?? (value as Component)?.SceneObject)
                .OfType<SceneObject>().Where(held => !objects.Contains(held)), objects);
        }
    }

    /// <summary>A name that code completes, with a number or a format, needs one authored name that begins so.</summary>
    private static IEnumerable<string> Unresolved(string[] literals, string pattern, IEnumerable<string> authored)
    {
        string[] names = [.. authored.Distinct()];
        string[] asked = [.. literals.Where(literal => Regex.IsMatch(literal, pattern))];
        // A pattern that matches no literal would let the check pass without testing anything.
        Assert.NotEmpty(asked);
        // "Button:Slot{0}" is cut to "Button:Slot", which an authored "Button:Slot3" satisfies.
        return asked.Where(literal => literal.Split('{')[0] is var stem
            && !names.Any(name => name.StartsWith(stem, StringComparison.Ordinal)));
    }

    /// <summary>
    /// A text block without a key, or an image that is not drawn from an atlas, falls to the last
    /// arm and passes.
    /// </summary>
    private static bool IsResolved(Component component) => component switch
    {
        UITextBlock { TextManagerMessage: { Length: > 0 } key } => TextManager.GetHasMessage(key),
        UIImage { Type: UIImage.ImageType.Atlas } image => HasSprite(image.Atlas, image.AtlasSprite),
        UIBorder { Type: UIBorder.BorderType.NineSlice } frame => HasSprite(frame.Atlas, frame.AtlasSprite),
        _ => true,
    };

    /// <summary>
    /// A missing atlas gives null and so counts as a missing sprite.
    /// </summary>
    private static bool HasSprite(UIAtlas? atlas, string name) => atlas?.GetNamedSpriteInfo(name) is not null;

    private static IEnumerable<string> LiteralsOf(Assembly assembly)
    {
        using var file = new PEReader(File.OpenRead(assembly.Location));
        MetadataReader metadata = file.GetMetadataReader();
        // Offset 0 of the heap holds its empty entry, so the walk starts at 1 and ends at the nil
        // handle.
        for (UserStringHandle text = MetadataTokens.UserStringHandle(1); !text.IsNil; text = metadata.GetNextHandle(text))
        {
            yield return metadata.GetUserString(text);
        }
    }
}
