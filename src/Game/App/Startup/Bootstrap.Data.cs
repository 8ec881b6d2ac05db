/*
 * Loads icons, publishes services to static access points and brings the database up.
 * PublishDataServices has to run before InitDbAsync, which reads the user service back from
 * DataServiceFactory.
 */
using Skirmish.Data;
using Skirmish.Data.Debugging;
using Skirmish.Data.Profiles;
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
        var avatars = profileIconsStorage;
        var questIcons = new QuestIconsStorage();
        var battlePassIcons = new BattlePassIconStorage();
        var raceIcons = new RaceEventIconStorage();
        // The four sets load side by side and are registered only when all are ready. If one
        // fails, the await throws and none is registered.
        await Task.WhenAll(avatars.Preload(), questIcons.Preload(), battlePassIcons.Preload(), raceIcons.Preload());
        StorageLocator.Register<IProfileIconsStorage>(avatars);
        StorageLocator.Register<IQuestIconsStorage>(questIcons);
        StorageLocator.Register<IBattlePassIconStorage>(battlePassIcons);
        StorageLocator.Register<IRaceEventIconStorage>(raceIcons);
    }

    private void PublishDataServices()
    {
        DataServiceFactory.DebugRepository = debugRepository;
        DataServiceFactory.UserService = userService;
        DataServiceFactory.UnitUpgradeService = unitUpgradeService;
    }

    private async Task InitDbAsync()
    {
        await InitAudio();
        commonRepository.IsFirstLaunch = false;
        var users = DataServiceFactory.UserService as UserService;
        users?.Initialize();
        // The order matters: RepairCommander needs the commanders that the content sync provides,
        // and the user is synchronized only after the repair.
        await Db.Instance.SyncContent();
        users?.RepairCommander(Db.Instance.Content.Commanders);
        Db.Instance.SyncUser();
        await Db.Instance.LoadAbilities();
        // Runs last, with the content and the user already synchronized.
        await Logged("Purchasing factory initialize async", InitPurchasingFactory);
    }
}
