/*
 * Repeats a log-in and sync with the connection cut at the first request, then at the second, and
 * so on, until a run needs fewer requests than the cut. Each round puts level 5 in the cloud and
 * level 2 on a new Device, lets Intercept drop requests from the cut onwards, and checks that both
 * sides hold a complete save. A second try without a cut must then reach the player's choice. The
 * counters are shared with Intercept, so preparation and checks have to switch the cut off.
 */
using Microsoft.AspNetCore.Http;
using Newtonsoft.Json.Linq;
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Backend.Nakama;
using Skirmish.Backend.Services;
using Skirmish.Framework.Parameters;
using Skirmish.Storage;

namespace Skirmish.Game.Tests.Backend;

/// <summary>
/// Cuts the connection at every request of a log-in and sync, before or after the server has handled the request.
/// </summary>
public sealed class InterruptedSyncTests : AccountTest
{
    private static readonly string[] chunkIds = ["user_data", "quests_data"];

    /// <summary>
    /// The highest integer means that no request is lost.
    /// </summary>
    private int requests, firstLostRequest = int.MaxValue;
    private bool isReplyLost;

    [Theory]
    [InlineData(true, false)]
    [InlineData(true, true)]
    [InlineData(false, false)]
    [InlineData(false, true)]
    public void Both_saves_survive_a_lost_connection(bool takesCloudSave, bool isReplyLost)
    {
        this.isReplyLost = isReplyLost;
        IParameter choice = takesCloudSave ? new CloudSyncSelectedParameter() : new LocalSyncSelectedParameter();
        // Unknown until a run gets by without a loss. If a sync takes six requests, the round with
        // cut 7 counts six, sets the limit and ends the loop.
        var requestsOfSync = int.MaxValue;
        for (var cut = 1; cut <= requestsOfSync; cut++)
        {
            // The cloud has level 5, this computer has level 2.
            firstLostRequest = int.MaxValue;
            SaveInCloud(level: 5);
            var device = new Device(this, level: 2);

            (requests, firstLostRequest) = (0, cut);
            device.TrySync(choice);
            // Has to come before ReadCloud, whose own requests raise the counter as well.
            if (requests < cut) requestsOfSync = requests;

            var (local, cloud) = (device.StoredProgress, ReadCloud());
            // The two numbers are the levels of the two chunks. "2 5" would be a mix of both
            // saves, and a level other than the chosen one may not replace anything.
            Assert.Contains(local, new[] { "2 2", takesCloudSave ? "5 5" : "2 2" });
            Assert.Contains(cloud, new[] { "5 5", takesCloudSave ? "5 5" : "2 2" });

            firstLostRequest = int.MaxValue;
            device.TrySync(choice);
            Assert.Equal(takesCloudSave ? ("5 5", "5 5") : ("2 2", "2 2"), (device.StoredProgress, ReadCloud()));
        }
        // Guards the loop itself: a sync that gave up early would need few requests, and the
        // rounds would then prove little.
        Assert.InRange(requestsOfSync, 4, 8);
    }

    private protected override async Task Intercept(HttpContext context, Func<Task> answer)
    {
        // The count includes the current request, so a cut of 1 loses the first one. Later
        // requests are lost too, like a connection that stays down.
        if (++requests < firstLostRequest)
        {
            await answer();
            return;
        }
        // When the reply is lost, the server still does its work but writes into nothing;
        // otherwise it never handles the request. The client sees an aborted connection in both
        // cases.
        context.Response.Body = Stream.Null;
        if (isReplyLost) await answer();
        context.Abort();
    }

    private RemoteServices StartAndLogIn()
    {
        var remoteServices = Start();
        LogIn(remoteServices);
        return remoteServices;
    }

    /// <summary>
    /// Overwrites both chunks and the sync metadata, so whatever the previous round left in the
    /// cloud does not matter.
    /// </summary>
    private void SaveInCloud(int level)
    {
        var remoteServices = StartAndLogIn();
        var content = $$$"""{"data":{"value":{{{level}}}}}""";
        NakamaStorageWrite[] objects =
        [
            .. chunkIds.Select(id => new NakamaStorageWrite(id, id, content)),
            new("StorageSyncMetadata", "storage_sync_metadata", """{"lastSync":1}"""),
        ];
        Host.Run(() => remoteServices.WithSession(session => remoteServices.Client!.WriteStorageObjectsAsync(session, objects)));
    }

    private string ReadCloud()
    {
        // Reading needs a log-in and requests of its own, so the cut is suspended and put back
        // afterwards.
        var lost = firstLostRequest;
        firstLostRequest = int.MaxValue;
        var remoteServices = StartAndLogIn();
        var objects = Host.Run(() => remoteServices.WithSession(session => remoteServices.Client!.ReadStorageObjectsAsync(
            session, [.. chunkIds.Select(id => new NakamaStorageReadId(id, id, session.UserId))])));
        firstLostRequest = lost;
        // Sorted by key, as StoredProgress sorts by id, so the numbers on both sides stand in the
        // same order.
        return string.Join(' ', objects!.Objects!.OrderBy(stored => stored.Key).Select(stored => ReadValue(stored.Value!)));
    }

    private static string ReadValue(string chunk) => $"{JObject.Parse(chunk)["data"]!["value"]}";

    private sealed class Device
    {
        private readonly InterruptedSyncTests test;
        /// <summary>
        /// A prefix of its own keeps this device's saves apart from those of earlier rounds in the
        /// shared preferences.
        /// </summary>
        private readonly string prefix = $"{Guid.NewGuid()}.";
        private readonly ChunkStorageData[] chunks = [.. chunkIds.Select(id => new ChunkStorageData(id))];
        private readonly StorageService storage;

        public Device(InterruptedSyncTests test, int level)
        {
            this.test = test;
            storage = new StorageService(chunks);
            // Starts with local storage alone, so that level 2 is saved without touching the
            // cloud.
            test.Host.Run(() => storage.Initialize(new LocalOnlyStorageSyncStrategy(), LocalProvider));
            foreach (var chunk in chunks) chunk.Save(new JObject { ["value"] = level });
            test.Host.Run(storage.Save);
        }

        /// <summary>What a restart of the game would load.</summary>
        public string StoredProgress =>
            string.Join(' ', chunkIds.Order().Select(id => ReadValue(test.Host.Preferences.GetString(prefix + id))));

        private LocalStorageProviderParameter LocalProvider => new(new LocalStorageProvider(prefix));

        public void TrySync(IParameter choice)
        {
            var remoteServices = test.StartAndLogIn();
            var cloud = new RemoteServicesStorageProvider(remoteServices);
            test.Host.Run(() => storage.Initialize(
                new LocalFirstStorageSyncStrategy(), LocalProvider, new CloudProviderStorageParameter(cloud)));
            // A cut may surface as either of these exceptions and simply ends the attempt; the
            // caller judges what was saved. Anything else fails the test.
            try { test.Host.Run(() => storage.ActivateSync(choice)); }
            catch (Exception error) when (error is CrvException or InvalidOperationException) { return; }
            // The sync can still be running when ActivateSync returns, so the saves are not
            // compared before the state has moved on.
            test.Host.Run(() => Frames.Until(() => storage.SyncState != StorageSyncState.Syncing));
        }
    }
}
