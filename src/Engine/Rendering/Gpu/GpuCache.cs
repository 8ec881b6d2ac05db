/*
 * Maps keys to disposable resources that it creates on demand and owns. Each lookup stamps the
 * entry with the time of the latest sweep, and EvictUnused disposes entries whose stamp is older
 * than that.
 */
namespace Skirmish.Engine.Rendering.Gpu;

/// <summary>Creates GPU resources on first use and disposes those that were unused for a minute.</summary>
internal sealed class GpuCache<TKey, TResource>(Func<TKey, TResource> create) : IDisposable
    where TKey : class where TResource : class, IDisposable
{
    private static readonly TimeSpan sweepInterval = TimeSpan.FromMinutes(1);

    private readonly Dictionary<TKey, Entry> entries = [];
    private long lastSweep = Environment.TickCount64;

    public IEnumerable<TResource> All => entries.Values.Select(entry => entry.Resource);

    public TResource GetOrCreate(TKey key)
    {
        if (!entries.TryGetValue(key, out var entry)) entries[key] = entry = new Entry(create(key));
        entry.LastUsedSweep = lastSweep;
        return entry.Resource;
    }

    /// <summary>Cheap to call every frame; it sweeps once a minute.</summary>
    public void EvictUnused()
    {
        if (Environment.TickCount64 - lastSweep < sweepInterval.TotalMilliseconds) return;
        foreach (var (key, entry) in entries)
        {
            // Used at 10 s after a sweep at 0 s, an entry is stamped 0 and survives the sweep at
            // 60 s. Without further use it goes at 120 s, when lastSweep is 60 s.
            if (entry.LastUsedSweep == lastSweep) continue;
            entry.Resource.Dispose();
            // Dictionary allows removal during enumeration, unlike adding.
            entries.Remove(key);
        }
        lastSweep = Environment.TickCount64;
    }

    public void Dispose()
    {
        foreach (var resource in All) resource.Dispose();
    }

    private sealed class Entry(TResource resource)
    {
        public readonly TResource Resource = resource;
        public long LastUsedSweep;
    }
}
