using Raylib_cs;
using SkiaSharp;
using Skirmish.Engine.Canvas.Signs;
using Skirmish.Engine.Rendering.Gpu;

namespace Skirmish.Engine.Canvas.Painting;

/// <summary>Draws into the window with Skia, sharing raylib's OpenGL context. Owned by the display.</summary>
public sealed class CanvasPainter : IDisposable
{
    private readonly OpenGl gl = new();
    private readonly GRGlInterface glInterface = GRGlInterface.Create();
    private readonly GRContext context;
    private GRBackendRenderTarget? target;
    private SKSurface? surface;

    public CanvasPainter()
    {
        context = GRContext.CreateGl(glInterface);
        Signs = new SignBatch(context);
        Page = new PageCache(context);
    }

    /// <summary>Owned here, like the page cache, because its texture must be released before the GPU context.</summary>
    internal SignBatch Signs { get; }

    internal PageCache Page { get; }

    /// <summary>Draws on top of the window's current contents.</summary>
    public void Draw(Action<SKCanvas> draw)
    {
        var (width, height) = (Host.Current.Display.Width, Host.Current.Display.Height);
        Rlgl.DrawRenderBatchActive();
        context.ResetContext();
        var canvas = GetSurface(width, height).Canvas;
        canvas.Save();
        draw(canvas);
        canvas.Restore();
        context.Flush();
        RestoreGlState(width, height);
    }

    /// <summary>Draws on the GPU and reads the result back, so that the image can outlive the context.</summary>
    internal SKImage DrawOffscreen(SKImageInfo size, Action<SKCanvas> draw)
    {
        Rlgl.DrawRenderBatchActive();
        context.ResetContext();
        using var offscreen = SKSurface.Create(context, budgeted: true, size.WithColorType(SKColorType.Rgba8888));
        offscreen.Canvas.Clear();
        draw(offscreen.Canvas);
        using var texture = offscreen.Snapshot();
        var image = texture.ToRasterImage(ensurePixelData: true);
        Rlgl.DisableFramebuffer();
        RestoreGlState(Host.Current.Display.Width, Host.Current.Display.Height);
        return image;
    }

    /// <summary>Renders all canvases to a display-sized bitmap on the CPU; no window is needed.</summary>
    public static SKBitmap RenderToBitmap(SKColor background)
    {
        var host = Host.Current;
        var bitmap = new SKBitmap(new SKImageInfo(host.Display.Width, host.Display.Height, SKColorType.Rgba8888));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(background);
        host.Canvases.Paint(canvas);
        return bitmap;
    }

    public void Dispose()
    {
        Signs.Dispose();
        Page.Dispose();
        surface?.Dispose();
        target?.Dispose();
        context.Dispose();
        glInterface.Dispose();
        gl.Dispose();
    }

    private SKSurface GetSurface(int width, int height)
    {
        if (surface != null && target!.Width == width && target.Height == height) return surface;
        surface?.Dispose();
        target?.Dispose();
        target =
            new GRBackendRenderTarget(width, height, sampleCount: 0, stencilBits: 8, new GRGlFramebufferInfo(0, OpenGl.Rgba8));
        surface = SKSurface.Create(context, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
        return surface;
    }

    // Raylib caches OpenGL state and expects to find it unchanged.
    private void RestoreGlState(int width, int height)
    {
        Rlgl.DisableScissorTest();
        OpenGl.SetBlendMode(BlendMode.Alpha);
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.ActiveTextureSlot(0);
        gl.UnbindSamplers();
        Rlgl.EnableDepthMask();
        Rlgl.ColorMask(true, true, true, true);
        Rlgl.Viewport(0, 0, width, height);
    }
}
