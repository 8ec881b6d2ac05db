using Skirmish.Engine.Audio;
using Skirmish.Framework.Values;

namespace Skirmish.Framework.Audio;

/// <summary>
/// Gives each request a voice of its own, because whoever keeps a request can still pause or stop its voice later. Only a key that
/// cannot play multiple times at once keeps one voice for all its requests.
/// </summary>
public sealed class AudioSourcePool : IAudioSourceFactory
{
    private readonly Dictionary<string, Voice> reservedAudioSources = [];

    public Voice Create(AudioWrapper wrapper, GlobalAudioBuilder builder) =>
        wrapper.CanPlayMultiple ? new Voice() : reservedAudioSources.GetOrAdd(builder.Key.Key!, _ => new Voice());

    public void Dispose()
    {
        foreach (var source in reservedAudioSources.Values) source.Stop();
        reservedAudioSources.Clear();
    }
}
