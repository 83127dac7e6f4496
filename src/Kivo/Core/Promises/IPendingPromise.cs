namespace Kivo;

/// <summary>Something that can be failed with an error code.</summary>
public interface IRejectable
{
    void Reject(int error);
}

/// <summary>The side of a promise that its producer settles.</summary>
public interface IPendingPromise : IRejectable
{
    void Resolve();
}

/// <summary>The side of a promise of a value that its producer settles.</summary>
public interface IPendingPromise<in T> : IRejectable
{
    void Resolve(T value);
}
