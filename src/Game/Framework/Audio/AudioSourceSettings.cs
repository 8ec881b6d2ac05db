/*
 * Holds the playback settings of a clip, either read from the audio table or built in code for one
 * request. Custom settings replace the table's as a whole, so a property left unset takes the
 * default here, not the clip's value.
 */
namespace Skirmish.Framework.Audio;

/// <summary>Selects the setting that <see cref="AudioSourceSettings.SetValueByType"/> changes.</summary>
public enum SetupValue { Pitch, Volume }

public sealed record AudioSourceSettings()
{
    public AudioSourceSettings(string group) : this() => AudioMixerGroup = group;

    /// <summary>
    /// Changes one value and keeps the other defaults: 0.5 with Volume gives volume 0.5, pitch 1,
    /// priority 128 and the group "sounds".
    /// </summary>
    public AudioSourceSettings(float value, SetupValue valueType) : this() => SetValueByType(value, valueType);

    public AudioSourceSettings(string group, float value, SetupValue valueType) : this(group) => SetValueByType(value, valueType);

    public AudioSourceSettings(string group, bool isLoop, int priority, float volume, float pitch, float stereoPan) : this(group)
    {
        IsLoop = isLoop;
        Priority = priority;
        Volume = volume;
        Pitch = pitch;
        StereoPan = stereoPan;
    }

    /// <summary>The path of the mixer group.</summary>
    public string AudioMixerGroup { get; init; } = "sounds";

    public bool IsLoop { get; init; }

    /// <summary>From 0, the most important, to 256.</summary>
    public int Priority { get; init; } = 128;

    public float Volume { get; set; } = 1;
    public float Pitch { get; set; } = 1;
    public float StereoPan { get; init; }

    /// <summary>
    /// Modifies this instance. On settings obtained from the audio table, the change also affects
    /// later plays of that clip.
    /// </summary>
    public void SetValueByType(float value, SetupValue valueType)
    {
        if (valueType == SetupValue.Pitch) Pitch = value;
        else if (valueType == SetupValue.Volume) Volume = value;
        else throw new ArgumentOutOfRangeException(nameof(valueType), valueType, null);
    }
}
