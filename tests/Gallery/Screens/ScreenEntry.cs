namespace Skirmish.Gallery.Screens;

/// <summary>One state of a screen. <paramref name="Open"/> brings a freshly started game into that state.</summary>
internal sealed record ScreenEntry(string Name, Action<PreparedGame> Open)
{
    /// <summary>The time between <see cref="Open"/> and the picture or check.</summary>
    public double Seconds { get; init; } = 1;

    public void Show(PreparedGame game)
    {
        Open(game);
        game.Wait(Seconds);
    }
}
