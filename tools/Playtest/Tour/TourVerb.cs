namespace Fieldora.Playtest;

/// <summary>Plays through the real window and saves a named picture of every screen, dialog and key match moment.</summary>
internal sealed class TourVerb : IVerb
{
    public string Usage => "tour --out DIR [--lang CODE] [--only LEG] [--scale N] [--headless]";

    public bool Run(Arguments arguments)
    {
        string folder = arguments.Required("out");
        string only = arguments.Text("only") ?? "";
        var options = new SessionOptions
        {
            Window = !arguments.Flag("headless"),
            Locale = arguments.Text("lang") ?? "en",
            Scale = arguments.Number("scale", 1),
        };

        foreach (string leg in Legs().Select(type => type.Name)
            .Where(name => name.StartsWith(only, StringComparison.OrdinalIgnoreCase)))
        {
            Sandbox.Play(game => Play(leg, game, folder), options);
        }

        return true;
    }

    private static IEnumerable<Type> Legs() =>
        typeof(ITourLeg).Assembly.GetTypes().Where(type => type.IsClass && type.IsAssignableTo(typeof(ITourLeg)))
            .OrderBy(type => type.Name);

    private static void Play(string leg, Driver game, string folder)
    {
        string area = leg.Replace("Leg", "", StringComparison.Ordinal).ToLowerInvariant();
        int count = 0;
        ((ITourLeg)Activator.CreateInstance(Legs().First(type => type.Name == leg))!).Play(game, name =>
        {
            string path = Path.Combine(folder, $"{area}-{++count:00}-{name}.png");
            game.Screenshot(path);
            Console.WriteLine(path);
        });
    }
}
