using System.Runtime.Loader;

namespace Skirmish.Engine.Device;

public static class JitProfile
{
    /// <summary>
    /// Records which methods this run compiles, and compiles those of the previous run on a background thread. About half of the
    /// start-up time is JIT compilation. Has no effect if the folder does not exist.
    /// </summary>
    public static void Start(string folder)
    {
        AssemblyLoadContext.Default.SetProfileOptimizationRoot(folder);
        AssemblyLoadContext.Default.StartProfileOptimization("startup.jitprofile");
    }
}
