using System.Collections.Concurrent;

namespace Skirmish.Engine.Device;

/// Texts and numbers that are kept between runs; the player's progress is among them. What is set can be read at once
/// and is on disk within a second; what one frame set gets there together. Belongs to the host's thread.
public sealed class Preferences : IDisposable
{
    private const int MillisecondsBetweenWrites = 250, MillisecondsAfterFailure = 2000, TriesAtTheEnd = 3;

    private readonly Dictionary<string, object?> values = [], backup = [];
    private readonly Dictionary<string, object?> changedThisFrame = [];
    private readonly PreferencesFile? file;
    private readonly Thread? writer;

    // What the writer has not taken yet; also the lock for the two.
    private readonly Dictionary<string, object?> waiting = [];
    private readonly List<TaskCompletionSource<bool>> commits = [];
    private readonly AutoResetEvent changed = new(false), hurry = new(false);
    private volatile bool isEnding;

    // The writer's own: what should be on disk.
    private readonly Dictionary<string, object?> content = [];
    private bool isFailing;

    /// Without a folder nothing outlives this object.
    internal Preferences(string? folder, Log log)
    {
        Log = log;
        if (folder == null) return;
        try
        {
            file = new PreferencesFile(folder);
            (values, backup) = file.Read(Report);
        }
        catch (Exception error)
        {
            Problem = error.Message;
            file?.Dispose();
            return;
        }
        content = new Dictionary<string, object?>(values);
        writer = new Thread(WriteUntilTheEnd) { Name = "Preferences", IsBackground = true };
        writer.Start();
    }

    /// Why nothing could be read, if so. Nothing is written then either, so that nothing can get lost.
    public string? Problem { get; }

    /// What went wrong since, for the player to read.
    public ConcurrentQueue<string> Reports { get; } = [];

    internal Log Log { get; set; }

    public bool Has(string key) => values.ContainsKey(key);

    /// <summary>The value whatever its type, which in a damaged file can be any JSON value. Null if the key is missing.</summary>
    public object? GetRaw(string key) => values.GetValueOrDefault(key);

    /// <summary>The text that the backup file held at startup, one write older than the loaded value, or null.</summary>
    public string? GetBackupText(string key) => backup.GetValueOrDefault(key) as string;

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
        Hurry();
        return commit.Task;
    }

    /// Comes back when all is on disk, or when that has turned out to be impossible.
    public void Dispose()
    {
        if (writer == null || isEnding) return;
        HandOver();
        isEnding = true;
        Hurry();
        writer.Join();
        file!.Dispose();
        changed.Dispose();
        hurry.Dispose();
    }

    /// Tells the player of something that went wrong with what is kept. May be called from any thread.
    public void Report(string problem)
    {
        Reports.Enqueue(problem);
        Log.Error(problem);
    }

    internal void Step()
    {
        if (changedThisFrame.Count > 0) HandOver();
    }

    private void Set(string key, object value)
    {
        if (values.TryGetValue(key, out var old) && value.Equals(old)) return;
        values[key] = value;
        changedThisFrame[key] = value;
    }

    private void HandOver()
    {
        if (writer != null)
        {
            lock (waiting)
                foreach (var (key, value) in changedThisFrame) waiting[key] = value;
            changed.Set();
        }
        changedThisFrame.Clear();
    }

    private void Hurry()
    {
        changed.Set();
        hurry.Set();
    }

    private void WriteUntilTheEnd()
    {
        while (!isEnding)
        {
            if (!isFailing) changed.WaitOne();
            Write();
            hurry.WaitOne(isFailing ? MillisecondsAfterFailure : MillisecondsBetweenWrites);
        }
        for (var triesLeft = TriesAtTheEnd; !Write() && triesLeft > 1; triesLeft--) Thread.Sleep(MillisecondsBetweenWrites);
    }

    private bool Write()
    {
        TaskCompletionSource<bool>[] asking;
        var isBehind = isFailing;
        lock (waiting)
        {
            isBehind |= waiting.Count > 0;
            foreach (var (key, value) in waiting)
            {
                if (value == null) content.Remove(key);
                else content[key] = value;
            }
            waiting.Clear();
            asking = [.. commits];
            commits.Clear();
        }
        try
        {
            if (isBehind) file!.Write(content);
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
}
