using System.Runtime.InteropServices;

namespace Skirmish.Engine.Device;

public static class CultureData
{
    private const int OldestIcuVersion = 60, NewestIcuVersion = 100;

    /// <summary>
    /// Switches to invariant globalization on a Linux system without ICU, where the runtime would otherwise abort the process.
    /// Must run before anything uses a culture.
    /// </summary>
    public static void UseInvariantIfMissing()
    {
        if (!OperatingSystem.IsLinux()) return;
        for (var version = NewestIcuVersion; version >= OldestIcuVersion; version--)
            if (NativeLibrary.TryLoad("libicuuc.so." + version, out _)) return;
        AppContext.SetSwitch("System.Globalization.Invariant", true);
    }
}
