using System.Diagnostics.CodeAnalysis;
using Raylib_cs;
using SkiaSharp;
using Skirmish.Engine.Device;

namespace Skirmish.Engine.Rendering;

/// What pictures of the world land on. It is kept for the next one of the same size.
internal sealed class Film(OpenGl gl) : IDisposable
{
    private Surface? surface, finished;

    public float Aspect => surface!.Width / (float)surface.Height;

    /// No eye has looked yet.
    public bool IsEmpty { get; private set; }

    public void Begin(int width, int height, int samples, Color background)
    {
        Fit(ref surface, width, height, samples);
        surface.Bind();
        var bytes = FourBytes.Of(background);
        Rlgl.ClearColor((byte)bytes, (byte)(bytes >> 8), (byte)(bytes >> 16), (byte)(bytes >> 24));
        Rlgl.ClearScreenBuffers();
        IsEmpty = true;
    }

    /// Goes on after something else was drawn; what comes next lies over all that is there.
    public void Continue()
    {
        surface!.Bind();
        if (!IsEmpty) ClearDepths();
        IsEmpty = false;
    }

    /// Shows the picture in the window, which may be of another size.
    public void ShowIn(Display window)
    {
        var isAsLarge = (surface!.Width, surface.Height) == (window.Width, window.Height);
        (surface.Samples == 1 || isAsLarge ? surface : Finished()).CopyTo(null, window.Width, window.Height);
    }

    /// The picture to keep, clear where nothing was drawn.
    public SKImage Read() => Finished().Read();

    public void Dispose()
    {
        surface?.Dispose();
        finished?.Dispose();
    }

    private static void ClearDepths()
    {
        Rlgl.ColorMask(false, false, false, false);
        Rlgl.ClearScreenBuffers();
        Rlgl.ColorMask(true, true, true, true);
    }

    // A picture with samples has to become one without them before it can be read, or change its size.
    private Surface Finished()
    {
        Fit(ref finished, surface!.Width, surface.Height, 1);
        surface.CopyTo(finished, surface.Width, surface.Height);
        return finished;
    }

    private void Fit([NotNull] ref Surface? kept, int width, int height, int samples)
    {
        if (kept != null && (kept.Width, kept.Height, kept.Samples) == (width, height, samples)) return;
        kept?.Dispose();
        kept = new Surface(gl, width, height, samples);
    }
}
