/*
 * Builds the player's own battle profile: the selected units are resolved at their current levels,
 * then the shared factory adds the account level bonus.
 */
using Skirmish.Data.Units;
using Skirmish.Data.Users;

namespace Skirmish.Data.Profiles;

public sealed class UserGameProfileService(
    IUserService userService, IUnitUpgradeService unitUpgradeService, IAccountLevelService accountLevelService)
    : IUserGameProfileService
{
    public GameProfile Create(IUserGameProfileService.Data createProfileData)
    {
        var (user, profile) = (userService.Me(), userService.ProfileManager);
        // A missing nickname becomes empty. Without HasAccountLevel the level is 0, so base and
        // modified units get no bonus.
        return accountLevelService.CreateProfile(
            profile.Nickname ?? "",
            profile.Icon.IconId,
            user.SelectedUserUnitsArray.Select(unit => unitUpgradeService.GetUpgradedUnit(unit.Id, unit.Level)),
            createProfileData.HasAccountLevel ? user.AccountLevelData.Level : 0);
    }
}
