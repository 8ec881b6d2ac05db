using Newtonsoft.Json;
using Values = System.Collections.Generic.Dictionary<string, object?>;

namespace Skirmish.Engine.Device;

/// <summary>
/// Reads and writes the preferences file. Each write replaces it atomically and keeps the replaced file as a backup.
/// A lock file excludes other processes.
/// </summary>
internal sealed class PreferencesFile : IDisposable
{
    private const int RetryMilliseconds = 10, LockRetries = 400, ReadRetries = 250;

    private static readonly JsonSerializer json = JsonSerializer.Create(new JsonSerializerSettings
    {
        Formatting = Formatting.Indented,
        DateParseHandling = DateParseHandling.None,
        FloatFormatHandling = FloatFormatHandling.Symbol,
        CheckAdditionalContent = true,
    });

    private readonly string folder, current, previous;
    private readonly FileStream? lockFile;

    /// <summary>Throws if another process holds the lock.</summary>
    public PreferencesFile(string folder)
    {
        this.folder = folder;
        current = Path.Combine(folder, "preferences.json");
        previous = Path.Combine(folder, "preferences.previous.json");
        lockFile = AcquireLock(Path.Combine(folder, "preferences.lock"));
    }

    /// <summary>By the computer's clock; null if the file does not exist.</summary>
    public DateTimeOffset? GetWriteTime() => File.Exists(current) ? File.GetLastWriteTimeUtc(current) : null;

    /// <summary>
    /// Falls back to the backup if the file is missing or does not parse; a file that does not parse is renamed and reported.
    /// A persistent I/O error throws and leaves both files untouched, because they may be intact.
    /// </summary>
    public (Values Values, Values Backup) Read(Action<string> report)
    {
        var text = ReadText(current);
        if (Parse(text, out var error) is { } values) return (values, ReadOptionalBackup());

        var backup = Parse(ReadText(previous), out var backupError);
        if (error != null) SetAside(current, error, report);
        if (backupError != null) SetAside(previous, backupError, report);
        return (backup ?? [], []);
    }

    /// <summary>On failure the existing file is unchanged.</summary>
    public void Write(Values values, bool keepBackup)
    {
        SafeFile.Write(current, text => json.Serialize(text, values), keepBackup ? previous : null);
        if (!keepBackup) SafeFile.Delete(previous);
    }

    public void Dispose() => lockFile?.Dispose();

    private FileStream? AcquireLock(string file)
    {
        // A process that is exiting can hold the lock while it finishes its work.
        for (var retries = LockRetries; ; retries--)
        {
            try
            {
                Directory.CreateDirectory(folder);
                return new FileStream(file, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
            }
            // A read-only folder needs no lock.
            catch (Exception error) when (error is UnauthorizedAccessException || !File.Exists(file)) { return null; }
            catch (IOException) when (retries > 0) { Thread.Sleep(RetryMilliseconds); }
            catch (IOException)
            {
                throw new IOException("The game is already running. A second copy would overwrite its progress.");
            }
        }
    }

    // An inaccessible backup must not block an intact save.
    private Values ReadOptionalBackup()
    {
        try { return Parse(ReadText(previous), out _) ?? []; }
        catch (IOException) { return []; }
    }

    /// <summary>Returns null if the file does not exist. Retries, because backup tools lock files briefly.</summary>
    private static string? ReadText(string file)
    {
        for (var retries = ReadRetries; ; retries--)
        {
            try { return File.ReadAllText(file); }
            catch (IOException error) when (error is FileNotFoundException or DirectoryNotFoundException) { return null; }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                if (retries == 0) throw new IOException($"Saved progress cannot be opened: {error.Message}");
                Thread.Sleep(RetryMilliseconds);
            }
        }
    }

    private static Values? Parse(string? text, out string? error)
    {
        error = null;
        if (text == null) return null;
        try
        {
            using var reader = new JsonTextReader(new StringReader(text));
            return json.Deserialize<Values>(reader) ?? throw new JsonException("The file is empty.");
        }
        catch (JsonException exception)
        {
            error = exception.Message;
            return null;
        }
    }

    private static void SetAside(string file, string error, Action<string> report)
    {
        var newName = Enumerable.Range(1, int.MaxValue).Select(number => Path.ChangeExtension(file, $"unreadable{number}.json"))
            .First(name => !File.Exists(name));
        File.Move(file, newName);
        report($"Saved progress could not be read and was kept as {newName}: {error}");
    }
}
