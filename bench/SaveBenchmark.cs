/*
 * Times the slowest single frame of a full save. A host on a temporary folder loads 14 filled
 * chunks through a storage service, one value is saved in each, and the host is stepped until the
 * preferences hold a key per chunk. The result is the maximum over the change itself and each
 * step.
 */
using System.Diagnostics;
using Newtonsoft.Json.Linq;
using Skirmish.Storage;
using Skirmish.Storage.Repositories;

namespace Skirmish.Bench;

/// <summary>Changes every chunk of a very large save at once.</summary>
internal static class SaveBenchmark
{
    /// <summary>The longest frame, in seconds, between the change and the end of saving.</summary>
    public static double LongestFrame()
    {
        var folder = Directory.CreateTempSubdirectory();
        // The inner call returns only after its using declarations have disposed the service and
        // then the host, so the folder is deleted after the last write.
        try { return LongestFrame(folder.FullName); }
        finally { folder.Delete(recursive: true); }
    }

    // Disposing the host waits for its last write to the folder.
    private static double LongestFrame(string userFolder)
    {
        using var host = new Host(new HostOptions { UserFolder = userFolder });
        host.Log.PrintToConsole = false;
        var chunks = CreateChunks();
        using var service = new StorageService(chunks);
        host.Run(() => service.Initialize(new LocalOnlyStorageSyncStrategy()));

        var root = new StorageRepository(chunks);
        var longest = Seconds(() =>
        {
            foreach (var chunk in chunks) root.Inner(chunk.Key).Inner("quests").Build().Save("coins", 5);
        });
        // Only the presence of a key counts, not its value: keys left from an earlier save would
        // end the loop without a step.
        while (!chunks.All(chunk => host.Preferences.Has($"tarn.storage.{chunk.Key}")))
        {
            longest = Math.Max(longest, Seconds(() => host.Step()));
            // The pause lies outside the timed action, so it adds nothing to a frame.
            Thread.Sleep(1);
        }
        return longest;
    }

    /// <summary>14 chunks of 100 KB.</summary>
    internal static ChunkStorageData[] CreateChunks()
    {
        ChunkStorageData[] chunks = [.. Enumerable.Range(0, 14).Select(number => new ChunkStorageData($"chunk{number}"))];
        foreach (var chunk in chunks) chunk.Save(CreateLargeRecord());
        return chunks;
    }

    private static JObject CreateLargeRecord() => JObject.FromObject(Enumerable.Range(0, 1000).ToDictionary(
        number => $"quest{number}",
        number => new { id = number, title = "Capture it", progress = 0.5 * number, isClaimed = true }));

    internal static double Seconds(Action action)
    {
        var start = Stopwatch.GetTimestamp();
        action();
        return Stopwatch.GetElapsedTime(start).TotalSeconds;
    }
}
