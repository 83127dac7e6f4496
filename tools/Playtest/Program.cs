/*
 * Finds the verb that the first argument names, runs it with the rest, and exits with 0 for
 * success, 1 for a failed run and 2 for wrong usage.
 */
using Fieldora.Desktop;
using Fieldora.Playtest;

// Verbs are found by reflection, so a new one needs no entry here, but must have a constructor
// without parameters.
IVerb[] verbs =
[
    .. typeof(IVerb).Assembly.GetTypes()
        .Where(type => type.IsClass && type.IsAssignableTo(typeof(IVerb)))
        .Select(type => (IVerb)Activator.CreateInstance(type)!),
];

if (Array.Find(verbs, each => each.Usage.Split(' ')[0] == args.FirstOrDefault()) is not { } verb)
{
    Console.Error.WriteLine(string.Join('\n', verbs.Select(each => $"usage: Playtest {each.Usage}").Order()));
    return 2;
}

try
{
    return verb.Run(new Arguments(verb.Usage, args[1..])) ? 0 : 1;
}
catch (FormatException error)
{
    Console.Error.WriteLine($"{error.Message}\nusage: Playtest {verb.Usage}");
    return 2;
}
catch (Exception error) when (error.GetType().Name is nameof(PlaytestFailure) or nameof(StartException))
{
    // Matched by name, because a sandbox raises its own copies of the types.
    Console.Error.WriteLine(error.Message);
    return 1;
}
