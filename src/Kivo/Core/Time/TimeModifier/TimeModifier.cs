namespace Kivo;

/// <summary>
/// A clock for an object and all below it, with its own scale, delay and range. It computes once a frame, on demand.
/// </summary>
public partial class TimeModifier : Behaviour, ITimeModifier, IPoolRecycleable
{
    private const ClampModes UnsetClampMode = (ClampModes)(-1);

    public float timeScale = 1f;
    public float timeScaleRandom;

    /// <summary>Seconds before the clock starts; a negative value asks for a random delay up to its size.</summary>
    public float startDelay;

    public ClampModes clampMode = UnsetClampMode;
    public DeltaTimeModes deltaTimeMode;
    public float clampStartTime;
    public float clampEndTime = 1f;
    public InheritMethods inheritMethod;

    [Transient]
    public TimeModifier? parentTimeModifier;

    [Transient]
    public UpdateMethods updateMethod;

    private int cacheTimeStamp = -1;
    private bool ignoreDeltaTime = true;

    public float LocalTime { get; private set; }

    public float DeltaTime { get; private set; }

    /// <summary>The local time mapped onto the clamp range.</summary>
    public float Time { get; private set; }

    /// <summary>How many times the local time has wrapped round the range.</summary>
    public int Increments { get; private set; }

    /// <summary>The time scale plus its drawn random part.</summary>
    public float InternalTimeScale { get; private set; } = 1f;

    public bool IsDefaultClampMode => clampMode == UnsetClampMode;

    public UpdateMethods UpdateMethod { get => updateMethod; set => updateMethod = value; }

    public float TimeScale
    {
        get => timeScale;
        set
        {
            if (Change(ref timeScale, value, out float previous))
            {
                // In this order, so that the scale comes back from the largest float.
                InternalTimeScale = InternalTimeScale - previous + value;
            }
        }
    }

    public float TimeScaleRandom
    {
        get => timeScaleRandom;
        set
        {
            if (Change(ref timeScaleRandom, value, out _))
            {
                DrawTimeScale();
            }
        }
    }

    public ClampModes ClampMode
    {
        get => IsDefaultClampMode ? ClampModes.Linear : clampMode;
        set => Change(ref clampMode, value, out _);
    }

    public InheritMethods InheritMethod
    {
        get => inheritMethod;
        set
        {
            inheritMethod = value;
            InvalidateCacheTimeStamp();
        }
    }

    public bool EnableRealtimeUpdate
    {
        set
        {
            deltaTimeMode = value ? DeltaTimeModes.Realtime : DeltaTimeModes.Default;
            if (value)
            {
                InheritMethod = InheritMethods.Local;
                parentTimeModifier = null;
            }
        }
    }

    public void InvalidateCacheTimeStamp() => cacheTimeStamp--;

    /// <summary>Moves the clock at once; it does not advance again in this frame.</summary>
    public void SetLocalTime(float localtime)
    {
        (LocalTime, DeltaTime) = (localtime, 0f);
        updateMethod = UpdateMethods.SetLocal;
        RecalculateInPlace();
    }

    public void Copy(TimeModifier mod)
    {
        (LocalTime, startDelay) = (mod.LocalTime, mod.startDelay);
        (timeScale, timeScaleRandom, InternalTimeScale) = (mod.timeScale, mod.timeScaleRandom, mod.InternalTimeScale);
        (clampMode, clampStartTime, clampEndTime) = (mod.ClampMode, mod.clampStartTime, mod.clampEndTime);
        (parentTimeModifier, updateMethod, inheritMethod) = (mod.parentTimeModifier, mod.updateMethod, mod.inheritMethod);
        RecalculateInPlace();
    }

    public void Reset()
    {
        parentTimeModifier = null;
        (LocalTime, Time, DeltaTime, Increments) = (0f, 0f, 0f, 0);
    }

    public virtual void PoolObject_Warmup()
    {
    }

    public virtual void PoolObject_Start()
    {
        Reset();
        OnCreate();
    }

    public virtual void PoolObject_OnDestroy() => OnDestroy();

    protected override void OnCreate()
    {
        cacheTimeStamp = -1;
        ignoreDeltaTime = true;
        clampMode = ClampMode;
        DrawTimeScale();
        if (startDelay < 0f)
        {
            startDelay *= -Rng.Value;
        }

        if (deltaTimeMode == DeltaTimeModes.Realtime)
        {
            EnableRealtimeUpdate = true;
        }
    }

    protected override void OnDestroy() => parentTimeModifier = null;

    protected override void OnFrame()
    {
        if (startDelay > 0f)
        {
            startDelay = MathF.Max(startDelay - DecodeDeltaTime(deltaTimeMode), 0f);
        }
        else if (updateMethod == UpdateMethods.SetLocal)
        {
            updateMethod = UpdateMethods.Update;
        }
        else
        {
            CalculateValues(false);
        }
    }

    // Drawing only when needed keeps decoration from shifting the random sequence that the match plays by.
    private void DrawTimeScale() => InternalTimeScale = timeScale + (timeScaleRandom == 0f ? 0f : Rng.Value * timeScaleRandom);

    private void RecalculateInPlace()
    {
        ignoreDeltaTime = true;
        cacheTimeStamp = -1;
        CalculateValues(false);
    }

    private bool Change<T>(ref T setting, T value, out T previous)
    {
        (previous, setting) = (setting, value);
        bool changed = !EqualityComparer<T>.Default.Equals(previous, value);
        if (changed)
        {
            InvalidateCacheTimeStamp();
        }

        return changed;
    }
}
