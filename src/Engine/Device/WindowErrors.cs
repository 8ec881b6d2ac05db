using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Skirmish.Engine.Device;

/// <summary>
/// Logs raylib's warnings. Without a display or OpenGL 3.3 raylib would crash, so this shows the reason and exits first.
/// </summary>
internal static unsafe class WindowErrors
{
    public static void InstallLogCallback() => Raylib.SetTraceLogCallback(&OnTraceLog);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void OnTraceLog(int level, sbyte* format, sbyte* arguments)
    {
        if (level < (int)TraceLogLevel.Warning) return;
        var text = Logging.GetLogMessage((nint)format, (nint)arguments);
        if (!Raylib.IsWindowReady() && FatalReason(text) is { } reason)
            FatalError.Exit($"The window cannot be opened: {reason}\n({text})");
        // Raylib opens the audio device on a worker thread.
        (Host.AmbientOrNull?.Log ?? new Log()).Warning(text);
    }

    private static string? FatalReason(string text) => text switch
    {
        // The audio device may still be opening when the window has closed.
        _ when text.Contains("AUDIO: ") => null,
        _ when text.Contains("X11: Failed to load") => "a system library is missing.",
        _ when text.Contains("Error: 65542") || text.Contains("Error: 65543") || text.Contains("Error: 65545")
            || text.Contains("WGL: ") => "the graphics driver does not support OpenGL 3.3.",
        _ when text.Contains("Error: 65550") || text.Contains("Failed to initialize") => "there is no screen.",
        _ => null,
    };
}
