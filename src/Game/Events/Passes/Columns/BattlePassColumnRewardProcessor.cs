/*
 * Grants a bought column by adding its id to the owned columns of its pass. This works only while
 * a pass with that id is registered in the battle pass service, since the repository is looked up
 * by pass id.
 */
using Skirmish.Events.Passes.Repositories;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Rewards;

namespace Skirmish.Events.Passes.Columns;

public sealed class BattlePassColumnRewardProcessor(
    IBattlePassService battlePassService, IBattlePassesAvailableColumnsRepository availableColumnsRepository)
    : IRewardProcessor<BattlePassColumnReward>
{
    public bool CanReceive(BattlePassColumnReward reward, string placement, params IParameter[] parameters) =>
        battlePassService.GetBattlePasses().Any(pass => pass.Id == reward.BattlePassId);

    public IRewardResult Receive(BattlePassColumnReward reward, string placement, params IParameter[] parameters)
    {
        // Receive can be called without a prior CanReceive, so it checks again. The failure is
        // marked temporary because the pass may be registered later.
        if (!CanReceive(reward, placement, parameters))
            return new RewardResultFail(reward, placement,
                $"Battle pass column with id: {reward.ColumnId} requires a active battle pass with id: {reward.BattlePassId}",
                -1)
            { IsTemporary = true };
        availableColumnsRepository.GetInnerRepositoryService(reward.BattlePassId).AddColumns(reward.ColumnId);
        return new RewardResultSuccess(reward, placement, reward);
    }
}
