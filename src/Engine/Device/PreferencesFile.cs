using System.Numerics;
using System.Text;
using System.Text.RegularExpressions;
using Newtonsoft.Json;
using Values = System.Collections.Generic.Dictionary<string, object?>;

namespace Skirmish.Engine.Device;

/// <summary>
/// Reads and writes the preferences file. Each write replaces it atomically and keeps the replaced file as a backup.
/// The last line is a checksum, because a damaged name would only look like a missing value. Files of older versions have none.
/// The checksum of the replaced file follows, which tells whether a write that was not finished belongs to the present file.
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
        // The file cannot contain half of a surrogate pair, as in a truncated name.
        StringEscapeHandling = StringEscapeHandling.EscapeNonAscii,
        CheckAdditionalContent = true,
    });

    private readonly string folder, current, previous;
    private readonly FileStream? lockFile;

    // Of the file that the next write replaces, if that is intact.
    private uint currentChecksum;
    private bool isCurrentOutdated;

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

    /// <summary>
    /// When the newest file was written, by the computer's clock. Null if there was none, and before <see cref="Read"/>.
    /// </summary>
    public DateTimeOffset? WriteTime { get; private set; }

    /// <summary>
    /// Falls back to the backup if the file is missing or damaged; a damaged file is then renamed and reported. If both are
    /// damaged, it loads what can be read, the newer value of each name. A persistent I/O error throws and leaves all files
    /// untouched, because they may be intact.
    /// </summary>
    public (Values Values, Values Backup) Read(Action<string> report, Log log)
    {
        WriteTime = GetWriteTime(current);
        var content = ReadContent(current);
        currentChecksum = content?.Checksum ?? 0;
        if (ReadUnfinishedWrite(content) is { } newer)
        {
            isCurrentOutdated = true;
            WriteTime = GetWriteTime(SafeFile.GetNext(current));
            return (newer.Values, ReadOptionalBackup(newer.Values));
        }
        if (content is { Error: null }) return (content.Values, ReadOptionalBackup(content.Values));

        var backup = ReadContent(previous);
        if (backup is { Error: null })
        {
            if (content != null) SetAside(content.Error!, report, log);
            return (backup.Values, []);
        }
        if (content == null && backup == null) return ([], []);
        if (content == null) File.Move(previous, current);
        DamagedCopy = GetNameForDamaged();
        var values = new Values(backup?.Values ?? []);
        foreach (var (name, value) in content?.Values ?? []) values[name] = value;
        return (values, backup?.Values ?? []);
    }

    /// <summary>A file that cannot be replaced stays unchanged. Without a backup, the older one is deleted too.</summary>
    public void Write(Values values, bool keepBackup)
    {
        // In this order, a crash in between leaves no backup that would restore deleted values.
        try { if (!keepBackup) SafeFile.Delete(previous); }
        finally { Write(values, keepBackup && !isCurrentOutdated ? DamagedCopy ?? previous : null); }
    }

    public void Dispose() => lockFile?.Dispose();

    private void Write(Values values, string? backup)
    {
        var newChecksum = 0u;
        SafeFile.Write(current, file =>
        {
            using var text = new ChecksumWriter(file);
            json.Serialize(text, values);
            newChecksum = text.Checksum;
            // Older versions of the game ignore a comment.
            file.Write($"\n/* Checksum {newChecksum:x8} after {currentChecksum:x8}. "
                + "Delete this line after a change by hand. */\n");
        }, backup);
        currentChecksum = newChecksum;
        isCurrentOutdated = false;
        DamagedCopy = null;
    }

    private FileStream? AcquireLock(string file)
    {
        // A process that is exiting can hold the lock while it finishes its work.
        for (var retries = LockRetries; ; retries--)
        {
            try
            {
                UserFolder.Create(folder);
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

    private static DateTimeOffset? GetWriteTime(string file) => File.Exists(file) ? File.GetLastWriteTimeUtc(file) : null;

    /// <summary>
    /// Returns the content of the last write if that was complete but could not replace the file, because the game was killed or
    /// another program blocked the file. It is ignored if the game or the player has replaced the file since.
    /// </summary>
    private Content? ReadUnfinishedWrite(Content? replaced)
    {
        var next = SafeFile.GetNext(current);
        return File.Exists(next) && ReadContent(next) is { Error: null } content && (replaced == null || Follows(content, replaced))
            ? content : null;
    }

    private static bool Follows(Content next, Content replaced) => next.Comment.Contains($"{replaced.Checksum:x8}")
        // A damaged file still contains the checksum that it had before, unless its end is damaged too.
        || replaced.Error != null && next.Comment.Contains(Regex.Match(replaced.Comment, "(?<=Checksum )[0-9a-f]{8}").Value);

    // An inaccessible backup must not block an intact save.
    private Values ReadOptionalBackup(Values values)
    {
        // All progress was deleted, but another program may have blocked the backup.
        if (values.Count == 0) return [];
        try { return ReadContent(previous)?.Values ?? []; }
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

    private static Content? ReadContent(string file)
    {
        if (ReadText(file) is not { } text) return null;
        // A program that copies the file can change its line ends.
        text = text.Replace("\r", "");
        var end = text.LastIndexOf('}') + 1;
        var (content, comment) = (text[..end], text[end..]);
        var checksum = ComputeChecksum(content);
        try
        {
            var isIntact = string.IsNullOrWhiteSpace(comment) || comment.Contains($"{checksum:x8}");
            return new Content(Parse(content), isIntact ? null : "The checksum is wrong.", checksum, comment);
        }
        catch (JsonException error) { return new Content(ParseLines(text), error.Message, checksum, comment); }
    }

    private static Values Parse(string text)
    {
        using var reader = new JsonTextReader(new StringReader(text));
        return json.Deserialize<Values>(reader) ?? throw new JsonException("The file is empty.");
    }

    /// <summary>Returns the values of all lines that can be read. Each value has its own line.</summary>
    private static Values ParseLines(string text)
    {
        var values = new Values();
        foreach (var line in text.Split('\n'))
        {
            try { foreach (var (name, value) in Parse($"{{{line}}}")) values[name] = value; }
            catch (JsonException) { }
        }
        return values;
    }

    // Not a cryptographic hash, which would need OpenSSL on Linux.
    private static uint ComputeChecksum(string text)
    {
        var checksum = uint.MaxValue;
        foreach (var character in text) checksum = BitOperations.Crc32C(checksum, character);
        return checksum;
    }

    private void SetAside(string error, Action<string> report, Log log)
    {
        var newName = GetNameForDamaged();
        File.Move(current, newName);
        log.Warning($"{newName} cannot be read: {error}");
        report("Your progress has been restored from the previous save, because the last one was damaged. "
            + $"The damaged file is kept as {Path.GetFileName(newName)}.");
    }

    private string GetNameForDamaged() => Enumerable.Range(1, int.MaxValue)
        .Select(number => Path.ChangeExtension(current, $"unreadable{number}.json")).First(name => !File.Exists(name));

    /// <param name="Error">Null if the file is intact. A file without a checksum is if it can be parsed.</param>
    private sealed record Content(Values Values, string? Error, uint Checksum, string Comment);

    /// <summary>Computes the checksum of the text that it passes on.</summary>
    private sealed class ChecksumWriter : TextWriter
    {
        private readonly TextWriter file;

        public ChecksumWriter(TextWriter file)
        {
            this.file = file;
            NewLine = "\n";
        }

        public uint Checksum { get; private set; } = uint.MaxValue;
        public override Encoding Encoding => file.Encoding;

        public override void Write(char value)
        {
            Checksum = BitOperations.Crc32C(Checksum, value);
            file.Write(value);
        }

        // The base class makes a copy of the text.
        public override void Write(string? value)
        {
            foreach (var character in value ?? "") Write(character);
        }
    }
}
