namespace Skirmish.Engine.Tests;

/// The tests as a program of their own, for those that need a process to kill.
internal static class Program
{
    private static void Main(string[] arguments)
    {
        if (arguments is [nameof(PreferencesTests.SaveUntilKilled), var folder]) PreferencesTests.SaveUntilKilled(folder);
    }
}
