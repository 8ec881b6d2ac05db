using System.Reactive;
using System.Reactive.Disposables;
using Skirmish.Data.Levels;
using Skirmish.Framework.Startup;

namespace Skirmish.App.Pipelines;

/// <summary>
/// The game loop: runs one stage after another. The first campaign level is played without the menu until it is won, and a lost
/// level if the player tries it again. A failed stage leads back to level loading; repeated failures end the loop with the error
/// card.
/// </summary>
public sealed class GamePipelineManager : IGamePipelineManager
{
    /// <summary>Counted since the last completed battle.</summary>
    public const int MaxFailures = 3;

    private readonly IGamePipeline corePipeline, levelPipeline;
    private readonly ILevelInfo levelInfo;
    private CancellationDisposable cancellationDisposable = CreateCancellation();
    private Task run = Task.CompletedTask;
    private int failures;

    /// <param name="reloadPipelineObservable">Every value calls <see cref="ReloadPipeline"/>.</param>
    public GamePipelineManager(IGamePipeline corePipeline, IGamePipeline levelPipeline, ILevelInfo levelInfo,
        IObservable<Unit> reloadPipelineObservable)
    {
        this.corePipeline = corePipeline;
        this.levelPipeline = levelPipeline;
        this.levelInfo = levelInfo;
        reloadPipelineObservable.Subscribe(_ => ReloadPipeline());
    }

    public void Start() => Start(() => { });

    public void ReloadPipeline()
    {
        EndPipeline();
        // The cancelled stage may still advance the player's record.
        Start(() => levelInfo.Refresh(LevelCompletionType.Unknown));
    }

    private static CancellationDisposable CreateCancellation() =>
        new(CancellationTokenSource.CreateLinkedTokenSource(Host.Current.Token));

    private void Start(Action prepare)
    {
        var previousRun = run;
        var token = cancellationDisposable.Token;
        run = StartupErrors.RunGuarded(async () =>
        {
            // Two runs must never load levels or open screens at the same time.
            await previousRun;
            if (token.IsCancellationRequested) return;
            prepare();
            failures = 0;
            await RunStages(token);
        });
        run.Forget();
    }

    private void EndPipeline()
    {
        cancellationDisposable.Dispose();
        cancellationDisposable = CreateCancellation();
    }

    private async Task RunStages(CancellationToken token)
    {
        if (levelInfo.LevelData.CurrentLevelIndex == 1) await StartLevelHandle(corePipeline, token);
        var stage = levelPipeline;
        while (!token.IsCancellationRequested)
        {
            var next = await Run(stage, token);
            if (next == stage) await StartLevelHandle(stage, token);
            stage = next == null || next == stage ? levelPipeline : next;
        }
    }

    /// <summary>Loads and plays the current level until the player neither tries it again nor still has to win the first one.</summary>
    private async Task StartLevelHandle(IGamePipeline pipeline, CancellationToken token)
    {
        IGamePipeline? next;
        do
        {
            var isLoaded = await Run(levelPipeline, token) != null;
            next = isLoaded && !token.IsCancellationRequested ? await Run(pipeline, token) : null;
        }
        while (!token.IsCancellationRequested && (next != null || levelInfo.LevelData.CurrentLevelIndex == 1));
    }

    /// <summary>Returns the next stage, or null if the stage has none, failed or was cancelled.</summary>
    private async Task<IGamePipeline?> Run(IGamePipeline stage, CancellationToken token)
    {
        try
        {
            var next = await stage.StartAsync(token);
            if (next == null || next == stage) failures = 0;
            return next;
        }
        catch (OperationCanceledException) { return null; }
        catch (Exception error) when (token.IsCancellationRequested || ++failures < MaxFailures)
        {
            Host.Current.Log.Exception(error, $"{stage.GetType().Name} failed");
            // The stage may have advanced the player's record before it failed.
            if (!token.IsCancellationRequested) levelInfo.Refresh(LevelCompletionType.Unknown);
            return null;
        }
    }
}
