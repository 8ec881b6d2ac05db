/*
 * Adds granted quest points to the list named by the reward's ProgressId. Each list must be
 * registered before its rewards are claimed; otherwise the result is a failure, not an exception.
 */
using Skirmish.Data;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Rewards;

namespace Skirmish.Events.Quests;

public sealed class QuestProgressRewardProcessor(ICurrencyAnalytics currencyAnalytics) : IRewardProcessor<QuestPointsReward>
{
    private readonly Dictionary<string, IQuestsProgressRepository> repositories = [];

    public void Register(string listId, IQuestsProgressRepository repository) => repositories.Add(listId, repository);

    public bool CanReceive(QuestPointsReward reward, string placement, params IParameter[] parameters) =>
        reward.ProgressId != null && repositories.ContainsKey(reward.ProgressId);

    public IRewardResult Receive(QuestPointsReward reward, string placement, params IParameter[] parameters)
    {
        if (!CanReceive(reward, placement)) return new RewardResultFail(reward, placement, "TEMP MESSAGE", -1);

        var points = repositories[reward.ProgressId!].Progress;
        // Read before the addition, because analytics gets the old balance: with 20 points and a
        // reward of 10, it receives 20 while the list moves to 30.
        var before = points.Value;
        points.Value += reward.Amount;
        currencyAnalytics.TrackCurrency(new EventRewardWrapper(before, placement, reward));
        return new RewardResultSuccess(reward, placement, reward);
    }
}
