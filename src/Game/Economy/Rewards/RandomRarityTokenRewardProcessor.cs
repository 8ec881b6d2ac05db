/*
 * Turns tokens of a rarity into tokens of one concrete unit. GetCandidates narrows the content to
 * permitted units, and Receive picks among them in order of preference. The chosen unit's
 * TokenReward goes on to the rewards service; if every candidate is owned and at its maximum
 * level, the converter splits the tokens first.
 */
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
    /// <summary>
    /// Ids of units whose tokens are given only to players who already own them. Empty until
    /// Initialize has run, and also without the config entry.
    /// </summary>
    private string[] cantFindFirst = [];

    public void Initialize() => cantFindFirst =
        configDataService.GetOrDefault<MetaConfig>(Constants.ConfigConstants.META_CONFIG)?.CantFindFirstTokens ?? [];

    /// <summary>False if no unit has the rarity, or if the player would have to own one first.</summary>
    public bool CanReceive(RandomRarityTokenReward reward, string placement, params IParameter[] parameters) =>
        GetCandidates(reward, userService.Me().UserUnits).Length > 0;

    public IRewardResult Receive(RandomRarityTokenReward reward, string placement, params IParameter[] parameters)
    {
        var owned = userService.Me().UserUnits;
        var candidates = GetCandidates(reward, owned);
        if (candidates.Length == 0)
            return new RewardResultFail(reward, placement, $"No unit of rarity {reward.RareType} can be granted.", -1);

        // One lookup serves the whole list, as all candidates share the rarity.
        var maxLevel = upgradeService.Upgrades[candidates[0].RareType].MaxLevel;
        // The second filter runs only when no candidate is unowned, so owned[unit.Id] cannot miss.
        var unitId = PickRandom(candidates.Where(unit => !owned.ContainsKey(unit.Id)))
            ?? PickRandom(candidates.Where(unit => owned[unit.Id].Level < maxLevel));
        if (unitId != null) return rewardsService.Receive(new TokenReward(reward.Amount, unitId), placement, parameters);

        // Reached only when all candidates are maxed; the list is not empty, so PickRandom returns
        // an id.
        var tokens = new TokenReward(reward.Amount, PickRandom(candidates)!);
        IReward[] split = [.. tokenRewardConverter.TryConvertUnitTokensToDiamonds(tokens)];
        rewardsService.Receive(split, placement, parameters);
        return new RewardResultSuccess(reward, placement, split);
    }

    /// <summary>
    /// Returning null for no choices lets Receive fall through to its next preference with "??".
    /// </summary>
    private static string? PickRandom(IEnumerable<UnitData> units) =>
        units.ToArray() is { Length: > 0 } choices ? Host.Current.Random.Pick(choices).Id : null;

    /// <summary>
    /// An unknown rarity name gives no candidates, which makes CanReceive false and Receive fail.
    /// </summary>
    private UnitData[] GetCandidates(RandomRarityTokenReward reward, IReadOnlyDictionary<string, UserUnit> owned) =>
        RarityNames.TryParse(reward.RareType, out var rarity)
            ? [.. upgradeService.Units.Values.Where(
                unit => unit.RareType == rarity && (owned.ContainsKey(unit.Id) || !cantFindFirst.Contains(unit.Id)))]
            : [];
}
