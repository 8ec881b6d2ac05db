namespace Skirmish.Data.Levels;

public interface IGamePipelineManager
{
    /// <summary>Cancels the running stage and starts the game loop again from level loading.</summary>
    void ReloadPipeline();
}
