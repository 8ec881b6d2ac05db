using System.Diagnostics;
using System.Globalization;
using Skirmish.Ui.Screens;

namespace Skirmish.Bench;

/// <summary>Starts the game in processes of its own, to include the runtime's start and JIT compilation.</summary>
internal static class StartBenchmark
{
    /// <summary>Makes this program start the game, with the user folder that may follow, and print the seconds.</summary>
    public const string Argument = "--start";

    private const int Runs = 3;

    /// <summary>
    /// Seconds to the first frame, and to the battlefield or, for a returning player, the menu. The best of several runs, because
    /// other processes can only add time, and because the first run after a build has no JIT profile.
    /// </summary>
    public static (double FirstFrame, double FirstScreen) Measure(string? userFolder = null)
    {
        var times = Enumerable.Range(0, Runs).Select(_ => RunProcess(userFolder)).ToList();
        return (times.Min(time => time.FirstFrame), times.Min(time => time.FirstScreen));
    }

    /// <summary>The work of each process.</summary>
    public static void Run(string? userFolder)
    {
        using var host = new Host(Skirmish.Program.Options with { UserFolder = userFolder });
        host.Step();
        var firstFrame = SinceStart();
        while (host.Scenes.Find<BaseLayout>() == null) host.Step();
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{firstFrame} {SinceStart()}"));
    }

    private static (double FirstFrame, double FirstScreen) RunProcess(string? userFolder)
    {
        string[] arguments = userFolder == null ? [Argument] : [Argument, userFolder];
        var start = new ProcessStartInfo(Environment.ProcessPath!, arguments) { RedirectStandardOutput = true };
        using var process = Process.Start(start)!;
        var lastLine = process.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries)[^1];
        var times = lastLine.Split(' ').Select(time => double.Parse(time, CultureInfo.InvariantCulture)).ToList();
        return (times[0], times[1]);
    }

    // Seconds since the process started.
    private static double SinceStart() => (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;
}
