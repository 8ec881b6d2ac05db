namespace Skirmish.Game.Tests;

/// The game without a window and without its beginning, and a list for what is heard.
public abstract class GameTest : IDisposable
{
    private protected Host Host { get; } = new(Program.Options with { Start = null });

    private protected List<string> Told { get; } = [];

    public void Dispose() => Host.Dispose();
}
