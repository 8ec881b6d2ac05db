using Raylib_cs;
using SkiaSharp;

namespace Skirmish.Engine.Canvas.Painting;

/// Draws with Skia into the window, on the OpenGL context of the world. It is a part of the display.
public sealed class CanvasPainter : IDisposable
{
    private readonly OpenGl gl = new();
    private readonly GRGlInterface functions = GRGlInterface.Create();
    private readonly GRContext context;
    private GRBackendRenderTarget? target;
    private SKSurface? surface;

    public CanvasPainter()
    {
        context = GRContext.CreateGl(functions);
        Signs = new SignBatch(context);
    }

    /// <summary>Owned here because its texture must be released before the GPU context.</summary>
    internal SignBatch Signs { get; }

    /// What the work draws lands on top of what the window shows already.
    public void Draw(Action<SKCanvas> work)
    {
        var (width, height) = (Host.Current.Display.Width, Host.Current.Display.Height);
        Rlgl.DrawRenderBatchActive();
        context.ResetContext();
        var canvas = Surface(width, height).Canvas;
        canvas.Save();
        work(canvas);
        canvas.Restore();
        context.Flush();
        GiveBack(width, height);
    }

    /// All canvases as a picture of the display's size, drawn without a window or a graphics card.
    public static SKBitmap Picture(SKColor background)
    {
        var host = Host.Current;
        var picture = new SKBitmap(new SKImageInfo(host.Display.Width, host.Display.Height, SKColorType.Rgba8888));
        using var canvas = new SKCanvas(picture);
        canvas.Clear(background);
        host.Canvases.Paint(canvas);
        return picture;
    }

    public void Dispose()
    {
        Signs.Dispose();
        surface?.Dispose();
        target?.Dispose();
        context.Dispose();
        functions.Dispose();
        gl.Dispose();
    }

    private SKSurface Surface(int width, int height)
    {
        if (surface != null && target!.Width == width && target.Height == height) return surface;
        surface?.Dispose();
        target?.Dispose();
        target = new GRBackendRenderTarget(width, height, sampleCount: 0, stencilBits: 8, new GRGlFramebufferInfo(0, OpenGl.Rgba8));
        surface = SKSurface.Create(context, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
        return surface;
    }

    // The world's drawing counts on the state as it left it.
    private void GiveBack(int width, int height)
    {
        Rlgl.DisableScissorTest();
        OpenGl.Blend(BlendMode.Alpha);
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.ActiveTextureSlot(0);
        gl.ForgetSamplers();
        Rlgl.EnableDepthMask();
        Rlgl.ColorMask(true, true, true, true);
        Rlgl.Viewport(0, 0, width, height);
    }
}
