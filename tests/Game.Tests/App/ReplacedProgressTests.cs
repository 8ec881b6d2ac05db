using System.Reactive.Disposables;
using Newtonsoft.Json;
using Skirmish.Data.Rewards;
using Skirmish.Game.Tests.Storage;
using Skirmish.Publisher;
using Skirmish.Storage;

namespace Skirmish.Game.Tests.App;

/// <summary>The progress of a running game is deleted or replaced.</summary>
public sealed class ReplacedProgressTests : JourneyTest
{
    [Theory]
    [InlineData("delete, quit")]
    [InlineData("delete, dispose, quit")]
    [InlineData("dispose, delete, quit")]
    public void Deleted_progress_does_not_return(string order)
    {
        Start();
        UserService.AddReward(new CoinReward(5000), "");
        Host.Step();
        foreach (var step in order.Split(", "))
        {
            if (step == "delete") Host.Preferences.DeleteAll();
            else if (step == "dispose") Get<CompositeDisposable>().Dispose();
            else Quit();
        }
        Assert.DoesNotContain(Directory.GetFiles(UserFolder), file => File.ReadAllText(file).Contains("tarn.storage"));
        Start();
        Assert.InRange(Me.Coins, 0, 4999);
    }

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
