using Skirmish.Engine.Audio;

namespace Skirmish.Framework.Audio;

public record AudioSourceSettings
{
    public string AudioMixerGroup { get; init; } = "sounds";
    public bool IsLoop { get; init; }
    public float Volume { get; init; } = 1;
    public float Pitch { get; init; } = 1;
    public float StereoPan { get; init; }

    internal void ApplyTo(Voice voice)
    {
        voice.Group = Host.Current.Sounds.Group(AudioMixerGroup);
        (voice.IsLoop, voice.Volume, voice.Pitch, voice.Pan) = (IsLoop, Volume, Pitch, StereoPan);
    }
}
