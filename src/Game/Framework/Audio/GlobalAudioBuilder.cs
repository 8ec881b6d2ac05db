using Skirmish.Engine.Audio;

namespace Skirmish.Framework.Audio;

/// <summary>A play request for one key. Keep it to pause or stop the sound later.</summary>
public sealed class GlobalAudioBuilder(AudioKey key)
{
    public AudioKey Key { get; } = key;
    public Voice? CurrentAudioSource { get; private set; }

    /// <summary>Index of the last played clip; -1 before the first play.</summary>
    public int Index { get; private set; } = -1;

    public AudioSourceSettings? OverriddenSettings { get; private set; }

    /// <summary>If set, replaces the group of the clip's settings.</summary>
    public string? AudioGroup { get; private set; }

    public bool IsPlay => CurrentAudioSource?.IsPlaying == true;

    public GlobalAudioBuilder SetGroup(DefaultAudioGroup group) => SetGroup(group.ToString());

    public GlobalAudioBuilder SetGroup(string group)
    {
        AudioGroup = group;
        return this;
    }

    /// <summary>The clip's settings in the audio table, regardless of <see cref="OverriddenSettings"/>.</summary>
    public AudioSourceSettings GetCurrentSettings(int index) => GlobalAudioManager.GetAudioSettings(this, index);

    /// <summary>Replaces the clip's settings from the audio table for this request.</summary>
    public GlobalAudioBuilder SetCustomSettings(AudioSourceSettings settings)
    {
        OverriddenSettings = settings;
        return this;
    }

    /// <summary>Does nothing if that clip is already playing.</summary>
    public GlobalAudioBuilder PlayWithIndex(int index)
    {
        if (IsPlay && index == Index) return this;
        Index = index;
        CurrentAudioSource = GlobalAudioManager.Play(this);
        return this;
    }

    public GlobalAudioBuilder Pause()
    {
        GlobalAudioManager.Pause(this);
        return this;
    }

    public GlobalAudioBuilder UnPause()
    {
        GlobalAudioManager.UnPause(this);
        return this;
    }

    public GlobalAudioBuilder Stop()
    {
        GlobalAudioManager.Stop(this);
        CurrentAudioSource = null;
        return this;
    }

    public int GetClipCount() => GlobalAudioManager.GetClipCount(Key.Key ?? "");
}
