using Newtonsoft.Json;

namespace Skirmish.Framework.Audio;

/// <summary>
/// The audio table: clips and playback settings by key. A key without an entry plays the sound file of the same name.
/// </summary>
public sealed class AudioData
{
    public Dictionary<string, AudioWrapper> Audio { get; } = [];

    /// <summary>The audio groups that the player can switch off, by name.</summary>
    [JsonProperty("audioMixers"), RequiredContent]
    public Dictionary<string, AudioMixerWrapper> AudioMixers { get; init; } = [];

    /// <summary>
    /// If positive, limits the voices of all keys with <see cref="AudioWrapper.MaxVoices"/> together. Voices of a less important
    /// <see cref="AudioSourceSettings.Priority"/> than the new one do not count.
    /// </summary>
    public int MaxTotalVoices { get; init; }

    /// <summary>Throws if the key has neither an entry nor a sound file.</summary>
    public AudioWrapper Find(string key)
    {
        if (Audio.TryGetValue(key, out var entry)) return entry;
        if (!Host.Current.Assets.Contains($"sounds/{key}.ogg")) throw new InvalidDataException($"Invalid key {key}");
        return Audio[key] = new AudioWrapper();
    }
}

public sealed record AudioWrapper
{
    /// <summary>If false, playing the key again cuts off the previous playback.</summary>
    public bool CanPlayMultiple { get; init; } = true;

    /// <summary>
    /// If positive, a play request is dropped while this many voices of the key are playing, or if one has only just started.
    /// </summary>
    public int MaxVoices { get; init; }

    public AudioClips[] AudioClips { get; init; } = [new()];
}

/// <summary>
/// One clip with its playback settings. <see cref="AudioClip"/> is the file name without extension and defaults to the key.
/// </summary>
public sealed record AudioClips
{
    public string? AudioClip { get; init; }
    public AudioSourceSettings Settings { get; init; } = new();
}

/// <param name="AudioMixer">The path of the mixer group.</param>
public sealed record AudioMixerWrapper(string AudioMixer);
