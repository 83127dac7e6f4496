namespace Kivo;

/// <summary>The empty shell of the debug graphs' manager.</summary>
public sealed class GraphManager : MonoSingletonAuto<GraphManager>;

/// <summary>The empty shell of a debug graph in a scene.</summary>
public sealed class GraphController : Component;

/// <summary>The empty shell of a debug graph's asset.</summary>
public sealed class GraphData : EngineObject;

/// <summary>The empty shell of a debug graph's node.</summary>
public sealed class GraphNode;
