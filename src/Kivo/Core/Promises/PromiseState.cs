namespace Kivo;

/// <summary>Whether a promise has been settled, and how.</summary>
public enum PromiseState
{
    Pending,
    Rejected,
    Resolved,
}
