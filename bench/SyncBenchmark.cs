/*
 * Measures how long a frame can get while changed save data goes up to a server started for the
 * purpose. Activate logs in and joins the storage service to local and cloud storage; once the
 * first sync has succeeded, one value is changed, and the upload is started and stepped to its
 * end. The two nested classes give the remote services fixed answers about the game and the
 * connection.
 */
using Newtonsoft.Json;
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Backend.Services;
using Skirmish.Engine.Device;
using Skirmish.GameServer;
using Skirmish.Storage;
using Skirmish.Storage.Repositories;

namespace Skirmish.Bench;

/// <summary>Uploads a very large save to a local server.</summary>
internal static class SyncBenchmark
{
    /// <summary>The longest frame, in seconds, of an upload after a change.</summary>
    public static double LongestFrame()
    {
        using var server = new LocalGameServer(new ServerOptions());
        using var host = new Host();
        host.Log.PrintToConsole = false;
        var chunks = SaveBenchmark.CreateChunks();
        using var service = new StorageService(chunks);
        host.Run(() => Activate(service, server));
        // The first sync must be over before the change, or its frames would be measured as part
        // of the upload.
        host.Run(() => Frames.Until(() => service.SyncState == StorageSyncState.Success));

        new StorageRepository(chunks).Inner(chunks[0].Key).Inner("quests").Build().Save("coins", 5);
        // Ten frames and 50 ms pass untimed, so what the change sets off in them doesn't count.
        host.Step(10);
        Thread.Sleep(50);
        Task? upload = null;
        var longest = SaveBenchmark.Seconds(() => upload = service.Save());
        // A task that failed or was cancelled is completed too, so failure also ends the loop, and
        // the state decides afterwards whether the time is returned.
        while (!upload!.IsCompleted)
        {
            longest = Math.Max(longest, SaveBenchmark.Seconds(() => host.Step()));
            Thread.Sleep(1);
        }
        if (service.SyncState != StorageSyncState.Success) throw new InvalidOperationException("The upload failed.");
        return longest;
    }

    private static async Task Activate(StorageService service, LocalGameServer server)
    {
        var remoteServices = new CrvRemoteServices(
            new RemoteServicesStorage(new SecureStore(null, Host.Current.Log)), new BenchmarkGame(), new Online(),
            new SimulatedPlatformAccount(""));
        var connection = NakamaConnectionParams.Of(new Uri(server.Address)) with { ServerKey = server.Key };
        remoteServices.Initialize(connection, new RemoteServicesAuthParams(false, false, false));
        // The login is awaited before the cloud provider is built on these services, and syncing
        // is activated only after both storages have been handed over.
        await remoteServices.Login(createAccount: true, forceNativeLogin: false, breakOnAccountChange: false);
        var cloud = new RemoteServicesStorageProvider(remoteServices);
        await service.Initialize(new LocalFirstStorageSyncStrategy(),
            new LocalStorageProviderParameter(new LocalStorageProvider()),
            new CloudProviderStorageParameter(cloud));
        await service.ActivateSync();
    }

    private sealed class BenchmarkGame : IRemoteServicesProvider
    {
        public string AppKey => "duskfall";
        public JsonSerializerSettings SettingsSerializing => new();
        public JsonSerializerSettings SettingsDeserializing => new();
        public string GetUserLangTag() => "en";
        public int GetUserLevel() => 1;
        public int GetUserPlayingTime() => 0;
        public bool HasUserProgress() => false;
        public bool IsDebugUser() => false;
        public IStorageData[] GetRequiredStorages() => [];
    }

    private sealed class Online : IInternetReachabilityService
    {
        /// <summary>
        /// Handlers are dropped and never called, which fits a connection whose state doesn't
        /// change.
        /// </summary>
        public event Action<bool>? InternetReachabilityChanged { add { } remove { } }

        public bool IsInternetReachable => true;
        public Task Initialize() => Task.CompletedTask;
        public Task<bool> CheckInternetReachability() => Task.FromResult(true);
        public void Dispose() { }
    }
}
