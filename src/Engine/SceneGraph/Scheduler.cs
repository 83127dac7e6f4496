/*
 * Sorts behaviours into lists by per-frame callback and then by update stage, so that a frame
 * visits just those which override the callback. Add and Remove find a behaviour's lists through
 * its type, and Run goes through the stages of one callback in order. Components not yet started
 * wait in a queue that is emptied before each stage. Broadcast bypasses the lists and searches the
 * scenes.
 */
using System.Reflection;

namespace Engine;

/// <summary>Keeps the live behaviours that override each per-frame callback, and calls them in order.</summary>
internal static class Scheduler
{
    /// <summary>
    /// Static fields are set in textual order, so this and perFrame must stand above
    /// stagesByCallback, which is built from both.
    /// </summary>
    private static readonly int stageCount = Enum.GetValues<UpdateOrder>().Length;
    /// <summary>
    /// The numeric values of these callbacks index stagesByCallback directly, so they must be 0, 1
    /// and 2.
    /// </summary>
    private static readonly Callback[] perFrame = [Callback.PhysicsStep, Callback.Frame, Callback.LateFrame];
    private static readonly LiveList<Behaviour>[][] stagesByCallback = Array.ConvertAll(perFrame, _ => NewStages());
    private static readonly Dictionary<Type, LiveList<Behaviour>[]> listsByType = [];
    private static readonly Queue<Component> unstarted = new();

    public static void Add(Component component)
    {
        if (!component.HasStarted)
        {
            unstarted.Enqueue(component);
        }

        if (component is Behaviour behaviour)
        {
            foreach (LiveList<Behaviour> list in ListsOf(behaviour))
            {
                list.Add(behaviour);
            }
        }
    }

    public static void Remove(Component component)
    {
        if (component is Behaviour behaviour)
        {
            foreach (LiveList<Behaviour> list in ListsOf(behaviour))
            {
                list.Remove(behaviour);
            }
        }
    }

    public static void RunStarts()
    {
        // A component that is added by another's start joins the queue and is started in this same
        // loop.
        while (unstarted.TryDequeue(out Component? next))
        {
            next.StartIfDue();
        }
    }

    /// <summary>Starts are run before each stage, so a UI root enabled earlier in a frame is laid out before it is drawn.</summary>
    public static void Run(Callback callback)
    {
        foreach (LiveList<Behaviour> stage in stagesByCallback[(int)callback])
        {
            RunStarts();
            foreach (Behaviour behaviour in stage)
            {
                behaviour.Run(callback);
            }
        }
    }

    /// <summary>Application notices reach every behaviour of an active object, enabled or not.</summary>
    public static void Broadcast(Callback notice)
    {
        foreach (Behaviour behaviour in SceneObject.FindComponents<Behaviour>())
        {
            // The array was taken before the first call, so each behaviour is checked again just
            // before its own turn.
            if (behaviour != null && behaviour.HasWoken)
            {
                behaviour.Run(notice);
            }
        }
    }

    private static LiveList<Behaviour>[] NewStages() => [.. Enumerable.Range(0, stageCount).Select(_ => new LiveList<Behaviour>())];

    private static LiveList<Behaviour>[] ListsOf(Behaviour behaviour)
    {
        Type type = behaviour.GetType();
        // The reflection in ChooseLists is done once for each type; later calls take the lists
        // from the dictionary.
        return listsByType.TryGetValue(type, out LiveList<Behaviour>[]? lists) ? lists : listsByType[type] = ChooseLists(type);
    }

    private static LiveList<Behaviour>[] ChooseLists(Type type)
    {
        // A class without the attribute, own or inherited, gets UpdateOrder.Default, which is
        // index 7 of the nine stages.
        int stage = (int)(type.GetCustomAttribute<UpdateOrderAttribute>()?.Order ?? UpdateOrder.Default);
        return [.. perFrame.Where(callback => Overrides(type, $"On{callback}"))
            .Select(callback => stagesByCallback[(int)callback][stage])];
    }

    /// <summary>
    /// A method that no subclass overrides is still declared by Behaviour. An override in a class
    /// between the two counts as well.
    /// </summary>
    private static bool Overrides(Type type, string method) =>
        type.GetMethod(method, BindingFlags.Instance | BindingFlags.NonPublic, Type.EmptyTypes)?.DeclaringType != typeof(Behaviour);
}
