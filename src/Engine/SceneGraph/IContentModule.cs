namespace Engine;

/// <summary>
/// Registers one area's scenes and resources. Every class of the content assembly that implements this is found and
/// run.
/// </summary>
public interface IContentModule
{
    void Register();
}
