using Skirmish.Data.Profiles;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Logging;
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

    private Task InitServicesAsync()
    {
        var ads = Get<IAdsManager>();
        ads.IsBannerEnable = Get<IConfigManager>().GetConfig().ad_banner_enable;
        ads.HideBanner();
        return Task.CompletedTask;
    }
}
