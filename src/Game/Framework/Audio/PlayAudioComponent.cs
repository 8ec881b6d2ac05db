namespace Skirmish.Framework.Audio;

/// <summary>Plays a sound when an animation event or a button calls <see cref="Play"/>.</summary>
public sealed class PlayAudioComponent : Component
{
    public AudioKey audioKey;

    /// <summary>If true, calls are ignored while the sound plays, and disabling the component stops it.</summary>
    public bool hasCache;

    private GlobalAudioBuilder? builder;

    public void Play()
    {
        if (!hasCache) audioKey.Play();
        else if (builder is not { IsPlay: true }) builder = audioKey.Play();
    }

    protected override void OnDisabled() => builder?.Stop();
}
