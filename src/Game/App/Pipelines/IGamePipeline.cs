namespace Skirmish.App.Pipelines;

/// <summary>One stage of the game loop.</summary>
public interface IGamePipeline
{
    /// <summary>Runs the stage to its end and returns the next one. Null loads the current level again.</summary>
    Task<IGamePipeline?> StartAsync(CancellationToken cancellation);
}
