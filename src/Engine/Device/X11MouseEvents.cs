using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Skirmish.Engine.Device;

/// <summary>
/// Reads the mouse button events queued in X11 since the last frame. Raylib reports only the latest button state, so it misses
/// clicks shorter than a frame.
/// </summary>
internal static unsafe partial class X11MouseEvents
{
    private const int Pressed = 4, Released = 5, LeftButton = 1, RightButton = 3;

    /// <summary>Call before raylib polls its events. On other platforms than Linux the history stays empty.</summary>
    public static void Read(List<(MouseButton Button, bool IsDown, Vector2 Position)> history)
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
        if (buttonEvent->Type is not (Pressed or Released) || buttonEvent->Button is not (LeftButton or RightButton)) return 0;
        var button = buttonEvent->Button == LeftButton ? MouseButton.Left : MouseButton.Right;
        Unsafe.AsRef<List<(MouseButton, bool, Vector2)>>(history)
            .Add((button, buttonEvent->Type == Pressed, new(buttonEvent->X, buttonEvent->Y)));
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
        [FieldOffset(84)] public int Button;
    }
}
