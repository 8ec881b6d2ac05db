using Skirmish.Engine.Tests.Device;

namespace Skirmish.Engine.Tests;

/// <summary>Entry point for tests that start this assembly as a child process in order to kill it.</summary>
internal static class Program
{
    private static void Main(string[] arguments)
    {
        if (arguments is [nameof(PreferencesTests.SaveUntilKilled), var folder]) PreferencesTests.SaveUntilKilled(folder);
    }
}
