/*
 * Builds a quest whose count, claim flag and progress source share one storage scope named after
 * the quest's id, so clearing that scope resets them together.
 */
using Skirmish.Data.Rewards;
using Skirmish.Data.Rewards.Converters;
using Skirmish.Events.Progress;
using Skirmish.LiveOps.Rewards;
using Skirmish.Storage.Repositories;

namespace Skirmish.Events.Quests;

/// <param name="scope">Receives one inner scope per quest.</param>
/// <param name="progressId">The list that gets the quest points of these quests.</param>
public sealed class QuestFactory(
    IRepositoryService scope, IRewardsService rewardsService, string progressId, ProgressFactory progressFactory)
{
    public Quest CreateQuest(QuestConfig config)
    {
        var questScope = (IClearableRepositoryService)scope.Inner(config.Id, new RewardsConverter()).Build();
        var progress = progressFactory.Create(config.Progress, questScope);
        // OfType also drops the null entries that unreadable rewards leave.
        IClientReward[] rewards = [.. config.Rewards.OfType<IClientReward>()];
        // Must be set before a claim, because the processor refuses quest points without a list
        // id.
        foreach (var points in rewards.OfType<QuestPointsReward>()) points.ProgressId = progressId;

        return new Quest(config.Id, config.Description, config.TargetProgress, config.Icon, rewards,
            new QuestRepository(questScope), rewardsService, progress, config.Path);
    }
}
