/*
 * Carries out a grant of unit tokens. The converter splits the reward, the proxy credits each
 * part, and a token part is followed by an attempt to unlock the unit and by summon analytics.
 */
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Framework.Parameters;
using Skirmish.Framework.Parameters.ByKind;
using Skirmish.LiveOps.Rewards;

namespace Skirmish.Economy.Rewards;

/// <summary>Grants tokens, pays the surplus in diamonds and unlocks the unit once its tokens suffice.</summary>
public sealed class TokenRewardProcessor(
    IUserRewardProcessorProxy proxy, ITokenRewardConverter tokenRewardConverter, IUserService userService,
    IUnitUpgradeService upgradeService, IUnitsAnalytics analytics) : BaseUserRewardProcessor<TokenReward>(proxy)
{
    /// <summary>Saved rewards can name a unit that the content no longer defines.</summary>
    public override bool CanReceive(TokenReward reward, string placement, params IParameter[] parameters) =>
        upgradeService.Units.ContainsKey(reward.Id) && base.CanReceive(reward, placement, parameters);

    public override IRewardResult Receive(TokenReward reward, string placement, params IParameter[] parameters)
    {
        // Checked before the converter runs, because it indexes the content by unit id and would
        // throw on an unknown one.
        if (!upgradeService.Units.ContainsKey(reward.Id))
            return new RewardResultFail(reward, placement, $"There is no unit {reward.Id}.", -1) { IsTemporary = true };

        // Of 10 tokens with 4 usable, 6 become diamonds at the rarity's rate and 4 stay tokens;
        // with none usable, only diamonds remain.
        var granted = tokenRewardConverter.TryConvertUnitTokensToDiamonds(reward).ToArray();
        foreach (var entry in granted)
        {
            Proxy.Receive(entry, placement);
            if (entry is not TokenReward) continue;

            // Runs after the proxy call, since the unlock depends on the tokens just credited.
            userService.TryUpgradeUnitToFirstLevel(entry.Id);
            // A grant of 0 tokens still tries the unlock but is not tracked as a summon.
            if (entry.Amount >= 1) TrackSummon(entry.Id, parameters.GetParameter<AnalyticsTagParameter>() ?? new());
        }

        return new RewardResultSuccess(reward, placement, [.. granted]);
    }

    private void TrackSummon(string unitId, AnalyticsTagParameter tag)
    {
        var user = userService.Me();
        var unit = user.AllUserUnits[unitId].GetUnitAnalyticsData(user.SelectedUserUnits.Contains(unitId));
        var collection = userService.GetUnitsCollectionAnalyticsData();
        // An in-app purchase sends both events, other sources only the general one.
        if (tag.IsIap) analytics.TrackIapSummon(unit, tag.Value, collection);
        analytics.TrackSummon(unit, tag.Value, collection);
    }
}
