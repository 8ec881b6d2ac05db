using Raylib_cs;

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

    public static void Clear(Color background)
    {
        var bytes = FourBytes.Of(background);
        Rlgl.ClearColor((byte)bytes, (byte)(bytes >> 8), (byte)(bytes >> 16), (byte)(bytes >> 24));
        Rlgl.ClearScreenBuffers();
    }

    /// Lets what comes next lie over all that is there.
    public static void ClearDepths()
    {
        Rlgl.ColorMask(false, false, false, false);
        Rlgl.ClearScreenBuffers();
        Rlgl.ColorMask(true, true, true, true);
    }

    /// Copies the picture to another surface, or to the window if there is none. With samples, both must be of one size.
    public void CopyTo(Surface? other, int width, int height)
    {
        Rlgl.BindFramebuffer(OpenGl.ReadFramebuffer, framebuffer);
        Rlgl.BindFramebuffer(OpenGl.DrawFramebuffer, other?.framebuffer ?? 0);
        gl.CopyColors(Width, Height, width, height);
        Rlgl.DisableFramebuffer();
    }

    public void Dispose()
    {
        // Takes the depths with it.
        Rlgl.UnloadFramebuffer(framebuffer);
        gl.UnloadRenderBuffer(colors);
    }
}
