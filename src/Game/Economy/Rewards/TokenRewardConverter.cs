using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Data.Settings;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Framework.Startup;
using Skirmish.Storage.Configs;

namespace Skirmish.Economy.Rewards;

public interface ITokenRewardConverter
{
    /// <summary>
    /// Returns the reward itself if the unit can use all its tokens; otherwise diamonds for the surplus, then the usable tokens.
    /// </summary>
    IEnumerable<IClientReward> TryConvertUnitTokensToDiamonds(TokenReward tokenReward);
}

public sealed class TokenRewardConverter(
    IUserService userService, IUnitUpgradeService upgradeService, IConfigDataService configDataService)
    : ITokenRewardConverter, IInitializable
{
    private const string Section = Constants.ConfigConstants.ECONOMIC_SETTINGS_CONFIG;

    private EconomicSettingsRemote economicSettings = new();

    public void Initialize() => economicSettings = configDataService.GetOrDefault<EconomicSettingsRemote>(Section) ?? new();

    public IEnumerable<IClientReward> TryConvertUnitTokensToDiamonds(TokenReward tokenReward)
    {
        var (id, amount) = (tokenReward.Id, tokenReward.Amount);
        var unit = userService.Me().UserUnits.GetValueOrDefault(id) ?? new UserUnit(id, 0);
        var rarity = upgradeService.Units[id].RareType;
        var needed = upgradeService.TargetUnitState(id, unit.Level, upgradeService.Upgrades[rarity].MaxLevel).TokenPrice.Amount;

        // Only tokens of this grant count; a surplus that the unit already holds would be paid again at every grant.
        var surplus = Math.Min(unit.Tokens + amount - needed, amount);
        if (surplus <= 0) return [tokenReward];

        IClientReward[] split = [new DiamondReward(surplus * GetRate(rarity)), new TokenReward(amount - surplus, id)];
        return split.Where(reward => reward.Amount > 0);
    }

    private int GetRate(RareType rarity)
    {
        if ((int)rarity < economicSettings.DiamondsByTokens?.Count) return economicSettings.DiamondsByTokens[(int)rarity];

        Host.Current.Log.Error($"\"config/{Section}.json\" has no \"diamondsByTokens\" entry for {rarity}; using 1.");
        return 1;
    }
}
