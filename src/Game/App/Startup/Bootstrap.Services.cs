using Skirmish.Data.Debugging;
using Skirmish.Data.Levels;
using Skirmish.Data.Profiles;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Presenters;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Notifications;
using Skirmish.Publisher.Ads;
using Skirmish.Publisher.Configs;
using Skirmish.Storage.Configs;
using Skirmish.Storage.Repositories;
using Skirmish.Ui.Screens;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    private void LogInjectedObjects() => DevLog.Log(BOOTSTRAP_TAG_NAME, "Injected objects: " + string.Join('\n',
        Get<IConfigDataService>(), Get<UiController>(), Get<IConditionsService>(), Get<IRepositoryService>(),
        Get<IProfileIconsStorage>(), Get<IProfileManager>()));

    private Task InitServices()
    {
        var ads = Get<IAdsManager>();
        ads.IsBannerEnable = Get<IConfigManager>().GetConfig().ad_banner_enable;
        ads.HideBanner();
        return Task.CompletedTask;
    }

    private void PublishServices()
    {
        Publish(Get<IActivitiesService>());
        Publish(Get<IConfigDataService>());
        Publish(Get<IConditionsService>());
        Publish(Get<IDatetimeService>());
        Publish(Get<IUserService>());
        Publish(Get<IPresentersService>());
        Publish(Get<INotificationsService>());
        Publish(Get<ICombatPowerCalculator>());
        Publish(Get<IDebugService>());
        Publish(Get<ITransferableDataContainer>());
        Publish(Get<IUnitUpgradeService>());
    }
}
