namespace Skirmish.Framework.Audio;

/// Sounds whenever its object appears.
public sealed class SoundsPlayingOnEnable : Component
{
    public AudioKey soundKey;

    protected override void Enabled() => soundKey.Play();
}
