using Raylib_cs;
using SkiaSharp;

namespace Skirmish.Engine.Rendering.Gpu;

/// <summary>An offscreen framebuffer with color and depth, optionally multisampled.</summary>
internal sealed class Framebuffer : IDisposable
{
    private readonly OpenGl gl;
    private readonly uint framebuffer, colorBuffer, depthBuffer;

    public Framebuffer(OpenGl gl, int width, int height, int samples)
    {
        this.gl = gl;
        (Width, Height, Samples) = (width, height, samples);
        framebuffer = Rlgl.LoadFramebuffer();
        colorBuffer = gl.LoadRenderBuffer(OpenGl.Rgba8, width, height, samples);
        depthBuffer = gl.LoadRenderBuffer(OpenGl.Depth24, width, height, samples);
        Rlgl.FramebufferAttach(
            framebuffer, colorBuffer, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Renderbuffer, 0);
        Rlgl.FramebufferAttach(
            framebuffer, depthBuffer, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
    }

    public int Width { get; }
    public int Height { get; }
    public int Samples { get; }

    public void Bind()
    {
        Rlgl.EnableFramebuffer(framebuffer);
        Rlgl.Viewport(0, 0, Width, Height);
    }

    /// <summary>Blits to another framebuffer, or to the window if null. A multisampled source cannot be scaled.</summary>
    public void BlitTo(Framebuffer? destination, int width, int height)
    {
        Rlgl.BindFramebuffer(OpenGl.ReadFramebuffer, framebuffer);
        Rlgl.BindFramebuffer(OpenGl.DrawFramebuffer, destination?.framebuffer ?? 0);
        gl.BlitColor(Width, Height, width, height);
        Rlgl.DisableFramebuffer();
    }

    /// <summary>Requires a sample count of 1.</summary>
    public SKImage ReadPixels()
    {
        var stride = Width * 4;
        var (pixels, flipped) = (new byte[stride * Height], new byte[stride * Height]);
        Bind();
        gl.ReadPixels(Width, Height, pixels);
        Rlgl.DisableFramebuffer();
        // OpenGL returns the bottom row first.
        for (var y = 0; y < Height; y++) Array.Copy(pixels, y * stride, flipped, (Height - 1 - y) * stride, stride);
        return SKImage.FromPixelCopy(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul), flipped);
    }

    public void Dispose()
    {
        // Also deletes the depth buffer.
        Rlgl.UnloadFramebuffer(framebuffer);
        gl.UnloadRenderBuffer(colorBuffer);
    }
}
