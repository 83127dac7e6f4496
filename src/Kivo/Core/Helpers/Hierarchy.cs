using System.Reflection;

namespace Kivo;

/// <summary>Walks over an object and its descendants, parents first.</summary>
public static class Hierarchy
{
    /// <summary>Returns whether to go on into the object's children.</summary>
    public delegate bool HierarchyDelegate(SceneObject go);

    public static void TraverseApplyFunctor(SceneObject root, HierarchyDelegate func)
    {
        bool descend = func(root) && root != null;
        for (int i = 0; descend && i < root!.Transform.ChildCount; i++)
        {
            TraverseApplyFunctor(root.Transform.GetChild(i).SceneObject, func);
        }
    }

    /// <summary>For a functor that re-parents or destroys children.</summary>
    public static void TraverseApplyFunctorSafe(SceneObject root, HierarchyDelegate func)
    {
        if (!func(root) || root == null)
        {
            return;
        }

        foreach (SceneObject child in Helper.FetchChildList(root.Transform).Where(child => child != null))
        {
            TraverseApplyFunctorSafe(child, func);
        }
    }

    public static void InvokeMethod(SceneObject root, string func, object? msg = null) =>
        InvokeMethod<Component>(root, func, msg);

    public static void InvokeMethod<T>(SceneObject root, string func, object? msg = null)
        where T : Component => TraverseApplyFunctorSafe(root, go =>
        {
            foreach (T component in go.GetComponents<T>().Where(component => component != null))
            {
                MethodInfo? method = component.GetType().GetMethod(func);
                method?.Invoke(component, BindingFlags.DoNotWrapExceptions, null, msg == null ? [] : [msg], null);
            }

            return true;
        });

    public static void SendMessageAll(string func, object? msg = null)
    {
        foreach (SceneObject go in SceneObject.All().ToArray())
        {
            go.Send(func, msg);
        }
    }
}
