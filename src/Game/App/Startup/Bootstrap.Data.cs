using Skirmish.Data;
using Skirmish.Data.Profiles;
using Skirmish.Data.Repositories;
using Skirmish.Storage.Locators;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    private async Task PreloadIcons()
    {
        var avatars = Get<IProfileIconsStorage>();
        await avatars.Preload();
        StorageLocator.Register<IProfileIconsStorage>(avatars);
    }

    private async Task InitDbAsync()
    {
        await InitAudio();
        Get<ICommonRepository>().IsFirstLaunch = false;
        await Db.Instance.SyncContent();
    }
}
