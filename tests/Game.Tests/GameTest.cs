namespace Skirmish.Game.Tests;

/// <summary>Base class of tests that need a headless host with the game's assets but without the start-up sequence.</summary>
public abstract class GameTest : IDisposable
{
    private protected Host Host { get; } = new(Program.Options with { Start = null, Seed = 1 });

    private protected List<string> EventLog { get; } = [];

    public void Dispose() => Host.Dispose();
}
