/*
 * Drives a GamePipelineManager with stub stages and checks the order in which it runs them.
 * StartLoop links a load stage to a menu stage. Both stages and the level info stub append to the
 * shared steps list, so one sequence shows stage starts, finished loads and refreshes. The host's
 * log entries are collected beside it, and the tests step the host by hand before they compare
 * both.
 */
using Skirmish.App.Pipelines;
using Skirmish.Data.Levels;
using Skirmish.Framework.Startup;
using Skirmish.Publisher;

namespace Skirmish.Game.Tests.App;

public sealed class GamePipelineManagerTests : GameTest
{
    private readonly List<string> steps = [];
    private readonly List<LogEntry> log = [];

    [Fact]
    public void Failing_stage_leads_back_to_level_loading_and_then_to_the_error_card()
    {
        StartLoop(load: Frames.Next, menu: _ => throw new InvalidOperationException("broken menu"));
        Host.Step(20);

        // The menu throws three times. The first two failures are followed by a refresh and a new
        // load, the third by the error card.
        Assert.Equal(
            ["load", "loaded", "menu", "refresh", "load", "loaded", "menu", "refresh", "load", "loaded", "menu"], steps);
        Assert.Equal(GamePipelineManager.MaxFailures, log.Count(entry => entry.Level != LogLevel.Log));
        Assert.Equal("broken menu", Host.Scenes.Find<StartupErrors>()!.reasonText.Text);
    }

    [Fact]
    public void Reloads_wait_for_a_running_load_and_leave_one_run()
    {
        // The load takes five frames, so both reload requests arrive during it. The load still
        // finishes, its menu is left out, and the two requests give one refresh and one new run.
        var loop = StartLoop(load: _ => Frames.Wait(5), menu: token => Frames.Until(() => false, token));
        Host.Step();
        loop.ReloadPipeline();
        loop.ReloadPipeline();
        Host.Step(20);

        Assert.Equal(["load", "loaded", "refresh", "load", "loaded", "menu"], steps);
        Assert.DoesNotContain(log, entry => entry.Level != LogLevel.Log);
    }

    private GamePipelineManager StartLoop(Func<CancellationToken, Task> load, Func<CancellationToken, Task> menu)
    {
        TarnWrapper.Initialize();
        Host.Log.PrintToConsole = false;
        Host.Log.Written += log.Add;
        var menuStage = new Stage(token => Record("menu", menu, token), next: null);
        // "loaded" is added only after the load's task has completed, which tells a finished load
        // from a started one.
        var loadStage = new Stage(async token =>
        {
            await Record("load", load, token);
            steps.Add("loaded");
        }, menuStage);
        var loop = new GamePipelineManager(menuStage, loadStage, new LevelInfo(steps), Observable.Never<System.Reactive.Unit>());
        loop.Start();
        return loop;
    }

    private Task Record(string step, Func<CancellationToken, Task> run, CancellationToken token)
    {
        steps.Add(step);
        return run(token);
    }

    private sealed class LevelInfo(List<string> steps) : ILevelInfo
    {
        public LevelInfoData LevelData { get; } = new(new Level("level"), 2, isTutorial: false);
        public PreviousLevelInfo PreviousLevelInfo => new(LevelData, LevelCompletionType.Unknown);

        public void Refresh(LevelCompletionType completionType) => steps.Add("refresh");
    }

    private sealed class Stage(Func<CancellationToken, Task> run, IGamePipeline? next) : IGamePipeline
    {
        public async Task<IGamePipeline?> StartAsync(CancellationToken cancellation)
        {
            await run(cancellation);
            return next;
        }
    }
}
