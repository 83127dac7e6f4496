using System.Globalization;

namespace Fieldora;

/// <summary>
/// Something a footballer does over one or more frames, handed to him by the AI, the touch input or the tutorial.
/// </summary>
public abstract class PlayerAction
{
    /// <summary>How near an action's runs try to get to their point.</summary>
    protected const float RunThreshold = 0.02f;

    public Player plr = null!;
    public float timer;
    public float stateTimer;
    public float duration;
    public float stateDuration;

    /// <summary>While false the AI keeps this action instead of choosing another.</summary>
    public bool canExit = true;

    /// <summary>The action has finished.</summary>
    public bool exit;

    protected PlayerAction()
    {
    }

    protected PlayerAction(Player p) => plr = p;

    /// <summary>The action's own step number; setting it restarts <see cref="stateTimer"/>.</summary>
    public int state
    {
        get;
        set
        {
            field = value;
            stateTimer = 0;
        }
    }

    protected static GameManager Match => GameManager.Instance;

    protected static Ball Ball => Globals.ball;

    public void Apply()
    {
        OnApply();
        timer += Match.UpdateDeltaTime;
        stateTimer += Match.UpdateDeltaTime;
    }

    public abstract void OnApply();

    /// <summary>Makes the action as good as new, so that it can be used again.</summary>
    public void Restart() => (state, timer, canExit, exit) = (0, 0, true, false);

    public bool HasExpired() => timer >= duration;

    public bool HasStateExpired() => stateTimer >= stateDuration;

    public string GetDebugStr() => string.Create(CultureInfo.InvariantCulture, $"{GetType().Name}: {state}, {stateTimer:0.###}s\n");
}
