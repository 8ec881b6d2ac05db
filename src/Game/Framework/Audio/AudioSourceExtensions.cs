/*
 * Copies a clip's settings to a voice before it plays. GlobalAudioManager applies a request's own
 * group afterwards, since this call overwrites the group. Priority is not copied; it matters for
 * voice limiting.
 */
using Skirmish.Engine.Audio;

namespace Skirmish.Framework.Audio;

public static class AudioSourceExtensions
{
    public static void ApplySettings(this Voice source, AudioSourceSettings settings)
    {
        source.Group = Host.Current.Sounds.Group(settings.AudioMixerGroup);
        (source.IsLoop, source.Volume, source.Pitch, source.Pan) =
            (settings.IsLoop, settings.Volume, settings.Pitch, settings.StereoPan);
    }
}
