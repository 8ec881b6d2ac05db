/*
 * Owns an OpenGL framebuffer with a color and a depth attachment of fixed size and sample count.
 * Callers bind it, draw, and then either blit the color to another target or read it back as an
 * image. The sample count decides the kind of color attachment, and with it what can be done with
 * the result and how it is released.
 */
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
        Width = width;
        Height = height;
        Samples = samples;
        framebuffer = Rlgl.LoadFramebuffer();
        // A single-sample target stores color in a texture, which shaders can sample. Otherwise a
        // multisampled renderbuffer holds it and ColorTexture stays zero.
        if (samples == 1) ColorTexture = LoadColorTexture(width, height);
        else colorBuffer = gl.LoadRenderBuffer(OpenGl.Rgba8, width, height, samples);
        depthBuffer = gl.LoadRenderBuffer(OpenGl.Depth24, width, height, samples);
        Rlgl.FramebufferAttach(framebuffer, samples == 1 ? ColorTexture : colorBuffer, FramebufferAttachType.ColorChannel0,
            samples == 1 ? FramebufferAttachTextureType.Texture2D : FramebufferAttachTextureType.Renderbuffer, 0);
        Rlgl.FramebufferAttach(
            framebuffer, depthBuffer, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
    }

    public int Width { get; }
    public int Height { get; }
    public int Samples { get; }

    /// <summary>Zero if the framebuffer is multisampled.</summary>
    public uint ColorTexture { get; }

    public void Bind()
    {
        Rlgl.EnableFramebuffer(framebuffer);
        // The viewport isn't part of the framebuffer's state, so it has to be set to this size on
        // each bind.
        Rlgl.Viewport(0, 0, Width, Height);
    }

    /// <summary>Blits to another framebuffer, or to the window if null. A multisampled source cannot be scaled.</summary>
    public void BlitTo(Framebuffer? destination, int width, int height)
    {
        Rlgl.BindFramebuffer(OpenGl.ReadFramebuffer, framebuffer);
        // Framebuffer 0 is the window. The width and height passed in describe the destination
        // area, not this source.
        Rlgl.BindFramebuffer(OpenGl.DrawFramebuffer, destination?.framebuffer ?? 0);
        gl.BlitColor(Width, Height, width, height);
        // Leaves the window bound, so call Bind again before drawing more into this target.
        Rlgl.DisableFramebuffer();
    }

    /// <summary>Requires a sample count of 1.</summary>
    public SKImage ReadPixels()
    {
        // Four bytes per RGBA pixel, without padding between rows. In an image 3 rows high, row 0
        // of the OpenGL data ends up as row 2 of the flipped copy.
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
        // The color attachment isn't deleted along with the framebuffer, so it is released here by
        // the same choice of kind as in the constructor.
        if (Samples == 1) Rlgl.UnloadTexture(ColorTexture);
        else gl.UnloadRenderBuffer(colorBuffer);
    }

    private static unsafe uint LoadColorTexture(int width, int height)
    {
        // Null data only reserves storage; the contents are undefined until something is drawn or
        // cleared.
        var texture = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        // The texture has a single mip level, so the minifying filter must not be one that needs
        // mipmaps. Clamping keeps linear filtering at an edge from mixing in the opposite edge.
        foreach (var (parameter, value) in new[]
        {
            (Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR), (Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR),
            (Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP), (Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP),
        }) Rlgl.TextureParameters(texture, parameter, value);
        return texture;
    }
}
