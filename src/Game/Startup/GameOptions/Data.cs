/*
 * Holds the match options and turns them, with the static profile, into a flat record of texts and
 * back. Both directions use the same list of RecordField entries: ToDic calls their writers, and
 * FromDic their parsers. Loading has two phases: every expected text is parsed into a pending
 * change, and only then are the changes made, followed by the steps that pass them on to players,
 * sound and language. The record's version travels with the list, because some old values are
 * converted on the way in.
 */
using System.Globalization;
using static Fieldora.RecordField;

namespace Fieldora;

public sealed partial class GameOptions
{
    /// <summary>The match options, and the mapping of them and the profile to the stored record.</summary>
    public sealed class Data
    {
        public BallControl ballControl = BallControl.Easy;
        public int camera;
        public Difficulty difficulty = Difficulty.Normal;
        public GameTime gameTime = GameTime.s45;
        public int oppositionIndex;
        public PlayerType player1 = PlayerType.Human;
        public ControllerType player1Controller = ControllerType.FloatingVirtualStick;
        public PlayerType player2 = PlayerType.CPU;
        public ControllerType player2Controller = ControllerType.FloatingVirtualStick;
        public bool soundEffects = true;
        public Speed speed = Speed.Normal;
        public int teamIndex;
        public int version = CurrentVersion;

        /// <summary>
        /// Records below this version are skipped without an error, and the current values stay.
        /// </summary>
        private const int OldestVersion = 10;
        private const int LastDoubledRatingVersion = 11;
        /// <summary>
        /// In a version 10 record a team index of 40 is read as 42. Other indexes, and 40 in later
        /// versions, are kept.
        /// </summary>
        private const int OldestClubIndex = 40;
        private const int ClubIndex = 42;

        public OrderedDictionary<string, string> ToDic()
        {
            // Loading an old record sets this field to that record's number. It must be current
            // again before writing, or the values, which are written in the current form, would be
            // converted a second time on the next load.
            version = CurrentVersion;
            return new(
                Fields(version).Select(entry => KeyValuePair.Create(entry.Key, entry.Write()!)).Where(pair => pair.Value != null));
        }

        /// <summary>Applies a whole record, or raises a format error having applied none of it.</summary>
        public void FromDic(IReadOnlyDictionary<string, string> map)
        {
            // A record without a version raises a format error, unlike one that is too old.
            int recordVersion =
                int.Parse(map.GetValueOrDefault("version") ?? throw Bad("version", null), CultureInfo.InvariantCulture);
            if (recordVersion < OldestVersion)
            {
                return;
            }

            // Building the list runs all the parsers at once. With a lazy sequence, parsing and
            // setting would alternate, and a bad text late in the record would leave the earlier
            // changes made.
            List<Action> changes = [.. Fields(recordVersion).Select(entry => ChangeFor(entry, map)).OfType<Action>()];
            // This waits until parsing has succeeded, so a refused record leaves the club alone.
            if (!map.ContainsKey(CustomClub.CountryKey))
            {
                CustomClub.ResetToDefault();
            }

            changes.ForEach(change => change());
            // The names and the boots colour must already be set, since DressPlayers reads both
            // from the profile.
            if (map.ContainsKey(CustomClub.NamesKey))
            {
                CustomClub.DressPlayers();
            }

            // Volumes are stored as whole numbers with 100 as full, so 50 gives 0.5. Without the
            // casts the integer division would give 0. Keys missing from the record leave the
            // volumes in memory to be used.
            _Global.SetNormVolumes((float)sfxVol / FullVolume, (float)musicVol / FullVolume);

            // Last, because a change of language stores the options.
            if (map.ContainsKey("lang"))
            {
                _Global.ChangeLanguage(lang);
            }
        }

        /// <summary>
        /// Gives null for an optional key that is absent, so its current value stays. A required
        /// key that is absent raises an error, and so does a key that is present with a null value.
        /// </summary>
        private static Action? ChangeFor(RecordField entry, IReadOnlyDictionary<string, string> map)
        {
            // The effects volume is read only together with the music volume, and must then be there.
            bool followsMusic = entry.Key == "sfxVol";
            // An effects volume on its own is ignored, whereas a music volume without an effects
            // volume makes the record fail.
            if (followsMusic && !map.ContainsKey("musicVol"))
            {
                return null;
            }

            bool expected = entry.IsRequired || followsMusic || map.ContainsKey(entry.Key);
            return expected ? entry.Parse(map.GetValueOrDefault(entry.Key) ?? throw Bad(entry.Key, null)) : null;
        }

        /// <summary>
        /// Float parsing accepts texts such as "NaN" and "Infinity", so they are refused here.
        /// </summary>
        private static float ParseRating(string text) =>
            float.Parse(text, CultureInfo.InvariantCulture) is var rating && float.IsFinite(rating)
                ? rating
                : throw Bad("winRating", text);

        /// <summary>
        /// The setters write the backing fields of the totals, not the public properties, because
        /// those would report a score to the leaderboard on every load. Likewise
        /// askFeedbackWinRating is set directly, so a record can lower it. A win rating from
        /// version 11 or older is halved: 6 becomes 3, while version 12 keeps 6.
        /// </summary>
        private static RecordField[] ProfileFields(int recordVersion) =>
        [
            CustomClub.CountryField,
            CustomClub.NamesField,
            Of("tutorialShown", () => tutorialShown, value => tutorialShown = value),
            Of("musicVol", () => musicVol, value => musicVol = value),
            Of("sfxVol", () => sfxVol, value => sfxVol = value),
            Of("stickersTutorialShown", () => stickersTutorialShown, value => stickersTutorialShown = value),
            Of("worldCupTutorialShown", () => worldCupTutorialShown, value => worldCupTutorialShown = value),
            Of("teamSelectTutorialShown", () => teamSelectTutorialShown, value => teamSelectTutorialShown = value),
            Of("customiseTutorialShown", () => customiseTutorialShown, value => customiseTutorialShown = value),
            Of("totalgoalsscored", () => totalGoalsScored, value => totalGoalsScored = value).Required(),
            Of("totalmatcheswon", () => totalMatchesWon, value => totalMatchesWon = value).Required(),
            Of("totalworldtrophieswon", () => totalWorldTrophiesWon, value => totalWorldTrophiesWon = value).Required(),
            Of(
                "winRating",
                () => winRating.ToString("G7", CultureInfo.InvariantCulture),
                ParseRating,
                value => winRating = recordVersion <= LastDoubledRatingVersion ? value / 2f : value),
            Of("askFeedbackWinRating", () => askFeedbackWinRating, value => askFeedbackWinRating = value),
            Of("lang", () => lang, value => lang = value),
            Of("TotalMatchesPlayed", () => TotalMatchesPlayed, value => TotalMatchesPlayed = value),
            Of("FacebookLoggedIn", () => FacebookLoggedIn, value => FacebookLoggedIn = value),
            Of("SkerrowSpeechShownBits", () => SkerrowSpeechShownBits, value => SkerrowSpeechShownBits = value),
            Of("FirstFreePack", () => FirstFreePack, value => FirstFreePack = value),
            CustomClub.BootsField,
            Of("SquadScrollSort", () => (int)SquadScrollSort, value => SquadScrollSort = (GameMenuSquad.ScrollSort)value),
            Of("ShotModeSwipeCurve", () => ShotModeSwipeCurve, value => ShotModeSwipeCurve = value),
        ];

        /// <summary>
        /// All match options are required in a record. Of the profile, just the entries marked so
        /// in their own list are.
        /// </summary>
        private IEnumerable<RecordField> Fields(int recordVersion) =>
            OptionFields(recordVersion).Select(entry => entry.Required()).Concat(ProfileFields(recordVersion));

        /// <summary>
        /// Enum options are stored by member name, and a text that is not exactly such a name is
        /// refused, even a number. The setters do the conversions, so these happen when the changes
        /// are made and not while the texts are checked.
        /// </summary>
        private RecordField[] OptionFields(int recordVersion) =>
        [
            Named("ballControl", () => ballControl, value => ballControl = value),
            Of("camera", () => camera, value => camera = value),
            Named("difficulty", () => difficulty, value => difficulty = value),
            Named("gameTime", () => gameTime, value => gameTime = value == GameTime._Max ? GameTime.s45 : value),
            Of("oppositionIndex", () => oppositionIndex, value => oppositionIndex = value),
            Named("player1", () => player1, value => player1 = value),
            Named("player1Controller", () => player1Controller, value => player1Controller = value),
            Named("player2", () => player2, value => player2 = value),
            Named("player2Controller", () => player2Controller, value => player2Controller = value),
            Of("soundEffects", () => soundEffects, value => soundEffects = value),
            Named("speed", () => speed, value => speed = value),
            Of("teamIndex", () => teamIndex,
                value => teamIndex = (recordVersion, value) is (OldestVersion, OldestClubIndex) ? ClubIndex : value),
            Of("version", () => version, value => version = value),
        ];
    }
}
