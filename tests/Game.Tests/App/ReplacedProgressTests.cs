/*
 * Deletes or replaces stored progress under a running game and checks what the next start makes of
 * it. A cloud save is a set of JSON strings in a CloudServer, which LoadCloudSave brings into the
 * running game before a restart. The time tests put a fake clock behind SteadyClock and stamp the
 * save file to match, because game time depends on both.
 */
using System.Reactive.Disposables;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.Data.Rewards;
using Skirmish.Framework.Datetime;
using Skirmish.Game.Tests.Framework;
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
        // Neither disposing nor quitting may write the deleted storage back. After the reward of
        // 5000 coins, a balance below that shows that a new game has begun.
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

        LoadCloudSave(cloud);
        // Changes the progress in memory after the cloud save was loaded. If this were still
        // saved, the restart would not show the 77 coins; likewise the premium enabled above has
        // to give way to the cloud's value.
        UserService.CompleteLevel(isTutorial: false);
        Restart();

        Assert.Equal((77, hasNoAds), (Me.Coins, TarnWrapper.PurchasingManager.IsPremium()));
        Assert.Empty(Errors);
    }

    /// <summary>All times are in days from the right one.</summary>
    [Theory]
    [InlineData(0, 365, 365)]
    [InlineData(365, -10, 0)]
    [InlineData(365, null, 0)]
    public void Time_continues_from_the_loaded_cloud_save(int localTime, int? cloudTime, int expected)
    {
        var clock = new FakeTimeProvider(DateTimeOffset.UnixEpoch.AddYears(55));
        var rightTime = clock.Time;
        var cloud = new CloudServer();
        cloud.Objects["storage_sync_metadata"] = """{"lastSync":1}""";
        // Builds the cloud's time by running the game on that day and copying its stored entry.
        // The folder is then deleted so that the local run starts without it.
        if (cloudTime is { } day)
        {
            clock.Time = rightTime.AddDays(day);
            Start(UseClock);
            QuitAtClockTime();
            cloud.Objects["common_data"] = (string)JObject.Parse(File.ReadAllText(SaveFile))["tarn.storage.common_data"]!;
            Directory.Delete(UserFolder, recursive: true);
        }
        clock.Time = rightTime.AddDays(localTime);
        Start(UseClock);
        QuitAtClockTime();
        clock.Time = rightTime;
        Start(UseClock);
        // The clock is right again, yet the game keeps its later local time until the cloud save
        // replaces it. A cloud time 10 days behind then gives 0, the clock's own time, while one
        // 365 days ahead is kept.
        Assert.Equal(localTime, (Get<IDatetimeService>().Now - rightTime.DateTime).TotalDays);

        LoadCloudSave(cloud);
        RestartInProcess();
        Assert.Equal(expected, (Get<IDatetimeService>().Now - rightTime.DateTime).TotalDays);
        QuitAtClockTime();
        Start(UseClock);
        Assert.Equal(expected, (Get<IDatetimeService>().Now - rightTime.DateTime).TotalDays);

        void QuitAtClockTime()
        {
            Quit();
            // The file system stamps real time, so the stamp is set by hand to agree with the fake
            // clock.
            File.SetLastWriteTimeUtc(SaveFile, clock.Time.UtcDateTime);
        }

        void UseClock(Host host) => SteadyClock.ComputerClock.Value = clock;
    }

    /// <summary>The last run was of an older version, which stored no time, or it was killed while it started.</summary>
    [Theory]
    [InlineData("datetime.readings")]
    [InlineData("")]
    public void Time_continues_when_the_file_was_written(string missingKey)
    {
        var clock = new FakeTimeProvider(DateTimeOffset.UnixEpoch.AddYears(55));
        Start(UseClock);
        Quit();
        if (missingKey.Length > 0)
        {
            var text = File.ReadAllText(SaveFile).Replace(missingKey, "unknown");
            File.WriteAllText(SaveFile, text[..text.IndexOf("/*")]);
        }
        File.SetLastWriteTimeUtc(SaveFile, clock.Time.AddDays(20).UtcDateTime);
        Start(UseClock);
        // The clock still stands at day 0, so the 20 days can come only from the file's write
        // time.
        Assert.Equal(clock.Time.AddDays(20).DateTime, Get<IDatetimeService>().Now);

        void UseClock(Host host) => SteadyClock.ComputerClock.Value = clock;
    }

    private string SaveFile => Path.Combine(UserFolder, "preferences.json");

    private void LoadCloudSave(CloudServer cloud)
    {
        var storage = Get<IStorageService>();
        Host.Run(() => storage.Initialize(
            new LocalFirstStorageSyncStrategy(), new CloudProviderStorageParameter(new CloudProvider(cloud))));
        Host.Run(() => storage.ActivateSync(new CloudSyncSelectedParameter()));
        // Comes last, once the sync has run, so that progress in memory does not replace what was
        // loaded. Callers restart the game to continue from it.
        storage.StopSaving();
    }
}
