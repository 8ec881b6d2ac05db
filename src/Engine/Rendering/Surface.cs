using Raylib_cs;
using SkiaSharp;

namespace Skirmish.Engine.Rendering;

/// Something to draw the world on that is not the window: it has samples of its own, and may have another size.
internal sealed class Surface : IDisposable
{
    private readonly OpenGl gl;
    private readonly uint framebuffer, colors, depths;

    public Surface(OpenGl gl, int width, int height, int samples)
    {
        this.gl = gl;
        (Width, Height, Samples) = (width, height, samples);
        framebuffer = Rlgl.LoadFramebuffer();
        colors = gl.LoadRenderBuffer(OpenGl.Rgba8, width, height, samples);
        depths = gl.LoadRenderBuffer(OpenGl.Depth24, width, height, samples);
        Rlgl.FramebufferAttach(framebuffer, colors, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Renderbuffer, 0);
        Rlgl.FramebufferAttach(framebuffer, depths, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
    }

    public int Width { get; }
    public int Height { get; }
    public int Samples { get; }

    /// Whatever is drawn from now on lands here.
    public void Bind()
    {
        Rlgl.EnableFramebuffer(framebuffer);
        Rlgl.Viewport(0, 0, Width, Height);
    }

    /// Copies the picture to another surface, or to the window if there is none. With samples, both must be of one size.
    public void CopyTo(Surface? other, int width, int height)
    {
        Rlgl.BindFramebuffer(OpenGl.ReadFramebuffer, framebuffer);
        Rlgl.BindFramebuffer(OpenGl.DrawFramebuffer, other?.framebuffer ?? 0);
        gl.CopyColors(Width, Height, width, height);
        Rlgl.DisableFramebuffer();
    }

    /// Not for a surface with samples.
    public SKImage Read()
    {
        var row = Width * 4;
        var (pixels, upright) = (new byte[row * Height], new byte[row * Height]);
        Bind();
        gl.ReadPixels(Width, Height, pixels);
        Rlgl.DisableFramebuffer();
        // OpenGL begins at the bottom.
        for (var y = 0; y < Height; y++) Array.Copy(pixels, y * row, upright, (Height - 1 - y) * row, row);
        return SKImage.FromPixelCopy(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul), upright);
    }

    public void Dispose()
    {
        // Takes the depths with it.
        Rlgl.UnloadFramebuffer(framebuffer);
        gl.UnloadRenderBuffer(colors);
    }
}
