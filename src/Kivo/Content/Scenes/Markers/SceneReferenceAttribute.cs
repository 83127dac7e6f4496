namespace Kivo;

/// <summary>
/// Says how objects with a component of this class are named in a reference scene, and whether they may run there.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class SceneReferenceAttribute(string referenceSuffix, bool canRunInReferenceScene) : Attribute
{
    public bool CanRunInReferenceScene => canRunInReferenceScene;

    public string ReferenceSuffix =>
        canRunInReferenceScene || referenceSuffix.Length == 0 ? referenceSuffix : $"{referenceSuffix} [CANNOT RUN]";
}
