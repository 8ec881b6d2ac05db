namespace Skirmish.Game.Tests.Battle.Units;

/// The game without a window and without its beginning, and a list for what is heard.
public abstract class UnitsTest : IDisposable
{
    private protected Host Host { get; } = new(Program.Options with
    {
        OpenDisplay = new HostOptions().OpenDisplay,
        Start = null,
    });

    private protected List<string> Told { get; } = [];

    public void Dispose() => Host.Dispose();
}
