using System.Globalization;

namespace Skirmish.Bench;

internal static class Measure
{
    /// Seconds of processor time, which other programs on the machine lengthen less than those on the wall.
    public static double Seconds(Action work)
    {
        var before = Environment.CpuUsage.TotalTime;
        work();
        return (Environment.CpuUsage.TotalTime - before).TotalSeconds;
    }

    /// One line: what, how much, and how much it may be.
    public static void Report(string what, double value, string unit, double budget) => Console.WriteLine(string.Create(
        CultureInfo.InvariantCulture, $"{what,-62}{value,8:0.###} {unit,-6} budget {budget}{(value > budget ? "   OVER" : "")}"));
}
