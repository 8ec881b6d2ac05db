using System.Diagnostics.CodeAnalysis;
using Skirmish.Engine.Audio;
using Skirmish.Engine.Device;
using Skirmish.Framework.Values;

namespace Skirmish.Framework.Audio;

/// <summary>Plays sounds by key and stores which audio groups the player has switched on.</summary>
public static class GlobalAudioManager
{
    private const string ListenerKey = "AudioListener";

    private static readonly (string Name, string Group)[] defaultMixers =
        [("SoundMixer", "sounds"), ("BackgroundMixer", "music")];

    private static readonly HostLocal<AudioData?> audioData = new(() => null);

    // By asset key. Null marks a file that failed to load, so that its error is logged only once.
    private static readonly HostLocal<Dictionary<string, SoundClip?>> clips = new(() => []);

    private static readonly HostLocal<IAudioSourceFactory> audioSourceFactory = new(() => new AudioSourcePool());
    private static readonly HostLocal<VoiceLimiter> voiceLimiter = new(() => new VoiceLimiter());

    private static Preferences Preferences => Host.Current.Preferences;

    /// <summary>Logs and skips unreadable files. If the audio table is unreadable, sounds use the default settings.</summary>
    public static async Task Initialize()
    {
        // Preloading avoids a delay at the first play of each clip.
        foreach (var assetKey in Host.Current.Assets.KeysWithLabel("sounds")) GetClip(assetKey);
        Host.Current.Sounds.IsPaused = Preferences.GetInteger(ListenerKey, 1) == 0;
        SetSettings(await LoadAudioData());
    }

    /// <summary>Replaces the audio table and applies the stored group switches. Ignores null.</summary>
    public static void SetSettings(AudioData? settings)
    {
        if (settings == null) return;
        audioData.Value = settings;
        ApplyGroupStates();
    }

    /// <summary>Switches each audio group to its stored state.</summary>
    public static void ApplyGroupStates()
    {
        foreach (var (name, wrapper) in audioData.Value?.AudioMixers ?? [])
            Host.Current.Sounds.Group(wrapper.AudioMixer).IsOn = IsAudioGroupPlay(name);
    }

    public static int GetClipCount(string key) => audioData.Value?.Find(key).AudioClips.Length ?? 0;

    public static AudioSourceSettings GetAudioSettings(GlobalAudioBuilder builder, int index)
    {
        var data = audioData.Value ?? throw new InvalidOperationException("The audio table is not loaded yet.");
        return data.Find(builder.Key.Key ?? "").AudioClips[index].Settings;
    }

    /// <summary>False for any name that the audio table does not list, including a <see cref="DefaultAudioGroup"/>.</summary>
    public static bool IsAudioGroupPlay(string group) => TryGetGroup(group, out _) && Preferences.GetInteger(group, 1) == 1;

    public static void ChangeAudioGroupPlayState(DefaultAudioGroup group, bool isPlay) =>
        ChangeAudioGroupPlayState(group.ToString(), isPlay);

    public static void ChangeAudioGroupPlayState(string group, bool isPlay)
    {
        var soundGroup = FindGroupByName(group) ?? throw new InvalidDataException($"Key didn't find: {group}");
        soundGroup.IsOn = isPlay;
        Preferences.SetInteger(group, isPlay ? 1 : 0);
    }

    /// <summary>Pauses or resumes all audio and stores the choice.</summary>
    public static void ChangeGlobalAudioState(bool isPlay)
    {
        Host.Current.Sounds.IsPaused = !isPlay;
        Preferences.SetInteger(ListenerKey, isPlay ? 1 : 0);
    }

    /// <summary>
    /// Returns null for a blank key, an unreadable clip, a key at its voice limit, and before <see cref="Initialize"/>.
    /// </summary>
    public static Voice? Play(GlobalAudioBuilder builder)
    {
        var key = builder.Key.Key;
        if (string.IsNullOrWhiteSpace(key) || audioData.Value is not { } data) return null;
        var entry = data.Find(key);
        var audioClip = entry.AudioClips[builder.Index];
        if (GetClip($"sounds/{audioClip.AudioClip ?? key}.ogg") is not { } clip) return null;
        var isLimited = entry.MaxVoices > 0;
        var priority = audioClip.Settings.Priority;
        if (isLimited && !voiceLimiter.Value.HasRoom(key, entry.MaxVoices, priority, data.MaxTotalVoices)) return null;

        var voice = audioSourceFactory.Value.Create(entry, builder);
        if (isLimited) voiceLimiter.Value.Add(key, priority, voice);
        voice.Clip = clip;
        voice.ApplySettings(builder.OverriddenSettings ?? audioClip.Settings);
        if (!string.IsNullOrWhiteSpace(builder.AudioGroup)) voice.Group = FindGroupByName(builder.AudioGroup);
        voice.Play();
        return voice;
    }

    public static void Pause(GlobalAudioBuilder builder) => builder.CurrentAudioSource?.Pause();
    public static void UnPause(GlobalAudioBuilder builder) => builder.CurrentAudioSource?.Resume();
    public static void Stop(GlobalAudioBuilder builder) => builder.CurrentAudioSource?.Stop();

    internal static bool HasEntry(AudioKey key) => audioData.Value?.Audio.GetValueOrDefault(key.Key ?? "") != null;

    private static bool TryGetGroup(string name, [NotNullWhen(true)] out SoundGroup? group)
    {
        var wrapper = audioData.Value?.AudioMixers.GetValueOrDefault(name);
        group = wrapper == null ? null : Host.Current.Sounds.Group(wrapper.AudioMixer);
        return group != null;
    }

    private static SoundGroup? FindGroupByName(string name)
    {
        if (TryGetGroup(name, out var listed)) return listed;
        var group = defaultMixers.FirstOrDefault(mixer => mixer.Name.StartsWith(name, StringComparison.Ordinal)).Group;
        return group == null ? null : Host.Current.Sounds.Group(group);
    }

    private static async Task<AudioData> LoadAudioData()
    {
        try { return await AudioDataLoader.LoadAsync(); }
        catch (AssetException error)
        {
            Host.Current.Log.Error(error.Message);
            return new AudioData
            {
                AudioMixers = defaultMixers.ToDictionary(mixer => mixer.Group, mixer => new AudioMixerWrapper(mixer.Group)),
            };
        }
    }

    private static SoundClip? GetClip(string assetKey) => clips.Value.GetOrAdd(assetKey, key =>
    {
        try { return Host.Current.Assets.Get<SoundClip>(key); }
        catch (AssetException error)
        {
            Host.Current.Log.Error(error.Message);
            return null;
        }
    });
}
