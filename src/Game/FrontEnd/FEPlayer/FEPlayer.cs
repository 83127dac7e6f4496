using System.Collections;

namespace Fieldora;

/// <summary>A footballer shown in a menu: dresses the model as a given player and keeps him moving.</summary>
public sealed partial class FEPlayer : Behaviour
{
    /// <summary>How the model animates when left alone.</summary>
    public enum Usage
    {
        None,
        StickerScreen,
        UIRewardCard,
        Modal,
        Warmup,
        WarmupAndIdle,
    }

    private const float LatestIdleStart = 0.99f;

    public Usage usage;

    /// <summary>The team whose kit he wears and for which his card's rank is judged.</summary>
    public Team? team;

    /// <summary>Gives him hair and a face even when his card has no rank.</summary>
    public bool ignoreRank;

    private Animator? animator;

    public bool started { get; private set; }

    public bool HasAnimator => animator != null;

    public Animator? GetAnimator => animator;

    private UIViewport3D? Viewport => Transform.Parent?.Parent?.GetComponent<UIViewport3D>();

    /// <summary>Shows a player in the home kit of his own team, or of the country <paramref name="overrideTeamInd"/>.</summary>
    public void InitFromPlrSetup(PlayerSetup plrSetup, Usage usage, int overrideTeamInd = -1, bool playIdle = true)
    {
        if (animator == null)
        {
            FindAnimator();
        }

        ignoreRank = true;
        PlrSetup = plrSetup;
        this.usage = usage;
        team = overrideTeamInd < 0 ? plrSetup.plr.teamThis : TeamsStore.GetTeam(overrideTeamInd)!;
        loopCounter = loopsToPlay = 0;
        if (playIdle)
        {
            PlayRandomIdle(Rng.Range(0f, LatestIdleStart), false, !IsWarmingUp);
        }

        WearHomeKit(plrSetup, team, overrideTeamInd == Countries.customTeamIndex);
    }

    public void StartLerpParentZ(float destZ, float duration, EasingFunctions.EaseType easeType) =>
        StartRoutine(LerpParentZ(destZ, duration, easeType));

    public void ToggleViewport_FalseTrue() => Viewport?.SceneObject.ToggleActive_FalseTrue();

    protected override void OnEnable() => StartRoutine(ReissueLastAnim());

    protected override void OnStart()
    {
        FindAnimator();
        animSyncSrcPlr = animSyncDestPlr = null;
        if (!isUnactivatedAnimPending && usage != Usage.None)
        {
            Breathe();
        }

        started = true;
    }

    protected override void OnFrame()
    {
        CountDownToIdle();
        if (FEManager.CurrentSceneName is "Menus_Stickers" or GameMenuGacha.SceneName)
        {
            Transform.LocalPosition = Vector3.Zero;
        }
    }

    protected override void OnDestroy() => UnsyncAnim();

    private void FindAnimator()
    {
        animator = GetComponentInChildren<Animator>(true);
        animator?.Speed = 1f;
    }

    private IEnumerator LerpParentZ(float destZ, float duration, EasingFunctions.EaseType easeType)
    {
        Transform parent = Transform.Parent!;
        Vector3 start = parent.LocalPosition;
        var ease = new EaseValue(easeType);
        for (float timer = Clock.DeltaTime; timer < duration; timer += Clock.DeltaTime)
        {
            parent.LocalPosition = Maths.Lerp(start, start.WithZ(destZ), ease.Calculate(timer, duration));
            yield return null;
        }

        parent.LocalPosition = start.WithZ(destZ);
    }
}
