/*
 * Gives access to the match options and controls when the options record is loaded and stored.
 * Each option property except teamIndex goes through Loaded, which calls Init, so the first use
 * reads the text from CloudPrefs, has OptionsText parse it and lets Data apply it. Store takes the
 * reverse path. The static profile members start no load of their own, so they hold defaults until
 * Init has run. The two state flags are static, while the data belongs to the instance.
 */
using System.Globalization;
using System.Text.Json;

namespace Fieldora;

/// <summary>
/// The match options and, in its static members, the player's profile. Both are read on first use and stored on request.
/// </summary>
[Shared]
public sealed partial class GameOptions
{
    public const int CurrentVersion = 12;

    /// <summary>
    /// Used when the name of gameTime holds no number, as with _Max, where "Max" is left to parse.
    /// </summary>
    private const float FallbackMatchLength = 6f;

    private readonly Data data = new();

    /// <summary>The record has been read; until then a store would write defaults over it.</summary>
    public static bool DataRestored { get; private set; }

    public static bool Initialised { get; private set; }

    public BallControl ballControl { get => Loaded.ballControl; set => Loaded.ballControl = value; }
    public int camera { get => Loaded.camera; set => Loaded.camera = value; }
    public Difficulty difficulty { get => Loaded.difficulty; set => Loaded.difficulty = value; }
    public GameTime gameTime { get => Loaded.gameTime; set => Loaded.gameTime = value; }
    public int oppositionIndex { get => Loaded.oppositionIndex; set => Loaded.oppositionIndex = value; }
    public PlayerType player1 { get => Loaded.player1; set => Loaded.player1 = value; }
    public ControllerType player1Controller { get => Loaded.player1Controller; set => Loaded.player1Controller = value; }
    public PlayerType player2 { get => Loaded.player2; set => Loaded.player2 = value; }
    public ControllerType player2Controller { get => Loaded.player2Controller; set => Loaded.player2Controller = value; }
    public bool soundEffects { get => Loaded.soundEffects; set => Loaded.soundEffects = value; }
    public Speed speed { get => Loaded.speed; set => Loaded.speed = value; }

    /// <summary>The user always plays the custom club, so setting this does nothing.</summary>
    public int teamIndex
    {
        get => Countries.customTeamIndex;
        set { }
    }

    /// <summary>The number in the name of <see cref="gameTime"/>.</summary>
    public float MatchLength =>
        float.TryParse(gameTime.ToString()[1..], CultureInfo.InvariantCulture, out float length) ? length : FallbackMatchLength;

    private Data Loaded
    {
        get
        {
            Init(forceReload: false);
            return data;
        }
    }

    public static void OnNewCloudValues()
    {
        // Before the global object exists there is nothing to reload, and the first use will read
        // the record anyway. The reload is forced because Init otherwise does nothing once
        // DataRestored is set.
        if (_Global.Instance != null)
        {
            _Global.Instance.gameOptions.Init(forceReload: true);
        }
    }

    public void Init(bool forceReload)
    {
        if (forceReload || !DataRestored)
        {
            // Set before loading, because applying a record can change the language, which stores
            // the options, and Store does nothing while this is false. An option read during the
            // load would also start it again through Loaded.
            DataRestored = true;
            // An empty text comes this way too, so a start without a record turns the swipe curve
            // on. A readable record that lacks that key leaves it as it is.
            if (!TryLoad(CloudPrefs.OptionsData))
            {
                CloudPrefs.KeepDamaged(CloudPrefs.OptionsSlot);
                ShotModeSwipeCurve = true;
            }
        }

        // Set even when the load failed, since the intro waits for it and the game then goes on
        // with the values in memory.
        Initialised = true;
    }

    /// <summary>
    /// Works on the data directly, so storing never starts a load. A call before the load, or while
    /// restored cloud data is pending, is dropped and not repeated later.
    /// </summary>
    public void Store()
    {
        if (DataRestored && !CloudPrefs.PendingRestoredFromCloud)
        {
            CloudPrefs.OptionsData = OptionsText.Write(data.ToDic());
        }
    }

    /// <summary>
    /// False means that there was no usable record. A record that is too old still counts as
    /// loaded, as FromDic returns without an error.
    /// </summary>
    private bool TryLoad(string text)
    {
        try
        {
            if (OptionsText.Read(text) is not { } record)
            {
                return false;
            }

            data.FromDic(record);
            return true;
        }
        catch (Exception error) when (error is JsonException or FormatException or OverflowException)
        {
            Log.Error("GameOptions.Init: The options record cannot be read and is ignored. " + error.Message);
            return false;
        }
    }
}
