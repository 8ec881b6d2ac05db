/*
 * Registers the profile services in the container under their interfaces. The bot and user profile
 * services both take the account level service registered here.
 */
using Skirmish.Framework.Container;

namespace Skirmish.Data.Profiles;

public static class GameProfileInstaller
{
    public static void Install(IAppContainer container)
    {
        container.Register<BotGameProfileService>().As<IBotGameProfileService>();
        container.Register<AccountLevelService>().As<IAccountLevelService>();
        container.Register<UserGameProfileService>().As<IUserGameProfileService>();
        container.Register<ProfileConfigResolver>().As<IProfileConfigResolver>();
    }
}
