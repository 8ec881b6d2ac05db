using Skirmish.Battle.Map;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Container;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Pools;
using Skirmish.Framework.Quality;

namespace Skirmish.App;

/// The end of the start: builds what needs all services, then lets the game begin.
public sealed class Bootstrap : IInitializable
{
    private const string BOOTSTRAP_TAG_NAME = "Bootstrap";

    private readonly IConditionsService conditionsService;
    private readonly IQualitySettingsService qualitySettingsService;
    private readonly IObjectPoolsService objectPoolsService;
    private readonly IStartGameAwaiter[] startGameAwaiters;

    public Bootstrap(
        IConditionsService conditionsService, IQualitySettingsService qualitySettingsService, IObjectPoolsService objectPoolsService,
        IEnumerable<IStartGameAwaiter> startGameAwaiters)
    {
        this.conditionsService = conditionsService;
        this.qualitySettingsService = qualitySettingsService;
        this.objectPoolsService = objectPoolsService;
        this.startGameAwaiters = [.. startGameAwaiters];
        DevLog.Tags[BOOTSTRAP_TAG_NAME] = true;
    }

    public void Initialize() => Begin().Forget();

    private async Task Begin()
    {
        try
        {
            // The first picture comes before the work.
            await Frames.Next();
            new CommonConditionsFactory().RegisterCommonConditions(conditionsService);
            await AwaitAwaiters();
            qualitySettingsService.SetRenderPipelineAsset(QualityConfigType.Main);
            await SingleLevel.Open("level", pools: objectPoolsService);
        }
        catch (Exception error) when (!Host.Current.Token.IsCancellationRequested) { StartTrouble.Show(error); }
    }

    private Task AwaitAwaiters() =>
        Task.WhenAll(startGameAwaiters.Where(awaiter => !awaiter.IsComplete).Select(awaiter => awaiter.GetAwaiter()));
}
