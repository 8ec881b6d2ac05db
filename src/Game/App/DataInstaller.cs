/*
 * Binds the data model's services and repositories to their interfaces. Most are constructed by
 * the container, but the content service and the Db already exist when they are registered.
 */
using Skirmish.Data;
using Skirmish.Data.Debugging;
using Skirmish.Data.Profiles;
using Skirmish.Data.Repositories;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Framework.Container;
using Skirmish.Framework.Startup;

namespace Skirmish.App;

/// <summary>Registers the content, the player's record and the repositories of the data model.</summary>
public static class DataInstaller
{
    public static void Install(IAppContainer container)
    {
        container.Register<OfferParametersRepository>().As<IOfferParametersRepository>();
        container.Register<ProfileIconsStorage>().As<IProfileIconsStorage>();
        // The instance comes from a static factory, so the container shares the object that code
        // outside it can reach the same way.
        container.RegisterInstance(DataServiceFactory.ContentService).As<IDataContentService>();
        container.Register<CommonRepository>().As<ICommonRepository>();
        // Created during installation. Registering it as IDisposable as well lets
        // DisposablesContext collect it for disposal.
        container.RegisterInstance(new Db()).As<Db, IDisposable>();
        container.Register<UserService>().As<IUserService, IUserRewardProcessorProxy, IDisposable>();
        // As an IInitializable this also takes part in startup, like UnitUpgradeService below.
        container.Register<ProfileManager>().As<IProfileManager, IInitializable>();
        container.Register<UnitUpgradeService>().As<IUnitUpgradeService, IInitializable>();
        container.Register<DebugRepository>().As<IDebugRepository>();
        container.Register<DebugService>().As<IDebugService>();
        container.Register<DevLogLocalRepository>().As<IDevLogRepository>();
    }
}
