using System.Reflection;
using Skirmish.Battle.Map;
using Skirmish.Engine.Device;
using Skirmish.Publisher;

namespace Skirmish;

public static class Program
{
    /// What the game is started with, whatever shows it.
    public static HostOptions Options => new()
    {
        OpenDisplay = () => new Window("Skirmish", 1080, 1920),
        Start = Start,
        Assemblies = [Assembly.GetExecutingAssembly()],
        ContentFolder = Path.Combine(AppContext.BaseDirectory, "content"),
    };

    /// With "--level NAME" it begins in that level.
    public static void Main(string[] arguments)
    {
        var options = Options with { UserFolder = UserFolder.Of("Skirmish"), IsAudible = true };
        if (arguments is ["--level", var level]) options = options with { Start = _ => SingleLevel.Open(level).Forget() };
        using var host = new Host(options);
        host.Run();
    }

    // The publisher's kit comes first, because the services of the first scene are built on it.
    private static void Start(Host host)
    {
        TarnWrapper.Initialize();
        host.Scenes.Load("Root").Forget();
    }
}
