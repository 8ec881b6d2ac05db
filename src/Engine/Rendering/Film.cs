using System.Diagnostics.CodeAnalysis;
using Raylib_cs;
using SkiaSharp;
using Skirmish.Engine.Device;

namespace Skirmish.Engine.Rendering;

/// <summary>
/// An offscreen target for world rendering. Its framebuffers are reused while size and sample count stay the same.
/// </summary>
internal sealed class Film(OpenGl gl) : IDisposable
{
    private Surface? framebuffer, resolved;

    public float Aspect => framebuffer!.Width / (float)framebuffer.Height;

    /// <summary>True until the first camera has rendered into it.</summary>
    public bool IsEmpty { get; private set; }

    public void Begin(int width, int height, int samples, Color background)
    {
        EnsureSize(ref framebuffer, width, height, samples);
        framebuffer.Bind();
        var bytes = FourBytes.Of(background);
        Rlgl.ClearColor((byte)bytes, (byte)(bytes >> 8), (byte)(bytes >> 16), (byte)(bytes >> 24));
        Rlgl.ClearScreenBuffers();
        IsEmpty = true;
    }

    /// <summary>Binds the target for the next camera. Depth is cleared, so that camera draws over the earlier ones.</summary>
    public void Continue()
    {
        framebuffer!.Bind();
        if (!IsEmpty) ClearDepth();
        IsEmpty = false;
    }

    /// <summary>Copies the image to the window, scaling it if the sizes differ.</summary>
    public void ShowIn(Display window)
    {
        var isSameSize = (framebuffer!.Width, framebuffer.Height) == (window.Width, window.Height);
        (framebuffer.Samples == 1 || isSameSize ? framebuffer : Resolve()).CopyTo(null, window.Width, window.Height);
    }

    /// <summary>Reads the pixels back from the GPU.</summary>
    public SKImage Read() => Resolve().Read();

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
    private Surface Resolve()
    {
        EnsureSize(ref resolved, framebuffer!.Width, framebuffer.Height, 1);
        framebuffer.CopyTo(resolved, framebuffer.Width, framebuffer.Height);
        return resolved;
    }

    private void EnsureSize([NotNull] ref Surface? buffer, int width, int height, int samples)
    {
        if (buffer != null && (buffer.Width, buffer.Height, buffer.Samples) == (width, height, samples)) return;
        buffer?.Dispose();
        buffer = new Surface(gl, width, height, samples);
    }
}
