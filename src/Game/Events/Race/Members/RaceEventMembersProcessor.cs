using Skirmish.Events.Race.Stages;
using Skirmish.Framework.Datetime;

namespace Skirmish.Events.Race.Members;

/// <summary>Moves the members of a stage and keeps their saved state in step.</summary>
public sealed class RaceEventMembersProcessor(
    RaceEventConfig config, IDatetimeService datetimeService, RaceEventStageStorageData storageData)
{
    private List<BotStorageData> StoredBots => storageData.BotStorageDatas!;

    public IRaceEventMember CreatePlayer() => AtSavedProgress(new PlayerRaceEventMember("Player"));

    /// <param name="botCount">Only the capacity of the list: a started stage keeps the bots that it was saved with.</param>
    public List<IRaceEventMember> CreateBots(int botCount)
    {
        var bots = new List<IRaceEventMember>(botCount);
        foreach (var bot in StoredBots)
            bots.Add(AtSavedProgress(new BotRaceEventMember(bot.ID, bot.DifficultyCoefficient, bot.BoostValue)));
        return bots;
    }

    public void RefreshMemberProgress(IEnumerable<IRaceEventMember> members)
    {
        foreach (var member in members) member.UpdateProgress(storageData.PlayerProgress);
        storageData.OldPlayerProgress = storageData.PlayerProgress;
        storageData.Save(force: true);
    }

    /// <summary>Gives the bots the timed boost units that are due. The strongest bot gets only the first boost.</summary>
    public void TryBoostBots(RaceEventStageParameters stageParameters, RaceEventMembersContainer container)
    {
        var now = datetimeService.Now;
        var startSecond = storageData.StartStageTimeTick / TimeSpan.TicksPerSecond;
        if (now.Ticks / TimeSpan.TicksPerSecond <= startSecond + config.FirstBoostTime) return;

        var isFirst = storageData.IsFirstBoostNeeded;
        var periods = (int)MathF.Floor((long)storageData.GetElapsed(now).TotalSeconds / stageParameters.AdditionalBoostTime);
        var units = isFirst ? config.FirstBoostCount : periods - storageData.LastBotBoostCount;
        if (!isFirst && units < 1) return;

        storageData.LastBotBoostCount = isFirst ? units : periods;
        storageData.IsFirstBoostNeeded = false;
        foreach (var bot in container.Bots.Where(bot => isFirst || bot != container.BotWithMaxDifficultyCoefficient))
            bot.IncreaseBoost(config.BotBoostCoefficient * stageParameters.LevelCount * units);
        SaveBoosts(container, force: true);
    }

    public void TryBoostBotOnSpecificLevel(
        RaceEventStageParameters stageParameters, BotRaceEventMember botWithMaxDifficultyCoefficient)
    {
        var bot = botWithMaxDifficultyCoefficient;
        var given = storageData.SpecificLevelForBoostBot!;
        foreach (var (level, boost) in stageParameters.BoostBotOnSpecificLevelParameters)
        {
            if (storageData.PlayerProgress < level || given.Contains(level)) continue;
            bot.IncreaseBoostWithoutDifficultyCoefficient(boost);
            StoredBots.First(stored => stored.ID == bot.ID).SetBoostValue(bot.Boost);
            given.Add(level);
        }
        storageData.Save(force: true);
    }

    /// <summary>Moves the strongest bot to the finish, and the others in proportion.</summary>
    public void BoostBotsToWin(int levelCountToComplete, RaceEventMembersContainer container)
    {
        var strongest = container.BotWithMaxDifficultyCoefficient;
        var value = (levelCountToComplete - strongest.GetProgress()) / strongest.DifficultyCoefficient;
        foreach (var bot in container.Bots) bot.IncreaseBoost(value);

        // Rounding can leave the strongest bot one step short.
        strongest.IncreaseBoostWithoutDifficultyCoefficient(levelCountToComplete - strongest.GetProgress());
        SaveBoosts(container, force: false);
    }

    /// <summary>1-based. The player ranks ahead of bots with the same progress.</summary>
    public int GetPlayerPlace(RaceEventMembersContainer container) =>
        1 + container.Bots.Count(bot => bot.GetProgress() > container.Player.GetProgress());

    private IRaceEventMember AtSavedProgress(IRaceEventMember member)
    {
        member.UpdateProgress(storageData.OldPlayerProgress);
        return member;
    }

    private void SaveBoosts(RaceEventMembersContainer container, bool force)
    {
        foreach (var (stored, bot) in StoredBots.Zip(container.Bots)) stored.SetBoostValue(bot.Boost);
        storageData.Save(force);
    }
}
