using System.Runtime.InteropServices;

namespace Skirmish.Engine.Device;

/// <summary>Exits with an error message, on Windows in a message box.</summary>
public static partial class FatalError
{
    private const int ExitCode = 1;
    private const uint ErrorIcon = 0x10;

    /// <summary>Runs the program, and logs and shows an exception that would end it, on any thread.</summary>
    public static void Guard(LogFile? logFile, Action program)
    {
        AppDomain.CurrentDomain.UnhandledException += (_, crash) => Exit((Exception)crash.ExceptionObject, logFile);
        try { program(); }
        catch (Exception error) { Exit(error, logFile); }
    }

    public static void Exit(string message)
    {
        (Host.AmbientOrNull?.Log ?? new Log()).Error(message);
        // On Windows there is no console when the game is launched from the desktop.
        if (OperatingSystem.IsWindows()) ShowMessage(0, message, null, ErrorIcon);
        Environment.Exit(ExitCode);
    }

    private static void Exit(Exception error, LogFile? logFile)
    {
        var log = new Log();
        if (logFile != null) log.Written += logFile.Write;
        log.Exception(error, "The game has crashed");
        Exit($"The game has stopped because of an error: {error.GetBaseException().Message}"
            + (logFile == null ? "" : $"\n\nThe details are in {logFile.FileName}"));
    }

    [LibraryImport("user32.dll", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int ShowMessage(nint owner, string text, string? caption, uint kind);
}
