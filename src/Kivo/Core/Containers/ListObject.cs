using System.Collections;

namespace Kivo;

/// <summary>A fixed copy of a list of scene objects.</summary>
public sealed class ListObject(IEnumerable<SceneObject> objects) : IEnumerable<SceneObject>
{
    private readonly List<SceneObject> list = [.. objects];

    public IEnumerator<SceneObject> GetEnumerator() => list.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
