/*
 * Runs goal celebrations by copying templates: OnStart collects the paths and celebrations among
 * its children and switches them off, and StartCelebration gives a player his own copies and lists
 * them in ActiveCelebrations. StartCelebrations does this for the scorer, makes him PrimaryPlr and
 * brings in teammates on his path. Updates and animation events reach a player's celebration
 * through that list, until StopCelebration removes it and destroys the copies. The state is static
 * but tied to the one Instance, so OnCreate and OnStart must run before anything is started.
 */
namespace Fieldora;

/// <summary>Chooses the scorer's celebration and path, recruits his followers, and keeps the running celebrations.</summary>
public class CelebrationManager : Behaviour
{
    private const float FullSpeed = 12;

    /// <summary>Places around the scorer: x is an angle added to his facing, y a distance.</summary>
    public Vector2[] followerSlots = [];
    public int minFollowers;

    /// <summary>Exclusive.</summary>
    public int maxFollowers;
    public float maxFollowerDist;
    /// <summary>
    /// Inclusive, unlike maxFollowers: 2 allows 0, 1 or 2 followers with a complexity 1
    /// celebration.
    /// </summary>
    public int maxFollowerComplex1;
    public string defaultConcludeEvent = "";

    private static CelebrationPath[] paths = [];
    private static PlayerCelebration[] playerCelebrations = [];
    private static ILookup<int, PlayerCelebration> celebrComplexities = null!;
    private static PlayerCelebration[] scorerCelebrations = [];
    private static MathMisc.RandIndexes choosePathInds = null!;
    private static MathMisc.RandIndexes chooseCelebrInds = null!;

    public static CelebrationManager Instance { get; set; } = null!;

    public static List<PlayerCelebration> ActiveCelebrations { get; set; } = [];

    /// <summary>The scorer who leads the celebration.</summary>
    public static Player? PrimaryPlr
    {
        get;
        set
        {
            field = value;
            // Clearing the leader keeps the last one on record, so LastPrimaryPlr still names him
            // after StopCelebration.
            LastPrimaryPlr = value ?? LastPrimaryPlr;
        }
    }

    public static Player? LastPrimaryPlr { get; set; }

    public static PlayerCelebration? PrimaryPlrCelebr => GetActiveCelebration(PrimaryPlr);

    public static string DefaultConcludeEvent => Instance.defaultConcludeEvent;

    /// <summary>
    /// Goes by the scorer alone: followers may still be running, and having no scorer counts as
    /// complete.
    /// </summary>
    public static bool IsCelebrationComplete =>
        PrimaryPlr == null || PrimaryPlr.playerSubState >= PlayerCelebration.CompleteSubState;

    public static bool IsCelebrationsActive => ActiveCelebrations.Count > 0 && !IsCelebrationComplete;

    public static void StartCelebrations(Player celebrPlr)
    {
        if (scorerCelebrations.Length > 0 && paths.Length > 0)
        {
            PlayerCelebration template = scorerCelebrations[chooseCelebrInds.Next()];
            PlayerCelebration leader = StartCelebration(celebrPlr, template, paths[choosePathInds.Next()]);
            // Set only after the start, which first stops any celebration the scorer already had
            // and would clear PrimaryPlr with it.
            PrimaryPlr = celebrPlr;
            Instance.RecruitFollowers(leader);
        }

        InputManager.TapBoostsReset();
    }

    public static PlayerCelebration StartCelebration(Player plr, PlayerCelebration celebr, CelebrationPath path)
    {
        StopCelebration(plr);
        CelebrationPath ownPath = CopyFor(plr, path);
        // For a follower this is the leader's copy, not the template.
        ownPath.SrcPath = path;

        // Followers are started on the leader's own path, and must mirror it as he did.
        if (path.CalcedXZMults != Vector2.Zero)
        {
            ownPath.ForceXZMults = path.CalcedXZMults;
        }

        PlayerCelebration celebration = CopyFor(plr, celebr);
        celebration.SrcCelebr = celebr;
        celebration.Init(plr, ownPath);
        // Until this point GetActiveCelebration finds nothing for the player, so GetPlrMaxSpeed
        // called during Init would give the unscaled 12.
        ActiveCelebrations.Add(celebration);
        return celebration;
    }

    /// <summary>Starts by names; an empty name picks at random and an unknown one takes the first.</summary>
    public static PlayerCelebration StartCelebration(Player plr, string name, string pathName) =>
        StartCelebration(plr, Choose(playerCelebrations, "PlayerCelebration:", name), Choose(paths, "Path:", pathName));

    public static void StopCelebration(PlayerCelebration celebr)
    {
        if (celebr.Plr == PrimaryPlr)
        {
            PrimaryPlr = null;
        }

        celebr.Plr.playerSubState = PlayerCelebration.CompleteSubState;
        celebr.Path.SceneObject.Destroy();
        celebr.SceneObject.Destroy();
        ActiveCelebrations.RemoveAll(active => ReferenceEquals(active, celebr));
    }

    public static void StopCelebration(Player plr)
    {
        if (GetActiveCelebration(plr) is { } celebration)
        {
            StopCelebration(celebration);
        }
    }

    public static void StopAllCelebrations()
    {
        // Each stop removes its entry, which ends the loop; a foreach would fail because the list
        // changes under it.
        while (ActiveCelebrations.Count > 0)
        {
            StopCelebration(ActiveCelebrations[^1]);
        }
    }

    public static void Reset() => StopAllCelebrations();

    public static void PlayerUpdate(Player plr) => GetActiveCelebration(plr)?.ManagerUpdate(GameManager.Instance.UpdateDeltaTime);

    public static void OnCelebrationAnimEvent(Player plr, AnimationEvent evt) =>
        GetActiveCelebration(plr)?.OnCelebrationAnimEvent(evt);

    public static PlayerCelebration? GetActiveCelebration(Player? plr)
    {
        foreach (PlayerCelebration celebration in ActiveCelebrations)
        {
            if (celebration.Plr == plr)
            {
                return celebration;
            }
        }

        return null;
    }

    /// <summary>
    /// Wants the template's full name, prefix included, whereas the StartCelebration that takes
    /// names adds the prefix itself. Running copies are not searched.
    /// </summary>
    public static CelebrationPath? GetPath(string name) => Array.Find(paths, path => path.Name == name);

    public static PlayerCelebration? GetCelebration(string name) =>
        Array.Find(playerCelebrations, celebration => celebration.Name == name);

    public static Curve? GetPathCurve(string name, Vector3 from) => GetPath(name)?.CalcCurve(from);

    public static float GetPlrMaxSpeed(Player plr) => FullSpeed * (GetActiveCelebration(plr)?.SpeedScale ?? 1);

    protected override void OnCreate()
    {
        // A second manager removes itself and leaves the running one's state alone; OnDestroy
        // checks its identity for the same reason.
        if (Instance != null)
        {
            Destroy();
            return;
        }

        Instance = this;
        ActiveCelebrations = [];
    }

    protected override void OnStart()
    {
        paths = [.. GetComponentsInChildren<CelebrationPath>(includeInactive: true)];
        playerCelebrations = [.. GetComponentsInChildren<PlayerCelebration>(includeInactive: true)];
        foreach (Component template in paths.Concat<Component>(playerCelebrations))
        {
            template.SceneObject.SetActive(false);
        }

        celebrComplexities = playerCelebrations.ToLookup(celebration => celebration.Complexity);
        // StartCelebrations draws only from these, so complexity 0 goes to followers or to a start
        // by name.
        scorerCelebrations = Array.FindAll(playerCelebrations, celebration => celebration.Complexity > 0);
        choosePathInds = new MathMisc.RandIndexes(paths.Length, refill: true);
        chooseCelebrInds = new MathMisc.RandIndexes(scorerCelebrations.Length, refill: true);
    }

    protected override void OnDestroy()
    {
        if (ReferenceEquals(Instance, this))
        {
            StopAllCelebrations();
            Instance = null!;
        }
    }

    private static T CopyFor<T>(Player player, T template) where T : Component
    {
        T copy = template.Instantiate(Instance.Transform);
        // A follower's path is copied from the leader's copy, so its name ends with the scorer's
        // name and then his own.
        copy.Name = $"{template.Name}:{player.Name}";
        return copy;
    }

    /// <summary>
    /// The templates must not be empty: the random pick and the fallback both index them.
    /// </summary>
    private static T Choose<T>(T[] templates, string prefix, string name) where T : Component => name.Length == 0
        ? templates[Rng.Range(0, templates.Length)]
        : Array.Find(templates, template => template.Name == prefix + name) ?? templates[0];

    private void RecruitFollowers(PlayerCelebration leader)
    {
        Player scorer = leader.Plr;
        // The order decides who joins: the nearest are taken first, and they also get the
        // complexity 1 celebrations.
        Player[] nearestFirst =
        [
            .. from mate in scorer.teamThis.players
               where mate != scorer && mate.formationPlrSubtype != PlayerSetup.PlayerSubtypes.goalkeeper
               let distanceSq = mate.SqDistXZTo(scorer.Position)
               where distanceSq < maxFollowerDist * maxFollowerDist
               orderby distanceSq
               select mate,
        ];
        var slots = new MathMisc.RandIndexes(followerSlots.Length);
        int showOffs = Rng.Range(0, maxFollowerComplex1 + 1);
        // A draw of 4 with 3 teammates in range and 6 slots gives 3 followers; the cap also keeps
        // the loop from drawing more slots than exist.
        int count = Math.Min(Rng.Range(minFollowers, maxFollowers), Math.Min(nearestFirst.Length, followerSlots.Length));
        for (int i = 0; i < count; i++)
        {
            Vector2 slot = followerSlots[slots.Next()];
            // With showOffs at 1 and 3 followers, the nearest gets complexity 1 and the others 0.
            // A complexity without templates yields an empty group, and that teammate is passed
            // over with his slot already drawn.
            PlayerCelebration[] templates = [.. celebrComplexities[i < showOffs ? 1 : 0]];
            if (templates.Length > 0)
            {
                // Passes the leader's path, already through Init, rather than its template, so
                // that its CalcedXZMults reach the follower. His own Init has also run by the time
                // InitAsFollower gives him his place.
                StartCelebration(nearestFirst[i], templates[Rng.Range(0, templates.Length)], leader.Path)
                    .InitAsFollower(scorer, slot.X, slot.Y);
            }
        }
    }
}
