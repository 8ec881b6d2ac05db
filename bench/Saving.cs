/*
 * Finds the slowest frame while a change to all chunks is being stored. The chunks are filled
 * before the storage service takes them over, then one value is written to each through a
 * repository, and the host steps until every chunk's key is in the preferences.
 */
using System.Diagnostics;
using Newtonsoft.Json.Linq;
using Skirmish.Storage;
using Skirmish.Storage.Repositories;

namespace Skirmish.Bench;

/// A player who has played for years earns something everywhere at once.
internal static class Saving
{
    /// <summary>
    /// Static, so a second call in the same process fills and changes the same 14 objects again,
    /// chunk0 to chunk13.
    /// </summary>
    private static readonly ChunkStorageData[] chunks = [.. Enumerable.Range(0, 14).Select(number => new ChunkStorageData($"chunk{number}"))];

    /// In seconds, from the change up to the frame in which everything is stored.
    public static double DearestFrame()
    {
        var folder = Directory.CreateTempSubdirectory();
        using var host = new Host(new HostOptions { UserFolder = folder.FullName });
        host.Log.IsPrinted = false;
        foreach (var chunk in chunks) chunk.Save(Years());
        using var service = new StorageService(chunks);
        host.Run(() => service.Initialize(new LocalOnlyStorageSyncStrategy()));

        var root = new StorageRepository(chunks);
        var dearest = Seconds(() =>
        {
            foreach (var chunk in chunks) root.Inner(chunk.Key).Inner("quests").Build().Save("coins", 5);
        });
        while (!chunks.All(chunk => host.Preferences.Has($"tarn.storage.{chunk.Key}")))
        {
            // Times are compared, not added: a change of 7 ms followed by steps of 4, 9 and 6 ms
            // gives 9 ms.
            dearest = Math.Max(dearest, Seconds(() => host.Step()));
            Thread.Sleep(1);
        }
        folder.Delete(recursive: true);
        return dearest;
    }

    private static JObject Years() => JObject.FromObject(Enumerable.Range(0, 1000).ToDictionary(
        number => $"quest{number}", number => new { id = number, title = "Capture it", progress = 0.5 * number, isClaimed = true }));

    private static double Seconds(Action work)
    {
        var began = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(began).TotalSeconds;
    }
}
