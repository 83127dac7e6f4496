using System.Reflection;
using System.Runtime.CompilerServices;
using Fieldora.Scenes;

namespace Fieldora.Desktop;

/// <summary>Has a spare core compile the game's methods, rather than the frame that first calls each.</summary>
internal static class CodeCompiler
{
    private const BindingFlags Declared =
        BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    /// <summary>Runs none of the code, not even a static constructor, so the game cannot tell.</summary>
    public static void StartInBackground()
    {
        if (Environment.ProcessorCount > 1)
        {
            // As a task, a failure only leaves the rest to be compiled on demand.
            _ = Task.Factory.StartNew(CompileAll, TaskCreationOptions.LongRunning);
        }
    }

    private static void CompileAll()
    {
        Type[] layers = [typeof(GameContent), typeof(Boot), typeof(Kivo.Core), typeof(Runtime), typeof(GameWindow)];
        IEnumerable<MethodBase> methods = layers.SelectMany(layer => layer.Assembly.GetTypes())
            .SelectMany(type => type.GetMembers(Declared).OfType<MethodBase>())
            .Where(method => !method.ContainsGenericParameters && method.GetMethodBody() is not null);
        foreach (MethodBase method in methods)
        {
            // A virtual method is passed over until it has an entry point.
            method.MethodHandle.GetFunctionPointer();
            RuntimeHelpers.PrepareMethod(method.MethodHandle);
        }
    }
}
