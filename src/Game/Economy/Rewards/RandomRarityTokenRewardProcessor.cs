using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Data.Settings;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Framework.Parameters;
using Skirmish.Framework.Startup;
using Skirmish.LiveOps.Rewards;
using Skirmish.Storage.Configs;

namespace Skirmish.Economy.Rewards;

/// <summary>Picks a unit of the rarity: one that is not owned, else one that can still level up, else any.</summary>
public sealed class RandomRarityTokenRewardProcessor(
    IUserService userService, IUnitUpgradeService upgradeService, ITokenRewardConverter tokenRewardConverter,
    IRewardsService rewardsService, IConfigDataService configDataService)
    : IRewardProcessor<RandomRarityTokenReward>, IInitializable
{
    private string[] cantFindFirst = [];

    public void Initialize() => cantFindFirst =
        configDataService.GetOrDefault<MetaConfig>(Constants.ConfigConstants.META_CONFIG)?.CantFindFirstTokens ?? [];

    public bool CanReceive(RandomRarityTokenReward reward, string placement, params IParameter[] parameters) => true;

    public IRewardResult Receive(RandomRarityTokenReward reward, string placement, params IParameter[] parameters)
    {
        var owned = userService.Me().UserUnits;
        var rarity = RarityNames.Parse(reward.RareType);
        var candidates = upgradeService.Units.Values.Where(unit => unit.RareType == rarity).Select(unit => unit.Id)
            .Where(id => owned.ContainsKey(id) || !cantFindFirst.Contains(id)).ToArray();

        var unitId = PickRandom(candidates.Where(id => !owned.ContainsKey(id)))
            ?? PickRandom(candidates.Where(id => owned[id].Level < upgradeService.Upgrades[rarity].MaxLevel));
        if (unitId != null) return rewardsService.Receive(new TokenReward(reward.Amount, unitId), placement, parameters);

        unitId = PickRandom(candidates) ?? throw new InvalidOperationException($"No unit of rarity {rarity} can be granted.");
        IReward[] split = [.. tokenRewardConverter.TryConvertUnitTokensToDiamonds(new TokenReward(reward.Amount, unitId))];
        rewardsService.Receive(split, placement, parameters);
        return new RewardResultSuccess(reward, placement, split);
    }

    private static string? PickRandom(IEnumerable<string> ids) =>
        ids.ToArray() is { Length: > 0 } choices ? Host.Current.Random.Pick(choices) : null;
}
