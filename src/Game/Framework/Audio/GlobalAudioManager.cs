using Skirmish.Engine.Audio;
using Skirmish.Engine.Device;

namespace Skirmish.Framework.Audio;

/// Plays sounds by their keys, and keeps which groups of them the player wants to hear.
public static class GlobalAudioManager
{
    private const string EverythingKey = "AudioListener";

    private static readonly HostLocal<AudioData?> audioData = new(() => null);

    // Of the keys that sound only once at a time.
    private static readonly HostLocal<Dictionary<string, Voice>> reservedVoices = new(() => []);

    private static Preferences Preferences => Host.Current.Preferences;

    public static async Task Initialize()
    {
        // All of them now: read when it is needed, a sound would come late.
        await Host.Current.Assets.LoadAll<SoundClip>("sounds");
        Host.Current.Sounds.IsPaused = Preferences.GetInteger(EverythingKey, 1) == 0;
        SetSettings((await Host.Current.Assets.Load<AudioData>("AudioData")).Value);
    }

    public static void SetSettings(AudioData settings)
    {
        audioData.Value = settings;
        foreach (var group in settings.AudioMixers) Host.Current.Sounds.Group(group).IsOn = IsAudioGroupPlay(group);
    }

    public static int GetClipCount(string key) => audioData.Value?.Find(key).AudioClips.Length ?? 0;

    public static bool IsAudioGroupPlay(string group) => HasGroup(group) && Preferences.GetInteger(group, 1) == 1;

    public static void ChangeAudioGroupPlayState(string group, bool isPlay)
    {
        if (!HasGroup(group)) throw new InvalidDataException($"Key didn't find: {group}");
        Host.Current.Sounds.Group(group).IsOn = isPlay;
        Preferences.SetInteger(group, isPlay ? 1 : 0);
    }

    /// Holds all sounds where they are, or lets them go on.
    public static void ChangeGlobalAudioState(bool isPlay)
    {
        Host.Current.Sounds.IsPaused = !isPlay;
        Preferences.SetInteger(EverythingKey, isPlay ? 1 : 0);
    }

    /// Nothing sounds before the table is there.
    internal static Voice? Play(GlobalAudioBuilder builder)
    {
        var key = builder.Key.Key;
        if (string.IsNullOrWhiteSpace(key) || audioData.Value is not { } data) return null;
        var entry = data.Find(key);
        var clip = entry.AudioClips[builder.Index];
        var voice = entry.CanPlayMultiple ? new Voice() : reservedVoices.Value.GetValueOrDefault(key) ?? (reservedVoices.Value[key] = new Voice());
        voice.Clip = Host.Current.Assets.Get<SoundClip>($"sounds/{clip.AudioClip ?? key}.ogg");
        (builder.OverriddenSettings ?? clip).ApplyTo(voice);
        voice.Play();
        return voice;
    }

    private static bool HasGroup(string group) => audioData.Value?.AudioMixers.Contains(group) == true;
}
