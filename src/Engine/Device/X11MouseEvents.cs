using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Skirmish.Engine.Device;

/// <summary>The values are X11's button numbers.</summary>
internal enum X11Button { Left = 1, Right = 3, WheelUp, WheelDown }

/// <summary>
/// Reads the mouse button events queued in X11 since the last frame. Raylib reports only the latest button state and wheel step,
/// so it misses clicks shorter than a frame and all but one step of a fast wheel.
/// </summary>
internal static unsafe partial class X11MouseEvents
{
    private const int Pressed = 4, Released = 5;

    /// <summary>Call before raylib polls its events. On other platforms than Linux the history stays empty.</summary>
    public static void Read(List<(X11Button Button, bool IsDown, Vector2 Position)> history)
    {
        history.Clear();
        if (!OperatingSystem.IsLinux()) return;
        var display = CurrentDisplay();
        if (display != 0) FindEvent(display, out _, &RecordEvent, Unsafe.AsPointer(ref history));
    }

    // Predicate for XCheckIfEvent. It never matches, so all events stay in the queue.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int RecordEvent(nint display, ButtonEvent* buttonEvent, void* history)
    {
        if (buttonEvent->Type is Pressed or Released && Enum.IsDefined(buttonEvent->Button))
            Unsafe.AsRef<List<(X11Button, bool, Vector2)>>(history)
                .Add((buttonEvent->Button, buttonEvent->Type == Pressed, new(buttonEvent->X, buttonEvent->Y)));
        return 0;
    }

    [LibraryImport("libGL.so.1", EntryPoint = "glXGetCurrentDisplay")]
    private static partial nint CurrentDisplay();

    [LibraryImport("libX11.so.6", EntryPoint = "XCheckIfEvent")]
    private static partial int FindEvent(
        nint display, out ButtonEvent found, delegate* unmanaged[Cdecl]<nint, ButtonEvent*, void*, int> predicate,
        void* argument);

    /// <summary>The XButtonEvent fields of the XEvent union.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 192)]
    private struct ButtonEvent
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(64)] public int X;
        [FieldOffset(68)] public int Y;
        [FieldOffset(84)] public X11Button Button;
    }
}
