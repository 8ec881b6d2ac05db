/*
 * Decides whether a stage has ended and how, with one small check per result. The checks only read
 * the shared stage record and the parameters, so they can be repeated freely; the stage processor
 * asks them in order and acts on the first that holds.
 */
using Skirmish.Events.Race.Members;
using Skirmish.Framework.Datetime;

namespace Skirmish.Events.Race.Stages;

/// <summary>One way for a stage to end.</summary>
public interface IRaceEventStageCondition
{
    RaceEventResultType ResultType { get; }

    bool TryTrigger();
}

public sealed class RaceEventTimeLoseCondition(
    RaceEventStageParameters parameters, RaceEventStageStorageData storageData, IDatetimeService datetimeService)
    : IRaceEventStageCondition
{
    public RaceEventResultType ResultType => RaceEventResultType.TimeOver;

    /// <summary>
    /// The limit is inclusive: with TimeToLoose at 60, the stage ends at 60 seconds, not after
    /// them.
    /// </summary>
    public bool TryTrigger() => storageData.GetElapsed(datetimeService.Now).TotalSeconds >= parameters.TimeToLoose;
}

public sealed class RaceEventProgressWinCondition(RaceEventStageParameters parameters, RaceEventStageStorageData storageData)
    : IRaceEventStageCondition
{
    public RaceEventResultType ResultType => RaceEventResultType.Win;

    public bool TryTrigger() => storageData.PlayerProgress >= parameters.LevelCount;
}

public sealed class RaceEventProgressBotWinCondition(RaceEventStageParameters parameters, RaceEventStageStorageData storageData)
    : IRaceEventStageCondition
{
    public RaceEventResultType ResultType => RaceEventResultType.BotsWin;

    /// <summary>
    /// Without a bot list no bot can win, so null counts as not triggered.
    /// </summary>
    public bool TryTrigger() => storageData.BotStorageDatas is { } bots && bots.Exists(HasFinished);

    /// <summary>
    /// Bot progress is its boost plus a share scaled from the player's progress at the last member
    /// refresh, not from the current PlayerProgress.
    /// </summary>
    private bool HasFinished(BotStorageData bot) => parameters.LevelCount
        <= bot.BoostValue + BotRaceEventMember.Scale(bot.DifficultyCoefficient, storageData.OldPlayerProgress);
}
