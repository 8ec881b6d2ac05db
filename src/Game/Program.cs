using System.Reflection;
using Skirmish.Engine.Device;

namespace Skirmish;

public static class Program
{
    public static void Main()
    {
        using var host = new Host(Options);
        host.Run();
    }

    /// What the game is started with, whatever shows it.
    public static HostOptions Options => new()
    {
        Assemblies = [Assembly.GetExecutingAssembly()],
        ContentFolder = Path.Combine(AppContext.BaseDirectory, "content"),
    };
}
