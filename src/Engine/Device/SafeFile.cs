namespace Skirmish.Engine.Device;

/// <summary>
/// Replaces files atomically. On Windows a backup tool or virus scanner blocks a file while reading it, so each step is
/// repeated for a second.
/// </summary>
public static class SafeFile
{
    private const int RetryMilliseconds = 10, Retries = 100;

    /// <summary>
    /// Blocks until the text is on the disk. With a <paramref name="backup"/> path, the replaced file is kept there; after a
    /// failure it may exist only there. If only the file at the path could not be replaced, the new text is complete in
    /// <see cref="GetNext"/>.
    /// </summary>
    /// <exception cref="IOException">The old text is still intact.</exception>
    /// <exception cref="UnauthorizedAccessException">The old text is still intact.</exception>
    public static void Write(string path, Action<TextWriter> write, string? backup = null)
    {
        var next = GetNext(path);
        // After a failure, the existing one can be the only copy of the last text.
        var newFile = Path.Exists(next) ? $"{next}.new" : next;
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using (var stream = Retry(() => new FileStream(newFile, FileMode.Create, FileAccess.Write, FileShare.None)))
        {
            using (var text = new StreamWriter(stream, leaveOpen: true)) write(text);
            stream.Flush(flushToDisk: true);
        }
        if (newFile != next)
        {
            try { Move(newFile, next); }
            // The file at the path may not be blocked.
            catch (Exception error) when (error is IOException or UnauthorizedAccessException) { next = newFile; }
        }
        try { Retry(() => Replace(next, path, backup)); }
        // Possibly only the older backup is blocked. It then stays as it is.
        catch (Exception error) when (error is IOException or UnauthorizedAccessException && Path.Exists(backup))
        {
            File.Move(next, path, overwrite: true);
        }
    }

    /// <summary>The file that replaces the one at the path as soon as it is complete.</summary>
    public static string GetNext(string path) => Path.ChangeExtension(path, $"next{Path.GetExtension(path)}");

    /// <summary>Replaces the file at the path.</summary>
    public static void Move(string next, string path) => Retry(() => File.Move(next, path, overwrite: true));

    public static void Delete(string path) => Retry(() => File.Delete(path));

    private static void Replace(string next, string path, string? backup)
    {
        if (backup != null && File.Exists(path)) File.Replace(next, path, backup);
        else File.Move(next, path, overwrite: true);
    }

    private static void Retry(Action action) => Retry(() =>
    {
        action();
        return true;
    });

    private static T Retry<T>(Func<T> action)
    {
        for (var retries = Retries; ; retries--)
        {
            try { return action(); }
            catch (Exception error) when (retries > 0 && error is IOException or UnauthorizedAccessException)
            {
                Thread.Sleep(RetryMilliseconds);
            }
        }
    }
}
