using Skirmish.Data.Levels;
using Skirmish.Framework.Startup;

namespace Skirmish.App.Pipelines;

/// <summary>
/// The game loop: runs one stage after another. The first campaign level is played without the menu until it is won. A failed
/// stage leads back to level loading; repeated failures end the loop with the error card.
/// </summary>
public sealed class GamePipelineManager(IGamePipeline corePipeline, IGamePipeline levelPipeline, ILevelInfo levelInfo)
    : IGamePipelineManager
{
    /// <summary>Counted since the last completed battle.</summary>
    public const int MaxFailures = 3;

    private CancellationTokenSource? cancellation;
    private Task run = Task.CompletedTask;

    public void Start() => Restart(() => { });

    public void ReloadPipeline() => Restart(() => levelInfo.Refresh(LevelCompletionType.Unknown));

    private void Restart(Action prepare)
    {
        var (previousRun, previousCancellation) = (run, cancellation);
        cancellation = CancellationTokenSource.CreateLinkedTokenSource(Host.Current.Token);
        var token = cancellation.Token;
        previousCancellation?.Cancel();
        previousCancellation?.Dispose();
        run = StartupErrors.RunGuarded(async () =>
        {
            // Two runs must never load levels or open screens at the same time.
            await previousRun;
            if (token.IsCancellationRequested) return;
            prepare();
            await RunStages(token);
        });
        run.Forget();
    }

    private async Task RunStages(CancellationToken token)
    {
        var (stage, failures) = (levelPipeline, 0);
        while (!token.IsCancellationRequested)
        {
            try
            {
                var next = await stage.StartAsync(token);
                if (next == null) failures = 0;
                var isFirstLevelLoaded = stage == levelPipeline && levelInfo.LevelData.CurrentLevelIndex == 1;
                stage = isFirstLevelLoaded ? corePipeline : next ?? levelPipeline;
            }
            catch (OperationCanceledException)
            {
                stage = levelPipeline;
            }
            catch (Exception error) when (token.IsCancellationRequested || ++failures < MaxFailures)
            {
                Host.Current.Log.Exception(error, $"{stage.GetType().Name} failed");
                // The stage may have advanced the player's record before it failed.
                if (!token.IsCancellationRequested) levelInfo.Refresh(LevelCompletionType.Unknown);
                stage = levelPipeline;
            }
        }
    }
}
