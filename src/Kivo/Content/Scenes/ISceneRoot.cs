namespace Kivo;

/// <summary>A component of a scene's root object that has work to do once the scene is loaded.</summary>
public interface ISceneRoot
{
    void OnSceneLoaded();
}
