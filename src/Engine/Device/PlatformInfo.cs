using Microsoft.Win32;
using Raylib_cs;
using Skirmish.Engine.Rendering.Gpu;

namespace Skirmish.Engine.Device;

/// <summary>Platform-specific hardware queries. Each returns null or an empty string if the value is unavailable.</summary>
internal static class PlatformInfo
{
    public static string? MachineId() => OperatingSystem.IsWindows()
        ? Registry.GetValue(@"HKEY_LOCAL_MACHINE\SOFTWARE\Microsoft\Cryptography", "MachineGuid", null) as string
        : FirstLine("/etc/machine-id", "");

    public static string? CpuName() => OperatingSystem.IsWindows()
        ? Registry.GetValue(
            @"HKEY_LOCAL_MACHINE\HARDWARE\DESCRIPTION\System\CentralProcessor\0", "ProcessorNameString", null) as string
        : FirstLine("/proc/cpuinfo", "model name")?.Split(':')[^1].Trim();

    public static string GpuName()
    {
        if (!Raylib.IsWindowReady()) return "";
        using var gl = new OpenGl();
        return gl.RendererName;
    }

    private static string? FirstLine(string file, string prefix)
    {
        try
        {
            return File.ReadLines(file)
                .FirstOrDefault(line => line.Length > 0 && line.StartsWith(prefix, StringComparison.Ordinal));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return null; }
    }
}
