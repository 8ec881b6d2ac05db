namespace Skirmish.Framework.Audio;

/// Sounds when an animation or a button says so.
public sealed class PlayAudioComponent : Component
{
    public AudioKey audioKey;

    /// Not again while it still sounds, and no longer than the object is there.
    public bool hasCache;

    private GlobalAudioBuilder? builder;

    public void Play()
    {
        if (!hasCache) audioKey.Play();
        else if (builder is not { IsPlay: true }) builder = audioKey.Play();
    }

    protected override void Disabled() => builder?.Stop();
}
