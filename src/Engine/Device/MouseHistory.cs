using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Skirmish.Engine.Device;

internal enum MouseEventKind { LeftDown, LeftUp, RightDown, Wheel }

/// <param name="Notches">Of the wheel. A precise touchpad reports fractions.</param>
internal readonly record struct MouseEvent(MouseEventKind Kind, Vector2 Position, float Notches = 0);

/// <summary>
/// Records the mouse events of a frame. Raylib reports only the latest button state and wheel step, so it misses clicks shorter
/// than a frame and all but one step of a fast wheel. On macOS the history stays empty.
/// </summary>
internal sealed unsafe partial class MouseHistory : IDisposable
{
    // Windows also calls the delegate while it shows the error of a failed start, when nothing else refers to this object.
    private GCHandle<MessageHook> hook;
    private readonly nint hookHandle;

    /// <summary>Create it on the window's thread.</summary>
    public MouseHistory()
    {
        const int GetMessageHook = 3;
        if (!OperatingSystem.IsWindows()) return;
        hook = new GCHandle<MessageHook>(OnMessage);
        hookHandle = SetHook(GetMessageHook, hook.Target, 0, GetCurrentThreadId());
    }

    private delegate nint MessageHook(int code, nint isRemoved, Message* message);

    public List<MouseEvent> Events { get; } = [];

    /// <summary>Call it directly before raylib polls its events. On Windows, the events are recorded during that poll.</summary>
    public void StartFrame()
    {
        Events.Clear();
        var target = Events;
        if (OperatingSystem.IsLinux() && CurrentDisplay() is not 0 and var display)
            FindEvent(display, out _, &RecordEvent, Unsafe.AsPointer(ref target));
    }

    public void Dispose()
    {
        if (!hook.IsAllocated) return;
        RemoveHook(hookHandle);
        hook.Dispose();
    }

    // Predicate for XCheckIfEvent. It never matches, so all events stay in the queue.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int RecordEvent(nint display, ButtonEvent* button, void* events)
    {
        const int Pressed = 4, Released = 5;
        MouseEvent? recorded = (button->Type, button->Button) switch
        {
            (Pressed, 1) => new(MouseEventKind.LeftDown, new(button->X, button->Y)),
            (Released, 1) => new(MouseEventKind.LeftUp, new(button->X, button->Y)),
            (Pressed, 3) => new(MouseEventKind.RightDown, new(button->X, button->Y)),
            (Pressed, 4) => new(MouseEventKind.Wheel, default, 1),
            (Pressed, 5) => new(MouseEventKind.Wheel, default, -1),
            _ => null,
        };
        if (recorded is { } mouseEvent) Unsafe.AsRef<List<MouseEvent>>(events).Add(mouseEvent);
        return 0;
    }

    private nint OnMessage(int code, nint isRemoved, Message* message)
    {
        const float UnitsPerNotch = 120;
        var position = new Vector2((short)message->Position, (short)(message->Position >> 16));
        MouseEvent? recorded = message->Id switch
        {
            0x201 => new(MouseEventKind.LeftDown, position),
            0x202 => new(MouseEventKind.LeftUp, position),
            0x204 => new(MouseEventKind.RightDown, position),
            0x20A => new(MouseEventKind.Wheel, default, (short)(message->Value >> 16) / UnitsPerNotch),
            _ => null,
        };
        // Messages that another call only looks at stay in the queue and would be recorded twice.
        if (code >= 0 && isRemoved != 0 && recorded is { } mouseEvent) Events.Add(mouseEvent);
        return CallNextHook(0, code, isRemoved, message);
    }

    [LibraryImport("libGL.so.1", EntryPoint = "glXGetCurrentDisplay")]
    private static partial nint CurrentDisplay();

    [LibraryImport("libX11.so.6", EntryPoint = "XCheckIfEvent")]
    private static partial int FindEvent(
        nint display, out ButtonEvent found, delegate* unmanaged[Cdecl]<nint, ButtonEvent*, void*, int> predicate,
        void* argument);

    [LibraryImport("user32.dll", EntryPoint = "SetWindowsHookExW")]
    private static partial nint SetHook(int kind, MessageHook hook, nint module, uint thread);

    [LibraryImport("user32.dll", EntryPoint = "UnhookWindowsHookEx")]
    private static partial int RemoveHook(nint hook);

    [LibraryImport("user32.dll", EntryPoint = "CallNextHookEx")]
    private static partial nint CallNextHook(nint unused, int code, nint isRemoved, Message* message);

    [LibraryImport("kernel32.dll")]
    private static partial uint GetCurrentThreadId();

    /// <summary>The XButtonEvent fields of the XEvent union.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 192)]
    private struct ButtonEvent
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(64)] public int X;
        [FieldOffset(68)] public int Y;
        [FieldOffset(84)] public int Button;
    }

    /// <summary>Fields of the MSG structure of Windows.</summary>
    [StructLayout(LayoutKind.Explicit)]
    private struct Message
    {
        [FieldOffset(8)] public uint Id;
        [FieldOffset(16)] public nint Value;
        [FieldOffset(24)] public nint Position;
    }
}
