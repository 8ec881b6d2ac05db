using System.Runtime.InteropServices;

namespace Skirmish.Engine.Device;

/// <summary>On Windows, a program with a window has no console unless it asks for one. Does nothing on other platforms.</summary>
public static partial class WindowsConsole
{
    private const int ParentProcess = -1;

    /// <summary>Writes to the terminal that started the program, if there is one. Call it before the first output.</summary>
    public static void Attach()
    {
        if (OperatingSystem.IsWindows()) AttachConsole(ParentProcess);
    }

    /// <summary>Opens a console window for input. The terminal that started the program also reads what is typed there.</summary>
    public static void Open()
    {
        if (!OperatingSystem.IsWindows()) return;
        FreeConsole();
        AllocConsole();
    }

    [LibraryImport("kernel32.dll")]
    private static partial int AttachConsole(int process);

    [LibraryImport("kernel32.dll")]
    private static partial int AllocConsole();

    [LibraryImport("kernel32.dll")]
    private static partial int FreeConsole();
}
