using System.Numerics;
using System.Text;
using Newtonsoft.Json;
using Values = System.Collections.Generic.Dictionary<string, object?>;

namespace Skirmish.Engine.Device;

/// <summary>
/// Reads and writes the preferences file. Each write replaces it atomically and keeps the replaced file as a backup.
/// The last line is a checksum, because a damaged name would only look like a missing value. Files of older versions have none.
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

    /// <summary>
    /// Where the next write keeps a damaged file whose values were loaded, because there was no intact one. Otherwise null.
    /// </summary>
    public string? DamagedCopy { get; private set; }

    /// <summary>By the computer's clock; null if the file does not exist.</summary>
    public DateTimeOffset? GetWriteTime() => File.Exists(current) ? File.GetLastWriteTimeUtc(current) : null;

    /// <summary>
    /// Falls back to the backup if the file is missing or damaged; a damaged file is then renamed and reported. If both are
    /// damaged, the values of the newer one that can be parsed are loaded. A persistent I/O error throws and leaves both files
    /// untouched, because they may be intact.
    /// </summary>
    public (Values Values, Values Backup) Read(Action<string> report)
    {
        var content = Parse(ReadText(current), out var error);
        if (content is { IsIntact: true }) return (content.Values, ReadOptionalBackup());

        var backup = Parse(ReadText(previous), out var backupError);
        if (content == null || backup is { IsIntact: true })
        {
            if (content != null) error = "The checksum is wrong.";
            if (error != null) SetAside(current, error, report);
            if (backupError != null) SetAside(previous, backupError, report);
            if (backup is not { IsIntact: false }) return (backup?.Values ?? [], []);
            File.Move(previous, current);
            (content, backup) = (backup, null);
        }
        DamagedCopy = GetNameForDamaged(current);
        return (content.Values, backup?.Values ?? []);
    }

    /// <summary>On failure the existing file is unchanged.</summary>
    public void Write(Values values, bool keepBackup)
    {
        using var writer = new StringWriter { NewLine = "\n" };
        json.Serialize(writer, values);
        var text = writer.ToString();
        SafeFile.Write(current, file =>
        {
            file.Write(text);
            // Older versions of the game ignore a comment.
            file.Write($"\n/* Checksum {ComputeChecksum(text)}. Delete this line after a change by hand. */\n");
        }, keepBackup ? DamagedCopy ?? previous : null);
        DamagedCopy = null;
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
        try { return Parse(ReadText(previous), out _)?.Values ?? []; }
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

    private static Content? Parse(string? text, out string? error)
    {
        error = null;
        if (text == null) return null;
        // A program that copies the file can change its line ends.
        text = text.Replace("\r", "");
        var end = text.LastIndexOf('}') + 1;
        var (content, checksum) = (text[..end], text[end..]);
        try
        {
            using var reader = new JsonTextReader(new StringReader(content));
            var values = json.Deserialize<Values>(reader) ?? throw new JsonException("The file is empty.");
            return new Content(values, string.IsNullOrWhiteSpace(checksum) || checksum.Contains(ComputeChecksum(content)));
        }
        catch (JsonException exception)
        {
            error = exception.Message;
            return null;
        }
    }

    // Not a cryptographic hash, which would need OpenSSL on Linux.
    private static string ComputeChecksum(string text)
    {
        var checksum = uint.MaxValue;
        foreach (var value in Encoding.UTF8.GetBytes(text)) checksum = BitOperations.Crc32C(checksum, value);
        return $"{checksum:x8}";
    }

    private static void SetAside(string file, string error, Action<string> report)
    {
        var newName = GetNameForDamaged(file);
        File.Move(file, newName);
        report($"Saved progress could not be read and was kept as {newName}: {error}");
    }

    private static string GetNameForDamaged(string file) => Enumerable.Range(1, int.MaxValue)
        .Select(number => Path.ChangeExtension(file, $"unreadable{number}.json")).First(name => !File.Exists(name));

    /// <param name="IsIntact">Always true without a checksum.</param>
    private sealed record Content(Values Values, bool IsIntact);
}
