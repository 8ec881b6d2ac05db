using System.Globalization;
using System.Reflection;
using System.Runtime.InteropServices;
using System.Text;

namespace Skirmish.Engine.Device;

/// <summary>
/// Keeps the log of the last run next to the save. Each entry is passed to the operating system at once, so it survives a crash.
/// Thread-safe.
/// </summary>
public sealed class LogFile : IDisposable
{
    public const int MaxBytes = 2 << 20;

    private readonly Lock access = new();
    private FileStream? file;

    public LogFile(string folder)
    {
        FileName = Path.Combine(folder, "log.txt");
        // Replaces the log of the last run.
        Append("");
    }

    public string FileName { get; }

    /// <summary>Does nothing while another copy of the game is using the file, or if it cannot be written.</summary>
    public void Write(LogEntry entry)
    {
        var text = string.Create(CultureInfo.InvariantCulture, $"{DateTime.Now:HH:mm:ss.fff} {entry.Level}: {entry.Text}\n");
        if (entry.StackTrace != null) text += $"{entry.StackTrace}\n";
        Append(text);
    }

    public void Dispose() => file?.Dispose();

    private void Append(string text)
    {
        lock (access)
        {
            try
            {
                file ??= Open();
                file.Write(Encoding.UTF8.GetBytes(text));
                if (file.Length > MaxBytes) RemoveMiddle(file);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
        }
    }

    private FileStream Open()
    {
        UserFolder.Create(Path.GetDirectoryName(FileName)!);
        // Only on Windows does Read exclude a second writer. Elsewhere None does, and other programs can still read the file.
        var share = OperatingSystem.IsWindows() ? FileShare.Read : FileShare.None;
        var opened = new FileStream(FileName, FileMode.Create, FileAccess.ReadWrite, share, bufferSize: 0);
        var program = Assembly.GetEntryAssembly()?.GetName();
        opened.Write(Encoding.UTF8.GetBytes(string.Create(CultureInfo.InvariantCulture,
            $"{program?.Name} {program?.Version} on {RuntimeInformation.OSDescription}, {DateTime.Now:yyyy-MM-dd}\n")));
        return opened;
    }

    // The first entries often name the cause of the last ones.
    private static void RemoveMiddle(FileStream file)
    {
        var end = new byte[MaxBytes / 4];
        file.Position = file.Length - end.Length;
        file.ReadExactly(end);
        file.Position = MaxBytes / 2;
        file.Write("\n[...]\n"u8);
        file.Write(end);
        file.SetLength(file.Position);
    }
}
