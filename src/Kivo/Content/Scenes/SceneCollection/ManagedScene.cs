namespace Kivo;

public sealed partial class SceneCollection
{
    /// <summary>A scene that a collection holds.</summary>
    public sealed record ManagedScene(SceneRoot sceneRoot, string scenePath, Scene nativeScene);

    /// <summary>Compares managed scenes by name, ignoring case.</summary>
    public sealed class ManagedSceneComparer : IEqualityComparer<ManagedScene>
    {
        private static readonly StringComparer Names = StringComparer.InvariantCultureIgnoreCase;

        public bool Equals(ManagedScene? x, ManagedScene? y) => Names.Equals(x?.nativeScene.Name, y?.nativeScene.Name);

        public int GetHashCode(ManagedScene scene) => Names.GetHashCode(scene.nativeScene.Name);
    }
}
