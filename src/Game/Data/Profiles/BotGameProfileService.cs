/*
 * Builds a computer opponent's profile in two steps: it generates units, then picks the account
 * level whose bonus fills its share of the target power. A null coefficient skips its step,
 * leaving no units or level 0.
 */
using Skirmish.Data.Generation;
using Skirmish.Data.Units;

namespace Skirmish.Data.Profiles;

public sealed class BotGameProfileService(IUnitDataFactory unitDataFactory, IAccountLevelService accountLevelService)
    : IBotGameProfileService
{
    public GameProfile Create(ProfileArgs profileArgs)
    {
        // The caller has already scaled the generator's target by the units coefficient.
        var units = profileArgs.Config.UnitsCoefficient == null
            ? new Dictionary<UnitType, UpgradedUnitData>()
            : unitDataFactory.CreateUnits(profileArgs.UnitsGenerateParameter);
        // A share of 0.25 with a target of 1000 asks for a gain of 250; fractions are cut off.
        var accountLevel = profileArgs.Config.AccountLevelCoefficient is { } share
            ? accountLevelService.Create(units, (int)(share * profileArgs.TargetCombatPower))
            : 0;
        return accountLevelService.CreateProfile(profileArgs.Nickname, profileArgs.AvatarId, units.Values, accountLevel);
    }
}
