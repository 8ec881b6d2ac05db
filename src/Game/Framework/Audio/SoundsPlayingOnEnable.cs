/*
 * Plays a sound each time the component is enabled; the request is not kept, so disabling does not
 * stop it.
 */
namespace Skirmish.Framework.Audio;

public sealed class SoundsPlayingOnEnable : Component
{
    public AudioKey soundKey;

    protected override void OnEnabled() => soundKey.Play();
}
