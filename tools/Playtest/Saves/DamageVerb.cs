/*
 * Pairs each target that DamageTrial names with each kind of harm and runs one trial per pair
 * through SideBySide. A trial gives null or a failure message, and the run passes only if there
 * are no messages.
 */
namespace Fieldora.Playtest;

/// <summary>Cuts short and garbles each record and each file in turn.</summary>
internal sealed class DamageVerb : IVerb
{
    private const int DefaultPlaySeconds = 60;

    public string Usage => "damage [--seed S] [--seconds PLAY] [--only NAME] [--jobs J]";

    public bool Run(Arguments arguments)
    {
        int playSeconds = arguments.Count("seconds", DefaultPlaySeconds, least: 0);
        var trial = new DamageTrial(arguments.Number("seed", 1)) { PlaySeconds = playSeconds };
        string[] targets = arguments.OneOf("only", trial.Targets) is { } only ? [only] : [.. trial.Targets];
        // The two harms double the targets: three targets make six cases.
        string?[] outcomes =
        [
            .. targets.SelectMany(_ => Enum.GetValues<Harm>(), (target, harm) => (target, harm))
                .SideBySide(arguments, each => trial.Run(each.target, each.harm)),
        ];

        // OfType drops the nulls of the trials that passed.
        List<string> failures = [.. outcomes.OfType<string>()];
        failures.ForEach(Console.Error.WriteLine);
        Console.WriteLine($"damaged: {string.Join(' ', targets)}");
        Figures.Print("cases", outcomes.Length);
        Figures.Print("failures", failures.Count);
        return failures is [];
    }
}
