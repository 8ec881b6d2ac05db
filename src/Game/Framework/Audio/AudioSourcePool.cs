using Skirmish.Engine.Audio;
using Skirmish.Framework.Values;

namespace Skirmish.Framework.Audio;

/// <summary>Provides the voices of play requests, within the limits of the audio table.</summary>
internal sealed class AudioSourcePool
{
    private readonly VoiceLimiter limiter = new();

    // One voice for each key that cannot play multiple times at once.
    private readonly Dictionary<string, Voice> reservedAudioSources = [];

    /// <summary>Returns null if the key has reached its limit.</summary>
    public Voice? Create(string key, AudioWrapper wrapper, int priority, int maxTotalVoices)
    {
        var isLimited = wrapper.MaxVoices > 0;
        if (isLimited && !limiter.HasRoom(key, wrapper.MaxVoices, priority, maxTotalVoices)) return null;
        var voice = wrapper.CanPlayMultiple ? new Voice() : reservedAudioSources.GetOrAdd(key, _ => new Voice());
        if (isLimited) limiter.Add(key, priority, voice);
        return voice;
    }
}
