using System.Diagnostics.CodeAnalysis;
using Raylib_cs;
using SkiaSharp;
using Skirmish.Engine.Device;

namespace Skirmish.Engine.Rendering.Gpu;

/// <summary>
/// An offscreen target for world rendering. Its framebuffers are reused while size and sample count stay the same.
/// </summary>
internal sealed class RenderTarget(OpenGl gl) : IDisposable
{
    private Framebuffer? framebuffer, resolved;

    public float Aspect => framebuffer!.Width / (float)framebuffer.Height;

    /// <summary>True until the first camera has rendered into it.</summary>
    public bool IsEmpty { get; private set; }

    public void Begin(int width, int height, int samples, Color background)
    {
        EnsureSize(ref framebuffer, width, height, samples);
        framebuffer.Bind();
        var bytes = Byte4.Pack(background);
        Rlgl.ClearColor((byte)bytes, (byte)(bytes >> 8), (byte)(bytes >> 16), (byte)(bytes >> 24));
        Rlgl.ClearScreenBuffers();
        IsEmpty = true;
    }

    /// <summary>Binds the target for the next camera. Depth is cleared, so that camera draws over the earlier ones.</summary>
    public void BindForNextCamera()
    {
        framebuffer!.Bind();
        if (!IsEmpty) ClearDepth();
        IsEmpty = false;
    }

    /// <summary>The image, or zero if the target is multisampled.</summary>
    public uint ColorTexture => framebuffer!.ColorTexture;

    /// <summary>Copies a multisampled image to the window, scaling it if the sizes differ.</summary>
    public void Present(Display window)
    {
        var isSameSize = (framebuffer!.Width, framebuffer.Height) == (window.Width, window.Height);
        (isSameSize ? framebuffer : Resolve()).BlitTo(null, window.Width, window.Height);
    }

    /// <summary>Reads the pixels back from the GPU.</summary>
    public SKImage ReadPixels() => Resolve().ReadPixels();

    public void Dispose()
    {
        framebuffer?.Dispose();
        resolved?.Dispose();
    }

    private static void ClearDepth()
    {
        Rlgl.ColorMask(false, false, false, false);
        Rlgl.ClearScreenBuffers();
        Rlgl.ColorMask(true, true, true, true);
    }

    // A multisampled framebuffer must be resolved before it can be read or scaled.
    private Framebuffer Resolve()
    {
        EnsureSize(ref resolved, framebuffer!.Width, framebuffer.Height, 1);
        framebuffer.BlitTo(resolved, framebuffer.Width, framebuffer.Height);
        return resolved;
    }

    private void EnsureSize([NotNull] ref Framebuffer? buffer, int width, int height, int samples)
    {
        if (buffer != null && (buffer.Width, buffer.Height, buffer.Samples) == (width, height, samples)) return;
        buffer?.Dispose();
        buffer = new Framebuffer(gl, width, height, samples);
    }
}
