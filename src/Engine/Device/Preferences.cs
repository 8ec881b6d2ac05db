namespace Skirmish.Engine.Device;

/// Texts and numbers that are kept between runs; the player's progress is among them. What is set can be read at once
/// and is on disk within a second; what one frame set gets there together. Belongs to the host's thread.
public sealed class Preferences : IDisposable
{
    private const int MillisecondsBetweenWrites = 250, MillisecondsAfterFailure = 2000, TriesAtTheEnd = 3;

    private readonly Dictionary<string, object> values = [];
    private readonly Dictionary<string, object?> changedThisFrame = [];
    private readonly PreferencesFile? file;
    private readonly Thread? writer;

    // What the writer has not taken yet; also the lock for the two.
    private readonly Dictionary<string, object?> waiting = [];
    private readonly List<TaskCompletionSource<bool>> commits = [];
    private readonly AutoResetEvent hurry = new(false);
    private volatile bool isEnding;

    // The writer's own: what it took, and keeps until it is on disk.
    private readonly Dictionary<string, object?> unwritten = [];
    private bool isFailing;

    /// Without a folder nothing outlives this object.
    internal Preferences(string? folder, Log log)
    {
        Log = log;
        if (folder == null) return;
        file = new PreferencesFile(folder, Report);
        values = file.Read();
        writer = new Thread(WriteUntilTheEnd) { Name = "Preferences", IsBackground = true };
        writer.Start();
    }

    /// What went wrong with the file since the start, for the player to read.
    public IReadOnlyList<string> Reports { get; private set; } = [];

    internal Log Log { get; set; }

    public bool Has(string key) => values.ContainsKey(key);

    public string GetText(string key, string fallback = "") => values.GetValueOrDefault(key) as string ?? fallback;

    public void SetText(string key, string value) => Set(key, value);

    public long GetInteger(string key, long fallback = 0) => values.GetValueOrDefault(key) as long? ?? fallback;

    public void SetInteger(string key, long value) => Set(key, value);

    public double GetNumber(string key, double fallback = 0) => values.GetValueOrDefault(key) switch
    {
        double number => number,
        long integer => integer,
        _ => fallback,
    };

    public void SetNumber(string key, double value) => Set(key, value);

    public void Delete(string key)
    {
        if (values.Remove(key)) changedThisFrame[key] = null;
    }

    public void DeleteAll()
    {
        foreach (var key in values.Keys) changedThisFrame[key] = null;
        values.Clear();
    }

    /// Sends everything to the disk now instead of soon. Costs the frame nothing; who needs to know awaits whether it is there.
    public Task<bool> Commit()
    {
        if (writer == null || isEnding) return Task.FromResult(false);
        HandOver();
        // Whoever waits goes on elsewhere: the writer has to write.
        var commit = new TaskCompletionSource<bool>(TaskCreationOptions.RunContinuationsAsynchronously);
        lock (waiting) commits.Add(commit);
        hurry.Set();
        return commit.Task;
    }

    /// Comes back when all is on disk, or when that has turned out to be impossible.
    public void Dispose()
    {
        if (writer == null || isEnding) return;
        HandOver();
        isEnding = true;
        hurry.Set();
        writer.Join();
        hurry.Dispose();
    }

    internal void Step()
    {
        if (changedThisFrame.Count > 0) HandOver();
    }

    private void Set(string key, object value)
    {
        if (values.TryGetValue(key, out var old) && old.Equals(value)) return;
        values[key] = value;
        changedThisFrame[key] = value;
    }

    private void HandOver()
    {
        if (writer != null)
            lock (waiting)
                foreach (var (key, value) in changedThisFrame) waiting[key] = value;
        changedThisFrame.Clear();
    }

    private void WriteUntilTheEnd()
    {
        while (!isEnding)
        {
            hurry.WaitOne(isFailing ? MillisecondsAfterFailure : MillisecondsBetweenWrites);
            Write();
        }
        for (var triesLeft = TriesAtTheEnd; !Write() && triesLeft > 1; triesLeft--) Thread.Sleep(MillisecondsBetweenWrites);
    }

    private bool Write()
    {
        TaskCompletionSource<bool>[] asking;
        lock (waiting)
        {
            foreach (var (key, value) in waiting) unwritten[key] = value;
            waiting.Clear();
            asking = [.. commits];
            commits.Clear();
        }
        try
        {
            if (unwritten.Count > 0) file!.Write(unwritten);
            unwritten.Clear();
            isFailing = false;
        }
        catch (Exception error)
        {
            if (!isFailing) Report($"Progress cannot be saved at the moment: {error.Message}");
            isFailing = true;
        }
        foreach (var commit in asking) commit.SetResult(!isFailing);
        return !isFailing;
    }

    /// Tells the player of something that went wrong with what is kept.
    public void Report(string problem)
    {
        Reports = [.. Reports, problem];
        Log.Error(problem);
    }
}
