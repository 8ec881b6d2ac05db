using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Skirmish.Engine.Device;

/// <summary>
/// Logs raylib's warnings. Without a display or OpenGL 3.3 raylib would crash, so this shows the reason and exits first.
/// </summary>
internal static unsafe partial class WindowErrors
{
    private const int ExitCode = 1;

    public static void InstallLogCallback() => Raylib.SetTraceLogCallback(&OnTraceLog);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void OnTraceLog(int level, sbyte* format, sbyte* arguments)
    {
        if (level < (int)TraceLogLevel.Warning) return;
        var text = Logging.GetLogMessage((nint)format, (nint)arguments);
        if (!Raylib.IsWindowReady() && FatalReason(text) is { } reason)
            ExitWithError($"The window cannot be opened: {reason}\n({text})");
        if (Host.IsRunning) Host.Current.Log.Warning(text);
        else Console.Error.WriteLine(text);
    }

    private static string? FatalReason(string text) => text switch
    {
        _ when text.Contains("Error: 65542") || text.Contains("Error: 65543") || text.Contains("Error: 65545") =>
            "the graphics driver does not support OpenGL 3.3.",
        _ when text.Contains("Error: 65550") || text.Contains("Failed to initialize") => "there is no screen.",
        _ => null,
    };

    private static void ExitWithError(string message)
    {
        Console.Error.WriteLine(message);
        // On Windows there is no console when the game is launched from the desktop.
        if (OperatingSystem.IsWindows()) ShowMessage(0, message, null, 0x10);
        Environment.Exit(ExitCode);
    }

    [LibraryImport("user32.dll", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int ShowMessage(nint owner, string text, string? caption, uint kind);
}
