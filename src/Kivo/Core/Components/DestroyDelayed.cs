/*
 * Counts a delay down by frame time and then ends its object by deactivating, recycling or
 * destroying it. The countdown is armed by InitialiseDestroyDelayed, which a caller, the pool's
 * start message or, failing both, OnStart invokes. OnFrame and outside callers finish through
 * ForceTimeout, which leads to OnTimeout.
 */
namespace Kivo;

/// <summary>Destroys, recycles or deactivates its object after a delay.</summary>
public sealed class DestroyDelayed : Behaviour, IPoolRecycleable
{
    public float delay;
    public bool pooledObject;
    public bool destroyOnTimeout = true;

    private float delayTimer;
    private bool initialised;

    public void InitialiseDestroyDelayed(float delay) => (this.delay, delayTimer, initialised) = (delay, delay, true);

    public void ForceTime(float time) => delayTimer = time;

    public void ForceTimeout()
    {
        ForceTime(0f);
        OnTimeout();
    }

    public void OnTimeout()
    {
        // This is tested first, so pooledObject matters only while destroyOnTimeout is set.
        if (!destroyOnTimeout)
        {
            SceneObject.SetActive(false);
        }
        else if (pooledObject)
        {
            ObjectPoolManager.RecycleOrDestroy(SceneObject);
        }
        else
        {
            SceneObject.Destroy();
        }
    }

    public void PoolObject_Warmup()
    {
    }

    public void PoolObject_Start() => InitialiseDestroyDelayed(delay);

    public void PoolObject_OnDestroy() => initialised = false;

    protected override void OnStart()
    {
        // A countdown armed before the start keeps its remaining time.
        if (!initialised)
        {
            InitialiseDestroyDelayed(delay);
        }
    }

    protected override void OnFrame()
    {
        delayTimer -= Clock.DeltaTime;
        if (delayTimer <= 0f)
        {
            ForceTimeout();
        }
    }
}
