/*
 * Finds the tour legs by reflection and plays each in its own Sandbox.Play call. A leg drives the
 * game and calls back with a name at each moment worth a picture. The callback then saves a
 * numbered screenshot, or only steps the game when headless.
 */
using Fieldora.Scenes;

namespace Fieldora.Playtest;

/// <summary>Plays through the real window and saves a named picture of every screen, dialog and key match moment.</summary>
internal sealed class TourVerb : IVerb
{
    /// <summary>
    /// Arguments parses this text: an option absent here is rejected, and one takes a value only if
    /// a space and a word character follow it.
    /// </summary>
    public string Usage => "tour --out DIR | --headless [--lang CODE] [--only LEG] [--scale N]";

    public bool Run(Arguments arguments)
    {
        // With --headless, --out is ignored; with neither, Required throws.
        string? folder = arguments.Flag("headless") ? null : arguments.Required("out");
        string[] areas = [.. Legs().Select(AreaOf)];
        var options = new SessionOptions
        {
            Window = folder is not null,
            Locale = arguments.OneOf("lang", Texts.Languages) ?? "en",
            Scale = arguments.Count("scale", 1),
        };

        // OneOf returns the spelling from areas, so "--only TUTORIAL" still passes the exact
        // comparison in Play.
        foreach (string area in arguments.OneOf("only", areas) is { } only ? [only] : areas)
        {
            Sandbox.Play(game => Play(area, game, folder), options);
            Console.WriteLine($"{area}: done");
        }

        return true;
    }

    /// <summary>
    /// Activator creates the legs, so each needs a public parameterless constructor.
    /// </summary>
    private static IEnumerable<Type> Legs() =>
        typeof(ITourLeg).Assembly.GetTypes().Where(type => type.IsClass && type.IsAssignableTo(typeof(ITourLeg)))
            .OrderBy(type => type.Name);

    /// <summary>
    /// TutorialLeg becomes "tutorial", used for --only and file names.
    /// </summary>
    private static string AreaOf(Type leg) => leg.Name.Replace("Leg", "", StringComparison.Ordinal).ToLowerInvariant();

    /// <summary>Without a folder the same frames are played, but no picture is taken.</summary>
    private static void Play(string area, Driver game, string? folder)
    {
        // Restarts for each leg, so its first picture is 01.
        int count = 0;
        ((ITourLeg)Activator.CreateInstance(Legs().First(leg => AreaOf(leg) == area))!).Play(game, name =>
        {
            if (folder is null)
            {
                game.Step();
                return;
            }

            string path = Path.Combine(folder, $"{area}-{++count:00}-{name}.png");
            game.Screenshot(path);
            Console.WriteLine(path);
        });
    }
}
