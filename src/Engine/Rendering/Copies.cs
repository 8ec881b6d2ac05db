namespace Skirmish.Engine.Rendering;

/// Copies of things on the graphics card: made when first needed, and dropped when nobody has needed them for long.
internal sealed class Copies<TThing, TCopy>(Func<TThing, TCopy> make) : IDisposable
    where TThing : class where TCopy : class, IDisposable
{
    private static readonly TimeSpan timeKept = TimeSpan.FromMinutes(1);

    private readonly Dictionary<TThing, Use> uses = [];
    private long lastLook = Environment.TickCount64;

    public IEnumerable<TCopy> All => uses.Values.Select(use => use.Copy);

    public TCopy Of(TThing thing)
    {
        if (!uses.TryGetValue(thing, out var use)) uses[thing] = use = new Use(make(thing));
        use.Last = lastLook;
        return use.Copy;
    }

    /// To be called now and then.
    public void DropUnused()
    {
        if (Environment.TickCount64 - lastLook < timeKept.TotalMilliseconds) return;
        foreach (var (thing, use) in uses)
        {
            if (use.Last == lastLook) continue;
            use.Copy.Dispose();
            uses.Remove(thing);
        }
        lastLook = Environment.TickCount64;
    }

    public void Dispose()
    {
        foreach (var copy in All) copy.Dispose();
    }

    private sealed class Use(TCopy copy)
    {
        public readonly TCopy Copy = copy;
        public long Last;
    }
}
