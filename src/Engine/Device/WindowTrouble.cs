using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Skirmish.Engine.Device;

/// Hears what the window's library reports. Without a screen or a new enough OpenGL it would crash next, so the reason is
/// shown and the process ends here.
internal static unsafe partial class WindowTrouble
{
    private const int ExitCode = 1;

    public static void Watch() => Raylib.SetTraceLogCallback(&Hear);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Hear(int level, sbyte* format, sbyte* arguments)
    {
        if (level < (int)TraceLogLevel.Warning) return;
        var text = Logging.GetLogMessage((nint)format, (nint)arguments);
        if (!Raylib.IsWindowReady() && Reason(text) is { } reason) Leave($"The window cannot be opened: {reason}\n({text})");
        if (Host.IsRunning) Host.Current.Log.Warning(text);
        else Console.Error.WriteLine(text);
    }

    private static string? Reason(string text) => text switch
    {
        _ when text.Contains("Error: 65542") || text.Contains("Error: 65543") || text.Contains("Error: 65545") =>
            "the graphics driver does not offer OpenGL 3.3.",
        _ when text.Contains("Error: 65550") || text.Contains("Failed to initialize") => "there is no screen.",
        _ => null,
    };

    private static void Leave(string message)
    {
        Console.Error.WriteLine(message);
        // Started from the desktop, the game has no console there.
        if (OperatingSystem.IsWindows()) ShowMessage(0, message, null, 0x10);
        Environment.Exit(ExitCode);
    }

    [LibraryImport("user32.dll", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int ShowMessage(nint owner, string text, string? caption, uint kind);
}
