namespace Skirmish.Framework.Startup;

/// Has something to finish before the game begins to play.
public interface IStartGameAwaiter
{
    bool IsComplete { get; }
    Task GetAwaiter();
}
