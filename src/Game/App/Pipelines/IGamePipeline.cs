namespace Skirmish.App.Pipelines;

/// <summary>One stage of the game loop.</summary>
public interface IGamePipeline
{
    /// <summary>
    /// Runs the stage to its end and returns the next one. Null loads the current level again. A battle that returns itself is
    /// played again on the reloaded level, without the menu.
    /// </summary>
    Task<IGamePipeline?> StartAsync(CancellationToken cancellation);
}
