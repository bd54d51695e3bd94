using System.Reflection;
using System.Runtime.CompilerServices;

namespace Nightward.Engine;

/// <summary>The runtime compiles a method when it is first called, in the middle of some frame. This thread gets there before, while the logos show.
/// It runs none of the code, not even a static constructor.</summary>
public static class Forerunner
{
    const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    public static Thread Start(params Assembly[] assemblies)
    {
        var thread = new Thread(() => Array.ForEach(assemblies, Compile)) { IsBackground = true, Name = "forerunner", Priority = ThreadPriority.BelowNormal };
        thread.Start();
        return thread;
    }

    static void Compile(Assembly assembly)
    {
        foreach (var type in assembly.GetTypes())
            foreach (var method in type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own)))
            {
                if (method.ContainsGenericParameters || method.GetMethodBody() is null) continue;
                // a virtual method without an address is passed over
                if (method.IsVirtual) method.MethodHandle.GetFunctionPointer();
                RuntimeHelpers.PrepareMethod(method.MethodHandle);
            }
    }
}
