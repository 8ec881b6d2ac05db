using Skirmish.Battle.Map;
using Skirmish.Engine.Device;

namespace Skirmish.Bench;

/// <summary>The loading page, which hides the battle below it.</summary>
internal static class PageBenchmark
{
    private const int Frames = 20;

    /// <summary>
    /// The CPU time of a frame with the page, relative to one without it. With software OpenGL it includes the drawing itself.
    /// </summary>
    public static double Run()
    {
        using var host = new Host(
            Skirmish.Program.Options with { Start = null, Seed = 1, OpenDisplay = () => new Window("Bench", 683, 384) });
        host.Run(() => SingleLevel.Open("serpent"));
        host.Step(5);
        var battle = Measure.Seconds(() => host.Step(Frames));
        host.Assets.Instantiate<SceneObject>("LoadingScreen");
        // Until its progress bar stands still.
        host.Step(130);
        return Measure.Seconds(() => host.Step(Frames)) / battle;
    }
}
