using Newtonsoft.Json;
using Skirmish.Game.Tests.Storage;
using Skirmish.Publisher;
using Skirmish.Storage;

namespace Skirmish.Game.Tests.App;

public sealed class CloudSaveJourneyTests : JourneyTest
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Game_continues_with_the_loaded_cloud_save_after_a_restart(bool hasNoAds)
    {
        var cloud = new CloudServer();
        cloud.Objects["storage_sync_metadata"] = """{"lastSync":1}""";
        cloud.Objects["user_data"] = JsonConvert.SerializeObject(new { data = new { user = new { coins = 77, hasNoAds } } });
        Start();
        TarnWrapper.PurchasingManager.EnablePremium();

        var storage = Get<IStorageService>();
        Host.Run(() => storage.Initialize(
            new LocalFirstStorageSyncStrategy(), new CloudProviderStorageParameter(new CloudProvider(cloud))));
        Host.Run(() => storage.ActivateSync(new CloudSyncSelectedParameter()));
        storage.StopSaving();
        UserService.CompleteLevel(isTutorial: false);
        Restart();

        Assert.Equal((77, hasNoAds), (Me.Coins, TarnWrapper.PurchasingManager.IsPremium()));
        Assert.Empty(Errors);
    }
}
