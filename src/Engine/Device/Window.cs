using System.Diagnostics;
using System.Runtime.InteropServices;
using Raylib_cs;
using SkiaSharp;

namespace Skirmish.Engine.Device;

/// The game's window: one in a process, 60 frames a second. Sizes and pointers are in its real pixels.
public sealed class Window : Display
{
    private const double FrameTime = 1 / 60.0;
    private const float ScreenFraction = 0.9f;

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
        if (fitsScreen) ShrinkToScreen(width, height);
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

    /// <summary>Centres the window and scales it, keeping its aspect ratio, to 90% of the screen's height or width.</summary>
    public void ScaleToScreen()
    {
        ScaleToScreen(Width, Height);
        Measure();
    }

    public void SetIcon(WindowIcon icon) => icon.Apply();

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
