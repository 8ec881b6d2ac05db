using System.Collections.Concurrent;

namespace Skirmish.Engine.Device;

/// <summary>
/// Persistent key-value store; it also holds the player's progress. Changes are readable immediately and reach the disk within a
/// second. All changes of one frame are written atomically. Main thread only.
/// </summary>
public sealed class Preferences : IDisposable
{
    /// <summary>
    /// Names the copy of a damaged file that was loaded because no intact one was found, so that values can be missing. The game
    /// deletes this value after it has handled the loss.
    /// </summary>
    public const string DamagedCopyKey = "damaged_copy";

    private const int MillisecondsBetweenWrites = 250, MillisecondsAfterFailure = 2000;

    private readonly Dictionary<string, object?> values = [], backup = [];
    private readonly Dictionary<string, object?> changedThisFrame = [];
    private readonly PreferencesFile? file;
    private readonly Thread? writer;

    // Changes queued for the writer thread; null means deleted. Lock it to access it, the commits or the flag.
    private readonly Dictionary<string, object?> queuedChanges = [];
    private readonly List<TaskCompletionSource<bool>> commits = [];
    private bool isBackupDeletionQueued;

    private readonly AutoResetEvent changed = new(false), writeNow = new(false);
    private volatile bool isDisposed;
    private bool isWiped;

    // Writer thread only: the complete content of the next write.
    private readonly Dictionary<string, object?> fileContent = [];
    private bool isFailing, mustDeleteBackup;

    /// <summary>With a null folder the values stay in memory only.</summary>
    internal Preferences(string? folder, Log log)
    {
        Log = log;
        if (folder == null) return;
        try
        {
            file = new PreferencesFile(folder);
            (values, backup) = file.Read(ReportError, log);
            WriteTime = file.WriteTime;
            // With the first write, the file looks intact.
            if (file.DamagedCopy is { } copy) values[DamagedCopyKey] = copy;
        }
        catch (Exception error)
        {
            LoadError = error.Message;
            file?.Dispose();
            return;
        }
        fileContent = new Dictionary<string, object?>(values);
        writer = new Thread(WriterLoop) { Name = "Preferences", IsBackground = true };
        writer.Start();
    }

    /// <summary>
    /// Why the file could not be opened, or null. While set, nothing is written, so the existing save stays intact.
    /// </summary>
    public string? LoadError { get; }

    /// <summary>
    /// When the loaded file was written, by the computer's clock. Null if there was none, and after a restart, because the values
    /// have then changed.
    /// </summary>
    public DateTimeOffset? WriteTime { get; private set; }

    /// <summary>Messages about damaged or unsaved data, to be shown to the player.</summary>
    public ConcurrentQueue<string> ErrorMessages { get; } = [];

    internal Log Log { get; private set; }

    public bool Has(string key) => values.ContainsKey(key);

    /// <summary>The value whatever its type, which in a damaged file can be any JSON value. Null if the key is missing.</summary>
    public object? GetRaw(string key) => values.GetValueOrDefault(key);

    /// <summary>The text that the backup file held at startup, one write older than the loaded value, or null.</summary>
    public string? GetBackupString(string key) => backup.GetValueOrDefault(key) as string;

    public string GetString(string key, string fallback = "") => values.GetValueOrDefault(key) as string ?? fallback;

    public void SetString(string key, string value) => Set(key, value);

    public long GetInteger(string key, long fallback = 0) => values.GetValueOrDefault(key) as long? ?? fallback;

    public void SetInteger(string key, long value) => Set(key, value);

    public double GetDouble(string key, double fallback = 0) => values.GetValueOrDefault(key) switch
    {
        double number => number,
        long integer => integer,
        _ => fallback,
    };

    public void SetDouble(string key, double value) => Set(key, value);

    public void Delete(string key)
    {
        if (values.Remove(key)) changedThisFrame[key] = null;
    }

    /// <summary>
    /// Deletes all values and the backup file. Further changes are ignored until the game restarts, so that no service writes
    /// its state back on quit.
    /// </summary>
    public void DeleteAll()
    {
        foreach (var key in values.Keys) changedThisFrame[key] = null;
        values.Clear();
        backup.Clear();
        isWiped = true;
        QueueChanges(deleteBackup: true);
    }

    /// <summary>Requests an immediate write without blocking. The task returns whether the write succeeded.</summary>
    public Task<bool> Commit()
    {
        if (writer == null || isDisposed) return Task.FromResult(false);
        QueueChanges();
        // Continuations must not run on the writer thread.
        var commit = new TaskCompletionSource<bool>(TaskCreationOptions.RunContinuationsAsynchronously);
        lock (queuedChanges) commits.Add(commit);
        RequestImmediateWrite();
        return commit.Task;
    }

    /// <summary>Blocks until all changes are written or the write has failed.</summary>
    public void Dispose()
    {
        if (writer == null || isDisposed) return;
        QueueChanges();
        isDisposed = true;
        RequestImmediateWrite();
        writer.Join();
        file!.Dispose();
        changed.Dispose();
        writeNow.Dispose();
    }

    /// <summary>Logs a storage error and queues it for the player. Thread-safe.</summary>
    public void ReportError(string message)
    {
        ErrorMessages.Enqueue(message);
        Log.Error(message);
    }

    /// <summary>Continues after a restart of the game. Changes are accepted again after <see cref="DeleteAll"/>.</summary>
    internal Preferences Restart(Log log)
    {
        Log = log;
        WriteTime = null;
        isWiped = false;
        return this;
    }

    internal void Step()
    {
        if (changedThisFrame.Count > 0) QueueChanges();
    }

    private void Set(string key, object value)
    {
        if (isWiped || values.TryGetValue(key, out var old) && value.Equals(old)) return;
        values[key] = value;
        changedThisFrame[key] = value;
    }

    private void QueueChanges(bool deleteBackup = false)
    {
        if (writer != null)
        {
            lock (queuedChanges)
            {
                foreach (var (key, value) in changedThisFrame) queuedChanges[key] = value;
                isBackupDeletionQueued |= deleteBackup;
            }
            changed.Set();
        }
        changedThisFrame.Clear();
    }

    private void RequestImmediateWrite()
    {
        changed.Set();
        writeNow.Set();
    }

    private void WriterLoop()
    {
        while (!isDisposed)
        {
            if (!isFailing) changed.WaitOne();
            Write();
            writeNow.WaitOne(isFailing ? MillisecondsAfterFailure : MillisecondsBetweenWrites);
        }
        Write();
    }

    private bool Write()
    {
        TaskCompletionSource<bool>[] pendingCommits;
        var isDirty = isFailing;
        lock (queuedChanges)
        {
            isDirty |= queuedChanges.Count > 0;
            foreach (var (key, value) in queuedChanges)
            {
                if (value == null) fileContent.Remove(key);
                else fileContent[key] = value;
            }
            queuedChanges.Clear();
            mustDeleteBackup |= isBackupDeletionQueued;
            isBackupDeletionQueued = false;
            pendingCommits = [.. commits];
            commits.Clear();
        }
        try
        {
            if (isDirty || mustDeleteBackup) file!.Write(fileContent, keepBackup: !mustDeleteBackup);
            isFailing = mustDeleteBackup = false;
        }
        catch (Exception error)
        {
            if (!isFailing) ReportError($"Progress cannot be saved at the moment: {error.Message}");
            isFailing = true;
        }
        foreach (var commit in pendingCommits) commit.SetResult(!isFailing);
        return !isFailing;
    }
}
