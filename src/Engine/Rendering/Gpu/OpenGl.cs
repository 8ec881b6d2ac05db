using System.Runtime.InteropServices;
using Raylib_cs;

namespace Skirmish.Engine.Rendering.Gpu;

/// <summary>OpenGL functions that raylib does not wrap. Requires an open window.</summary>
internal sealed unsafe partial class OpenGl : IDisposable
{
    public const int Rgba8 = 0x8058, Depth24 = 0x81A6;
    public const uint ReadFramebuffer = 0x8CA8, DrawFramebuffer = 0x8CA9;
    private const int Texture = 0x0DE1, RenderBuffer = 0x8D41, ColorBit = 0x4000, Linear = 0x2601, Renderer = 0x1F01;

    private static readonly string library =
        OperatingSystem.IsWindows() ? "opengl32.dll"
        : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL"
        : "libGL.so.1";

    private readonly nint handle = NativeLibrary.Load(library);
    private readonly delegate* unmanaged<int, uint*, void> genRenderBuffers, deleteRenderBuffers;
    private readonly delegate* unmanaged<int, uint, void> bindRenderBuffer;
    private readonly delegate* unmanaged<uint, uint, void> bindSampler;
    private readonly delegate* unmanaged<int, int, int, int, int, void> renderBufferStorage;
    private readonly delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void> blitFramebuffer;
    private readonly delegate* unmanaged<int, int, int, void> textureParameter;
    private readonly delegate* unmanaged<int, int, int, int, int, int, void*, void> readPixels;
    private readonly delegate* unmanaged<int, nint> getString;
    private readonly int maxSamples;

    public OpenGl()
    {
        genRenderBuffers = (delegate* unmanaged<int, uint*, void>)GetProcAddress("glGenRenderbuffers");
        deleteRenderBuffers = (delegate* unmanaged<int, uint*, void>)GetProcAddress("glDeleteRenderbuffers");
        bindRenderBuffer = (delegate* unmanaged<int, uint, void>)GetProcAddress("glBindRenderbuffer");
        bindSampler = (delegate* unmanaged<uint, uint, void>)GetProcAddress("glBindSampler");
        renderBufferStorage =
            (delegate* unmanaged<int, int, int, int, int, void>)GetProcAddress("glRenderbufferStorageMultisample");
        blitFramebuffer =
            (delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void>)GetProcAddress("glBlitFramebuffer");
        textureParameter = (delegate* unmanaged<int, int, int, void>)GetProcAddress("glTexParameteri");
        readPixels = (delegate* unmanaged<int, int, int, int, int, int, void*, void>)GetProcAddress("glReadPixels");
        getString = (delegate* unmanaged<int, nint>)GetProcAddress("glGetString");
        var getInteger = (delegate* unmanaged<int, int*, void>)GetProcAddress("glGetIntegerv");
        fixed (int* result = &maxSamples) getInteger(0x8D57, result);
    }

    public string RendererName => Marshal.PtrToStringUTF8(getString(Renderer)) ?? "";

    /// <summary>
    /// Enables blending and forces the mode. Raylib skips a mode that it considers active, even after Skia has changed it.
    /// </summary>
    public static void SetBlendMode(BlendMode mode)
    {
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.Additive);
        Rlgl.SetBlendMode(mode);
    }

    /// <summary>Creates a renderbuffer. The sample count is limited to the GPU's maximum.</summary>
    public uint LoadRenderBuffer(int format, int width, int height, int samples)
    {
        uint id;
        genRenderBuffers(1, &id);
        bindRenderBuffer(RenderBuffer, id);
        renderBufferStorage(RenderBuffer, samples > 1 ? Math.Min(samples, maxSamples) : 0, format, width, height);
        bindRenderBuffer(RenderBuffer, 0);
        return id;
    }

    public void UnloadRenderBuffer(uint id) => deleteRenderBuffers(1, &id);

    /// <summary>Blits color from the bound read framebuffer to the bound draw framebuffer.</summary>
    public void BlitColor(int width, int height, int toWidth, int toHeight) =>
        blitFramebuffer(0, 0, width, height, 0, 0, toWidth, toHeight, ColorBit, Linear);

    /// <summary>Enables depth comparison on the bound texture, as <c>sampler2DShadow</c> requires.</summary>
    public void EnableDepthComparison() => textureParameter(Texture, 0x884C, 0x884E);

    /// <summary>Reads RGBA bytes from the bound read framebuffer, bottom row first.</summary>
    public void ReadPixels(int width, int height, Span<byte> destination)
    {
        fixed (byte* pixels = destination) readPixels(0, 0, width, height, 0x1908, 0x1401, pixels);
    }

    /// <summary>Unbinds the sampler objects left by Skia, which would override the textures' own parameters.</summary>
    public void UnbindSamplers()
    {
        for (var slot = 0u; slot < 8; slot++) bindSampler(slot, 0);
    }

    public void Dispose() => NativeLibrary.Free(handle);

    private nint GetProcAddress(string name)
    {
        // opengl32.dll exports only OpenGL 1.1; newer functions come from the driver.
        var address = OperatingSystem.IsWindows() ? WglGetProcAddress(name) : 0;
        return address != 0 ? address : NativeLibrary.GetExport(handle, name);
    }

    [LibraryImport("opengl32.dll", EntryPoint = "wglGetProcAddress", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint WglGetProcAddress(string name);
}
