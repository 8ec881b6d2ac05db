/*
 * Creates the parts of a stage and prepares its saved record. One storage object is shared by the
 * processor, the members processor and the end conditions, so a change made by one is seen by the
 * others. Load it with PreloadStorageDataAsync before creating stage data, because the saved
 * started flag decides whether the old bots are kept or new ones are drawn.
 */
using Skirmish.Events.Race.Members;
using Skirmish.Framework.Datetime;
using Skirmish.LiveOps.Rewards;
using Skirmish.Storage;

namespace Skirmish.Events.Race.Stages;

public interface IRaceEventStageFactory
{
    RaceEventStageProcessor CreateStageProcessor(RaceEventConfig config);

    /// <summary>Also prepares the saved state, with new bots, unless the stage has started.</summary>
    RaceEventStageProcessorData CreateStageProcessorData(RaceEventConfig config, RaceEventStageParameters stageParameters);

    Task PreloadStorageDataAsync(IStorageProvider storageProvider);
    RaceEventStageStorageData GetStorageData();
}

public sealed class RaceEventStageFactory : IRaceEventStageFactory
{
    /// <summary>
    /// Changed in place and never replaced, since processors and conditions made earlier keep a
    /// reference to it.
    /// </summary>
    private readonly RaceEventStageStorageData storageData = new();
    private readonly IRewardsService rewardsService;
    private readonly IDatetimeService datetimeService;
    private readonly RaceEventBotIconsParameter? icons;
    private readonly RaceEventBotNameParameter? names;

    public RaceEventStageFactory(
        IEnumerable<IRaceEventParameter> raceEventParameters, IRewardsService rewardsService, IDatetimeService datetimeService)
    {
        this.rewardsService = rewardsService;
        this.datetimeService = datetimeService;
        // Sorts the parameters by type, so their order is free. If a type occurs twice the last
        // one wins, and an unknown type throws instead of being ignored.
        foreach (var parameter in raceEventParameters)
        {
            if (parameter is RaceEventBotIconsParameter iconsParameter) icons = iconsParameter;
            else if (parameter is RaceEventBotNameParameter nameParameter) names = nameParameter;
            else throw new ArgumentException($"Not found usage for type {parameter.GetType()}");
        }
    }

    public RaceEventStageProcessor CreateStageProcessor(RaceEventConfig config) =>
        new(datetimeService, storageData, new RaceEventMembersProcessor(config, datetimeService, storageData), rewardsService);

    public RaceEventStageProcessorData CreateStageProcessorData(RaceEventConfig config, RaceEventStageParameters stageParameters)
    {
        // Runs before the conditions are handed out, so that they read the prepared record.
        SetupStageStorage(config, stageParameters);
        // The order matters, as the first condition that holds decides. If the time has run out
        // and the player has also reached LevelCount by the same refresh, the result is TimeOver;
        // if the player and a bot have both finished, the player wins.
        return new(stageParameters,
        [
            new RaceEventTimeLoseCondition(stageParameters, storageData, datetimeService),
            new RaceEventProgressWinCondition(stageParameters, storageData),
            new RaceEventProgressBotWinCondition(stageParameters, storageData),
        ]);
    }

    public Task PreloadStorageDataAsync(IStorageProvider storageProvider) => storageProvider.LoadAndAutoSave(storageData);

    public RaceEventStageStorageData GetStorageData() => storageData;

    private void SetupStageStorage(RaceEventConfig config, RaceEventStageParameters stageParameters)
    {
        // A started stage keeps its bots and progress, even when it is already completed, because
        // completion leaves the started flag set. Clearing the record removes the flag, and the
        // next call draws new bots.
        if (!storageData.IsStageStarted) storageData.Reset(SetupBotData(config, stageParameters.BotCount));
        // A damaged save can lack them.
        storageData.BotStorageDatas ??= SetupBotData(config, stageParameters.BotCount);
        storageData.SpecificLevelForBoostBot ??= [];
    }

    private List<BotStorageData> SetupBotData(RaceEventConfig config, int botCount)
    {
        // Takes the hardest bots, then mixes them so that list position does not reveal strength.
        // From 0.5, 0.9 and 0.7 with botCount 2, it picks 0.9 and 0.7 in random order. If the
        // config has fewer coefficients than botCount, there are fewer bots.
        var coefficients = config.BotDifficultyCoefficients.OrderDescending().Take(botCount).Shuffle();
        if (names != null && icons != null)
        {
            // The coefficient is part of the id and is formatted invariantly, so the id does not
            // change with the device's culture.
            return [.. coefficients.Select(coefficient => new BotStorageData(
                name: names.GetName(), id: FormattableString.Invariant($"{names.GetUniqueId()}{coefficient}"),
                difficultyCoefficient: coefficient, botIconId: icons.GetRandomIconId(), boostValue: 0))];
        }
        // Without names or icons the bots still get their coefficients, but their names, ids and
        // icons are empty.
        Host.Current.Log.Error("Sources.RaceEvent.RaceEventService there are no IRaceEventParameter for creating BotStorageData");
        return [.. coefficients.Select(coefficient => new BotStorageData("", "", coefficient, "", 0))];
    }
}
