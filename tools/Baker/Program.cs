/*
 * Runs the bake steps in turn over an asset folder, stopping at the first invalid source. Exits
 * with 0 on success, 1 for bad data and 2 for wrong arguments.
 */
using System.Globalization;
using Fieldora.Baker;

if (args is not [var sources, var output])
{
    Console.Error.WriteLine("usage: Baker <assets folder> <output folder>");
    return 2;
}

// Numbers such as 0.5 in the sources must parse alike under any system locale.
CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
BakeStep[] steps = [new AtlasBaker(), new PictureBaker(), new IconBaker(), new FontBaker(), new SoundBaker()];
try
{
    foreach (BakeStep step in steps)
    {
        step.RunIfStale(sources, output);
    }

    return 0;
}
catch (InvalidDataException error)
{
    Console.Error.WriteLine($"Baker: error: {error.Message}");
    return 1;
}
