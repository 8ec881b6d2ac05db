using System.Diagnostics;
using System.Runtime.InteropServices;
using Raylib_cs;
using SkiaSharp;

namespace Skirmish.Engine.Device;

/// <summary>The game window: one per process, at 60 frames per second. Sizes and pointer positions are physical pixels.</summary>
public sealed class Window : Display
{
    private const double FrameTime = 1.0 / TargetFrameRate;
    private const float ScreenFraction = 0.9f;

    private readonly WindowInput input = new();
    private readonly Stopwatch clock = Stopwatch.StartNew();
    private readonly PosixSignalRegistration[] signalHandlers;
    private readonly double minFrameTime;
    private double frameStart, nextFrameDue;
    private string? screenshotPath;
    private WindowPlacementKeeper? placementKeeper;

    /// <summary>Pass false for <paramref name="fitsScreen"/> to keep the exact size, as screenshots need.</summary>
    public Window(string title, int width, int height, bool fitsScreen = true)
    {
        WindowErrors.InstallLogCallback();
        // No MSAA: the world and the canvas do their own anti-aliasing. AlwaysRunWindow keeps saves and web requests running
        // while minimized. Without UnfocusedWindow, a window that opens behind another one would count as focused.
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.HighDpiWindow | ConfigFlags.VSyncHint
            | ConfigFlags.AlwaysRunWindow | ConfigFlags.UnfocusedWindow);
        Raylib.InitWindow(width, height, title);
        Raylib.SetWindowFocused();
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetMouseScale(1, 1);
        Raylib.SetWindowMinSize(WindowPlacement.MinWidth, WindowPlacement.MinHeight);
        if (fitsScreen) ShrinkToScreen(width, height);
        UpdateSize();

        // At 60 Hz vsync paces the frames; also sleeping for the full frame time would sometimes miss a refresh.
        minFrameTime = RefreshRate is >= 59 and <= 61 ? FrameTime * 0.9 : FrameTime;
        signalHandlers = Array.ConvertAll([PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP],
            signal => PosixSignalRegistration.Create(signal, OnTerminationSignal));
    }

    /// <summary>
    /// Whether <see cref="Host.IsFocused"/> follows the window, so that the game waits for its player. Developer tools go on behind
    /// another window.
    /// </summary>
    public bool WaitsForPlayer { get; init; }

    /// <summary>If true, frames run without being drawn. Off-screen rendering still works.</summary>
    public bool SkipsFrames { get; set; }

    public override int RefreshRate => Raylib.GetMonitorRefreshRate(Raylib.GetCurrentMonitor());

    public override bool CanDraw => !SkipsFrames && !Raylib.IsWindowMinimized();

    public override bool NeedsFrame => screenshotPath != null;

    public override string Clipboard
    {
        // Null if the clipboard holds no text, although the binding does not declare it.
        get => Raylib.GetClipboardText_() ?? "";
        set => Raylib.SetClipboardText(value);
    }

    /// <summary>Moves the window to its last place and remembers where the player puts it.</summary>
    public void KeepPlacement(Preferences preferences)
    {
        placementKeeper = new WindowPlacementKeeper(preferences);
        IsFullScreen.Value = placementKeeper.IsFullScreen;
        UpdateSize();
        // Some graphics drivers draw the first frame at the old size. An empty frame takes its place, because the splash screen
        // would otherwise be cropped during the whole startup.
        BeginFrame();
        EndFrame();
    }

    public void SetIcon(WindowIcon icon) => icon.Apply();

    public override void Resize(int width, int height) => Raylib.SetWindowSize(width, height);

    public override double WaitForFrame()
    {
        var wait = nextFrameDue - clock.Elapsed.TotalSeconds;
        if (wait > 0) Raylib.WaitTime(wait);
        var now = clock.Elapsed.TotalSeconds;
        var elapsed = now - frameStart;
        frameStart = now;
        nextFrameDue = Math.Max(nextFrameDue + minFrameTime, now);
        return elapsed;
    }

    public override void Poll(Host host)
    {
        input.Poll();
        if (Raylib.WindowShouldClose()) IsClosing = true;
        placementKeeper?.Update(host.Preferences, IsFullScreen.Value);
        UpdateSize();
        UpdateFocus(host);
        input.Dispatch(host.Pointers, host.Keys);
    }

    public override void Hide() => Raylib.SetWindowState(ConfigFlags.HiddenWindow);

    public override void BeginFrame()
    {
        Rlgl.Viewport(0, 0, Width, Height);
        Rlgl.ClearColor(0, 0, 0, 255);
        Rlgl.ClearScreenBuffers();
    }

    public override void EndFrame()
    {
        Rlgl.DrawRenderBatchActive();
        if (screenshotPath != null) WriteScreenshot(screenshotPath);
        screenshotPath = null;
        Raylib.SwapScreenBuffer();
    }

    /// <summary>Saves the next rendered frame as a PNG file.</summary>
    public void SaveScreenshot(string path) => screenshotPath = path;

    public override void Dispose()
    {
        base.Dispose();
        foreach (var handler in signalHandlers) handler.Dispose();
        input.Dispose();
        Raylib.CloseWindow();
    }

    private void UpdateFocus(Host host)
    {
        var isFocused = !WaitsForPlayer || Raylib.IsWindowFocused() && !Raylib.IsWindowMinimized();
        // An exception in a subscriber must not end the main loop.
        if (host.IsFocused.Value != isFocused) host.Log.RunGuarded(() => host.IsFocused.Value = isFocused);
    }

    // The first termination signal quits normally, with a final save. A second one ends the process immediately.
    private void OnTerminationSignal(PosixSignalContext signal)
    {
        signal.Cancel = !IsClosing;
        IsClosing = true;
    }

    private static void ShrinkToScreen(int width, int height)
    {
        var monitor = Raylib.GetCurrentMonitor();
        if (width > Raylib.GetMonitorWidth(monitor) || height > Raylib.GetMonitorHeight(monitor)) ScaleToScreen(width, height);
    }

    private static void ScaleToScreen(int width, int height)
    {
        var monitor = Raylib.GetCurrentMonitor();
        var screen = new Vector2(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        var size = new Vector2(width, height) * ScreenFraction * Math.Min(screen.X / width, screen.Y / height);
        var position = Raylib.GetMonitorPosition(monitor) + (screen - size) / 2;
        Raylib.SetWindowSize((int)size.X, (int)size.Y);
        Raylib.SetWindowPosition((int)position.X, (int)position.Y);
    }

    private void UpdateSize()
    {
        int width = Raylib.GetRenderWidth(), height = Raylib.GetRenderHeight();
        if (width > 0 && height > 0) (Width, Height) = (width, height);
    }

    private unsafe void WriteScreenshot(string path)
    {
        var pixels = Rlgl.ReadScreenPixels(Width, Height);
        try
        {
            var format = new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Opaque);
            using var image = SKImage.FromPixelCopy(format, (nint)pixels);
            using var png = image.Encode(SKEncodedImageFormat.Png, 100);
            using var file = File.Create(path);
            png.SaveTo(file);
        }
        finally { Raylib.MemFree(pixels); }
    }
}
