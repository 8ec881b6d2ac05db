using System.Reflection;
using Skirmish.Engine.Device;
using Skirmish.Publisher;

namespace Skirmish;

public static class Program
{
    /// What the game is started with, whatever shows it.
    public static HostOptions Options => new()
    {
        OpenDisplay = () => new Window("Skirmish", 1080, 1920),
        Start = host =>
        {
            TarnWrapper.Initialize();
            host.Scenes.Load("showroom").Forget();
        },
        Assemblies = [Assembly.GetExecutingAssembly()],
        ContentFolder = Path.Combine(AppContext.BaseDirectory, "content"),
    };

    public static void Main()
    {
        using var host = new Host(Options with { UserFolder = UserFolder.Of("Skirmish"), IsAudible = true });
        host.Run();
    }
}
