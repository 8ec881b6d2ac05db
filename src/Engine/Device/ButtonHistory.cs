using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Skirmish.Engine.Device;

/// What the left and right mouse buttons did since the last frame, as Linux's window system tells it. The window's library only knows
/// how the button stands when a frame begins, and would miss a click that is shorter than a frame.
internal static unsafe partial class ButtonHistory
{
    private const int Pressed = 4, Released = 5, LeftButton = 1, RightButton = 3;

    /// To be called before the library takes the events. Elsewhere than on Linux the history stays empty.
    public static void Read(List<(MouseButton Button, bool IsDown, Vector2 Position)> history)
    {
        history.Clear();
        if (!OperatingSystem.IsLinux()) return;
        var window = CurrentDisplay();
        if (window != 0) FindEvent(window, out _, &Note, Unsafe.AsPointer(ref history));
    }

    // Finding nothing, it leaves all events where they are.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Note(nint window, ButtonEvent* told, void* history)
    {
        if (told->Type is not (Pressed or Released) || told->Button is not (LeftButton or RightButton)) return 0;
        var button = told->Button == LeftButton ? MouseButton.Left : MouseButton.Right;
        Unsafe.AsRef<List<(MouseButton, bool, Vector2)>>(history).Add((button, told->Type == Pressed, new(told->X, told->Y)));
        return 0;
    }

    [LibraryImport("libGL.so.1", EntryPoint = "glXGetCurrentDisplay")]
    private static partial nint CurrentDisplay();

    [LibraryImport("libX11.so.6", EntryPoint = "XCheckIfEvent")]
    private static partial int FindEvent(
        nint window, out ButtonEvent found, delegate* unmanaged[Cdecl]<nint, ButtonEvent*, void*, int> isWanted, void* argument);

    /// Of all kinds of events, what those of buttons have.
    [StructLayout(LayoutKind.Explicit, Size = 192)]
    private struct ButtonEvent
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(64)] public int X;
        [FieldOffset(68)] public int Y;
        [FieldOffset(84)] public int Button;
    }
}
