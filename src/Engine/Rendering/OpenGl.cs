using System.Runtime.InteropServices;
using Raylib_cs;

namespace Skirmish.Engine.Rendering;

/// The few calls of OpenGL that raylib has no name for. It needs a window to exist.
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
    private readonly int mostSamples;

    public OpenGl()
    {
        genRenderBuffers = (delegate* unmanaged<int, uint*, void>)Find("glGenRenderbuffers");
        deleteRenderBuffers = (delegate* unmanaged<int, uint*, void>)Find("glDeleteRenderbuffers");
        bindRenderBuffer = (delegate* unmanaged<int, uint, void>)Find("glBindRenderbuffer");
        bindSampler = (delegate* unmanaged<uint, uint, void>)Find("glBindSampler");
        renderBufferStorage = (delegate* unmanaged<int, int, int, int, int, void>)Find("glRenderbufferStorageMultisample");
        blitFramebuffer = (delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void>)Find("glBlitFramebuffer");
        textureParameter = (delegate* unmanaged<int, int, int, void>)Find("glTexParameteri");
        readPixels = (delegate* unmanaged<int, int, int, int, int, int, void*, void>)Find("glReadPixels");
        getString = (delegate* unmanaged<int, nint>)Find("glGetString");
        var getInteger = (delegate* unmanaged<int, int*, void>)Find("glGetIntegerv");
        fixed (int* most = &mostSamples) getInteger(0x8D57, most);
    }

    /// What the graphics card calls itself.
    public string CardName => Marshal.PtrToStringUTF8(getString(Renderer)) ?? "";

    /// Mixes what is drawn from now on with what is there. Asked for the mode that it believes to be on, raylib does nothing.
    public static void Blend(BlendMode mode)
    {
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.Additive);
        Rlgl.SetBlendMode(mode);
    }

    /// Room for a picture that is only drawn to, with several samples a pixel as far as the graphics card has them.
    public uint LoadRenderBuffer(int format, int width, int height, int samples)
    {
        uint id;
        genRenderBuffers(1, &id);
        bindRenderBuffer(RenderBuffer, id);
        renderBufferStorage(RenderBuffer, samples > 1 ? Math.Min(samples, mostSamples) : 0, format, width, height);
        bindRenderBuffer(RenderBuffer, 0);
        return id;
    }

    public void UnloadRenderBuffer(uint id) => deleteRenderBuffers(1, &id);

    /// From the framebuffer that is bound for reading to the one that is bound for drawing.
    public void CopyColors(int width, int height, int toWidth, int toHeight) =>
        blitFramebuffer(0, 0, width, height, 0, 0, toWidth, toHeight, ColorBit, Linear);

    /// Has shaders that read the bound depth texture learn what part of its surroundings lies behind a depth.
    public void CompareDepths() => textureParameter(Texture, 0x884C, 0x884E);

    /// Four bytes a pixel from the framebuffer that is bound for reading, the lowest row first.
    public void ReadPixels(int width, int height, Span<byte> into)
    {
        fixed (byte* pixels = into) readPixels(0, 0, width, height, 0x1908, 0x1401, pixels);
    }

    /// Lets textures be read as they say themselves, whatever was used before to read others.
    public void ForgetSamplers()
    {
        for (var slot = 0u; slot < 8; slot++) bindSampler(slot, 0);
    }

    public void Dispose() => NativeLibrary.Free(handle);

    private nint Find(string name)
    {
        // Windows itself only knows the calls of old; the driver has the rest.
        var call = OperatingSystem.IsWindows() ? FindInDriver(name) : 0;
        return call != 0 ? call : NativeLibrary.GetExport(handle, name);
    }

    [LibraryImport("opengl32.dll", EntryPoint = "wglGetProcAddress", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint FindInDriver(string name);
}
