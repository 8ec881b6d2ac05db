using Newtonsoft.Json;

namespace Skirmish.Framework.Audio;

/// What sounds under which key. A key that has no entry stands for the sound file of its name.
public sealed class AudioData
{
    public Dictionary<string, AudioWrapper> Audio { get; } = [];

    /// The groups of sounds that the player can switch off.
    [JsonProperty("audioMixers"), RequiredContent]
    public string[] AudioMixers { get; init; } = [];

    /// An error if there is neither an entry nor a file.
    public AudioWrapper Find(string key)
    {
        if (Audio.TryGetValue(key, out var known)) return known;
        if (!Host.Current.Assets.Has($"sounds/{key}.ogg")) throw new InvalidDataException($"Invalid key {key}");
        return Audio[key] = new AudioWrapper();
    }
}

public sealed record AudioWrapper
{
    /// Off, a new play of the key ends the one before.
    public bool CanPlayMultiple { get; init; } = true;

    public AudioClips[] AudioClips { get; init; } = [new()];
}

/// A sound file by its name, which is the key's if it has none, and how it is played.
public sealed record AudioClips : AudioSourceSettings
{
    public string? AudioClip { get; init; }
}
