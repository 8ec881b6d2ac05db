using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Skirmish.Engine.Device;

/// <summary>Exits with an error message, which is also visible when the game was started from the desktop.</summary>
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
        if (OperatingSystem.IsWindows()) ShowMessage(0, message, null, ErrorIcon);
        else if (OperatingSystem.IsLinux() && Console.IsErrorRedirected) OpenDialog(message);
        Environment.Exit(ExitCode);
    }

    private static void Exit(Exception error, LogFile? logFile)
    {
        var log = new Log();
        if (logFile != null) log.Written += logFile.Write;
        log.Exception(error, "The game has crashed");
        Exit($"The game has stopped because of an error: {GetReason(error.GetBaseException())}"
            + (logFile == null ? "" : $"\n\nThe details are in {logFile.FileName}"));
    }

    // Elsewhere, the message says why each file could not be loaded, such as the name of a missing system library.
    private static string GetReason(Exception error) => error is DllNotFoundException && OperatingSystem.IsWindows()
        ? "one of its files is missing or blocked.\nUnpack the game again. If that does not help, allow it in your virus scanner."
        : error.Message;

    // Most Linux desktops have one of these programs. The dialog stays open after the game has ended.
    private static void OpenDialog(string message)
    {
        (string Program, string[] Arguments)[] dialogs =
        [
            ("zenity", ["--error", "--no-markup", "--text", message]),
            ("kdialog", ["--error", message]),
            ("xmessage", ["-center", message]),
        ];
        foreach (var (program, arguments) in dialogs)
        {
            try
            {
                Process.Start(program, arguments).Dispose();
                return;
            }
            catch (Win32Exception) { } // It is not installed.
        }
    }

    [LibraryImport("user32.dll", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int ShowMessage(nint owner, string text, string? caption, uint kind);
}
