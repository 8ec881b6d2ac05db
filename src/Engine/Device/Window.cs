using System.Diagnostics;
using System.Runtime.InteropServices;
using Raylib_cs;
using SkiaSharp;

namespace Skirmish.Engine.Device;

/// The game's window: one in a process, 60 frames a second. Sizes and pointers are in its real pixels.
public sealed class Window : Display
{
    private const double FrameTime = 1 / 60.0;

    private readonly WindowInput input = new();
    private readonly Stopwatch clock = Stopwatch.StartNew();
    private readonly PosixSignalRegistration[] farewells;
    private readonly double shortestFrame;
    private double frameBegan, nextFrameDue;
    private string? pictureAsked;

    /// A window that is larger than the screen is made smaller, unless it is there for a picture of just that size.
    public Window(string title, int width, int height, bool fitsScreen = true)
    {
        WindowTrouble.Watch();
        // The world smooths its own edges, and the canvas is drawn smooth: the window itself needs no samples.
        // Minimised, the game goes on: it saves, and hears from the web.
        Raylib.SetConfigFlags(
            ConfigFlags.ResizableWindow | ConfigFlags.HighDpiWindow | ConfigFlags.VSyncHint | ConfigFlags.AlwaysRunWindow);
        Raylib.InitWindow(width, height, title);
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetMouseScale(1, 1);
        Raylib.SetWindowMinSize(180, 320);
        if (fitsScreen) FitScreen(width, height);
        Measure();

        // A screen of 60 Hz sets the pace itself; waiting to the full here as well would miss its beat now and then.
        shortestFrame = Raylib.GetMonitorRefreshRate(Raylib.GetCurrentMonitor()) is >= 59 and <= 61 ? FrameTime * 0.9 : FrameTime;
        farewells = Array.ConvertAll([PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP],
            signal => PosixSignalRegistration.Create(signal, Leave));
    }

    public override bool CanDraw => !Raylib.IsWindowMinimized();

    public override string Clipboard
    {
        get => Raylib.GetClipboardText_();
        set => Raylib.SetClipboardText(value);
    }

    public override double WaitForFrame()
    {
        var wait = nextFrameDue - clock.Elapsed.TotalSeconds;
        if (wait > 0) Raylib.WaitTime(wait);
        var now = clock.Elapsed.TotalSeconds;
        var elapsed = now - frameBegan;
        frameBegan = now;
        nextFrameDue = Math.Max(nextFrameDue + shortestFrame, now);
        return elapsed;
    }

    public override void Poll(Host host)
    {
        input.Poll();
        if (Raylib.WindowShouldClose()) IsClosing = true;
        Measure();
        if (host.IsFocused.Value != Raylib.IsWindowFocused()) TurnFocus(host);
        input.Feed(host.Pointers, host.Keys);
    }

    public override void BeginFrame()
    {
        Rlgl.Viewport(0, 0, Width, Height);
        Rlgl.ClearColor(0, 0, 0, 255);
        Rlgl.ClearScreenBuffers();
    }

    public override void EndFrame()
    {
        Rlgl.DrawRenderBatchActive();
        if (pictureAsked != null) WritePicture(pictureAsked);
        pictureAsked = null;
        Raylib.SwapScreenBuffer();
    }

    /// Writes the next frame that is drawn into a PNG file.
    public void SavePicture(string path) => pictureAsked = path;

    public override void Dispose()
    {
        base.Dispose();
        foreach (var farewell in farewells) farewell.Dispose();
        Raylib.CloseWindow();
    }

    // An error of a hearer is not the window's end.
    private static void TurnFocus(Host host) => host.Log.Guard(() => host.IsFocused.Value = !host.IsFocused.Value);

    // Ctrl+C and a machine that shuts down end the game as the player would, with all saved. Asked again, it ends at once.
    private void Leave(PosixSignalContext signal)
    {
        signal.Cancel = !IsClosing;
        IsClosing = true;
    }

    // A page taller than the screen keeps its shape.
    private static void FitScreen(int width, int height)
    {
        var monitor = Raylib.GetCurrentMonitor();
        int screenWidth = Raylib.GetMonitorWidth(monitor), screenHeight = Raylib.GetMonitorHeight(monitor);
        if (width <= screenWidth && height <= screenHeight) return;
        var scale = 0.9 * Math.Min((double)screenWidth / width, (double)screenHeight / height);
        (width, height) = ((int)(width * scale), (int)(height * scale));
        Raylib.SetWindowSize(width, height);
        Raylib.SetWindowPosition((screenWidth - width) / 2, (screenHeight - height) / 2);
    }

    private void Measure()
    {
        int width = Raylib.GetRenderWidth(), height = Raylib.GetRenderHeight();
        if (width > 0 && height > 0) (Width, Height) = (width, height);
    }

    private unsafe void WritePicture(string path)
    {
        var pixels = Rlgl.ReadScreenPixels(Width, Height);
        try
        {
            var format = new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Opaque);
            using var picture = SKImage.FromPixelCopy(format, (nint)pixels);
            using var png = picture.Encode(SKEncodedImageFormat.Png, 100);
            using var file = File.Create(path);
            png.SaveTo(file);
        }
        finally { Raylib.MemFree(pixels); }
    }
}
