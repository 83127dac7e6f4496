namespace Kivo;

/// <summary>Lets a component of a pooled object reset itself, since it is not created and destroyed for each use.</summary>
public interface IPoolRecycleable
{
    void PoolObject_Warmup();

    void PoolObject_Start();

    void PoolObject_OnDestroy();
}
