using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Skirmish.Engine.Audio;

/// The machine's sound device, which takes its samples from the mixer. Opening one can take a while, and there may be
/// none: the game does not wait for it.
internal sealed unsafe class Speakers : IDisposable
{
    // The device lowers what stands in the middle by this factor.
    private const float MiddleGain = 0.6875f;

    private readonly Feed feed;
    private readonly Task opening;
    private AudioStream stream;

    public Speakers(Mixer mixer)
    {
        feed = (samples, frames) => mixer.Read(new Span<float>(samples, (int)frames * 2));
        opening = Task.Run(Open);
    }

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    private delegate void Feed(float* samples, uint frames);

    public void Dispose()
    {
        opening.Wait();
        if (!Raylib.IsAudioDeviceReady()) return;
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
    }

    // Where there is no device, Linux's sound library would write thirty lines about it. One is enough, and raylib's own.
    private static void HushLinux()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libasound.so.2", out var library)) return;
        if (!NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out var hush)) return;
        ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<nint, int, nint, int, nint, void>, int>)hush)(&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore(nint file, int line, nint function, int error, nint format)
    {
    }

    private void Open()
    {
        HushLinux();
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady()) return;
        stream = Raylib.LoadAudioStream(Mixer.Rate, 32, 2);
        Raylib.SetAudioStreamVolume(stream, 1 / MiddleGain);
        Raylib.SetAudioStreamCallback(stream, (delegate* unmanaged[Cdecl]<void*, uint, void>)Marshal.GetFunctionPointerForDelegate(feed));
        Raylib.PlayAudioStream(stream);
    }
}
