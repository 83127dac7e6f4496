namespace Kivo;

/// <summary>Holds a routine until one load or unload of a scene collection has ended.</summary>
public sealed class SceneCollectionAsyncOperation(SceneCollection collection)
    : KivoYieldInstruction($"SceneCollection {collection.groupID}");
