using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Skirmish.Engine.Audio;

/// <summary>
/// Streams the mixer's output to the audio device. The device is opened in the background, because that can be slow or fail.
/// </summary>
internal sealed unsafe class AudioDevice : IDisposable
{
    // raylib's pan law attenuates a centred stream by this factor.
    private const float CenterPanGain = 0.6875f;

    private static readonly TimeSpan maxClosing = TimeSpan.FromSeconds(2);

    private readonly StreamCallback callback;
    private readonly Task openTask;
    private AudioStream stream;

    public AudioDevice(Mixer mixer)
    {
        callback = (samples, frames) => mixer.Read(new Span<float>(samples, (int)frames * 2));
        openTask = Task.Run(Open);
    }

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    private delegate void StreamCallback(float* samples, uint frames);

    /// <summary>Waits two seconds at most, because the device never closes if its sound server has ended or hangs.</summary>
    public void Dispose() => openTask.ContinueWith(_ => Close(), TaskScheduler.Default).Wait(maxClosing);

    // Without a device, ALSA prints about thirty error lines. raylib's one warning is enough.
    private static void SuppressAlsaErrors()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libasound.so.2", out var library)) return;
        if (!NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out var address)) return;
        var setHandler = (delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<nint, int, nint, int, nint, void>, int>)address;
        setHandler(&IgnoreError);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void IgnoreError(nint file, int line, nint function, int error, nint format)
    {
    }

    private void Close()
    {
        if (!Raylib.IsAudioDeviceReady()) return;
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
    }

    private void Open()
    {
        SuppressAlsaErrors();
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady()) return;
        stream = Raylib.LoadAudioStream(Mixer.SampleRate, 32, 2);
        Raylib.SetAudioStreamVolume(stream, 1 / CenterPanGain);
        Raylib.SetAudioStreamCallback(stream,
            (delegate* unmanaged[Cdecl]<void*, uint, void>)Marshal.GetFunctionPointerForDelegate(callback));
        Raylib.PlayAudioStream(stream);
    }
}
