/*
 * Reads the machine id and processor name from the registry on Windows and from system text files
 * elsewhere, and asks OpenGL for the renderer's name.
 */
using System.Runtime.InteropServices;
using Microsoft.Win32;
using Raylib_cs;

namespace Skirmish.Engine.Device;

/// What each platform tells in its own way; nothing where it does not.
internal static class MachineFacts
{
    private const uint RendererName = 0x1F01;

    public static string? Id() => OperatingSystem.IsWindows()
        ? Registry.GetValue(@"HKEY_LOCAL_MACHINE\SOFTWARE\Microsoft\Cryptography", "MachineGuid", null) as string
        : FirstLine("/etc/machine-id", "");

    /// <summary>
    /// The text after the last colon counts, so "model name : Foo 3000" gives "Foo 3000".
    /// </summary>
    public static string? Processor() => OperatingSystem.IsWindows()
        ? Registry.GetValue(@"HKEY_LOCAL_MACHINE\HARDWARE\DESCRIPTION\System\CentralProcessor\0", "ProcessorNameString", null) as string
        : FirstLine("/proc/cpuinfo", "model name")?.Split(':')[^1].Trim();

    public static unsafe string Graphics()
    {
        var library = OperatingSystem.IsWindows() ? "opengl32.dll"
            : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL" : "libGL.so.1";
        // glGetString needs a current OpenGL context, so call this on the window's thread once the
        // window is open.
        if (!Raylib.IsWindowReady() || !NativeLibrary.TryLoad(library, out var openGl)) return "";
        var getString = (delegate* unmanaged<uint, nint>)NativeLibrary.GetExport(openGl, "glGetString");
        return Marshal.PtrToStringUTF8(getString(RendererName)) ?? "";
    }

    private static string? FirstLine(string file, string start)
    {
        // Lines are read lazily, so reading stops at the first match, and a missing file gives
        // null like an unreadable one.
        try { return File.ReadLines(file).FirstOrDefault(line => line.Length > 0 && line.StartsWith(start, StringComparison.Ordinal)); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return null; }
    }
}
