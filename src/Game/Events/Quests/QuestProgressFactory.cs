/*
 * Builds a chest that reads the list's shared points and stores its claim under its own id in the
 * list's scope, leaving out null rewards.
 */
using Skirmish.Data.Rewards;
using Skirmish.LiveOps.Rewards;
using Skirmish.Storage.Repositories;

namespace Skirmish.Events.Quests;

public sealed class QuestProgressFactory(
    IRepositoryService listScope, IRewardsService rewardsService, IQuestsProgressRepository points)
{
    public QuestProgressReward CreateReward(QuestsProgressConfig config) => new(
        config.Id, config.TargetProgress, [.. config.Rewards.OfType<IClientReward>()], rewardsService, points,
        new QuestProgressRewardRepository(listScope.Inner(config.Id).Build()));
}
