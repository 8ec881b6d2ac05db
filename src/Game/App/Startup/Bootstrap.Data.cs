using Skirmish.Data;
using Skirmish.Data.Debugging;
using Skirmish.Data.Profiles;
using Skirmish.Data.Repositories;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Events.Passes;
using Skirmish.Events.Quests;
using Skirmish.Events.Race;
using Skirmish.Storage.Locators;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    private async Task PreloadIcons()
    {
        var avatars = Get<IProfileIconsStorage>();
        var questIcons = new QuestIconsStorage();
        var battlePassIcons = new BattlePassIconStorage();
        var raceIcons = new RaceEventIconStorage();
        await Task.WhenAll(avatars.Preload(), questIcons.Preload(), battlePassIcons.Preload(), raceIcons.Preload());
        StorageLocator.Register<IProfileIconsStorage>(avatars);
        StorageLocator.Register<IQuestIconsStorage>(questIcons);
        StorageLocator.Register<IBattlePassIconStorage>(battlePassIcons);
        StorageLocator.Register<IRaceEventIconStorage>(raceIcons);
    }

    private void PublishDataServices()
    {
        DataServiceFactory.DebugRepository = Get<IDebugRepository>();
        DataServiceFactory.UserService = Get<IUserService>();
        DataServiceFactory.UnitUpgradeService = Get<IUnitUpgradeService>();
    }

    private async Task InitDbAsync()
    {
        await InitAudio();
        Get<ICommonRepository>().IsFirstLaunch = false;
        (DataServiceFactory.UserService as UserService)?.Initialize();
        await Get<Db>().SyncContent();
        Get<Db>().SyncUser();
        await Get<Db>().LoadAbilities();
        await Logged("Purchasing factory initialize async", InitPurchasingFactory);
    }
}
