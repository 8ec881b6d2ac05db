using System.Globalization;

namespace Skirmish.Bench;

internal static class Measure
{
    /// <summary>The process's CPU time, which depends less on the machine's load than wall time does.</summary>
    public static double Seconds(Action action)
    {
        var before = Environment.CpuUsage.TotalTime;
        action();
        return (Environment.CpuUsage.TotalTime - before).TotalSeconds;
    }

    public static void Report(string name, double value, string unit, double budget) => Console.WriteLine(string.Create(
        CultureInfo.InvariantCulture, $"{name,-62}{value,8:0.###} {unit,-6} budget {budget}{(value > budget ? "   OVER" : "")}"));
}
