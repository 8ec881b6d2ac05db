using Skirmish.Engine.Audio;

namespace Skirmish.Framework.Audio;

/// Plays a key, and holds on to the sound for whoever wants to stop it later.
public sealed class GlobalAudioBuilder(AudioKey key)
{
    public AudioKey Key { get; } = key;
    public Voice? CurrentAudioSource { get; private set; }

    /// The clip that was played last, or -1.
    public int Index { get; private set; } = -1;

    public AudioSourceSettings? OverriddenSettings { get; private set; }

    /// If set, replaces the group of the clip's settings.
    public string? AudioGroup { get; private set; }

    public bool IsPlay => CurrentAudioSource?.IsPlaying == true;

    public GlobalAudioBuilder SetGroup(DefaultAudioGroup group) => SetGroup(group.ToString());

    public GlobalAudioBuilder SetGroup(string group)
    {
        AudioGroup = group;
        return this;
    }

    /// The clip's settings in the audio table, regardless of <see cref="OverriddenSettings"/>.
    public AudioSourceSettings GetCurrentSettings(int index) => GlobalAudioManager.GetAudioSettings(this, index);

    /// Plays the key by other settings than its own.
    public GlobalAudioBuilder SetCustomSettings(AudioSourceSettings settings)
    {
        OverriddenSettings = settings;
        return this;
    }

    /// A clip that is playing already just goes on.
    public GlobalAudioBuilder PlayWithIndex(int index)
    {
        if (IsPlay && index == Index) return this;
        Index = index;
        CurrentAudioSource = GlobalAudioManager.Play(this);
        return this;
    }

    public GlobalAudioBuilder Pause()
    {
        CurrentAudioSource?.Pause();
        return this;
    }

    public GlobalAudioBuilder UnPause()
    {
        CurrentAudioSource?.Resume();
        return this;
    }

    public GlobalAudioBuilder Stop()
    {
        CurrentAudioSource?.Stop();
        CurrentAudioSource = null;
        return this;
    }

    public int GetClipCount() => GlobalAudioManager.GetClipCount(Key.Key ?? "");
}
