using System.Security.Cryptography;
using System.Text;

namespace Fieldora.Playtest;

/// <summary>
/// The victim of <see cref="KillTrial"/>. It starts the game and prints a line of fingerprints, one for each record as loaded.
/// Then it changes every record, prints the new line and saves, over and over, until it is killed or dies in the
/// middle of writing the file that it was told.
/// </summary>
internal sealed class KeepSavingVerb : IVerb
{
    public const string Name = "keep-saving";

    /// <summary>By then the first save is done, and the code runs at its usual pace.</summary>
    public const int SettlingRounds = 3;

    public static readonly string[] Files = [LocalCloudSave.SaveFile, Prefs.FileName];

    private const string RoundKey = "saveRound";
    private const int FingerprintBytes = 6;
    private const int TournamentMatches = 5;

    /// <summary>Ends a process that nobody has killed.</summary>
    private const int MostRounds = 5000;

    public string Usage => $"{Name} --folder PATH [--seed S] [--die-in FILE]";

    public bool Run(Arguments arguments)
    {
        string folder = arguments.Required("folder");
        string? fatalFile = arguments.OneOf("die-in", Files);
        using var game = new Driver(new SessionOptions { DataFolder = folder, Seed = arguments.Number("seed", 1) });
        game.AwaitMainMenu();
        var service = (LocalCloudSave)PlatformServices.Cloud;

        // A busy service puts saving off, so nothing is written before it has been announced.
        service.IsSaving = true;
        Announce();
        for (int round = 0; round < MostRounds; round++)
        {
            ChangeEveryRecord();
            Announce();
            Write(LocalCloudSave.SaveFile, service.Save, round);
            Write(Prefs.FileName, Prefs.Flush, round);
        }

        return true;

        void Write(string file, Action write, int round)
        {
            if (file == fatalFile && round == SettlingRounds)
            {
                WriteTrap.Set(new FileInfo(Path.Combine(folder, file)).Length / 2);
            }

            write();
        }
    }

    private static void ChangeEveryRecord()
    {
        int round = Prefs.GetInt(RoundKey) + 1;
        Prefs.SetInt(RoundKey, round);
        SquadJourneys.GiveCard(round % ShopManager.Store!.NumCollectablePlayers);
        Bestow.Rand64();
        Currency.Credit(Currency.Denom.Coin, 1, "Playtest", save: false);
        int challenge = round % ChallengeManager.NumChallenges + 1;
        ChallengeManager.SetSavedObjectiveCompleted(challenge, 0, round / ChallengeManager.NumChallenges % 2 == 0);
        GameOptions.TotalMatchesPlayed++;

        // The intro raises these by itself, which would look like a changed record.
        GameOptions.tutorialShown = GameOptions.stickersTutorialShown = true;
        WorldCup.Restart(save: false).PlayUpTo(TournamentMatches);
        WorldLeague.Restart(save: false).PlayUpTo(TournamentMatches);
    }

    private static void Announce() => Console.WriteLine(string.Join(' ', SavedRecords.Held()
        .Append(new(RoundKey, Prefs.GetString(RoundKey)))
        .Select(record => $"{record.Key}={Fingerprint(record.Value)}")));

    private static string Fingerprint(string text) =>
        Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text)), 0, FingerprintBytes);
}
