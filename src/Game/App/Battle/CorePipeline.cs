/*
 * Plays one campaign level per call of StartAsync: it finds the level in the scene, has
 * BattleStarter start it and CompleteLevelController finish it. The adaptive AI service lives as
 * long as the pipeline, so its state carries over from one attempt to the next. Returning the
 * pipeline itself repeats the stage, and null ends it.
 */
using Skirmish.App.Pipelines;
using Skirmish.Battle.Ai;
using Skirmish.Battle.Map;
using Skirmish.Data;
using Skirmish.Data.Events;
using Skirmish.Data.Levels;

namespace Skirmish.App.Battle;

/// <summary>The stage of the game loop that plays the loaded campaign level, up to the end of its result screen.</summary>
public sealed class CorePipeline : IGamePipeline, IDisposable
{
    private readonly BattleStarter starter;
    private readonly CompleteLevelController completeLevelController;
    private readonly ILevelInfo levelInfo;
    private readonly AdaptiveAiService adaptiveAiService;
    private readonly IDisposable debugSubscription;

    public CorePipeline(BattleStarter starter, CompleteLevelController completeLevelController, ICoreState coreState, Db db)
    {
        this.starter = starter;
        this.completeLevelController = completeLevelController;
        levelInfo = coreState.CoreLevelInfo;
        // The delegate looks up the level at each call. Values captured here would go stale as
        // soon as the player advances.
        adaptiveAiService = new AdaptiveAiService(db.Content.AdaptiveAiConfig,
            () => (levelInfo.LevelData.CurrentLevel, db.User.Value.CurrentLevelIndex));
        debugSubscription = Host.Current.Broker.Receive<DebugAiComplexityTypeData>()
            .Subscribe(data => adaptiveAiService.ChangeComplexityType(data.AiComplexityType));
    }

    public async Task<IGamePipeline?> StartAsync(CancellationToken cancellation)
    {
        var level = Host.Current.Scenes.Find<LevelBehaviour>() ?? throw new InvalidOperationException("No level is loaded.");
        // Gives the battle's subscriptions a lifetime of their own, which ends with this call even
        // if the caller never cancels.
        using var waits = CancellationTokenSource.CreateLinkedTokenSource(cancellation);
        try
        {
            var current = levelInfo.LevelData;
            // Read for each attempt, because the previous result may have changed it.
            var difficulty = adaptiveAiService.GetAiComplexityType();
            var battle = await starter.Start(level, current.CurrentLevel, current.CurrentLevelIndex, difficulty, waits.Token);
            // Takes the outer token, since the result screens do not belong to the battle's
            // subscriptions.
            return await completeLevelController.WaitCompleteLevel(battle, adaptiveAiService, cancellation) ? this : null;
        }
        finally { waits.Cancel(); }
    }

    public void Dispose() => debugSubscription.Dispose();
}
